#include "game/merge/goals/MRG_Objectives.h"

#include "engine/data/Describe.h"

namespace Merge {

DESCRIBE(MRG_ObjectiveProduce) {}
DESCRIBE(MRG_ObjectiveMerge) {}
DESCRIBE(MRG_ObjectiveMerge_5) {}
DESCRIBE(MRG_ObjectiveUnlock) {}
DESCRIBE(MRG_ObjectiveDestroyRock) {}
DESCRIBE(MRG_ObjectiveOpenCrate) {}
DESCRIBE(MRG_ObjectiveHarvest) {}
DESCRIBE(MRG_ObjectiveCatchFlyingObjects) {}
DESCRIBE(MRG_ObjectiveCollect) {}

}  // namespace Merge
