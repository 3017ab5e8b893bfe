/*
 * Models one cell of the board, with its piece, its background and foreground layers and its eight
 * neighbours. InitNeighbours and InitLayerNeighbours link it up, and the questions about blocking
 * and filling are then answered through those links. An empty cell gets a piece from the movement
 * manager when filling is unblocked, or from the board's spawning in SpawningUpdate.
 */
#include "game/match3/board/M3_Node.h"

#include "engine/data/Describe.h"
#include "engine/draw/Drawable.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/board/M3_PieceMovementManager.h"
#include "game/match3/board/NodeDamageAction.h"
#include "game/match3/board/PieceMovement.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/pieces/BackgroundPiece.h"
#include "game/match3/pieces/ForegroundPiece.h"
#include "game/match3/ui/BoardForKeys.h"

namespace Match3 {

DESCRIBE(M3_Node) {
    FIELDS(IsWithSpawner, IsBottom, NodeBackground);
}

// Null only empties the cell; the piece that was here is not told. A new piece is tied back to
// this node before it is offered to the keys.
void M3_Node::SetPiece(Piece* newPiece) {
    piece = newPiece;
    if (!newPiece) return;
    newPiece->AttachToNode(this);
    BoardForKeys::Offer(*newPiece);
}

// Stores the piece without AttachToNode, so this cell does not claim to be the piece's own node.
void M3_Node::AttachMultinodePiece(Piece* newPiece) {
    piece = newPiece;
}

void M3_Node::RemovePieceInstantly() {
    if (piece) piece->InstantRemoveOfPiece();
}

void M3_Node::Reset() {
    piece = nullptr;
    fillingBlocksCount = 0;
}

void M3_Node::UnblockFilling() {
    // Blocks are counted, so of two holders the first call leaves 1. Extra calls stop at 0 instead
    // of going negative, which would swallow a later block.
    if (fillingBlocksCount > 0) --fillingBlocksCount;
    if (CanBeFilled() && IsEmpty()) M3_Managers::PieceMovementManager()->MovePieceToFill(Index);
}

void M3_Node::SpawningUpdate() {
    if (!IsEmpty() || !CanBeFilled() || ForegroundBlocksMovement()) return;
    const Piece* const spawned = M3_Managers::BoardManager()->Spawning().SpawnFromSpawner(*this);
    if (spawned && spawned->movement) spawned->movement->SetSpeed(0);  // it begins to fall here
}

// Climbs the column from the cell above. A blocking foreground or a static piece ends the search
// with false, a moving piece or a spawner with true. A piece at rest that is not static is passed
// over: with one above and a spawner over it, the answer is true.
bool M3_Node::WillBeFilledSoon() const {
    if (IsWithSpawner) return !ForegroundBlocksMovement();
    M3_Node* above = nullptr;
    while ((above ? above : this)->TryGetTopNeighbour(above)) {
        if (above->ForegroundBlocksMovement()) return false;
        Piece* piece = nullptr;
        if (above->TryGetPiece(piece)) {
            if (piece->IsStatic()) return false;
            if (piece->IsMoving()) return true;
        }
        if (above->IsWithSpawner) return true;
    }
    return false;
}

bool M3_Node::TryGetBackgroundPiece(BackgroundPiece*& found) const {
    found = nullptr;
    return backgroundNode && backgroundNode->TryGetPiece(found);
}

bool M3_Node::TryGetForegroundPiece(ForegroundPiece*& found) const {
    found = nullptr;
    return foregroundNode && foregroundNode->TryGetPiece(found);
}

bool M3_Node::ForegroundExists() const {
    return foregroundNode && !foregroundNode->IsNodeEmpty();
}

bool M3_Node::ForegroundBlocksMovement() const {
    ForegroundPiece* before = nullptr;
    return TryGetForegroundPiece(before) && before->BlocksMovement();
}

bool M3_Node::ForegroundBlocksMatching() const {
    ForegroundPiece* before = nullptr;
    return TryGetForegroundPiece(before) && before->BlocksMatching();
}

M3_Node::DamageAction M3_Node::CreateDamageAction(const DamageInstance& damageInstance) {
    return {*this, damageInstance};
}

void M3_Node::InitNeighbours(const M3_BoardManager& board) {
    // Rows count downwards, so the top neighbour of (3, 2) is (3, 1).
    const auto at = [&](int x, int y) { return board.NodeAt(Index + Cell{x, y}); };
    topNode = at(0, -1);
    bottomNode = at(0, 1);
    leftNode = at(-1, 0);
    rightNode = at(1, 0);
    topLeftNode = at(-1, -1);
    topRightNode = at(1, -1);
    bottomLeftNode = at(-1, 1);
    bottomRightNode = at(1, 1);
}

void M3_Node::InitLayerNeighbours(M3_BackgroundNode* background, M3_ForegroundNode* foreground) {
    backgroundNode = background;
    foregroundNode = foreground;
}

void M3_Node::ToggleBackground(bool show) const {
    if (auto* const tile = NodeBackground ? NodeBackground->Get<engine::Drawable>() : nullptr)
        tile->SetEnabled(show);
}

}  // namespace Match3
