#pragma once

#include <string>
#include <vector>

#include "game/Forward.h"
#include "game/match3/core/Cells.h"
#include "game/match3/core/PieceTypeId.h"

namespace Match3 {

class M3_BoardManager;
class M3_Node;

/// Fills the board, at the start of a level and when its pieces are exchanged, so that nothing matches yet and the
/// player has a move. The new pieces wait above their cells: BoardSequences lets them drop in.
class BoardFilling {
public:
    explicit BoardFilling(M3_BoardManager& board) : board(board) {}

    /// Those that the level's table names, and others between them. False when no board with a move could be found.
    bool SpawnStartingPieces();
    /// Takes away at once what can move.
    void EmptyBoard() const;
    /// New pieces for the empty cells; by force also for those whose piece is held, and until there is a move, if
    /// that's possible at all.
    void RefillBoard(bool force);

private:
    void SpawnStartingPiece(M3_Node& node);
    void FillEmptyCells(bool force);
    PieceTypeId TypeForRefill(const M3_Node& node) const;
    /// Where a new piece waits until it drops into its cell.
    Vector2 DropInOffset(const Cell& cell) const;

    /// Exchanges pieces until nothing matches any more. Those that the level's table names stay as long as it goes.
    void RemoveMatches(const Cells& exceptions = {});
    bool TryToRemoveOneMatch(std::vector<Cell> cells) const;
    bool TryToRemoveMatchAt(const Cell& cell) const;

    M3_BoardManager& board;
    Cells predeterminedBoardValues;  ///< whose first piece the table names
};

}  // namespace Match3
