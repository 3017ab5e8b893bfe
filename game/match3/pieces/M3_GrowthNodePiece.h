#pragma once

#include "game/match3/pieces/Piece.h"

namespace Match3 {

class M3_Character;

/// Spreads over one neighbouring piece at the end of the player's turn in a duel, unless one of its kind was hit in
/// that turn.
class M3_GrowthNodePiece : public Piece {
    DESCRIBED(M3_GrowthNodePiece, Piece)
public:
    void Created() override;

protected:
    void OnDestructionStart() override;

private:
    void OnTurnStarted(M3_Character* character);
    void Growth(M3_Character* character);
    /// Cells beside it that it can take.
    std::vector<Cell> FindRoom() const;

    // Shared by all: one of them grows for the whole board
    static inline bool wasDestroyedThisTurn = false;
    static inline bool growthCreated = false;
};

}  // namespace Match3
