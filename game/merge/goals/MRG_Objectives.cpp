/*
 * Registers the classes of goals and maps each kind to the one that serves it. ClassOf hands out a
 * type and makes nothing itself, so the factory can add the component to whichever object it was
 * given.
 */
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

const engine::Type* ClassOf(MRG_ObjectiveTypeEnum kind) {
    // There is no default case, so a compiler that warns about unhandled enumerators can point at
    // a kind added without its class.
    switch (kind) {
        case MRG_ObjectiveTypeEnum::NONE: return nullptr;
        case MRG_ObjectiveTypeEnum::CREATE: return &MRG_ObjectiveProduce::ClassType();
        case MRG_ObjectiveTypeEnum::MERGE: return &MRG_ObjectiveMerge::ClassType();
        case MRG_ObjectiveTypeEnum::MERGE_5: return &MRG_ObjectiveMerge_5::ClassType();
        case MRG_ObjectiveTypeEnum::UNLOCK: return &MRG_ObjectiveUnlock::ClassType();
        case MRG_ObjectiveTypeEnum::DESTROY_ROCK: return &MRG_ObjectiveDestroyRock::ClassType();
        case MRG_ObjectiveTypeEnum::OPEN_CRATE: return &MRG_ObjectiveOpenCrate::ClassType();
        case MRG_ObjectiveTypeEnum::HARVEST: return &MRG_ObjectiveHarvest::ClassType();
        case MRG_ObjectiveTypeEnum::CATCH_FLYING_OBJECTS: return &MRG_ObjectiveCatchFlyingObjects::ClassType();
        case MRG_ObjectiveTypeEnum::COLLECT: return &MRG_ObjectiveCollect::ClassType();
    }
    // Reached only by a value that is no enumerator, such as one cast from a number; it counts as
    // no kind.
    return nullptr;
}

}  // namespace Merge
