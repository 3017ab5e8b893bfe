#pragma once

#include "game/Forward.h"

namespace Root {
class SelectableObject;
}  // namespace Root

namespace Match3 {

class Piece;

/// The board for players without a pointer: which pieces they can reach from the level's screen, and where they
/// begin. While hints are shown, that is only what has a move.
class BoardForKeys {
public:
    /// None for what lies beside the board.
    static Piece* PieceOf(const Root::SelectableObject* selectable);

    static void Offer(const Piece& piece);
    static void Withdraw(const Piece& piece);
    static void OfferAll();
    /// The hints have changed.
    static void OfferAnew();

    /// Who stands on the board stays as near as the hints allow.
    static void SelectAny(int playerId);
    static void SelectCenter(int playerId);
};

}  // namespace Match3
