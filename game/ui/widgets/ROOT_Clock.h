#pragma once

#include "game/Forward.h"
#include "game/ui/level/ROOT_HUDComponent.h"

namespace Root {

/// The level's clock, or its hourglass. The state "Countdown" of its animator runs down in one second, and is
/// slowed to last as long as the level. It has a layer of its own, so that it only stands still while the clock is
/// frozen.
class ROOT_Clock : public ROOT_HUDComponent {
    DESCRIBED(ROOT_Clock, ROOT_HUDComponent)
public:
    enum class ClockType { Clock = 0, Hourglass = 1 };
    ClockType clockType = ClockType::Clock;

    /// One of another kind than the game's goes at once: a HUD that slides in switches on all that it has.
    void Enabled() override;
    using ROOT_HUDComponent::Init;
    /// Stands at the start, for a level of so many seconds. One without a length stays there.
    void Init(float wholeTime);
    /// Goes on where the level's clock was until now.
    void Show() override;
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
