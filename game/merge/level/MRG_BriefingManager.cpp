/*
 * Describes the briefing manager, which has no fields of its own to list.
 */
#include "game/merge/level/MRG_BriefingManager.h"

#include "engine/data/Describe.h"

namespace Merge {

DESCRIBE(MRG_BriefingManager) {}

}  // namespace Merge
