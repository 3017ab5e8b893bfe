/*
 * Describes a minigame that adds only a name to its base.
 */
#include "game/minigames/ROOT_MinigameDummy.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(ROOT_MinigameDummy) {}

}  // namespace Root
