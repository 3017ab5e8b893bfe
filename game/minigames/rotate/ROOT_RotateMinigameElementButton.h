#pragma once

#include <functional>
#include <vector>

#include "engine/data/Event.h"
#include "game/Forward.h"
#include "game/minigames/elements/MinigameElementButton.h"

namespace engine {
class Slider;
}  // namespace engine

namespace Root {

/// A piece that is turned. Other things may turn with it, and a slider may show how far it is from upright.
class ROOT_RotateMinigameElementButton : public MinigameElementButton {
    DESCRIBED(ROOT_RotateMinigameElementButton, MinigameElementButton)
public:
    engine::Event<> onProperRotation;
    bool mirrorPattern = false;  ///< it looks right upside down, too
    Ref<engine::Slider> slider;
    float slidingSmoothness = 0.03F;
    float autoSlideDuration = 0.5F;
    std::vector<Ref<Object>> rotaryObjects;

    float Angle() const;
    /// At once.
    void ChangeZRotation(float angle) const;
    /// Over some seconds.
    void RotateElement(float increment, float seconds, std::function<void()> onEnd);
    bool IsRotating() const { return _isRotate; }
    void StopRotating();

    // It follows the pointer around its middle, by where it was touched
    void ClickElement(Vector2 pointer);
    void HoldAndRotateElement(Vector2 pointer) const;
    void SetSliderValueOverTime() const;

private:
    float DirectionOf(Vector2 pointer) const;
    void SetSliderValue(float angle) const;

    float _angleOffset = 0;
    bool _isRotate = false;
};

}  // namespace Root
