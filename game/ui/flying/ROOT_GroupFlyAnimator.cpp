/*
 * Flies the listed objects one after another along arches to one place, from where they stand or
 * from a common source. AnimateFly and AnimateFlyTo note the positions and start the routine Fly,
 * which triggers the animator, waits, sends the objects off and switches them off when time and
 * animator are through. RestorePositions goes back to the noted places and is left to the caller:
 * without it the next AnimateFlyTo starts where the last one ended.
 */
#include "game/ui/flying/ROOT_GroupFlyAnimator.h"

#include <algorithm>

#include "engine/base/Random.h"
#include "engine/data/Describe.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Object.h"
#include "game/ui/flying/Paths.h"

namespace Root {

DESCRIBE(ROOT_GroupFlyAnimator) {
    FIELDS(flyingObjects, delay, animationTime, playAnimationTriggerName, playAnimationStateName,
           archMovementAnimationSampling, useRandomArchMovementAnimationRatio, archMovementAnimationRatioLimit,
           archMovementAnimationRatio);
    // AnimateFlyTo has two overloads, so the cast picks the one with a destination alone; delay
    // and animationTime fill in the rest.
    fields.AddCall("AnimateFlyTo", static_cast<void (ROOT_GroupFlyAnimator::*)(const Vector3&)>(
                                       &ROOT_GroupFlyAnimator::AnimateFlyTo));
    CALLS(StopFlying, RestorePositions);
}

void ROOT_GroupFlyAnimator::Created() {
    std::erase(flyingObjects, nullptr);
    _animator = object->Get<Animator>();
}

void ROOT_GroupFlyAnimator::AnimateFlyTo(const Vector3& destination, float startDelay, float time) {
    RememberPositions();
    Start(Fly(destination, startDelay, time));
}

void ROOT_GroupFlyAnimator::AnimateFly(const Vector3& source, const Vector3& destination, float startDelay,
                                       float time) {
    // Comes before they are moved to the source, or RestorePositions would bring them back there.
    RememberPositions();
    for (const Ref<Object>& flying : flyingObjects)
        if (flying) flying->transform.SetWorldPosition(source);
    Start(Fly(destination, startDelay, time));
}

void ROOT_GroupFlyAnimator::RememberPositions() {
    _flyingObjectsStartingPositions.clear();
    // A missing object gets a zero entry, so that the indices of both lists still match.
    for (const Ref<Object>& flying : flyingObjects)
        _flyingObjectsStartingPositions.push_back(flying ? flying->transform.WorldPosition() : Vector3());
}

void ROOT_GroupFlyAnimator::RestorePositions() {
    for (std::size_t i = 0; i < _flyingObjectsStartingPositions.size(); ++i)
        if (flyingObjects[i]) flyingObjects[i]->transform.SetWorldPosition(_flyingObjectsStartingPositions[i]);
}

Routine ROOT_GroupFlyAnimator::Fly(Vector3 destination, float startDelay, float time) {
    if (_animator && !playAnimationTriggerName.empty()) _animator->SetTrigger(playAnimationTriggerName);
    co_await Seconds(startDelay);
    StopFlying();
    for (std::size_t i = 0; i < flyingObjects.size(); ++i) {
        if (flyingObjects[i]) Send(*flyingObjects[i], destination, time / 2);
        // With 4 objects and a time of 2 they leave at 0, 0.5, 1 and 1.5 after the delay, each
        // flying for 1; the last lands at 2.5 and the wait below ends at 3.
        co_await Seconds(time / static_cast<float>(flyingObjects.size()));
    }
    co_await Seconds(time / 2);
    if (_animator && !playAnimationStateName.empty())
        while (_animator->IsIn(playAnimationStateName)) co_await NextFrame();
    StopFlying();
}

void ROOT_GroupFlyAnimator::Send(Object& flying, const Vector3& destination, float time) const {
    flying.SetActive(true);
    const float limit = archMovementAnimationRatioLimit;
    // With a limit of 0.1 a way of 10 units bulges by up to 1 to either side.
    const float ratio = useRandomArchMovementAnimationRatio ? engine::Random::Shared().Between(-limit, limit)
                                                            : archMovementAnimationRatio;
    const auto path =
        Paths::PathAlongArch(flying.transform.WorldPosition(), destination, archMovementAnimationSampling, ratio);
    engine::MoveAlong(flying, {path.begin(), path.end()}, time, engine::Course::Straight);
}

void ROOT_GroupFlyAnimator::StopFlying() {
    for (const Ref<Object>& flying : flyingObjects) {
        if (!flying) continue;
        engine::KillTweens(*flying);
        flying->SetActive(false);
    }
}

}  // namespace Root
