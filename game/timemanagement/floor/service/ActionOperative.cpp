/*
 * Moves a worker between rest at home, waiting to be sent, and the way to a target. Idle and the
 * walks end the glow that TargetOperative starts, and set the state to match. The idle routine
 * plays its animations beside all that, so walks and other animations stop it first. Init comes
 * before everything else, as it supplies the home and the idle times.
 */
#include "game/timemanagement/floor/service/ActionOperative.h"

#include <cmath>

#include "engine/base/Random.h"
#include "engine/data/Describe.h"
#include "engine/motion/Figure.h"
#include "engine/scene/Object.h"
#include "engine/scene/Time.h"
#include "game/timeline/actors/ROOT_Actor.h"
#include "game/timemanagement/core/TM_MasterValuesNames.h"
#include "game/timemanagement/floor/service/TM_ActionOperativeTarget.h"

namespace TimeManagement {

DESCRIBE(ActionOperative) {
    FIELDS(role);
}

void ActionOperative::Init(TM_ActionOperativeTarget& home) {
    Started();  // it has just been added to somebody
    IsActive = true;
    _operativesHomeTarget = home;
    _idleMinTreshold = Balance(TM_MasterValuesNames::IDLE_MIN_TIME);
    _idleMaxTreshold = Balance(TM_MasterValuesNames::IDLE_MAX_TIME);
    Idle("");
}

// At home

void ActionOperative::Idle(const std::string&) {
    StopBlinking();
    _currentState = State::Idle;
    // Without a home the state still changes to Idle, but nothing is played.
    if (!_operativesHomeTarget) return;
    PlayAnimation(_operativesHomeTarget->workDirection, _operativesHomeTarget->ambientAnimation, true);
    // Started last, because PlayAnimation stops the idle routine.
    Start(IdleRoutine(), _idleRoutine);
}

Routine ActionOperative::IdleRoutine() {
    // Equal bounds mean no extra idle animations, and the ambient one just goes on.
    if (_idleMinTreshold == _idleMaxTreshold) co_return;
    while (actor && _operativesHomeTarget) {
        co_await Seconds(engine::Random::Shared().Between(_idleMinTreshold, _idleMaxTreshold));
        Root::ROOT_Actor::Animations sequence{"idle", _operativesHomeTarget->ambientAnimation};
        // The length of the sequence is waited out, so the next random pause starts after it and
        // not during it.
        co_await Seconds(actor->PlaySequence(sequence, true));
    }
}

void ActionOperative::GoToSpawnPoint() {
    StopBlinking();
    _currentState = State::Moving;
    // Arrival and failure end alike, so a way that can't be walked doesn't leave them in Moving.
    const auto rest = [this] { Idle(""); };
    WalkTo(_operativesHomeTarget, rest, rest, false, "");
}

void ActionOperative::ResetToIdle() {
    // No walk when they are already at the node of their home, or have none.
    if (!_operativesHomeTarget || _operativesHomeTarget->node == Current())
        Idle("");
    else
        GoToSpawnPoint();
}

// On the way

void ActionOperative::WalkTo(Root::ROOT_PathTarget* target, Callback onSuccess, Callback onFailure,
                             bool useStorySpeed, const std::string& animationName) {
    // Otherwise the idle sequence could start in the middle of the walk.
    _idleRoutine.Stop();
    ROOT_PathWalker::WalkTo(target, std::move(onSuccess), std::move(onFailure), useStorySpeed, animationName);
}

void ActionOperative::PutOffWay() {
    _idleRoutine.Stop();
    ROOT_PathWalker::PutOffWay();
}

void ActionOperative::MoveToTarget(TM_ActionOperativeTarget& target, Callback onArrival, Callback onFailure) {
    StopBlinking();
    _currentState = State::Moving;
    WalkTo(&target, std::move(onArrival), std::move(onFailure), false, "");
}

void ActionOperative::PlayAnimation(Root::Direction workDirection, const std::string& animationName, bool loop) {
    _idleRoutine.Stop();
    if (!actor) return;
    bool flip = false;
    const auto skeleton = Root::ROOT_Actor::DirectionToSkeletonType(workDirection, flip);
    actor->PlayAnimation(skeleton, animationName, loop, flip);
}

Routine ActionOperative::NoRoutine() {
    _idleRoutine.Stop();
    if (actor) actor->PlayAnimation(Root::ROOT_Actor::SkeletonType::Default, "no", true, false);
    // Lasts as long as a piece of work. The animation loops, and going back to idle is left to
    // whoever runs this.
    co_await Seconds(Balance(TM_MasterValuesNames::WORK_TIME));
}

// Picked

void ActionOperative::TargetOperative() {
    _currentState = State::Waiting;
    StartBlinking();
}

void ActionOperative::StartBlinking() {
    // Being picked again while glowing doesn't start the rhythm anew.
    if (blinking.IsDone()) Start(Blink(), blinking);
}

void ActionOperative::StopBlinking() {
    blinking.Stop();
    // The routine can be stopped at any brightness, so the fill has to be cleared by hand.
    if (actor && actor->MeshRenderer()) actor->MeshRenderer()->fill.a = 0;
}

/// Softly, there and back.
Routine ActionOperative::Blink() {
    constexpr float speed = 3;
    constexpr float strength = 0.5F;
    for (float time = 0; actor && actor->MeshRenderer(); time += engine::Time::Delta() * speed) {
        // Rises from 0 to 1 and falls back while time goes from 0 to 2: 0.5 gives 0.5, 1 gives 1,
        // 1.5 gives 0.5. At speed 3 that takes two thirds of a second.
        const float phase = 1 - std::abs(std::fmod(time, 2.0F) - 1);
        // Smoothstep, which slows down at both ends: phase 0.5 gives an alpha of 0.25, phase 1 the
        // full 0.5.
        actor->MeshRenderer()->fill.a = strength * phase * phase * (3 - 2 * phase);
        co_await NextFrame();
    }
}

}  // namespace TimeManagement
