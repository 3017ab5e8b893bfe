#pragma once

#include "game/Forward.h"
#include "game/ui/selection/SelectableObject.h"

// What players without a pointer do with each kind of widget. These stand beside the widget.

namespace engine {
class Button;
class ScrollBar;
class Slider;
class TextField;
class Toggle;
}  // namespace engine

namespace Root {

/// Clicked by any of its buttons, or by a direction that it takes for itself.
class SelectableButton : public SelectableObject {
    DESCRIBED(SelectableButton, SelectableObject)
public:
    std::vector<ActionButtonType> interactionButtons{ActionButtonType::ButtonRight, ActionButtonType::ButtonLeft,
                                                     ActionButtonType::ButtonUp};
    std::vector<AxisDirection> directionButtons;
    Ref<engine::Button> button;  ///< none: the one on its object

    void Created() override;
    void FireAction() const;
    /// As a finger would: it is heard and logged.
    static void Press(engine::Button& button);

    Object* GetInteractionGameObject(ActionButtonType) const override;
    bool CheckIfActive() const override;
    bool TryHandleButtonEvent(ActionButtonType button, ActionButtonEventType eventType) override;
    bool TryHandleDirection(AxisDirection direction, AxisDirection previous,
                            ActionButtonEventType eventType) override;
    engine::Widget* Selectable() const override;
};

/// Switched by the right button.
class SelectableCheckbox : public SelectableObject {
    DESCRIBED(SelectableCheckbox, SelectableObject)
public:
    Ref<engine::Toggle> toggle;  ///< none: the one on its object

    void Created() override;
    bool CheckIfActive() const override;
    bool TryHandleButtonEvent(ActionButtonType button, ActionButtonEventType eventType) override;
    engine::Widget* Selectable() const override;
};

/// Moved by directions, a step with each press.
class SelectableSlider : public SelectableObject {
    DESCRIBED(SelectableSlider, SelectableObject)
public:
    int numberOfSteps = 6;

    void Created() override;
    bool IsActive() const override;
    bool CheckIfActive() const override;
    bool TryHandleDirection(AxisDirection direction, AxisDirection previous,
                            ActionButtonEventType eventType) override;
    engine::Widget* Selectable() const override;

private:
    Ref<engine::Slider> slider;
};

/// Moved by directions for as long as they are held.
class SelectableScrollRect : public SelectableObject {
    DESCRIBED(SelectableScrollRect, SelectableObject)
public:
    float scrollSpeed = 0.1F;  ///< a second

    void Created() override;
    bool TryHandleDirection(AxisDirection direction, AxisDirection previous,
                            ActionButtonEventType eventType) override;

private:
    Ref<engine::ScrollBar> scrollBar;
};

/// Written in after a press.
class SelectableInputField : public SelectableObject {
    DESCRIBED(SelectableInputField, SelectableObject)
public:
    std::vector<ActionButtonType> interactionButtons{ActionButtonType::ButtonRight};

    void Created() override;
    bool TryHandleButtonEvent(ActionButtonType button, ActionButtonEventType eventType) override;

private:
    Ref<engine::TextField> inputField;
};

}  // namespace Root
