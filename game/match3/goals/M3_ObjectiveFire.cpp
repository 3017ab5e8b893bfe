/*
 * Names FireMeterFull as the event that the meter goal in the base class waits for.
 */
#include "game/match3/goals/M3_ObjectiveFire.h"

#include "engine/data/Describe.h"
#include "game/match3/core/M3_EventManager.h"

namespace Match3 {

DESCRIBE(M3_ObjectiveFire) {}

M3_MeterObjective::Event& M3_ObjectiveFire::MeterFull(M3_EventManager& events) const {
    return events.FireMeterFull;
}

}  // namespace Match3
