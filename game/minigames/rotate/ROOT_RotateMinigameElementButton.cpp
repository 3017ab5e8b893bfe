/*
 * Turns one piece, with its rotaryObjects and slider, either by a timed step or along with the
 * pointer. RotateElement runs the step and reports its end through onEnd. For dragging,
 * ClickElement has to come before HoldAndRotateElement, since it stores the offset that the other
 * adds.
 */
#include "game/minigames/rotate/ROOT_RotateMinigameElementButton.h"

#include <cmath>
#include <utility>

#include "engine/base/Math.h"
#include "engine/data/Describe.h"
#include "engine/motion/Tween.h"
#include "engine/ui/Slider.h"

namespace Root {

DESCRIBE(ROOT_RotateMinigameElementButton) {
    FIELDS(onProperRotation, mirrorPattern, slider, slidingSmoothness, autoSlideDuration, rotaryObjects);
}

float ROOT_RotateMinigameElementButton::Angle() const {
    return object->transform.WorldRotation();
}

void ROOT_RotateMinigameElementButton::ChangeZRotation(float angle) const {
    object->transform.SetWorldRotation(angle);
    // These take the same world angle, not the same change, so any difference between them and the
    // piece is lost.
    for (const Ref<Object>& other : rotaryObjects)
        if (other) other->transform.SetWorldRotation(angle);
}

void ROOT_RotateMinigameElementButton::RotateElement(float increment, float seconds, std::function<void()> onEnd) {
    // A call during a turn is dropped together with its onEnd.
    if (std::exchange(_isRotate, true)) return;
    engine::Change(*this, Angle(), Angle() + increment, seconds,
                   [this](float angle) {
                       ChangeZRotation(angle);
                       SetSliderValue(angle);
                   })
        .Unscaled()
        .Then(this, [this, onEnd = std::move(onEnd)] {
            // Cleared before onEnd, because the puzzle's callback skips pieces that are still
            // rotating and would miss this one.
            _isRotate = false;
            SetSliderValueOverTime();
            onEnd();
        });
}

void ROOT_RotateMinigameElementButton::StopRotating() {
    engine::KillTweens(*this);
    _isRotate = false;
}

float ROOT_RotateMinigameElementButton::DirectionOf(Vector2 pointer) const {
    const Vector2 way = pointer - Vector2(object->transform.WorldPosition());
    return std::atan2(way.y, way.x) / engine::DegreesToRadians;
}

void ROOT_RotateMinigameElementButton::ClickElement(Vector2 pointer) {
    // Keeps the piece from jumping when touched: at 30 degrees and touched in direction 90, the
    // offset is -60, so a pointer at 100 turns it to 40.
    _angleOffset = Angle() - DirectionOf(pointer);
}

void ROOT_RotateMinigameElementButton::HoldAndRotateElement(Vector2 pointer) const {
    const float angle = DirectionOf(pointer) + _angleOffset;
    ChangeZRotation(angle);
    SetSliderValue(angle);
}

void ROOT_RotateMinigameElementButton::SetSliderValue(float angle) const {
    const float wanted = engine::AngleBetween(0, angle);
    // Covers only a part of the way per call: at 0.03, from 0 towards 90, it moves to 2.7.
    // SetSliderValueOverTime makes up the rest once the turning ends.
    if (slider) slider->Set(engine::Lerp(slider->Get(), wanted, engine::Clamp01(slidingSmoothness)));
}

void ROOT_RotateMinigameElementButton::SetSliderValueOverTime() const {
    if (!slider) return;
    // Otherwise an earlier slide would go on setting the slider against the new one.
    engine::KillTweens(*slider);
    engine::Change(*slider, slider->Get(), engine::AngleBetween(0, Angle()), autoSlideDuration,
                   [shown = slider](float value) { shown->Set(value); })
        .Unscaled();
}

}  // namespace Root
