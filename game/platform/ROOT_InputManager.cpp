#include "game/platform/ROOT_InputManager.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"

namespace Root {

LOCATED_AS(InputManager, ROOT_InputManager)
DESCRIBE(ROOT_InputManager) {}

}  // namespace Root
