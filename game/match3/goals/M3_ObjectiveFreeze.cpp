/*
 * Names IceMeterFull as the event that the meter goal in the base class waits for.
 */
#include "game/match3/goals/M3_ObjectiveFreeze.h"

#include "engine/data/Describe.h"
#include "game/match3/core/M3_EventManager.h"

namespace Match3 {

DESCRIBE(M3_ObjectiveFreeze) {}

M3_MeterObjective::Event& M3_ObjectiveFreeze::MeterFull(M3_EventManager& events) const {
    return events.IceMeterFull;
}

}  // namespace Match3
