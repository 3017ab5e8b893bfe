#pragma once

#include <functional>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

class SkinableButton;
class SkinableSlider;
class Text;

/// A button with a slider for how far something has come: "3/5". Only what a tester does is told, so that whoever
/// shows a new state sets the slider quietly and refreshes the text.
class ROOT_DebugButtonWithSlider : public Component {
    DESCRIBED(ROOT_DebugButtonWithSlider, Component)
public:
    std::function<void(float)> SliderValueChangedCallback;

    SkinableButton* Button() const { return button; }
    SkinableSlider* Slider() const { return slider; }
    Text* TextOnButton() const { return textOnButton; }
    /// Whole numbers in this range, from its beginning on.
    void SetSliderValues(int minValue, int maxValue);
    void RefreshTextOnSlider() const;

private:
    void SliderValueChanged(float newValue);

    Ref<SkinableButton> button;
    Ref<SkinableSlider> slider;
    Ref<Text> textOnButton;
    Ref<Text> textOnSlider;
};

}  // namespace Root
