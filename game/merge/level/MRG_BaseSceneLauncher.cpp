/*
 * Describes the launcher, which has no fields of its own to list.
 */
#include "game/merge/level/MRG_BaseSceneLauncher.h"

#include "engine/data/Describe.h"

namespace Merge {

DESCRIBE(MRG_BaseSceneLauncher) {}

}  // namespace Merge
