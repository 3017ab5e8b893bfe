#include "game/core/ROOT_ConfigManager.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"

namespace Root {

LOCATED_AS(ConfigManager, ROOT_ConfigManager)
DESCRIBE(ROOT_ConfigManager) {}

}  // namespace Root
