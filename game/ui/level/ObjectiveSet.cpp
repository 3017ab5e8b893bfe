/*
 * Shows a token, waits for its animation, then moves it to a target in fixed steps, hides it and
 * calls back. ActivateObjectiveSet starts the FlyAfterShow routine, whose end sets StartMoving,
 * and from then on FixedUpdate moves the token until OnTargetReached. Reset brings it back to its
 * starting place between flights.
 */
#include "game/ui/level/ObjectiveSet.h"

#include <utility>

#include "engine/data/Describe.h"
#include "engine/motion/Animator.h"
#include "engine/scene/Object.h"
#include "engine/scene/Time.h"
#include "game/ui/widgets/Image.h"

namespace Root {

DESCRIBE(ObjectiveSet) {
    FIELDS(moveSpeed, Animator, ObjectiveCompleted, SkinableImage, ObjectivesUI, StartMoving, Target);
    CALLS(Show, Rotate, OnTargetReached);
}

void ObjectiveSet::Created() {
    home = object->transform.AnchoredPosition();
}

/// Hidden on its way, with the HUD around it, it doesn't hang there when that is shown again.
void ObjectiveSet::Disabled() {
    StartMoving = false;
    object->SetActive(false);
}

/// It may not have been created yet.
void ObjectiveSet::SetStartPosition(Vector2 position) {
    object->transform.SetWorldPosition(position);
    home = object->transform.AnchoredPosition();
}

void ObjectiveSet::Reset() {
    // A routine still waiting from an earlier flight would otherwise set StartMoving in the middle
    // of the new showing.
    flying.Stop();
    StartMoving = false;
    object->transform.SetAnchoredPosition(home);
}

void ObjectiveSet::ActivateObjectiveSet(Vector2 target, std::function<void()> onFlyEnd) {
    Target = target;
    flyEnd = std::move(onFlyEnd);
    object->SetActive(true);
    // Enabling resets too, but a token that was already active isn't enabled again and would start
    // from the middle of its way.
    Reset();
    if (ObjectiveCompleted) ObjectiveCompleted->SetActive(true);
    Show();
    Start(FlyAfterShow(), flying);
}

Routine ObjectiveSet::FlyAfterShow() {
    // Without an animator there is nothing to wait for.
    co_await Seconds(Animator ? Animator->Length() : 0);
    StartMoving = true;
    Rotate();
}

void ObjectiveSet::FixedUpdate() {
    if (!StartMoving) return;
    const Vector2 place = object->transform.WorldPosition();
    const Vector2 way = Target - place;
    const float step = moveSpeed * engine::Time::FixedStep;
    // The last step lands exactly on the target instead of passing it. At speed 20 and a fixed
    // step of 0.02 seconds, that is when 0.4 units or less remain.
    const bool hasArrived = way.Length() <= step;
    object->transform.SetWorldPosition(hasArrived ? Target : place + way.Normalized() * step);
    if (hasArrived) OnTargetReached();
}

void ObjectiveSet::OnTargetReached() {
    StartMoving = false;
    object->SetActive(false);
    // A turn that is still pending must not be left over for the next showing.
    if (Animator) Animator->ResetTrigger(ROTATE_TRIGGER);
    // Called through a copy, because the callback may start a new flight, which replaces flyEnd
    // while it is running.
    if (const auto callback = flyEnd) callback();
}

void ObjectiveSet::Show() {
    if (Animator) Animator->Play(SHOW_ANIMATION);
}

void ObjectiveSet::Rotate() {
    if (Animator) Animator->SetTrigger(ROTATE_TRIGGER);
}

}  // namespace Root
