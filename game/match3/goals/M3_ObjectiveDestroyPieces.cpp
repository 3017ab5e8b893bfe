/*
 * Scores destroyed pieces by handing the base class the PieceDestroyed event, and offers those
 * still on the board as damage targets.
 */
#include "game/match3/goals/M3_ObjectiveDestroyPieces.h"

#include "engine/data/Describe.h"
#include "game/match3/core/M3_EventManager.h"

namespace Match3 {

DESCRIBE(M3_ObjectiveDestroyPieces) {}

M3_PieceEventObjective::Event& M3_ObjectiveDestroyPieces::CountedEvent(M3_EventManager& events) const {
    return events.PieceDestroyed;
}

std::vector<DamageTarget> M3_ObjectiveDestroyPieces::GetTargets(const DamageInstance& damageInstance, bool) {
    // One hit per piece, before its cover is added; the wish to avoid power-ups isn't passed on.
    return FindTargets(damageInstance, 1);
}

}  // namespace Match3
