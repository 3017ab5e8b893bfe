/*
 * Registers the event manager and, as soon as it is created, has FloorLog follow its events.
 */
#include "game/timemanagement/core/TM_EventManager.h"

#include "engine/data/Describe.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/level/FloorLog.h"

namespace TimeManagement {

DESCRIBE(TM_EventManager) {}
TM_LOCATED_AS(EventManager, TM_EventManager)

void TM_EventManager::Created() {
    FloorLog::Follow(*this);
}

}  // namespace TimeManagement
