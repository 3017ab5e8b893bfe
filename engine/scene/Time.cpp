#include "engine/scene/Time.h"

#include <algorithm>

namespace engine {

void Time::SetScale(float wanted) {
    scale = std::clamp(wanted, 0.0F, 100.0F);
}

void Time::Advance(float seconds) {
    constexpr float longestFrame = 0.1F;  // after a stall, play goes on where it was
    ++frame;
    realNow += seconds;
    unscaledDelta = std::clamp(seconds, 0.0F, longestFrame);
    delta = unscaledDelta * scale;
    now += delta;
}

void Time::Restart() {
    delta = unscaledDelta = 0;
    now = realNow = 0;
    frame = 0;
    scale = 1;
}

}  // namespace engine
