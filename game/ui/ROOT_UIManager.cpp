#include "game/ui/ROOT_UIManager.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"

namespace Root {

LOCATED_AS(UIManager, ROOT_UIManager)
DESCRIBE(ROOT_UIManager) {}

}  // namespace Root
