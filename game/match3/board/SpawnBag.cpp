/*
 * Draws the kind of the next piece by weight. The level's settings fill the weights and the list;
 * the shares are the part of the weights that can be drawn at present, and may be changed piece by
 * piece. UpdatePiecesSpawnProbability has to run before SetSpawnStartingPieces, because only a
 * kind with a weight can get a share. GetNextRandomPieceId uses up the list first and then draws
 * from the shares, with the weights as a last resort.
 */
#include "game/match3/board/SpawnBag.h"

#include <algorithm>
#include <cstdint>
#include <limits>

#include "engine/base/Pattern.h"
#include "engine/base/Text.h"
#include "game/core/Report.h"
#include "game/data/sheets/ROOT_LevelSettings.h"
#include "game/match3/board/ISpawnSources.h"
#include "game/match3/core/M3_CONSTANTS.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/pieces/M3_PiecesManager.h"
#include "game/match3/pieces/PieceConfig.h"

namespace Match3 {

using Root::Report;

// A level begins

void SpawnBag::UpdatePiecesSpawnProbability(const Root::ROOT_LevelSettings& settings) {
    // The cap keeps the sum that Pick builds within an int: at 10,000 each, it would take more
    // than 200,000 kinds to overflow.
    constexpr std::int64_t heaviest = 10'000;
    chance.Seed(static_cast<std::uint64_t>(engine::Random::Shared().Below(std::numeric_limits<int>::max())));
    Reset();
    M3_PiecesManager& kinds = *M3_Managers::PiecesManager();
    for (const PieceTypeId& type : kinds.UsedPiecesTypes()) {
        PieceConfig* config = nullptr;
        const std::string* const text = settings.Rows.Find(type.ToString());
        // A kind without a row, without a config or that can't move is passed over without a
        // report.
        if (!text || !kinds.TryGetPieceConfig(type, config) || !config->IsMovable()) continue;
        const auto weight = engine::text::ToInteger(*text);
        // A weight of "0" is valid and just keeps the kind out, while "-1" or text that is no
        // number is reported. "25000" counts as 10,000.
        if (!weight || *weight < 0)
            Report::CodeError(
                "Couldn't parse int value from probability Key - {0}. It needs to be a non negative "
                "number. Piece will not be spawned.",
                *text);
        else if (*weight > 0)
            SetWeight(type, static_cast<int>(std::min(*weight, heaviest)));
    }
    if (weights.Count() < 3)
        Report::Error(
            "There is only {0} available node types to spawn, according to probability values from "
            "sheets. It's too few.",
            weights.Count());
    FillPredeterminedSpawnQueue(settings);
}

// Conditions and starting sources stay, so a source added before the reset still counts in
// SetSpawnStartingPieces.
void SpawnBag::Reset() {
    weights.Clear();
    shares.Clear();
    list.clear();
    isEmptyBagReported = false;
}

/// "3a2b": three of the kind a, then two of the kind b.
void SpawnBag::FillPredeterminedSpawnQueue(const Root::ROOT_LevelSettings& settings) {
    static const engine::Pattern countAndType(R"((\d+)[^\d\W]+)");
    const std::string* const text = settings.Rows.Find(M3_CONSTANTS::LEVEL_SETTINGS_PREDETERMINED_SPAWN);
    if (!text) return;
    // Replace serves only to visit each match; the text it builds is dropped. For "3a" the group
    // is "3", and what follows it, "a", is the kind. An unknown kind or a count of zero is
    // skipped, and the rest of the list still holds.
    countAndType.Replace(*text, [this](const engine::Pattern::Match& match) {
        const auto count = engine::text::ToInteger(match.group);
        PieceTypeId type;
        const bool isKnown =
            M3_Managers::PiecesManager()->IsPieceSheetIdValid(match.whole.substr(match.group.size()), type);
        if (isKnown && count && *count > 0 && *count <= std::numeric_limits<int>::max())
            AddToList(type, static_cast<int>(*count));
        return std::string();
    });
}

void SpawnBag::AddPiecesSourceSpawn(IPiecesSourceSpawn* source) {
    if (std::ranges::find(startingSources, Ref(source)) == startingSources.end())
        startingSources.emplace_back(source);
}

// Sources are used up here, so a second call without new ones puts in all kinds with a weight. If
// the sources name only kinds without a weight, the shares stay empty and Pick falls back on the
// weights.
void SpawnBag::SetSpawnStartingPieces() {
    shares.Clear();
    std::erase(startingSources, nullptr);
    if (startingSources.empty()) return UpdateSpawningTypesRandomized();
    for (const Ref<IPiecesSourceSpawn>& source : std::exchange(startingSources, {})) {  // they come with each level
        PieceConfigBase* configs = nullptr;
        if (!source->TryGetPiecesConfigs(configs) || !configs) continue;
        for (const PieceConfig* const config : configs->Configs()) StartSpawning(config->TypeId);
    }
}

bool SpawnBag::TryGetSpawnProbability(const PieceTypeId& type, int& weight) const {
    const int* const found = weights.Find(type);
    weight = found ? *found : 0;
    return found;
}

// What is in the bag

void SpawnBag::StartSpawning(const PieceTypeId& type) {
    int weight = 0;
    // A share that exists is kept: one raised from 5 to 6 by IncreaseTypeProbability stays 6.
    // After StopSpawning the kind starts at its weight again.
    if (!shares.Contains(type) && TryGetSpawnProbability(type, weight)) shares[type] = weight;
}

void SpawnBag::UpdateSpawningTypesRandomized() {
    for (const auto& [type, weight] : weights) StartSpawning(type);
}

void SpawnBag::AddSpawnPositionCondition(const PieceTypeId& type, Condition condition) {
    conditions[type].push_back(std::move(condition));
}

bool SpawnBag::IsAllowed(const PieceTypeId& type, const Cell& cell) const {
    const std::vector<Condition>* const own = conditions.Find(type);
    return !own || std::ranges::all_of(*own, [&](const Condition& condition) { return condition(cell); });
}

// The next kind

PieceTypeId SpawnBag::GetNextRandomPieceId() {
    // With a three times and b twice in the list, five calls give a, a, a, b, b, and the sixth
    // draws by chance. Listed kinds come even if they have no share.
    if (list.empty()) return Pick([](const PieceTypeId&) { return true; });
    const PieceTypeId type = list.front().first;
    if (--list.front().second <= 0) list.pop_front();
    return type;
}

PieceTypeId SpawnBag::GetRandomPieceTypeForPosition(const Cell& cell) {
    return Pick([&](const PieceTypeId& type) { return IsAllowed(type, cell); });
}

/// From the bag; when nothing in it will do, any kind that has a weight.
template <class Test>
PieceTypeId SpawnBag::Pick(const Test& test) {
    const auto from = [this](const OrderedMap<PieceTypeId, int>& choice, const auto& isWanted) -> PieceTypeId {
        int all = 0;
        for (const auto& [type, share] : choice)
            if (isWanted(type)) all += share;
        // With shares a 5, b 3 and c 2 the sum is 10. A drawn 6 becomes 1 after a and -2 after b,
        // so b is chosen; 0 to 4 would give a, 8 and 9 c. A sum of 0 gives no kind.
        int drawn = all > 0 ? chance.Below(all) : 0;
        for (const auto& [type, share] : choice)
            if (isWanted(type) && (drawn -= share) < 0) return type;
        return {};
    };
    PieceTypeId type = from(shares, test);
    // This second draw ignores the test, so a kind can come here to a cell that its conditions
    // exclude.
    if (!type) type = from(weights, [](const PieceTypeId&) { return true; });
    if (!type && !std::exchange(isEmptyBagReported, true))  // a cell without a piece asks in every frame
        Report::Error("No kind of piece can come to this board: none has a weight among the level's settings.");
    return type;
}

bool SpawnBag::TryGetNewTypeId(const Cell& cell, const std::vector<PieceTypeId>& unavailable,
                               PieceTypeId& type) const {
    std::vector<PieceTypeId> candidates;
    // Shares only decide who takes part: kinds with shares 90 and 10 are equally likely here.
    // There is no fallback on the weights; without a candidate the type is empty and the result
    // false.
    for (const PieceTypeId& candidate : M3_Managers::PiecesManager()->UsedPiecesTypes())
        if (shares.Contains(candidate) && std::ranges::find(unavailable, candidate) == unavailable.end() &&
            IsAllowed(candidate, cell))
            candidates.push_back(candidate);
    type = candidates.empty() ? PieceTypeId() : chance.Pick(candidates);
    return !candidates.empty();
}

}  // namespace Match3
