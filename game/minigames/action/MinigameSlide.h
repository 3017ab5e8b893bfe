#pragma once

#include "game/Forward.h"
#include "game/minigames/ROOT_Minigame.h"
#include "game/minigames/elements/MinigameElementSlider.h"

namespace engine {
class Text;
}  // namespace engine

namespace Root {

/// A slider is drawn from end to end, so many times. It stands over the scene with a frame of its own.
class MinigameSlide : public ROOT_Minigame, public ISliderBasedMinigame {
    DESCRIBED(MinigameSlide, ROOT_Minigame)
public:
    int requiredSlides = 1;
    Ref<engine::Text> counterDisplay;

    std::string Name() const override { return "MinigameSlide"; }
    bool WithoutPopup() const override { return true; }
    bool IsInPicture() const override { return false; }
    void OnStart(Action onFinish) override;
    void OnSliderMaxValue(MinigameElementSlider&) override { Count(true); }
    void OnSliderMinValue(MinigameElementSlider&) override { Count(false); }

protected:
    void OnInternalUpdate(float) override {}

private:
    void Count(bool isMax);
    void UpdateDisplay() const;

    int slidesLeft = 0;
    bool previousExtremumIsMax = false;
};

}  // namespace Root
