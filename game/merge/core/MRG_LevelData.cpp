/*
 * Describes the merge level's save type, which adds no fields.
 */
#include "game/merge/core/MRG_LevelData.h"

#include "engine/data/Describe.h"

namespace Merge {

DESCRIBE(MRG_LevelData) {}

}  // namespace Merge
