#include "game/debug/ROOT_CommonDebugPanel.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(ROOT_CommonDebugPanel) {}

}  // namespace Root
