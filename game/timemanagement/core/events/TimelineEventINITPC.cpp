/*
 * Brings a worker onto the floor when the timeline asks for one. The constructor takes the actor's
 * name and the idle flag out of one parameter text. TryPrepareForPlay then looks for a free slot,
 * finds or makes the actor, and turns it into a worker if it isn't one yet. Failures are logged
 * and make it answer false. The slots belong to the level manager, while the actors are shared
 * with the launcher and the timeline, so a person once made is found again by name.
 */
#include "game/timemanagement/core/events/TimelineEventINITPC.h"

#include <algorithm>

#include "engine/scene/Search.h"
#include "engine/scene/Template.h"
#include "game/core/FUNCTIONS.h"
#include "game/core/Managers.h"
#include "game/level/ROOT_LevelLauncher.h"
#include "game/mechanics/ROOT_OperativeSpawnPoint.h"
#include "game/timeline/ROOT_Timeline.h"
#include "game/timeline/actors/ROOT_Actor.h"
#include "game/timeline/walking/ROOT_MovementGraphNode.h"
#include "game/timemanagement/core/TM_CONSTANTS.h"
#include "game/timemanagement/core/TM_LevelManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/service/TM_Operative.h"

namespace TimeManagement {

using Root::Managers;

namespace {

Root::FUNCTIONS::Params Parameters(const std::string& actorWithParams) {
    return Root::FUNCTIONS::GetTimelineParams(actorWithParams, "actorName");
}

}  // namespace

TimelineEventINITPC::TimelineEventINITPC(const std::string& actorWithParams)
    : actor(NameOf(actorWithParams)),
      ignoreIdleAnimation(Parameters(actorWithParams).Contains(TM_CONSTANTS::IDLE_ANIMATION_IGNORE)) {}

std::string TimelineEventINITPC::NameOf(const std::string& actorWithParams) {
    const auto params = Parameters(actorWithParams);
    // Find points into params, which dies with this method, so the name is returned as a copy.
    const std::string* const name = params.Find("actorName");
    return name ? *name : "";
}

bool TimelineEventINITPC::TryPrepareForPlay() {
    auto& slots = TM_Managers::LevelManager()->operatives;
    const auto slot = std::ranges::find_if(slots, [](const Ref<TM_Operative>& worker) { return !worker; });
    // Checked before anybody is looked up or made, so that full slots leave the scene as it was.
    if (slot == slots.end()) {
        LogTimelineError("Could not spawn another operative, because all 4 operatives are already spawned", actor);
        return false;
    }
    Object* const person = FindOrMake();
    if (!person) return false;
    // The slot's position becomes the role: a worker who gets the third slot has role 2. Somebody
    // who already is a worker keeps role and slot, and the free one stays free.
    if (!person->Get<TM_Operative>()) Employ(*person, *slot, static_cast<int>(slot - slots.begin()));
    // Asked again, because Employ gives up without adding the component when the spawn point is
    // missing. Then there is no worker, and the answer is false.
    auto* const worker = person->Get<TM_Operative>();
    if (worker) worker->Idle("");
    return worker;
}

/// Whom the intro has brought in is there already.
Object* TimelineEventINITPC::FindOrMake() const {
    Root::ROOT_LevelLauncher& launcher = *Managers::LevelLauncher();
    // The entry can outlast its object, so both the entry and what it refers to are checked.
    if (const Ref<Object>* const present = launcher.SpawnedActors.Find(actor); present && *present) return *present;
    Template<Root::ROOT_Actor> prefab;
    if (!launcher.IsActorPrefab(actor) || !launcher.TryGetActorPrefab(actor, prefab)) {
        LogTimelineError("Could not find actor's prefab", actor);
        return nullptr;
    }
    Root::ROOT_Actor* const made = prefab.Copy(nullptr);
    made->object->SetName(actor);
    made->Init("", actor);
    // Entered in both places under the actor's name. The launcher's entry is the one that a later
    // event finds above, instead of making a second copy.
    Timeline->SpawnedActors.push_back(actor);
    launcher.SpawnedActors[actor] = made->object;
    return made->object;
}

void TimelineEventINITPC::Employ(Object& person, Ref<TM_Operative>& slot, int role) const {
    if (Object* const parent = engine::FindObject("Operatives")) person.SetParent(parent, engine::Keep::World);
    const std::string spawnName = "Spawn_" + actor;
    const Object* const spawnObject = engine::FindObject(spawnName);
    const auto* const spawn = spawnObject ? spawnObject->Get<Root::ROOT_OperativeSpawnPoint>() : nullptr;
    if (!spawn)
        return LogTimelineError(spawnObject ? spawnName + " gameObject doesnt have a SpawnPoint component"
                                            : "Could not find " + spawnName + " gameObject in the scene");
    // The spawn point's node is only the default. Somebody who already walks about starts from the
    // present node, so that becoming a worker doesn't move them. The spawn point must exist all
    // the same, as it is checked first.
    Root::ROOT_MovementGraphNode* node = spawn->spawn;
    if (auto* const walker = person.Get<Root::ROOT_PathWalker>()) {
        if (walker->Current()) node = walker->Current();
        // The old walker goes once its node has been read, and before the worker component takes
        // over the walking.
        walker->Destroy();
    }
    TM_Operative& worker = person.Add<TM_Operative>();
    // The flag and the role are set before Init, so that they are in place when it runs.
    worker.ignoreIdleAnimation = ignoreIdleAnimation;
    worker.RoleType = static_cast<OperativeRole>(role);
    worker.Init();
    worker.SetNodes(node, node);
    worker.MoveToCurrentTarget();
    // The slot is filled last, so a failure further up leaves it free for the next attempt.
    slot = &worker;
}

}  // namespace TimeManagement
