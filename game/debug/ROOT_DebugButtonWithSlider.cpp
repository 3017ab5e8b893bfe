/*
 * Keeps the text on the slider in step with its value. Setting a range resets the slider and
 * rewrites the text, and each later change rewrites it before the callback is told.
 */
#include "game/debug/ROOT_DebugButtonWithSlider.h"

#include "engine/base/Format.h"
#include "engine/data/Describe.h"
#include "game/ui/skins/SkinableWidgets.h"

namespace Root {

DESCRIBE(ROOT_DebugButtonWithSlider) {
    NEEDS(button, slider, textOnButton, textOnSlider);
}

void ROOT_DebugButtonWithSlider::SetSliderValues(int minValue, int maxValue) {
    slider->least = static_cast<float>(minValue);
    slider->most = static_cast<float>(maxValue);
    slider->SetQuietly(0);
    RefreshTextOnSlider();
    // Disconnected first, so that setting the range again does not leave two handlers.
    slider->changed.Disconnect(this, &ROOT_DebugButtonWithSlider::SliderValueChanged);
    slider->changed.Connect(this, &ROOT_DebugButtonWithSlider::SliderValueChanged);
}

void ROOT_DebugButtonWithSlider::RefreshTextOnSlider() const {
    textOnSlider->Set(engine::Format("{0}/{1}", slider->Get(), slider->most));
}

void ROOT_DebugButtonWithSlider::SliderValueChanged(float newValue) {
    RefreshTextOnSlider();
    // Calling an empty std::function would throw.
    if (SliderValueChangedCallback) SliderValueChangedCallback(newValue);
}

}  // namespace Root
