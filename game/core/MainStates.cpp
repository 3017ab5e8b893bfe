/*
 * Describes the level, sub-map and cutscene states, listing no fields for them.
 */
#include "game/core/MainStates.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(SubMapState) {}
DESCRIBE(LevelState) {}
DESCRIBE(DebugLevelState) {}
DESCRIBE(GameIntroState) {}
DESCRIBE(GameOutroState) {}
DESCRIBE(GameCreditsState) {}

}  // namespace Root
