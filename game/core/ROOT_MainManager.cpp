#include "game/core/ROOT_MainManager.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"

namespace Root {

LOCATED_AS(MainManager, ROOT_MainManager)
DESCRIBE(ROOT_MainManager) {}

}  // namespace Root
