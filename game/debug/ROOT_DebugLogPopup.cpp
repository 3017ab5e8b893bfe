#include "game/debug/ROOT_DebugLogPopup.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(ROOT_DebugLogPopup) {}

}  // namespace Root
