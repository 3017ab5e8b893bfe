#include "game/debug/ROOT_LevelDebugPanel.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(ROOT_LevelDebugPanel) {}

}  // namespace Root
