/*
 * Runs the destruction of a piece that hits others. PieceDestructionAction makes a Blast, waits
 * for GatherNodes to fill it and then for DamageNodes; derived pieces replace these two steps. The
 * blast stays in a member until the destruction finishes or is finalized, whichever comes first.
 * Ray and Rays collect the nodes along straight lines for derived pieces to use.
 */
#include "game/match3/pieces/M3_PowerUpPiece.h"

#include "engine/data/Describe.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/core/M3_EventManager.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/level/M3_LevelFinishManager.h"
#include "game/match3/pieces/Blast.h"

namespace Match3 {

DESCRIBE(M3_PowerUpPiece) {
    FIELDS(activateOnDoubleClick, blockedByAbyss);
}

M3_PowerUpPiece::~M3_PowerUpPiece() = default;

Routine M3_PowerUpPiece::GatherNodes(std::shared_ptr<Blast> toDestroy) {
    toDestroy->AddRange(GetPotentialDamagedNodes());
    co_return;
}

Routine M3_PowerUpPiece::DamageNodes(std::shared_ptr<Blast>) {
    OnDestructionStart();
    co_return;
}

// Starts one step past `from`: from (2,2) in direction (1,0) with reach 3 it looks at (3,2), (4,2)
// and (5,2), or fewer at the edge of the board. A gap that doesn't end the ray still uses up a
// step of the reach.
M3_PowerUpPiece::Nodes M3_PowerUpPiece::Ray(const Cell& from, const Cell& direction, int reach, bool endsAtGap) {
    const M3_BoardManager& board = *M3_Managers::BoardManager();
    Nodes nodes;
    Cell cell = from + direction;
    for (int i = 0; i < reach && board.IsOnBoard(cell); ++i, cell = cell + direction) {
        M3_Node* const node = board.NodeAt(cell);
        if (node)
            nodes.push_back(node);
        else if (endsAtGap)
            break;
    }
    return nodes;
}

M3_PowerUpPiece::Nodes M3_PowerUpPiece::Rays(std::span<const Cell> directions, int reach) const {
    Nodes nodes;
    for (const Cell& direction : directions)
        for (M3_Node* const node : Ray(index, direction, reach)) nodes.push_back(node);
    return nodes;
}

void M3_PowerUpPiece::OnPointerDoubleClickAction() {
    M3_Node* const node = M3_Managers::BoardManager()->NodeAt(Index());
    if (!node || IsBeingDestroyed) return;  // another tap costs no other move
    node->CreateDamageAction(DamageInstance(DamageType::Unfiltered)).Invoke();
    M3_Managers::EventManager()->PlayerPerformedAction.Raise();
}

void M3_PowerUpPiece::OnSpawnedAction() {
    // The object may have been on the board before, so the partner of an earlier swap must be
    // forgotten.
    secondPieceFromSwap = nullptr;
    if (M3_LevelFinishManager::HasEndBegun()) CreateDamageAction(DamageInstance(DamageType::Unfiltered))->Invoke();
}

Routine M3_PowerUpPiece::PieceDestructionAction() {
    blast = std::make_shared<Blast>(TypeId);
    co_await GatherNodes(blast);
    co_await DamageNodes(blast);
}

void M3_PowerUpPiece::OnDestructionFinish() {
    Piece::OnDestructionFinish();
    ClearBlast();
}

/// Somebody may have taken it away in the middle of its blast.
void M3_PowerUpPiece::OnFinalizePieceDestruction() {
    Piece::OnFinalizePieceDestruction();
    ClearBlast();
}

// The member is emptied before Clear runs, so the second call of an ordinary destruction finds
// nothing left to clear.
void M3_PowerUpPiece::ClearBlast() {
    if (const auto left = std::exchange(blast, nullptr)) left->Clear();
}

}  // namespace Match3
