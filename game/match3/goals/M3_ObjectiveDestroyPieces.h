/*
 * Declares a goal that supplies just two things to its base: which event counts, and how many hits
 * a target needs.
 */
#pragma once

#include "game/match3/goals/M3_PieceTargetsObjective.h"

namespace Match3 {

/// So many pieces destroyed.
class M3_ObjectiveDestroyPieces : public M3_PieceTargetsObjective {
    DESCRIBED(M3_ObjectiveDestroyPieces, M3_PieceTargetsObjective)
public:
    std::vector<DamageTarget> GetTargets(const DamageInstance& damageInstance, bool avoidPowerups) override;

protected:
    Event& CountedEvent(M3_EventManager& events) const override;
};

}  // namespace Match3
