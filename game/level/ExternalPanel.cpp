#include "game/level/ExternalPanel.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(ExternalPanel) {}

}  // namespace Root
