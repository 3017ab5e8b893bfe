/*
 * Registers the manager through which TM_MainConfig is reached once that has started.
 */
#include "game/timemanagement/core/TM_ConfigManager.h"

#include "engine/data/Describe.h"
#include "game/timemanagement/core/TM_Managers.h"

namespace TimeManagement {

DESCRIBE(TM_ConfigManager) {}
TM_LOCATED_AS(ConfigManager, TM_ConfigManager)

}  // namespace TimeManagement
