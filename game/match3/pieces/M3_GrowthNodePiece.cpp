/*
 * Lets a growing kind of piece take over one neighbouring cell when the player's turn ends. The
 * instances all listen to the turn events and share two flags: the start of a turn clears both, a
 * destruction sets one, and the first Growth call that gets through sets the other and acts for
 * the whole board.
 */
#include "game/match3/pieces/M3_GrowthNodePiece.h"

#include "engine/data/Describe.h"
#include "game/match3/battle/M3_Character.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/board/M3_PieceMovementManager.h"
#include "game/match3/core/M3_EventManager.h"
#include "game/match3/core/M3_Managers.h"

namespace Match3 {

DESCRIBE(M3_GrowthNodePiece) {}

void M3_GrowthNodePiece::Created() {
    Piece::Created();
    M3_Managers::EventManager()->TurnStarted.Connect(this, &M3_GrowthNodePiece::OnTurnStarted);
    M3_Managers::EventManager()->TurnEnded.Connect(this, &M3_GrowthNodePiece::Growth);
}

void M3_GrowthNodePiece::OnTurnStarted(M3_Character*) {
    wasDestroyedThisTurn = growthCreated = false;
}

void M3_GrowthNodePiece::OnDestructionStart() {
    Piece::OnDestructionStart();
    wasDestroyedThisTurn = true;
}

std::vector<Cell> M3_GrowthNodePiece::FindRoom() const {
    std::vector<Cell> room;
    for (const Cell& direction : M3_PieceMovementManager::OrthogonalDirections) {
        PieceTypeId type;
        const bool isTaken = M3_Managers::BoardManager()->TryGetTypeAtPoint(index + direction, type);
        // Empty cells and cells of its own kind are no room, but a growing piece with another
        // TypeId is.
        if (isTaken && type != TypeId) room.push_back(index + direction);
    }
    return room;
}

void M3_GrowthNodePiece::Growth(M3_Character* character) {
    if (wasDestroyedThisTurn || growthCreated || !character || character->IsAIcontrolled()) return;
    // Set before the search, so the other instances don't repeat it even if no piece has room.
    growthCreated = true;
    M3_BoardManager& board = *M3_Managers::BoardManager();
    std::vector<M3_GrowthNodePiece*> growing = board.GetPiecesOfType<M3_GrowthNodePiece>();
    board.Chance().Shuffle(growing);
    // Pieces without room are passed over; the first one with room ends the method.
    for (const M3_GrowthNodePiece* const piece : growing) {
        std::vector<Cell> room = piece->FindRoom();
        if (!room.empty())
            return board.Spawning().ForceChangeValueAtPoint(board.Chance().Pick(room), piece->TypeId);
    }
}

}  // namespace Match3
