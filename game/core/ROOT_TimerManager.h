#pragma once

#include <functional>
#include <vector>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// Counts game time, but not while the genre's gameplay is paused, and calls back when it is over. Timers are used
/// again.
class ROOT_Timer : public Component {
    DESCRIBED(ROOT_Timer, Component)
public:
    enum class TimerStatusEnum { Inactive = 0, Paused = 1, Executing = 2 };

    void Init(float duration, bool loop, std::function<void()> callback);
    void StartTimer();
    void PauseTimer();
    void BreakTimer();
    void ResetTimer() { current = 0; }
    bool IsInactive() const { return timerStatus == TimerStatusEnum::Inactive; }

    void Destroyed() override { BreakTimer(); }

private:
    Routine Count();

    float duration = 0;
    float current = 0;
    bool loop = false;
    std::function<void()> callback;
    TimerStatusEnum timerStatus = TimerStatusEnum::Inactive;
    Running timerRoutine;
    int starts = 0;
};

class ROOT_TimerManager : public Component {
    DESCRIBED(ROOT_TimerManager, Component)
public:
    ROOT_Timer& SetTimer(float duration, bool loop, std::function<void()> callback);

private:
    std::vector<Ref<ROOT_Timer>> timers;
};

}  // namespace Root
