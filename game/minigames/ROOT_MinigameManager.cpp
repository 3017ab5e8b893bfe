#include "game/minigames/ROOT_MinigameManager.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"

namespace Root {

LOCATED_AS(MinigameManager, ROOT_MinigameManager)
DESCRIBE(ROOT_MinigameManager) {}

}  // namespace Root
