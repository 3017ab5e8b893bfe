#pragma once

#include "game/Forward.h"
#include "game/minigames/elements/MinigameElement.h"

namespace engine {
class Slider;
}  // namespace engine

namespace Root {

class MinigameElementSlider;

/// A minigame with things that slide.
class ISliderBasedMinigame {
public:
    virtual ~ISliderBasedMinigame() = default;
    virtual void OnSliderDown(MinigameElementSlider&) {}
    virtual void OnSliderUp(MinigameElementSlider&) {}
    virtual void OnSliderHold(MinigameElementSlider&) {}
    virtual void OnSliderMaxValue(MinigameElementSlider&) {}
    virtual void OnSliderMinValue(MinigameElementSlider&) {}
    /// Neither at the one end nor at the other.
    virtual void OnSliderValueChanged(MinigameElementSlider&) {}
};

/// Tells the minigame around it what happens to a slider and to its handle.
class MinigameElementSlider : public MinigameElement {
    DESCRIBED(MinigameElementSlider, MinigameElement)
public:
    Ref<engine::Slider> slider;
    Ref<Object> handle;

    void Init() override;

private:
    void Bind();
    void ValueChanged(float value);
    ISliderBasedMinigame* Minigame() const;

    bool _initialized = false;
    Ref<ROOT_Minigame> _minigame;
};

}  // namespace Root
