#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// The level's clock, or its hourglass. The state "Countdown" of its animator runs down in one second, and is
/// slowed to last as long as the level. It has a layer of its own, so that it only stands still while the clock is
/// frozen.
class ROOT_Clock : public Component {
    DESCRIBED(ROOT_Clock, Component)
public:
    enum class ClockType { Clock = 0, Hourglass = 1 };
    ClockType clockType = ClockType::Clock;

    /// Stands at the start, for a level of so many seconds. One without a length stays there.
    void Init(float wholeTime);
    /// Goes on where another one was, which is shown no more.
    void TakeOver(const ROOT_Clock& other);
    void StartClock();
    void StopClock();
    void FreezeEnter();
    void FreezeLeave();
    /// Called by the animation.
    void OnClockFinish();

private:
    void Trigger(const char* own, const char* ofParent);
    void SetCountdown();

    Ref<Animator> animator;
    float clockSpeed = 0;
    bool isRunning = false;
    bool isFrozen = false;
};

}  // namespace Root
