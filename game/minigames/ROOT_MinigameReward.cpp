/*
 * Describes the abstract reward component with no fields of its own.
 */
#include "game/minigames/ROOT_MinigameReward.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(ROOT_MinigameReward) {}

}  // namespace Root
