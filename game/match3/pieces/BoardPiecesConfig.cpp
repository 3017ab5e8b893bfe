/*
 * Answers which pieces merge and checks that the configured lists fit together. Pieces and layer
 * pieces are checked entry by entry into a readable report. Merges, groups and behaviours are
 * checked for types that no piece config has, and these are collected in a list without repeats.
 * Each check clears its output first and changes nothing in the config.
 */
#include "game/match3/pieces/BoardPiecesConfig.h"

#include <algorithm>

#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "game/match3/pieces/GroupConfig.h"
#include "game/match3/pieces/LayerPieceConfig.h"
#include "game/match3/pieces/Piece.h"
#include "game/match3/pieces/PieceConfig.h"
#include "game/match3/pieces/PieceTypeBehaviour.h"
#include "game/match3/pieces/PiecesMergesConfig.h"

namespace Match3 {

DESCRIBE(BoardPiecesConfig) {
    FIELDS(noTileId, piecesConfigs, backgroundPiecesConfigs, foregroundPiecesConfigs, groupsConfig,
           piecesMergesConfig, piecesBehaviours);
}

// The type may stand on either side of a combination. This says that it merges with something, not
// with what.
bool BoardPiecesConfig::CanMerge(const PieceTypeId& type) const {
    return piecesMergesConfig &&
           std::ranges::any_of(piecesMergesConfig->mergeCombinations, [&type](const PiecesMergeCombination& one) {
               return one.FirstId == type || one.SecondId == type;
           });
}

bool BoardPiecesConfig::TryGetMergeInfo(const PieceTypeId& moved, const PieceTypeId& target,
                                        const PiecesMergeInfo*& info) const {
    // Reset first, so that the caller doesn't keep an old pointer when there is no merges config.
    info = nullptr;
    return piecesMergesConfig && piecesMergesConfig->TryGetMergeInfo(moved, target, info);
}

namespace {

/// One line for each entry. What the entry lacks is said by the given test, which is empty for a good one.
template <class Config, class Test>
bool Check(const std::vector<Ref<Config>>& list, const char* withoutId, const Test& problemOf,
           std::string& report) {
    // Text is appended, so the caller has to clear the report. An empty list counts as valid.
    bool isValid = true;
    for (std::size_t i = 0; i < list.size(); ++i) {
        report += std::to_string(i) + ": ";
        // Stands for an empty entry, which has no config to ask. Entry 2 would then read "2:  is
        // not connected."
        std::string problem = " is not connected.";
        if (list[i]) {
            // A missing id is noted in the report but doesn't decide the result, which depends on
            // problemOf alone.
            if (engine::text::Trim(list[i]->sheetId).empty()) report += withoutId;
            problem = problemOf(*list[i]);
        }
        // The loop goes on after a bad entry, so that one run reports them all.
        isValid &= problem.empty();
        report += (problem.empty() ? " is valid." : problem) + "\n";
    }
    return isValid;
}

void AddOnce(std::vector<std::string>& list, const std::string& text) {
    if (std::ranges::find(list, text) == list.end()) list.push_back(text);
}

}  // namespace

bool BoardPiecesConfig::ArePiecesValid(std::string& report) const {
    report.clear();
    return Check(
        piecesConfigs, " Has no sheet id specified.",
        [](const PieceConfig& config) { return std::string(config.piecePrefab ? "" : " Has no prefab."); }, report);
}

bool BoardPiecesConfig::AreLayerPiecesValid(std::string& report) const {
    report.clear();
    bool areValid = true;
    const auto check = [&](const auto& list) {
        // Each list gets a text of its own, which is added only if the list has a problem. Good
        // lists leave no trace, unlike in ArePiecesValid().
        std::string own;
        const auto problemOf = [](const LayerPieceConfig& config) {
            std::string message;
            return config.Validate(message) ? std::string() : " " + message;
        };
        if (Check(list, " Has no id specified.", problemOf, own)) return;
        report += " " + own;
        areValid = false;
    };
    // Both lists are checked even if the first one fails.
    check(backgroundPiecesConfigs);
    check(foregroundPiecesConfigs);
    return areValid;
}

bool BoardPiecesConfig::IsKnown(const PieceTypeId& type) const {
    // Empty entries are passed over here; ArePiecesValid() is where they are reported.
    return std::ranges::any_of(
        piecesConfigs, [&type](const Ref<PieceConfig>& config) { return config && config->TypeId == type; });
}

bool BoardPiecesConfig::AreMergesValid(std::vector<std::string>& missing) const {
    missing.clear();
    if (!piecesMergesConfig) return true;
    for (const PiecesMergeCombination& merge : piecesMergesConfig->mergeCombinations) {
        // A combination that lacks one of its two pieces is skipped, not reported.
        if (!merge.FirstId || !merge.SecondId) continue;
        // Stays empty if the merge spawns nothing, and the loop below then passes over it.
        PieceTypeId created;
        bool isDestroyedAtOnce = false;
        merge.PiecesMergeInfo.TryGetSpawnedPiece(created, isDestroyedAtOnce);
        // A type that is unknown in three merges is listed once.
        for (const PieceTypeId& type : {merge.FirstId, merge.SecondId, created})
            if (type && !IsKnown(type)) AddOnce(missing, type.ToString());
    }
    return missing.empty();
}

bool BoardPiecesConfig::AreGroupsValid(std::vector<std::string>& missing) const {
    missing.clear();
    if (!groupsConfig) return true;
    for (const Ref<GroupConfig>& group : groupsConfig->groupsConfigs) {
        // An empty entry, or a group that spawns nothing, gives an empty type and so can't be
        // missing.
        const PieceTypeId created = group && group->spawnsPiece ? group->PieceToSpawnTypeId() : PieceTypeId();
        if (created && !IsKnown(created)) AddOnce(missing, created.ToString());
    }
    return missing.empty();
}

bool BoardPiecesConfig::AreBehavioursValid(std::vector<std::string>& missing) const {
    missing.clear();
    for (const Ref<PieceTypeBehaviour>& behaviour : piecesBehaviours) {
        if (!behaviour) continue;
        if (!behaviour->behaviourTarget) {
            // The list holds whole sentences for behaviours without a target beside the plain type
            // names added below.
            AddOnce(missing, "'" + behaviour->Path() + "' do not have piece type assigned for that behaviour");
            continue;
        }
        // A target can cover several piece configs, and each of them has to be among this board's
        // pieces.
        for (const PieceConfig* const config : behaviour->behaviourTarget->Configs())
            if (!IsKnown(config->TypeId)) AddOnce(missing, config->TypeId.ToString());
    }
    return missing.empty();
}

}  // namespace Match3
