#pragma once

#include "game/match3/pieces/M3_PowerUpPiece.h"

namespace Match3 {

/// Hits a square around itself, ring by ring.
class M3_BombPiece : public M3_PowerUpPiece {
    DESCRIBED(M3_BombPiece, M3_PowerUpPiece)
public:
    int radiusToDestroy = 1;

    Nodes GetPotentialDamagedNodes() override;

protected:
    virtual bool IsInReach(const Cell& way) const { return (void)way, true; }
    Routine DamageNodes(std::shared_ptr<Blast> toDestroy) override;
};

/// Only what so many steps reach.
class M3_BombRhombus : public M3_BombPiece {
    DESCRIBED(M3_BombRhombus, M3_BombPiece)
protected:
    bool IsInReach(const Cell& way) const override;
};

}  // namespace Match3
