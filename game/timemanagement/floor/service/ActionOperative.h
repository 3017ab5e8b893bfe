#pragma once

#include <functional>
#include <string>

#include "game/timeline/walking/ROOT_PathWalker.h"
#include "game/timemanagement/floor/service/OperativeKinds.h"

namespace TimeManagement {

class TM_ActionOperativeTarget;

/// Somebody with a single skill, who cheers up guests. The player taps them at home, and then the guest whom they
/// shall go to. They carry nothing, and have no plan.
class ActionOperative : public Root::ROOT_PathWalker {
    DESCRIBED(ActionOperative, Root::ROOT_PathWalker)
public:
    enum class State { Idle = 0, Waiting = 1, Moving = 2, Working = 3, PostWork = 4, OnCooldown = 5 };

    OperativeRole role = OperativeRole::Main;

    void Init(TM_ActionOperativeTarget& home);
    State CurrentState() const { return _currentState; }

    void Idle(const std::string& ambientAnimationName) override;
    void WalkTo(Root::ROOT_PathTarget* target, Callback onSuccess, Callback onFailure, bool useStorySpeed,
                const std::string& animationName) override;
    void PutOffWay() override;
    /// Picked: glows, and waits for where to go.
    void TargetOperative();
    void MoveToTarget(TM_ActionOperativeTarget& target, Callback onArrival, Callback onFailure);
    void GoToSpawnPoint();
    void ResetToIdle();
    void OnAfterActionCooldown() { _currentState = State::Idle; }

    void PlayAnimation(Root::Direction workDirection, const std::string& animationName, bool loop);
    /// Shakes the head.
    Routine NoRoutine();

private:
    void StartBlinking();
    void StopBlinking();
    Routine Blink();
    Routine IdleRoutine();

    Ref<TM_ActionOperativeTarget> _operativesHomeTarget;
    State _currentState = State::Idle;
    float _idleMinTreshold = 0;
    float _idleMaxTreshold = 0;
    Running _idleRoutine;
    Running blinking;
};

}  // namespace TimeManagement
