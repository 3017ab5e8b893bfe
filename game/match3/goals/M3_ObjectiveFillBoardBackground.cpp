/*
 * Runs a goal that fills the background with one kind of piece. Each starting background piece
 * raises the goal by one and its cell is remembered as open; a destroyed piece closes the cell and
 * scores, a reverted one opens it again and takes the score back. The goal also supplies the layer
 * with the piece to fill cells with, and turns the open cells into damage targets. On success it
 * stops the pieces from reverting.
 */
#include "game/match3/goals/M3_ObjectiveFillBoardBackground.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "game/core/Report.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/core/M3_EventManager.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/goals/DamageWay.h"
#include "game/match3/pieces/BackgroundPiece.h"
#include "game/match3/pieces/M3_PiecesManager.h"
#include "game/match3/pieces/SpecialPieces.h"

namespace Match3 {

DESCRIBE(M3_ObjectiveFillBoardBackground) {
    FIELDS(targetPiece);
}

bool M3_ObjectiveFillBoardBackground::IsTargetUsed() const {
    const std::vector<PieceTypeId> used = M3_Managers::PiecesManager()->UsedBackgroundPiecesTypes();
    // The null check has to come first, since the search reads the TypeId of targetPiece.
    return targetPiece && std::ranges::find(used, targetPiece->TypeId) != used.end();
}

void M3_ObjectiveFillBoardBackground::Init() {
    // Stops before anything is subscribed, because the kind is the key of two of the events below.
    if (!IsTargetUsed())
        return Root::Report::InspectorError(
            "Tried to initialize M3_ObjectiveFillBoard objective, but targetPiece is either null or "
            "piece with such typeId doesn't exist.");
    M3_Objective::Init();
    // The goal is counted up from zero as starting pieces spawn, so both it and the open cells
    // must be emptied before IncreaseGoal is connected.
    goal = 0;
    nodesWithTargets.Clear();
    M3_Managers::BoardManager()->Layers().AddFillingBackgroundSource(this);
    M3_EventManager& events = *Events();
    const PieceTypeId& kind = targetPiece->TypeId;
    events.StartingBackgroundPieceSpawned.Connect(this, &M3_ObjectiveFillBoardBackground::IncreaseGoal);
    events.BackPieceDestroyed.Subscribe(kind, this, &M3_ObjectiveFillBoardBackground::OnBackPieceFullyDestroyed);
    events.BackPieceReverted.Subscribe(kind, this, &M3_ObjectiveFillBoardBackground::OnBackPieceReverted);
}

void M3_ObjectiveFillBoardBackground::UnsubscribeFromEvents() {
    // Without a target there is no key to unsubscribe by, and Init subscribed nothing in that
    // case.
    if (!Events() || !targetPiece) return;
    M3_EventManager& events = *Events();
    const PieceTypeId& kind = targetPiece->TypeId;
    events.StartingBackgroundPieceSpawned.Disconnect(this, &M3_ObjectiveFillBoardBackground::IncreaseGoal);
    events.BackPieceDestroyed.Unsubscribe(kind, this, &M3_ObjectiveFillBoardBackground::OnBackPieceFullyDestroyed);
    events.BackPieceReverted.Unsubscribe(kind, this, &M3_ObjectiveFillBoardBackground::OnBackPieceReverted);
}

bool M3_ObjectiveFillBoardBackground::TryGetPieceConfigForNode(const Mechanics::LayerNode& node,
                                                               LayerPieceConfig*& config) {
    const M3_Node* const main = M3_Managers::BoardManager()->NodeAt(node.Index());
    M3_GeneratorPiece* generator = nullptr;
    // Cells with a generator get no background piece. The config may be set even when the result
    // is false, namely when the kind isn't in use, so go by the result.
    config = main && main->TryGetPieceOfType(generator) ? nullptr : targetPiece.Get();
    return config && IsTargetUsed();
}

// Counting

void M3_ObjectiveFillBoardBackground::IncreaseGoal(BackgroundPiece* piece) {
    ++goal;
    // The goal itself moved, not the score, but what shows the two has to hear of it.
    OnScoreChanged();
    if (piece->MainNode) nodesWithTargets.Add(piece->MainNode->Index);
}

void M3_ObjectiveFillBoardBackground::OnBackPieceFullyDestroyed(BackgroundPiece* piece) {
    if (piece->MainNode) nodesWithTargets.Remove(piece->MainNode->Index);
    ScoreInTurn();
}

void M3_ObjectiveFillBoardBackground::OnBackPieceReverted(BackgroundPiece* piece) {
    if (piece->MainNode) nodesWithTargets.Add(piece->MainNode->Index);
    // The cell is open again in either case, but the score is taken back just while this goal is
    // scoring.
    if (IsScoring()) SubtractScore();
}

/// What is full stays so.
void M3_ObjectiveFillBoardBackground::Complete(bool success) {
    M3_Objective::Complete(success);
    const Ref<M3_BoardManager> board = M3_Managers::BoardManager();
    // A failed goal, or a board without background, leaves the pieces able to revert and raises no
    // event.
    if (!success || !board || board->Layers().Background().empty()) return;
    for (const auto& node : board->Layers().Background()) {
        BackgroundPiece* piece = nullptr;
        if (node->TryGetPiece(piece) && piece->TypeId == targetPiece->TypeId) piece->ToggleRevert(false);
    }
    Events()->BoardFilledBackground.Raise();
}

// Targets

std::vector<DamageTarget> M3_ObjectiveFillBoardBackground::GetTargets(const DamageInstance& damageInstance,
                                                                      bool avoidPowerups) {
    std::vector<DamageTarget> targets;
    for (const Cell& cell : nodesWithTargets) {
        M3_Node* const node = M3_Managers::BoardManager()->NodeAt(cell);
        if (!node) continue;
        const DamageWay way(*node, damageInstance);
        if (!way.IsOpen() || !way.PassesPiece(avoidPowerups)) continue;
        BackgroundPiece* back = nullptr;
        // Another kind of background lying on the cell has to be broken first, so its durability
        // counts as well.
        const bool hasOther = node->TryGetBackgroundPiece(back) && back->TypeId != targetPiece->TypeId;
        // One hit for the wanted piece, plus the cover, plus any other background: with a cover of
        // 2 and another background of 1 that makes 4.
        targets.push_back(way.Target(1 + way.CoverDurability() + (hasOther ? back->Durability() : 0),
                                     way.IsOnlyForCover() && way.IsOnlyForPiece()));
    }
    return targets;
}

}  // namespace Match3
