/*
 * Registers the achievement list as a field of the config's description.
 */
#include "game/level/ROOT_AchievementsConfig.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(ROOT_AchievementsConfig) {
    FIELDS(Achievements);
}

}  // namespace Root
