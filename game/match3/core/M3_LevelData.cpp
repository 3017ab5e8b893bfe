/*
 * Describes a level's saved data, which adds no fields to its base.
 */
#include "game/match3/core/M3_LevelData.h"

#include "engine/data/Describe.h"

namespace Match3 {

DESCRIBE(M3_LevelData) {}

}  // namespace Match3
