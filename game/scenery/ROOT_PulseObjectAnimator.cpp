/*
 * Builds one repeating scale tween at creation and leaves it paused, for ToggleAnimation to play
 * or to run back.
 */
#include "game/scenery/ROOT_PulseObjectAnimator.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(ROOT_PulseObjectAnimator) {
    FIELDS(objectToAnimate, maxPulseScale, pulseDuration, rewindTimeScale);
    CALLS(ToggleAnimation);
}

void ROOT_PulseObjectAnimator::Created() {
    if (!objectToAnimate) return;
    pulse = engine::ScaleTo(*objectToAnimate, maxPulseScale, pulseDuration).Repeat(-1, true);
    pulse.Pause();
}

void ROOT_PulseObjectAnimator::Enabled() {
    if (pulse.IsRunning()) pulse.Rewind();
}

void ROOT_PulseObjectAnimator::ToggleAnimation(bool toggle) {
    // Speed is set both ways, because the tween is reused: after running back at 2 it has to
    // return to 1 before it plays again.
    pulse.SetSpeed(toggle ? 1 : rewindTimeScale);
    toggle ? pulse.Play() : pulse.PlayBack();
}

}  // namespace Root
