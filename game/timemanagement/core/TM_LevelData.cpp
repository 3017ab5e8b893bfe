/*
 * Names the level's save fields for the engine's type description.
 */
#include "game/timemanagement/core/TM_LevelData.h"

#include "engine/data/Describe.h"

namespace TimeManagement {

DESCRIBE(TM_LevelData) {
    FIELDS(critter, products, visitedOperativeTargets);
}

}  // namespace TimeManagement
