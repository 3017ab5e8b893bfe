/*
 * Names the kinds of goals and declares a class for each of them except NONE. The classes differ
 * only in the signal they pass to MRG_Objective, which does the connecting, counting and showing.
 * What they pass is a pointer to a member and not a signal of a certain manager, so a goal can be
 * constructed before the event manager is looked up in Init. A new kind needs an enumerator, a
 * class, its DESCRIBE and a case in ClassOf.
 */
#pragma once

#include "game/merge/core/MRG_EventManager.h"
#include "game/merge/goals/MRG_Objective.h"

// The kinds of goals in a merge level. Each counts one kind of event, with the thing that the event is about.

namespace Merge {

/// As tables name them.
enum class MRG_ObjectiveTypeEnum {
    NONE,
    // Served by MRG_ObjectiveProduce, which isn't named after its kind like the others.
    CREATE,
    MERGE,
    MERGE_5,
    UNLOCK,
    DESTROY_ROCK,
    OPEN_CRATE,
    HARVEST,
    CATCH_FLYING_OBJECTS,
    COLLECT
};

/// None for no kind.
const engine::Type* ClassOf(MRG_ObjectiveTypeEnum kind);

class MRG_ObjectiveProduce : public MRG_Objective {
    DESCRIBED(MRG_ObjectiveProduce, MRG_Objective)
public:
    MRG_ObjectiveProduce() : MRG_Objective(&MRG_EventManager::ProducePiece) {}
};

class MRG_ObjectiveMerge : public MRG_Objective {
    DESCRIBED(MRG_ObjectiveMerge, MRG_Objective)
public:
    // MRG_Objective::ShowOn compares with this very member to decide whether a side goal shows the
    // picture of its thing.
    MRG_ObjectiveMerge() : MRG_Objective(&MRG_EventManager::MergePieces) {}
};

class MRG_ObjectiveMerge_5 : public MRG_Objective {
    DESCRIBED(MRG_ObjectiveMerge_5, MRG_Objective)
public:
    // Listens to this signal alone, so what is sent through MergePieces doesn't count here.
    MRG_ObjectiveMerge_5() : MRG_Objective(&MRG_EventManager::Merge_5_Pieces) {}
};

class MRG_ObjectiveUnlock : public MRG_Objective {
    DESCRIBED(MRG_ObjectiveUnlock, MRG_Objective)
public:
    MRG_ObjectiveUnlock() : MRG_Objective(&MRG_EventManager::UnlockPiece) {}
};

class MRG_ObjectiveDestroyRock : public MRG_Objective {
    DESCRIBED(MRG_ObjectiveDestroyRock, MRG_Objective)
public:
    MRG_ObjectiveDestroyRock() : MRG_Objective(&MRG_EventManager::DestroyRock) {}
};

class MRG_ObjectiveOpenCrate : public MRG_Objective {
    DESCRIBED(MRG_ObjectiveOpenCrate, MRG_Objective)
public:
    MRG_ObjectiveOpenCrate() : MRG_Objective(&MRG_EventManager::OpenCrate) {}
};

class MRG_ObjectiveHarvest : public MRG_Objective {
    DESCRIBED(MRG_ObjectiveHarvest, MRG_Objective)
public:
    MRG_ObjectiveHarvest() : MRG_Objective(&MRG_EventManager::HarvestFromPiece) {}
};

class MRG_ObjectiveCatchFlyingObjects : public MRG_Objective {
    DESCRIBED(MRG_ObjectiveCatchFlyingObjects, MRG_Objective)
public:
    MRG_ObjectiveCatchFlyingObjects() : MRG_Objective(&MRG_EventManager::CatchFlyingObject) {}
};

class MRG_ObjectiveCollect : public MRG_Objective {
    DESCRIBED(MRG_ObjectiveCollect, MRG_Objective)
public:
    MRG_ObjectiveCollect() : MRG_Objective(&MRG_EventManager::CollectPiece) {}
};

}  // namespace Merge
