#pragma once

#include "game/match3/goals/M3_PieceTargetsObjective.h"

namespace Match3 {

/// So many hits on pieces, of which the first one on the board is aimed at.
class M3_ObjectiveDamagePieces : public M3_PieceTargetsObjective {
    DESCRIBED(M3_ObjectiveDamagePieces, M3_PieceTargetsObjective)
public:
    std::vector<DamageTarget> GetTargets(const DamageInstance& damageInstance, bool avoidPowerups) override;

protected:
    Event& CountedEvent(M3_EventManager& events) const override;
};

}  // namespace Match3
