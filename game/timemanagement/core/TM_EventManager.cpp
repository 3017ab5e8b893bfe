#include "game/timemanagement/core/TM_EventManager.h"

#include "engine/data/Describe.h"
#include "game/timemanagement/core/FloorLog.h"
#include "game/timemanagement/core/TM_Managers.h"

namespace TimeManagement {

DESCRIBE(TM_EventManager) {}
TM_LOCATED_AS(EventManager, TM_EventManager)

void TM_EventManager::Created() {
    FloorLog::Follow(*this);
}

}  // namespace TimeManagement
