/*
 * Counts destroyed background or foreground pieces of chosen kinds, and points damage at the cells
 * that still hold them. Init subscribes to the events of one layer and collects the matching cells
 * from the level sheet; the goal may be taken from their number. Each destruction then removes its
 * cell from that set and scores, while GetTargets walks the cells that remain.
 */
#include "game/match3/goals/M3_ObjectiveDestroyLayerPieces.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Report.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/core/M3_EventManager.h"
#include "game/match3/core/M3_LevelDataSheet.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/goals/DamageWay.h"
#include "game/match3/pieces/BackgroundPiece.h"
#include "game/match3/pieces/ForegroundPiece.h"
#include "game/match3/pieces/M3_PiecesManager.h"

namespace Match3 {

using Root::Report;

DESCRIBE(M3_ObjectiveDestroyLayerPieces) {
    FIELDS(type, backgroundPiecesConfigs, foregroundPiecesConfigs, setGoalToAllOnBoard);
}

// Reads the list that belongs to the selected layer, so entries in the other list have no effect.
// Null configurations and empty ids are skipped.
std::vector<PieceTypeId> M3_ObjectiveDestroyLayerPieces::TargetTypes() const {
    std::vector<PieceTypeId> types;
    const auto add = [&types](const auto& configs) {
        for (const auto& config : configs)
            if (config && config->TypeId) types.push_back(config->TypeId);
    };
    if (type == Type::Background) add(backgroundPiecesConfigs);
    if (type == Type::Foreground) add(foregroundPiecesConfigs);
    return types;
}

void M3_ObjectiveDestroyLayerPieces::Init() {
    const std::vector<PieceTypeId> types = TargetTypes();
    // Checked before the base set-up: with no usable kind, the goal subscribes to nothing and
    // collects no cells.
    if (types.empty())
        return Report::InspectorError(
            "Game Object: {0} tried to initialize M3_ObjectiveDestroyLayerPieces objective, but there is no pieces "
            "specified.",
            object->Name());
    M3_Objective::Init();
    for (const PieceTypeId& kind : types) {
        if (type == Type::Background)
            Events()->BackPieceDestroyed.Subscribe(kind, this,
                                                   &M3_ObjectiveDestroyLayerPieces::OnBackPieceDestroyed);
        else
            Events()->ForePieceDestroyed.Subscribe(kind, this,
                                                   &M3_ObjectiveDestroyLayerPieces::OnForePieceDestroyed);
    }
    FindNodes();
    if (!setGoalToAllOnBoard) return;
    // Replaces the configured goal, so the cells must have been collected before: 12 matching
    // cells make a goal of 12.
    goal = static_cast<int>(nodesWithTargetPiece.Count());
    if (goal == 0)
        Report::CodeError(
            "SideObjective M3_ObjectiveDestroyLayerPieces is set to 'setGoalToAllOnBoard',but failed to find any "
            "layer.");
}

void M3_ObjectiveDestroyLayerPieces::UnsubscribeFromEvents() {
    if (!Events()) return;
    for (const PieceTypeId& kind : TargetTypes()) {
        Events()->BackPieceDestroyed.Unsubscribe(kind, this, &M3_ObjectiveDestroyLayerPieces::OnBackPieceDestroyed);
        Events()->ForePieceDestroyed.Unsubscribe(kind, this, &M3_ObjectiveDestroyLayerPieces::OnForePieceDestroyed);
    }
}

/// In the level's table: the pieces themselves come later, and only to cells that the board has.
void M3_ObjectiveDestroyLayerPieces::FindNodes() {
    // Starts afresh, so that cells of an earlier search don't linger when the sheet or the layer
    // is missing.
    nodesWithTargetPiece.Clear();
    const M3_LevelDataSheet* const sheet = M3_BoardManager::LevelDataSheet();
    const char* const id = type == Type::Background ? Root::BoardCONSTANTS::BOARD_BACKGROUND_LAYER
                                                    : Root::BoardCONSTANTS::BOARD_FOREGROUND_LAYER;
    Root::BoardLevelSheetData::Layer* layer = nullptr;
    if (!sheet || !sheet->BoardLevelData->TryGetLayer(id, layer)) return;
    const std::vector<PieceTypeId> types = TargetTypes();
    const M3_BoardManager& board = *M3_Managers::BoardManager();
    const int height = static_cast<int>(layer->size());
    // The width comes from the first row, so the rows must be equally long. A layer of 9 rows with
    // 7 cells each is searched over x from 0 to 6 and y from 0 to 8.
    const int width = height > 0 ? static_cast<int>(layer->front().size()) : 0;
    for (int x = 0; x < width; ++x)
        for (int y = 0; y < height; ++y) {
            // The sheet is stored row by row, hence y before x, while the set and the board take x
            // first.
            const auto& cell = (*layer)[static_cast<std::size_t>(y)][static_cast<std::size_t>(x)];
            PieceTypeId found;
            // The order matters: the null check guards cell->name, and found has to be filled in
            // before it is compared with the wanted kinds.
            if (cell && !board.IsEmptyOnInit(x, y) &&
                M3_Managers::PiecesManager()->IsPieceSheetIdValid(cell->name, found) &&
                std::ranges::find(types, found) != types.end())
                nodesWithTargetPiece.Add({x, y});
        }
}

template <class LayerPiece>
void M3_ObjectiveDestroyLayerPieces::OnDestroyed(LayerPiece* piece) {
    // A piece without a main node has no cell to remove, yet its destruction is still passed on
    // for scoring.
    if (piece->MainNode) nodesWithTargetPiece.Remove(piece->MainNode->Index);
    ScoreInTurn(piece);
}
void M3_ObjectiveDestroyLayerPieces::OnBackPieceDestroyed(BackgroundPiece* piece) {
    OnDestroyed(piece);
}
void M3_ObjectiveDestroyLayerPieces::OnForePieceDestroyed(ForegroundPiece* piece) {
    OnDestroyed(piece);
}

std::vector<DamageTarget> M3_ObjectiveDestroyLayerPieces::GetTargets(const DamageInstance& damageInstance,
                                                                     bool avoidPowerups) {
    std::vector<DamageTarget> targets;
    for (const Cell& cell : nodesWithTargetPiece) {
        // The cells were taken from the sheet, so the board is asked anew for a node, and cells
        // without one are skipped.
        M3_Node* const node = M3_Managers::BoardManager()->NodeAt(cell);
        if (!node) continue;
        const DamageWay way(*node, damageInstance);
        // A cover that can't take this damage shuts off the whole cell, for both layer types.
        if (!way.IsOpen()) continue;
        if (type == Type::Foreground) {
            // For a foreground goal the cover itself is the target; an uncovered cell offers
            // nothing to hit.
            if (way.IsCovered()) targets.push_back(way.Target(way.CoverDurability(), way.IsOnlyForCover()));
            continue;
        }
        BackgroundPiece* back = nullptr;
        // The damage has to get past the piece before it reaches the background, which must be
        // able to take it too.
        if (way.PassesPiece(avoidPowerups) && node->TryGetBackgroundPiece(back) && back->CanReceive(damageInstance))
            targets.push_back(way.Target(
                back->Durability() + way.CoverDurability(),
                way.IsOnlyForCover() && back->PieceConfig->CanOnlyReceiveDamageType(damageInstance.Type)));
    }
    return targets;
}

}  // namespace Match3
