#pragma once

#include <vector>

#include "game/match3/core/Cells.h"
#include "game/match3/core/PieceTypeId.h"

namespace Match3 {

class M3_BoardManager;
class M3_Node;
class Piece;
class PieceConfig;

/// Finds every move of a board at rest. It looks at each cell once and then tries all swaps on what it has seen:
/// the board stays as it is, and no memory is taken. What a move would do, M3_GameplayCore tells.
class MoveSearch {
public:
    struct Move {
        Cell piece;
        Cell direction;  ///< none for a power-up that is set off where it stands
    };

    /// In the order of the cells, row by row. They hold until the next search.
    const std::vector<Move>& Find(const M3_BoardManager& board);

    /// Moved onto the other kind it would become this power-up.
    static bool MergesIntoPowerUp(const PieceTypeId& moved, const PieceTypeId& target, PieceTypeId& created);

private:
    /// One kind of piece that lies on the board.
    struct Kind {
        const PieceConfig* config;
        bool matches;
        bool merges;
        bool firesWhenSwapped;
    };
    struct Place {
        static constexpr int nothing = -1;
        const Piece* piece = nullptr;  ///< one that the player can move
        int kind = nothing;            ///< its place in `kinds`, for what could match
    };

    Place& At(const Cell& cell) { return places[static_cast<std::size_t>((cell.y + 1) * stride + cell.x + 1)]; }
    Place LookAt(const M3_Node& node);
    int KindOf(const Piece& piece);
    void Try(const Cell& cell, const Cell& direction);
    bool MatchesAt(const Cell& cell);

    std::vector<Place> places;  ///< row by row, with empty ones all around
    int stride = 0;
    std::vector<Kind> kinds;
    std::vector<Move> moves;
    Cells group;
};

}  // namespace Match3
