/*
 * Describes a minigame whose whole behaviour stands in its header.
 */
#include "game/minigames/MinigameClickButton.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(MinigameClickButton) {}

}  // namespace Root
