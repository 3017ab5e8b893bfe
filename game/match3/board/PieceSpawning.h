#pragma once

#include "game/Forward.h"
#include "game/match3/core/Cells.h"
#include "game/match3/core/PieceTypeId.h"

namespace Match3 {

class M3_BoardManager;
class M3_Node;
class Piece;

/// How a piece comes to a cell of the board: into its place, from above it, or instead of the one that is there. Of
/// which kind the next one is, the SpawnBag says.
class PieceSpawning {
public:
    explicit PieceSpawning(M3_BoardManager& board) : board(board) {}

    // Each removes what stood on the cell. None when there is no such piece.
    Piece* SpawnNewPiece(const PieceTypeId& type, M3_Node& node) const;
    /// Appears at another place, which may lie outside the board.
    Piece* SpawnNewPiece(const PieceTypeId& type, M3_Node& node, const Cell& spawnPosition,
                         Vector2 offset = {}) const;
    /// The same, and may fall on from there.
    Piece* SpawnPieceAt(M3_Node& node, const PieceTypeId& type) const;
    Piece* SpawnPieceAt(M3_Node& node, const PieceTypeId& type, const Cell& spawnPosition) const;
    /// The next piece comes in at the upper end of a column.
    Piece* SpawnFromSpawner(M3_Node& spawner) const;

    /// Another piece in place of the one that is there, where it is.
    bool TryToForceChangeValueAt(const Cell& cell, const PieceTypeId& type, Piece*& newPiece) const;
    /// The same, and it may match then.
    void ForceChangeValueAtPoint(const Cell& cell, const PieceTypeId& type) const;
    void ForcePieceRemoveAtPoint(const Cell& cell) const;

private:
    engine::Routine GrowIn(Ref<Piece> piece, Cell entrance) const;

    M3_BoardManager& board;
};

}  // namespace Match3
