/*
 * Runs a worker's visit to a place, from the arrival to what follows the work. Interact lets
 * Welcome decide whether the walker may work, then takes one of three ways: work with the
 * interactable object, an immediate hand-over to the follow-up place, or a plain wait with an
 * animation. The first way is a coroutine that holds `working` from its start until the work time
 * is over, and Welcome turns other walkers away meanwhile. The remaining methods choose the worker
 * for a tap, hold a guest's patience while somebody is coming, and switch the sprites that belong
 * to the work.
 */
#include "game/timemanagement/floor/service/OperativeTarget.h"

#include "engine/collide/Collider.h"
#include "engine/data/Describe.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/scene/Object.h"
#include "engine/sound/SoundClip.h"
#include "game/core/GameplayRoutines.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_BalanceManager.h"
#include "game/level/upgrades/ROOT_UpgradesManager.h"
#include "game/timeline/actors/ROOT_Actor.h"
#include "game/timeline/walking/ROOT_Chair.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/core/TM_MasterValuesNames.h"
#include "game/timemanagement/floor/Floor.h"
#include "game/timemanagement/floor/guests/TM_Customer.h"
#include "game/timemanagement/floor/guests/TM_OrderTarget.h"
#include "game/timemanagement/floor/service/TM_InteractableObject.h"
#include "game/timemanagement/floor/service/TM_Operative.h"
#include "game/timemanagement/floor/service/TM_OperativeActionManager.h"
#include "game/timemanagement/floor/service/TM_ServicePoint.h"
#include "game/timemanagement/floor/things/Stageable.h"
#include "game/timemanagement/level/TM_LevelManager.h"

namespace TimeManagement {

DESCRIBE(OperativeTarget::OperativeHelper) {
    FIELDS(actorName, interactionAnimation, postInteractionAnimation);
}
DESCRIBE(OperativeTarget) {
    FIELDS(operativeRole, useStorySpeed, noAnimationDisabler, forcePulseOnClick, interactionAnimation,
           targetToUnlock, unlockDelay, useCustomWorkTime, customWorkTime, hideObjectsWhileWorking,
           objectsToHideWhileWorking, showObjectsWhileWorking, objectsToShowWhileWorking, sitInChair, chair,
           disappearAfterInteraction, postInteractionTarget, postInteractionTargetBehaviour,
           ignoreLockForPostInteractionTarget, ignoreAmbientAfterInteraction, overrideOnTargetAddedSound,
           onTargetAddedSound, mainOperativeHelpers);
}

void OperativeTarget::Created() {
    TM_PathTarget::Created();
    // Both components are optional. Without an interactable object Interact takes one of its
    // shorter ways, and without a Stageable the work changes no stage.
    currentInteractableObject = object->Get<TM_InteractableObject>();
    stageable = object->Get<Stageable>();
}

void OperativeTarget::Reset() {
    // `working` is still true here only if the work was broken off before its end. Then the
    // sprites switched for the work have to be switched back, as the coroutine did not get that
    // far.
    if (std::exchange(working, false)) ToggleObjectsToHide(true);
    operative = nullptr;
    interactionType = InteractionType::Default;
}

OperativeRole OperativeTarget::Role() const {
    const auto* const servicePoint = object->Get<TM_ServicePoint>();
    const auto* const place = object->Get<TM_OrderTarget>();
    // The cleaner is named only if the place has both components and is cleanable and dirty now;
    // otherwise the place's own role holds. The answer can therefore change between two taps.
    return servicePoint && place && place->cleanable && place->IsDirty ? servicePoint->cleaner : operativeRole;
}

/// A guest who sees that somebody comes waits with patience.
void OperativeTarget::OnTargetAdded() {
    StartBlinking();
    if (TM_Customer* const guest = WaitingGuest()) guest->patience.AllowSatisfactionDrop(false);
}

void OperativeTarget::OnTargetRemoved() {
    StopBlinking();
    TM_Customer* const guest = WaitingGuest();
    // Patience resumes only for a guest who is still at the Order action; in another action it is
    // left as it is.
    if (guest && guest->CurrentAction() == TM_Customer::Action::Order) guest->patience.GoOnWaiting();
}

// Null covers three cases at once: no order target here, nobody at it, or a guest who is waiting
// for a hotel room. Callers need a single check.
TM_Customer* OperativeTarget::WaitingGuest() const {
    const auto* const place = object->Get<TM_OrderTarget>();
    TM_Customer* const guest = place ? place->Customer.Get() : nullptr;
    return guest && !guest->hotelWait.IsWaitingForHotelRoom() ? guest : nullptr;
}

TM_Operative* OperativeTarget::WorkerFor(int player) const {
    const Floor& floor = *Floor::Now();
    OperativeRole role = player == 0 ? Role() : OperativeRole::Helper1;
    const auto* const servicePoint = object->Get<TM_ServicePoint>();
    // The returned value is not used: the call matters because it may put another role into
    // `role`, which starts out as the default.
    if (const auto* const place = object->Get<TM_OrderTarget>(); place && servicePoint)
        servicePoint->HasCustomOperativeForAnyItemInOrder(place->GetOrderItems(), role);
    TM_Operative* const worker = floor.GetOperativeByRole(role);
    // If nobody on the floor has the role, player 0 falls back to the main worker, while another
    // player gets null. So callers have to check the result.
    return worker || player != 0 ? worker : floor.GetMainOperative();
}

void OperativeTarget::OnBubbleCicked() {
    if (TM_Operative* const worker = WorkerFor(0)) worker->AddTarget(*this);
}

TM_Operative* OperativeTarget::Welcome(Root::ROOT_PathWalker& walker) {
    // The visit is reported before the checks below, so it counts even if the walker is then
    // turned away.
    if (const auto visits = TM_Managers::OperativeActionManager())
        visits->VisitOperativeTarget(object->Name(), TM_Managers::LevelManager()->LevelID);
    auto* const worker = dynamic_cast<TM_Operative*>(&walker);
    // A place that is still in this worker's schedule goes on blinking for the visit to come.
    if (worker && !worker->HasTargetInSchedule(this)) StopBlinking();
    // `operative` must not change before this check: it would otherwise name a second arrival
    // while the first one still works, and the follow-up would go to the wrong worker.
    if (!worker || working) return nullptr;
    operative = worker;
    return worker;
}

void OperativeTarget::Finish(const Callback& onFinish) {
    // Runs the callback at once, inside the caller's own call. An empty one is allowed.
    if (onFinish) onFinish();
}

void OperativeTarget::Interact(Root::ROOT_PathWalker& walker, Callback onFinish) {
    TM_Operative* const worker = Welcome(walker);
    // A walker who is turned away still gets the callback, so that whoever waits for the end of
    // the visit can go on.
    if (!worker) return Finish(onFinish);
    worker->IgnoreNextAmbient = ignoreAmbientAfterInteraction;
    if (currentInteractableObject) {
        Root::GameplayRoutines::StartGameplayCoroutine(*this,
                                                       Interaction(worker, onFinish, currentInteractableObject));
        interactionType = currentInteractableObject->GetInteractionType();
        return worker->CheckInteractionSeries(interactionType);
    }
    if (postInteractionTarget) {
        // Added before Finish, so that the follow-up is already in the schedule when this visit
        // ends.
        HandlePostInteractionTarget(InteractionType::Default, false);
        return Finish(onFinish);
    }
    PlayInteractionAnimation(walker, interactionAnimation);
    worker->SetVirtualItem(nullptr);
    Root::GameplayRoutines::StartGameplayCoroutine(*this, StandStill(onFinish));
}

Routine OperativeTarget::StandStill(Callback onFinish) {
    // Uses customWorkTime whatever useCustomWorkTime says; at the default of 0 there is no time to
    // wait. `working` stays false, so another worker can be welcomed meanwhile.
    co_await Seconds(customWorkTime);
    Finish(onFinish);
}

// The references are taken by value because the coroutine outlives the call that starts it. The
// worker may be gone after the wait and is tested again there.
Routine OperativeTarget::Interaction(Ref<TM_Operative> worker, Callback onFinish, Ref<TM_InteractableObject> used) {
    working = true;
    used->OnActionStart(*worker->object, {}, {});
    // With noAnimationDisabler set, a visit without success looks and lasts like ordinary work:
    // "work" or the named animation, and the full time instead of NONO_TIME.
    const bool isRefusal = !used->SuccessAvailable() && !noAnimationDisabler;
    if (isRefusal) {
        worker->IgnoreNextAmbient = false;
        worker->Start(worker->NoRoutine());
    } else {
        PlayInteractionAnimation(*worker, interactionAnimation.empty() ? "work" : interactionAnimation);
    }
    // interactBeforeWorkAnim decides on which side of the wait the stage changes; the two opposite
    // tests keep it from happening twice.
    if (stageable && stageable->interactBeforeWorkAnim) stageable->Interact();
    ToggleObjectsToHide(false);
    co_await Seconds(WorkTime(isRefusal));
    if (stageable && !stageable->interactBeforeWorkAnim) stageable->Interact();
    // Cleared before the calls below, so that whatever they set off finds the place free.
    working = false;
    if (worker) used->OnActionEnd(*worker->object);
    ToggleObjectsToHide(true);
    // Runs as a coroutine of its own, so unlockDelay does not hold up the end of the visit.
    Start(UnlockNextTarget());
    if (disappearAfterInteraction) Disappear();
    HandlePostInteractionTarget(InteractionType::Default, worker && worker->targetLock);
    Finish(onFinish);
}

/// An upgrade may be meant for the picture that the place shows.
float OperativeTarget::WorkTime(bool isRefusal) const {
    constexpr const char* workTime = TM_MasterValuesNames::WORK_TIME;
    // A refusal has one fixed time, which neither a custom time nor an upgrade changes.
    if (isRefusal) return Balance(TM_MasterValuesNames::NONO_TIME);
    const float time =
        useCustomWorkTime ? customWorkTime : Root::Managers::BalanceManager()->GetValueForObject(workTime, *object);
    const auto* const picture = object->Get<engine::SpriteRenderer>();
    // Upgrades are looked up by the path of the sprite shown now, so without a picture the time
    // stays as it is. A custom time goes through the upgrade too.
    if (!picture || !picture->sprite) return time;
    return Root::Managers::UpgradesManager()->ApplyUpgradeModifier(time, workTime, picture->sprite->Path());
}

Routine OperativeTarget::UnlockNextTarget() {
    if (!targetToUnlock) co_return;
    co_await Seconds(unlockDelay);
    // Tested again, since the target may have gone during the delay.
    if (targetToUnlock) targetToUnlock->object->SetActive(true);
}

void OperativeTarget::Disappear() const {
    // The object itself stays active; just the pictures and the colliders are switched off.
    for (auto* const sprite : object->GetAllBelow<engine::SpriteRenderer>()) sprite->SetEnabled(false);
    for (auto* const collider : object->GetAllBelow<engine::Collider>()) collider->SetEnabled(false);
}

void OperativeTarget::HandlePostInteractionTarget(InteractionType type, bool breakLock) {
    using Behaviour = PostInteractionTargetBehaviourType;
    if (!operative || !postInteractionTarget) return;
    // With WhenIdle, one visit left in the schedule is enough to drop the follow-up. OnSuccess
    // lets through whatever is not NoNo.
    const bool comesNext =
        postInteractionTargetBehaviour == Behaviour::Always ||
        (postInteractionTargetBehaviour == Behaviour::OnSuccess && type != InteractionType::NoNo) ||
        (postInteractionTargetBehaviour == Behaviour::WhenIdle && !operative->HasyAnyTargetInSchedule());
    if (comesNext)
        operative->AddTarget(
            *postInteractionTarget,
            {.addAsFirst = true, .breakLock = breakLock, .ignoreLock = ignoreLockForPostInteractionTarget});
}

void OperativeTarget::PlayInteractionAnimation(Root::ROOT_PathWalker& walker,
                                               const std::string& animationName) const {
    Root::ROOT_Actor* const actor = walker.Actor();
    if (!actor) return;
    bool flip = false;
    // This call sets `flip`, so it stands before PlayAnimation: inside one call the order in which
    // arguments are evaluated is not fixed.
    const auto skeleton = Root::ROOT_Actor::DirectionToSkeletonType(workDirection, flip);
    actor->PlayAnimation(skeleton, animationName, true, flip);
}

bool OperativeTarget::TrySittingDown(Root::ROOT_PathWalker& walker) {
    if (!CanSitHere()) return false;
    // Seating does not depend on an actor: without one the walker sits down with no animation, and
    // the result is still true.
    chair->SitDown(walker, object->transform.WorldPosition().z, 0);
    if (Root::ROOT_Actor* const actor = walker.Actor())
        actor->PlayAnimation(Root::ROOT_Actor::SkeletonType::Sit, actor->IdleAnimationText, true,
                             Root::ROOT_Actor::ShouldFlipSkin(chair->direction));
    return true;
}

void OperativeTarget::ToggleObjectsToHide(bool value) const {
    const auto toggle = [](const std::vector<Ref<engine::SpriteRenderer>>& sprites, bool on) {
        for (const Ref<engine::SpriteRenderer>& sprite : sprites)
            if (sprite) sprite->object->SetActive(on);
    };
    // The lists move in opposite ways: false, at the start of work, turns the first off and the
    // second on, and true reverses both.
    if (hideObjectsWhileWorking) toggle(objectsToHideWhileWorking, value);
    if (showObjectsWhileWorking) toggle(objectsToShowWhileWorking, !value);
}

}  // namespace TimeManagement
