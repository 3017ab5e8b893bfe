#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// The level's clock, or its hourglass. Its animation runs down in one second, so it is slowed to last as long as
/// the level.
class ROOT_Clock : public Component {
    DESCRIBED(ROOT_Clock, Component)
public:
    enum class ClockType { Clock = 0, Hourglass = 1 };
    ClockType clockType = ClockType::Clock;

    /// Stands at the start, for a level of so many seconds. One without a length stays there.
    void Init(float wholeTime);
    void StartClock();
    void StopClock();
    void FreezeEnter();
    void FreezeLeave();
    /// Called by the animation.
    void OnClockFinish();

private:
    void Trigger(const char* own, const char* ofParent);

    Ref<Animator> animator;
    float clockSpeed = 0;
};

}  // namespace Root
