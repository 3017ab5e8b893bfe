/*
 * Builds a background and a foreground cell for every valid cell of the board and puts pieces into
 * them. Create has to come first, since the starting spawns walk the cells it makes. Those spawns
 * look up a name in the level's table, turn it into a piece type and go through the two SpawnNew
 * methods, which share one template. Where the table names no background, or a cleared background
 * piece has no follower of its own, the filling sources are asked.
 */
#include "game/match3/board/BoardLayers.h"

#include "engine/scene/Object.h"
#include "game/core/Report.h"
#include "game/data/sheets/BoardLevelDataSheet.h"
#include "game/match3/board/ISpawnSources.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/core/M3_EventManager.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/pieces/BackgroundPiece.h"
#include "game/match3/pieces/ForegroundPiece.h"
#include "game/match3/pieces/LayerPieceConfig.h"
#include "game/match3/pieces/M3_PiecesManager.h"

namespace Match3 {

using Root::BoardCONSTANTS;

void BoardLayers::Create() {
    Clear();
    for (const Ref<M3_Node>& node : board.ValidNodes()) {
        // Held by unique_ptr, the cells stay where they are while the vectors grow, so the plain
        // pointers given to the main node below remain good until the next Clear.
        background.push_back(std::make_unique<M3_BackgroundNode>());
        background.back()->Init(node->Index, node->AnchoredPosition(), *node);
        foreground.push_back(std::make_unique<M3_ForegroundNode>());
        foreground.back()->Init(node->Index, node->AnchoredPosition(), *node);
        node->InitLayerNeighbours(background.back().get(), foreground.back().get());
    }
}

void BoardLayers::Clear() {
    background.clear();
    foreground.clear();
}

// The first pieces

namespace {

PieceTypeId TypeNamed(const std::string& name) {
    PieceTypeId type;
    // An empty name leaves the type as constructed and reports nothing; only a name that the
    // manager doesn't know is an error.
    if (!name.empty() && !M3_Managers::PiecesManager()->IsPieceSheetIdValid(name, type))
        Root::Report::Error("Unknown piece type: {0}", name);
    return type;
}

}  // namespace

void BoardLayers::SpawnStartingPiecesOnForeground() {
    for (const auto& node : foreground) {
        const std::string name = M3_BoardManager::NameAt(BoardCONSTANTS::BOARD_FOREGROUND_LAYER, node->Index());
        if (const PieceTypeId type = TypeNamed(name)) SpawnNewForegroundPiece(type, *node);
        ForegroundPiece* piece = nullptr;
        // Asks the cell itself, because the spawn leaves it as it was when the type has no config
        // or prefab.
        if (node->TryGetPiece(piece)) M3_Managers::EventManager()->StartingForegroundPieceSpawned.Raise(piece);
    }
}

void BoardLayers::SpawnStartingPiecesOnBackground() {
    for (const auto& node : background) {
        const std::string name = M3_BoardManager::NameAt(BoardCONSTANTS::BOARD_BACKGROUND_LAYER, node->Index());
        PieceTypeId type = TypeNamed(name);
        BackgroundPieceConfig* filling = nullptr;
        // Only an empty entry asks the sources. A wrong name has been reported by TypeNamed and
        // isn't covered up with a filling piece.
        if (name.empty() && TryGetBackgroundPieceConfigFromSources(*node, filling)) type = filling->TypeId;
        if (type) SpawnNewBackgroundPiece(type, *node);
        BackgroundPiece* piece = nullptr;
        if (node->TryGetPiece(piece)) M3_Managers::EventManager()->StartingBackgroundPieceSpawned.Raise(piece);
    }
}

// Pieces

namespace {

template <class TConfig, class TNode>
void SpawnLayerPiece(TConfig* config, TNode& node, Object* parent, const std::string& layerId, float depth) {
    // Either step may fail: without a config, or a copy of its prefab, the cell isn't touched.
    auto* const piece = config ? config->piecePrefab.Copy(parent) : nullptr;
    if (!piece) return;
    node.SetPiece(*piece);
    piece->Init(config->TypeId, config, layerId);
    piece->object->transform.SetDepth(depth);
    piece->MoveTo(node.MainNode()->AnchoredPosition());
}

}  // namespace

void BoardLayers::SpawnNewBackgroundPiece(const PieceTypeId& type, M3_BackgroundNode& node) const {
    BackgroundPieceConfig* config = nullptr;
    M3_Managers::PiecesManager()->TryGetBackgroundPieceConfig(type, config);
    SpawnLayerPiece(config, node, board.backgroundParent, BoardCONSTANTS::BOARD_BACKGROUND_LAYER,
                    M3_BoardManager::BACK_PIECES_LOCAL_POS_Z);
}

void BoardLayers::SpawnNewForegroundPiece(const PieceTypeId& type, M3_ForegroundNode& node) const {
    ForegroundPieceConfig* config = nullptr;
    M3_Managers::PiecesManager()->TryGetForegroundPieceConfig(type, config);
    SpawnLayerPiece(config, node, board.foregroundParent, BoardCONSTANTS::BOARD_FOREGROUND_LAYER,
                    M3_BoardManager::FORE_PIECES_LOCAL_POS_Z);
}

void BoardLayers::TrySpawnNewBackgroundPieceFromPiece(const BackgroundPiece& destroyed) const {
    M3_BackgroundNode* node = nullptr;
    if (!destroyed.MainNode || !destroyed.MainNode->TryGetBackgroundNode(node)) return;
    const BackgroundPieceConfig& old = *destroyed.PieceConfig;
    // A kind that is told to spawn but has no piece set ends up with the sources too, just like
    // one that isn't told to.
    BackgroundPieceConfig* next = old.spawnsPieceAfterFullMatch ? old.pieceToSpawn.Get() : nullptr;
    if (!next) TryGetBackgroundPieceConfigFromSources(*node, next);
    if (next && next->TypeId) SpawnNewBackgroundPiece(next->TypeId, *node);
}

// What covers the background

void BoardLayers::AddFillingBackgroundSource(ILayerPieceSourceSpawn* source) {
    fillingSources.emplace_back(source);
}

bool BoardLayers::TryGetBackgroundPieceConfigFromSources(const M3_BackgroundNode& node,
                                                         BackgroundPieceConfig*& config) const {
    // The first source to offer a background piece wins, in the order they were added. Sources
    // that are gone, decline, or offer another sort of config are passed over.
    for (const Ref<ILayerPieceSourceSpawn>& source : fillingSources) {
        LayerPieceConfig* offered = nullptr;
        if (!source || !source->TryGetPieceConfigForNode(node, offered)) continue;
        if ((config = dynamic_cast<BackgroundPieceConfig*>(offered))) return true;
    }
    config = nullptr;
    return false;
}

}  // namespace Match3
