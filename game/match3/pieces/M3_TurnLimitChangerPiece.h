#pragma once

#include "engine/scene/Template.h"
#include "game/match3/pieces/Piece.h"

namespace Match3 {

/// Gives the player more moves, or fewer, when it is destroyed.
class M3_TurnLimitChangerPiece : public Piece {
    DESCRIBED(M3_TurnLimitChangerPiece, Piece)
public:
    int turnsToAddWhenDestroyed = 1;
    Template<Object> projectilePrefab;  ///< flies to the number of moves
    float flyingTime = 1;

protected:
    void OnDestructionFinish() override;
};

}  // namespace Match3
