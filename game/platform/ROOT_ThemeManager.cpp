#include "game/platform/ROOT_ThemeManager.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"

namespace Root {

LOCATED_AS(ThemeManager, ROOT_ThemeManager)
DESCRIBE(ROOT_ThemeManager) {}

}  // namespace Root
