/*
 * These goals judge the work of the staff and of named characters. Most simply score or fail on a
 * matching event through ScoreOn and FailOn. SideObjectiveMoveBeforeTimeout instead drives the
 * inherited countdown, and SideObjectiveStopActorFromReachingTarget plays animations once it has
 * failed.
 */
#include "game/timemanagement/goals/WorkObjectives.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/Report.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/timeline/actors/ROOT_Actor.h"
#include "game/timeline/labels/BonusType.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/Floor.h"
#include "game/timemanagement/floor/service/Item.h"
#include "game/timemanagement/floor/service/TM_Operative.h"

namespace TimeManagement {

using Root::Managers;
using Root::Subject;

DESCRIBE(SideObjectiveDoNInteractionsInARow) {
    FIELDS(interactionType, minimumSeriesLength);
}
DESCRIBE(SideObjectivePickUpNItems) {
    FIELDS(itemName);
}
DESCRIBE(SideObjectiveDontWasteItems) {}
DESCRIBE(SideObjectiveReachTarget) {
    FIELDS(operativeRole, hasMultipleTargets, targetName, subTargetNames);
}
DESCRIBE(SideObjectiveMoveBeforeTimeout) {
    FIELDS(operativeRole);
}
DESCRIBE(SideObjectiveUseCharacterNTimes) {
    FIELDS(characterName);
}
DESCRIBE(SideObjectivesEarnNBonusesOfType) {
    FIELDS(bonusType);
}
DESCRIBE(SideObjectiveHOPA) {}
DESCRIBE(SideObjectiveStopActorFromReachingTarget::ActorAnimPair) {
    FIELDS(actorName, animationName, loopAnimation);
}
DESCRIBE(SideObjectiveStopActorFromReachingTarget) {
    FIELDS(actorName, failAnimations);
}

void SideObjectiveDoNInteractionsInARow::Listen() {
    ScoreOn(Events().InteractionSeries, [this](InteractionType type, int length) {
        // Each report that is long enough scores: with a minimum of 3, reports of 3, 4 and 5 for
        // one series add three.
        return type == interactionType && length >= minimumSeriesLength;
    });
}

void SideObjectivePickUpNItems::Listen() {
    // Looked up once, so the level's goods must be known by now. If it isn't found, nothing is
    // connected and picking up goods can't score.
    const Ref<Item> wanted = Floor::Now()->GetOrderItem(itemName);
    if (!wanted)
        return Root::Report::InspectorWarning("The side goal wants \"{0}\", which the level lacks", itemName);
    icon = wanted->InventorySprite();
    // Compares with the item found above, not by name. The handler holds its own copy of the
    // reference, as the local one is gone when events come.
    ScoreOn(Events().ItemPicked, [wanted](auto, const Item* fetched) { return wanted == fetched; });
}

void SideObjectiveDontWasteItems::Listen() {
    FailOn(Events().ItemWasted, [](auto) { return true; });
}

void SideObjectiveReachTarget::Listen() {
    On(Managers::EventManager()->PathWalkerReachedTarget,
       [this](const Subject<Root::ROOT_PathWalker>& walker, const Subject<Root::ROOT_PathTarget>& place) {
           // The event tells of path walkers in general; those that aren't TM_Operative give null
           // here and are ignored.
           const auto* const worker = dynamic_cast<const TM_Operative*>(walker.target);
           if (!worker || worker->RoleType != operativeRole) return;
           const std::string& name = place.object->Name();
           // Returns at once, so a place that is both the main target and a sub-target scores only
           // once.
           if (name == targetName) return Score();
           if (!hasMultipleTargets) return;
           // A name listed twice among the sub-targets scores twice for one arrival.
           for (auto count = std::ranges::count(subTargetNames, name); count > 0; --count) Score();
       });
}

void SideObjectiveMoveBeforeTimeout::Listen() {
    On(Events().OperativeTargetAdded, [this](OperativeTarget*, const TM_Operative* worker) {
        if (worker->RoleType != operativeRole) return;
        // Both calls are needed, since ResetTimer only refills. The countdown then waits, full,
        // until a worker of this role is idle again.
        StopTimer();
        ResetTimer();
    });
    On(Events().OperativeIdle, [this](const TM_Operative* worker) {
        if (worker->RoleType == operativeRole) StartTimer();
    });
    // The base Init has left the timer stopped. Starting it here lets the first countdown run
    // without waiting for an idle event.
    StartTimer();
}

void SideObjectiveUseCharacterNTimes::Listen() {
    // An attempt that ends without success isn't counted.
    ScoreOn(Events().UseCharacterComplete,
            [this](const auto& worker, bool success) { return success && worker.object->Name() == characterName; });
}

/// One visit to the cash desk may bring several combos, and counts once.
void SideObjectivesEarnNBonusesOfType::Listen() {
    ScoreOn(Events().BonusEarned, [this](Root::BonusType type, int seriesSize, auto...) {
        // Of combos with series sizes 1, 2 and 3 only the first scores. Other types score at any
        // size.
        return type == bonusType && (type != Root::BonusType::Combo || seriesSize <= 1);
    });
}

void SideObjectiveHOPA::Listen() {
    ScoreOn(Managers::EventManager()->HiddenObjectFound, [](auto) { return true; });
}

void SideObjectiveStopActorFromReachingTarget::Listen() {
    // Set by hand because On is used in place of FailOn, as failing here also has to start the
    // animations.
    succeedAtTimelineEnd = true;
    On(Events().ClickableActorReachedTarget, [this](const auto& person, auto) {
        if (person.object->Name() != actorName) return;
        // Decides the goal before the animations are started. Nobody but the named actor gets this
        // far.
        Complete(false);
        PlayFailAnimations();
    });
}

void SideObjectiveStopActorFromReachingTarget::PlayFailAnimations() const {
    for (const ActorAnimPair& played : failAnimations) {
        const Ref<Object>* const person = Managers::LevelLauncher()->SpawnedActors.Find(played.actorName);
        // The actor may not have been spawned, or its reference may be empty. Such a pair is
        // skipped, and the rest still play.
        auto* const actor = person && *person ? (*person)->Get<Root::ROOT_Actor>() : nullptr;
        if (actor) actor->PlayAnimation(played.animationName, played.loopAnimation);
    }
}

}  // namespace TimeManagement
