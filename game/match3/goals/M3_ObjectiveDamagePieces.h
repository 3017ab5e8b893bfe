#pragma once

#include "game/match3/goals/M3_PieceTargetsObjective.h"

namespace Match3 {

/// So many hits on pieces. Power-ups that look for a target go for the first of them on the board.
class M3_ObjectiveDamagePieces : public M3_PieceTargetsObjective {
    DESCRIBED(M3_ObjectiveDamagePieces, M3_PieceTargetsObjective)
public:
    std::vector<DamageTarget> GetTargets(const DamageInstance& damageInstance, bool avoidPowerups) override;

protected:
    Event& CountedEvent(M3_EventManager& events) const override;
};

}  // namespace Match3
