/*
 * Describes the story achievements menu without listing any fields.
 */
#include "game/level/StoryAchievementsMenu.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(StoryAchievementsMenu) {}

}  // namespace Root
