/*
 * Counts PieceDamaged events and offers at most one target, whatever the caller wishes about
 * power-ups.
 */
#include "game/match3/goals/M3_ObjectiveDamagePieces.h"

#include "engine/data/Describe.h"
#include "game/match3/core/M3_EventManager.h"

namespace Match3 {

DESCRIBE(M3_ObjectiveDamagePieces) {}

M3_PieceEventObjective::Event& M3_ObjectiveDamagePieces::CountedEvent(M3_EventManager& events) const {
    return events.PieceDamaged;
}

std::vector<DamageTarget> M3_ObjectiveDamagePieces::GetTargets(const DamageInstance& damageInstance, bool) {
    // Passes on the hits still missing: a goal of 10 with 7 counted gives 3.
    std::vector<DamageTarget> targets = FindTargets(damageInstance, goal - count);
    if (targets.size() > 1) targets.erase(targets.begin() + 1, targets.end());
    return targets;
}

}  // namespace Match3
