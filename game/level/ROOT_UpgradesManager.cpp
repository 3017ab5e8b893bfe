#include "game/level/ROOT_UpgradesManager.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"

namespace Root {

LOCATED_AS(UpgradesManager, ROOT_UpgradesManager)
DESCRIBE(ROOT_UpgradesManager) {}

}  // namespace Root
