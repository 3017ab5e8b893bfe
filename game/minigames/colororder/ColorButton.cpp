/*
 * Fades the cover of a colour button in or out, first dropping any tween still running on it so
 * that the latest call wins.
 */
#include "game/minigames/colororder/ColorButton.h"

#include "engine/data/Describe.h"
#include "engine/motion/Tween.h"

namespace Root {

DESCRIBE(ColorButton) {
    FIELDS(placeHolder);
}

void ColorButton::ShowPlaceHolder(bool on, float seconds, float delay) const {
    if (!placeHolder) return;
    engine::KillTweens(*placeHolder);
    engine::FadeTo(*placeHolder, on ? 1 : 0, seconds).After(delay).Unscaled();
}

}  // namespace Root
