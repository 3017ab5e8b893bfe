#pragma once

#include "engine/scene/Template.h"
#include "game/match3/pieces/M3_PowerUpPiece.h"

namespace Match3 {

/// Hits a square around itself, ring by ring. Gaps may shadow what lies behind them.
class M3_BombPiece : public M3_PowerUpPiece {
    DESCRIBED(M3_BombPiece, M3_PowerUpPiece)
public:
    int radiusToDestroy = 1;
    Template<Object> explosionVFX;

    Nodes GetPotentialDamagedNodes() override;

protected:
    virtual bool IsInReach(const Cell& way) const { return (void)way, true; }
    Routine DamageNodes(std::shared_ptr<Blast> toDestroy) override;

private:
    bool IsBlockedByAbyss(const Cell& target) const;
};

/// Only what so many steps reach.
class M3_BombRhombus : public M3_BombPiece {
    DESCRIBED(M3_BombRhombus, M3_BombPiece)
protected:
    bool IsInReach(const Cell& way) const override;
};

/// Four rays, up and down and to the sides.
class M3_BombOrthogonalPiece : public M3_BombPiece {
    DESCRIBED(M3_BombOrthogonalPiece, M3_BombPiece)
public:
    Nodes GetPotentialDamagedNodes() override;
};

/// Four rays across.
class M3_BombDiagonalPiece : public M3_BombPiece {
    DESCRIBED(M3_BombDiagonalPiece, M3_BombPiece)
public:
    Nodes GetPotentialDamagedNodes() override;
};

}  // namespace Match3
