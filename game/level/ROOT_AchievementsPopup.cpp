/*
 * Registers the popup's type, which adds no described fields.
 */
#include "game/level/ROOT_AchievementsPopup.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(ROOT_AchievementsPopup) {}

}  // namespace Root
