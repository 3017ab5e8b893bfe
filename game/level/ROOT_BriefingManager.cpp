#include "game/level/ROOT_BriefingManager.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"

namespace Root {

LOCATED_AS(BriefingManager, ROOT_BriefingManager)
DESCRIBE(ROOT_BriefingManager) {}

}  // namespace Root
