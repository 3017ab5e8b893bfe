/*
 * Keeps the catalogue of piece kinds, the groups that decide matches, and a pool of piece objects.
 * Init has to run first: it checks the board's config, registers its kinds by id and sheet name,
 * and rebuilds the groups for the level. CreatePool can then fill the pool ahead of time, while
 * GetPieceByNodeId hands out an inactive piece or makes a new one. A piece stays in the pool's
 * list while it is in use; only its active state tells whether it is free.
 */
#include "game/match3/pieces/M3_PiecesManager.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/core/M3_EventManager.h"
#include "game/match3/core/M3_MainConfig.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/pieces/BoardPiecesConfig.h"
#include "game/match3/pieces/GroupConfig.h"
#include "game/match3/pieces/LayerPieceConfig.h"
#include "game/match3/pieces/Piece.h"
#include "game/match3/pieces/PieceConfig.h"
#include "game/match3/pieces/PieceTypeBehaviour.h"
#include "game/match3/pieces/PiecesMergesConfig.h"
#include "game/profile/ROOT_PlayerProfile.h"

namespace Match3 {

using Root::Report;

M3_LOCATED_AS(PiecesManager, M3_PiecesManager)

DESCRIBE(M3_PiecesManager) {}

namespace {

std::string Joined(const std::vector<std::string>& list) {
    std::string all;
    for (const std::string& one : list) all += (all.empty() ? "" : ", ") + one;
    return all;
}

template <class Map, class Config>
bool Find(const Map& map, const PieceTypeId& type, Config*& config) {
    // The caller's config becomes null when the type isn't known, so it needs no value beforehand.
    const auto* const found = map.Find(type);
    return (config = found ? found->Get() : nullptr);
}

template <class Map>
std::vector<PieceTypeId> KeysOf(const Map& map) {
    std::vector<PieceTypeId> keys;
    for (const auto& [key, value] : map) keys.push_back(key);
    return keys;
}

}  // namespace

void M3_PiecesManager::Init() {
    isPoolInitialized = false;
    const Ref<BoardPiecesConfig> config = M3_MainConfig::Current()->boardPiecesConfig;
    if (!piecesIdsInitialized || config != catalogue) {  // a level may bring its own
        // Merges are set up before the check below, which asks about them too.
        if (config && config->piecesMergesConfig) config->piecesMergesConfig->Init();
        // Catalogue and flag keep their values on a failure, so the next Init with this config
        // tries again.
        if (!ValidateBoardPiecesConfig(config)) return;
        RegisterKinds(*config);
        catalogue = config;
        for (const Ref<PieceTypeBehaviour>& behaviour : config->piecesBehaviours) {
            // The list of known behaviours outlasts a change of catalogue, so a behaviour that two
            // catalogues share gets Init only once, while InitEachLevel below runs for every
            // level.
            if (!behaviour || std::ranges::find(knownBehaviours, behaviour) != knownBehaviours.end()) continue;
            knownBehaviours.push_back(behaviour);
            behaviour->Init();
        }
        piecesIdsInitialized = true;
        // Raised after the kinds are registered, so listeners can already look them up.
        OnPiecesIdsInitialized.Raise();
    }
    for (const Ref<PieceTypeBehaviour>& behaviour : config->piecesBehaviours)
        if (behaviour) behaviour->InitEachLevel();
    // Rebuilt on each Init, as the level and the player's progress decide which groups are open.
    InitializeGroupConfigs(config->groupsConfig);
}

bool M3_PiecesManager::ValidateBoardPiecesConfig(const BoardPiecesConfig* config) const {
    std::string report;
    std::vector<std::string> missing;
    if (!config) return Report::InspectorError("BoardPiecesConfig is not connected in M3_MainConfig."), false;
    if (config->piecesConfigs.empty()) return Report::InspectorError("Node Pieces prefabs list is empty."), false;
    // From here on findings are only reported, and the config is used all the same. The two
    // returns above are the only failures.
    if (!config->ArePiecesValid(report)) Report::InspectorError("Not valid pieces: \n {0}", report);
    if (!config->AreLayerPiecesValid(report)) Report::InspectorError("Not valid layer pieces: \n {0}", report);
    // The check is evaluated as an argument, before the body runs, so the missing names are
    // already filled in when they are joined.
    const auto tell = [&](bool isValid, const char* where) {
        if (!isValid)
            Report::InspectorError("Not all pieces in {0} are defined in game! Missing pieces: {1}", where,
                                   Joined(missing));
    };
    tell(config->AreMergesValid(missing), "merges");
    tell(config->AreGroupsValid(missing), "groups");
    tell(config->AreBehavioursValid(missing), "behaviours");
    return true;
}

template <class Config>
void M3_PiecesManager::Register(const std::vector<Ref<Config>>& list, OrderedMap<PieceTypeId, Ref<Config>>& known) {
    for (const Ref<Config>& config : list) {
        if (!config || !config->TypeId) continue;
        // The first config with an id wins; a later one is dropped along with its sheet name.
        if (known.Contains(config->TypeId)) {
            Report::InspectorError("Two pieces in pieces config have the same id: {0}. This is not allowed!",
                                   config->TypeId.ToString());
            continue;
        }
        // Only ordinary pieces are asked for a prefab. For the other config types this branch is
        // discarded at compile time, so they need no such field.
        if constexpr (std::is_same_v<Config, PieceConfig>)
            if (!config->piecePrefab) {
                Report::InspectorError(
                    "Piece with id: {0} has no prefab connected! Add this prefab or remove this piece from config.",
                    config->TypeId.ToString());
                continue;
            }
        known[config->TypeId] = config;
        // One table of names serves all three lists, so a sheet name that comes again leads to the
        // later type.
        typesByName[config->sheetId] = config->TypeId;
    }
}

void M3_PiecesManager::RegisterKinds(const BoardPiecesConfig& config) {
    // Without clearing, kinds left from the former catalogue would be reported as duplicates.
    configs.Clear();
    backgroundConfigs.Clear();
    foregroundConfigs.Clear();
    typesByName.Clear();
    Register(config.piecesConfigs, configs);
    Register(config.backgroundPiecesConfigs, backgroundConfigs);
    Register(config.foregroundPiecesConfigs, foregroundConfigs);
    // Background and foreground kinds are left out, so CreatePool, which goes by this list, makes
    // none of them.
    types = KeysOf(configs);
}

// Kinds

std::vector<PieceTypeId> M3_PiecesManager::UsedBackgroundPiecesTypes() const {
    return KeysOf(backgroundConfigs);
}
std::vector<PieceTypeId> M3_PiecesManager::UsedForegroundPiecesTypes() const {
    return KeysOf(foregroundConfigs);
}
bool M3_PiecesManager::TryGetPieceConfig(const PieceTypeId& type, PieceConfig*& config) const {
    return Find(configs, type, config);
}
bool M3_PiecesManager::TryGetBackgroundPieceConfig(const PieceTypeId& type, BackgroundPieceConfig*& config) const {
    return Find(backgroundConfigs, type, config);
}
bool M3_PiecesManager::TryGetForegroundPieceConfig(const PieceTypeId& type, ForegroundPieceConfig*& config) const {
    return Find(foregroundConfigs, type, config);
}

bool M3_PiecesManager::IsPieceSheetIdValid(const std::string& sheetId, PieceTypeId& type) const {
    const PieceTypeId* const found = typesByName.Find(sheetId);
    // An unknown name resets the type as well, so no earlier value stays in it.
    type = found ? *found : PieceTypeId();
    return found;
}

// Matches

bool M3_PiecesManager::IsOpen(const GroupConfig& group) {
    const Ref<Root::ROOT_PlayerProfile> profile = Root::Managers::PlayerProfile();
    const Ref<Root::ROOT_LevelLauncher> launcher = Root::Managers::LevelLauncher();
    // With no starting level, or no profile or launcher to compare with, the group counts as open.
    if (group.startingLevel.empty() || !profile || !launcher) return true;
    // With a starting level numbered 12 the group is open in level 15, and also in level 5 once
    // level 12 has been completed.
    return profile->GetLevelNumber(launcher->LevelID) >= profile->GetLevelNumber(group.startingLevel) ||
           profile->IsLevelCompleted(group.startingLevel);
}

void M3_PiecesManager::InitializeGroupConfigs(const GroupsConfig* config) {
    // Emptied even without a config, so groups of the level before don't stay in force.
    groups.Clear();
    if (!config) return;
    for (const Ref<GroupConfig>& one : config->groupsConfigs) {
        if (!one || !one->pieces || !IsOpen(*one)) continue;
        // The kinds listed in one config share a single Group, so its shapes and outcome exist
        // once.
        auto group = std::make_shared<Group>();
        if (one->spawnsPiece) group->outcome.pieceToSpawn = one->PieceToSpawnTypeId();
        if (one->spawnsObject) group->outcome.objectToSpawn = {one->objectToSpawn, one->objectsAmount};
        // Points into the config, which therefore has to outlive the groups.
        group->outcome.onMatch = &one->onMatch;
        if (one->shapes)
            for (const M3_PatternShape* const shape : one->shapes->Shapes()) group->shapes.emplace_back(*shape);
        // Kinds that registration skipped get no entry.
        for (const PieceConfig* const piece : one->pieces->Configs())
            if (configs.Contains(piece->TypeId)) groups[piece->TypeId].push_back(group);
    }
}

bool M3_PiecesManager::HasShape(const PieceTypeId& type, const Cells& cells) const {
    const auto* const own = groups.Find(type);
    return own && std::ranges::any_of(*own, [&cells](const std::shared_ptr<Group>& group) {
               return std::ranges::any_of(group->shapes,
                                          [&cells](const ShapePattern& shape) { return shape.Fits(cells); });
           });
}

bool M3_PiecesManager::TryMatchGroupShapes(MatchedGroup& group) const {
    const auto* const own = groups.Find(group.PieceTypeId);
    if (!own) return false;
    Cells all, covered;
    for (const std::shared_ptr<Group>& one : *own)
        for (const ShapePattern& shape : one->shapes) {
            // The group's positions change only after the loop, so each shape is tried on the full
            // set of cells.
            if (!shape.TryMatchPattern(group.Positions(), covered)) continue;
            // Cells of the fitting shapes add up: a row of three and a column of three that share
            // a corner give five. Cells that no shape covers are lost from the group.
            for (const Cell& cell : covered) all.Add(cell);
            group.Init(one->outcome);
        }
    // Without a fit the group is left as it was.
    if (all.IsEmpty()) return false;
    group.SetPositions(std::move(all));
    return true;
}

// Pieces

Piece* M3_PiecesManager::CreatePiece(const PieceTypeId& type) {
    PieceConfig* config = nullptr;
    if (!TryGetPieceConfig(type, config)) return nullptr;
    Piece* const piece = config->piecePrefab.Copy(M3_Managers::BoardManager()->boardParent);
    if (!piece) return nullptr;
    piece->Init(type, *config);
    const char* const missing = !piece->animator         ? "animator"
                                : !piece->spriteRenderer ? "sprite renderer"
                                                         : nullptr;
    if (missing && pool[type].empty())  // once for all of them
        Report::InspectorWarning("Pieces of type {0} have no {1}", type.ToString(), missing);
    // Has to come after the warning, which recognises the first piece of a kind by the empty list.
    pool[type].emplace_back(piece);
    M3_Managers::EventManager()->OnPieceInstantiated(piece);
    piece->object->transform.SetDepth(M3_BoardManager::PIECES_LOCAL_POS_Z);
    return piece;
}

Piece* M3_PiecesManager::GetPieceByNodeId(const PieceTypeId& type) {
    if (!type) return Report::Error("Given type is invalid. Returning null."), nullptr;
    if (!configs.Contains(type)) {
        Report::InspectorError(
            "Given type {0} is not present in configured pieces or was skipped due to some errors.",
            type.ToString());
        return nullptr;
    }
    const auto& waiting = pool[type];
    const auto free = std::ranges::find_if(
        waiting, [](const Ref<Piece>& piece) { return piece && !piece->object->IsActiveSelf(); });
    // CreatePiece adds to the very list that is searched here, so the iterator must not be used
    // after that call.
    Piece* const piece = free == waiting.end() ? CreatePiece(type) : free->Get();
    if (!piece) return nullptr;
    // Where it was last, the cells may have had another size.
    piece->object->transform.SetScale(M3_Managers::BoardManager()->SizeOfAPiece());
    piece->object->SetActive(true);
    return piece;
}

int M3_PiecesManager::GetPoolSize(const PieceTypeId& type) const {
    M3_BoardManager& board = *M3_Managers::BoardManager();
    const int longest = std::max(board.BoardWidth(), board.BoardHeight());
    int weight = 0;
    // On a board of 7 by 9 a kind that the bag can spawn gets 9 pieces, one that only a group
    // makes gets 9 / 2 = 4, and another gets none until it is asked for.
    if (board.Bag().TryGetSpawnProbability(type, weight)) return longest;
    const GroupsConfig* const all = M3_MainConfig::Current()->boardPiecesConfig->groupsConfig;
    const bool comesFromGroup =
        all && std::ranges::any_of(all->groupsConfigs, [&type](const Ref<GroupConfig>& group) {
            return group && group->spawnsPiece && group->PieceToSpawnTypeId() == type;
        });
    return comesFromGroup ? longest / 2 : 0;
}

Routine M3_PiecesManager::CreatePool() {
    // Goes through a copy, since Init may replace the list while this routine waits for a frame.
    for (const PieceTypeId& type : std::vector(types)) {
        // Starts from what the pool already holds, so a second run only tops it up. A failed piece
        // still counts as a try, so the loop ends.
        for (int i = static_cast<int>(pool[type].size()); i < GetPoolSize(type); ++i)
            if (Piece* const piece = CreatePiece(type)) piece->object->SetActive(false);
        // One kind per frame spreads the work of creating them.
        co_await NextFrame();
    }
    isPoolInitialized = true;
}

void M3_PiecesManager::ClearPool() {
    // The pool is emptied before the pieces are destroyed, so nothing that runs on their
    // destruction finds them in it. Pieces in use go too.
    for (const auto& [type, pieces] : std::exchange(pool, {}))
        for (const Ref<Piece>& piece : pieces)
            if (piece) piece->object->Destroy();
}

}  // namespace Match3
