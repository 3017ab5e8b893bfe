#include "game/ui/ROOT_LoadingMenu.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(ROOT_LoadingMenu) {}

}  // namespace Root
