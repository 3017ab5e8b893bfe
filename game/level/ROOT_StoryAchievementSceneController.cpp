/*
 * Registers the controller's type, which has no described fields.
 */
#include "game/level/ROOT_StoryAchievementSceneController.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(ROOT_StoryAchievementSceneController) {}

}  // namespace Root
