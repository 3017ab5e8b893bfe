/*
 * Loading a location here means initialising the order manager again, then letting one frame pass
 * before the routine ends.
 */
#include "game/timemanagement/core/TM_MainManager.h"

#include "engine/data/Describe.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/guests/TM_OrderManager.h"

namespace TimeManagement {

DESCRIBE(TM_MainManager) {}
TM_LOCATED_AS(MainManager, TM_MainManager)

Routine TM_MainManager::LoadLocation() {
    TM_Managers::OrderManager()->Init(false);
    co_await NextFrame();
}

}  // namespace TimeManagement
