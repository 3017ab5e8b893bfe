/*
 * Ties M3_ConfigManager to the ConfigManager locator and describes no fields.
 */
#include "game/match3/level/M3_ConfigManager.h"

#include "engine/data/Describe.h"
#include "game/match3/level/M3_Managers.h"

namespace Match3 {

M3_LOCATED_AS(ConfigManager, M3_ConfigManager)

DESCRIBE(M3_ConfigManager) {}

}  // namespace Match3
