/*
 * Translates gamepad buttons and directions into what each kind of widget does: click, toggle,
 * step, scroll or take text. Each class finds its widget in Created, and its handlers return true
 * to keep an input or false to leave it to others. Buttons and sliders compare a direction with
 * the previous one, so that holding it acts once, while the scroll bar moves with each call.
 * Selectable tells the base class which widget to select along with the object; the scroll bar and
 * the input field name none.
 */
#include "game/ui/selection/SelectableWidgets.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/scene/Time.h"
#include "engine/ui/Slider.h"
#include "engine/ui/TextField.h"
#include "engine/ui/Toggle.h"
#include "game/core/Managers.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/widgets/Button.h"

namespace Root {
namespace {

template <class T>
bool Contains(const std::vector<T>& list, T value) {
    return std::ranges::find(list, value) != list.end();
}

/// 1 where the direction lets the value grow, -1 where it falls, 0 where it does neither. A slider grows to the
/// right and upwards, whichever way its picture fills.
int GrowthAlong(AxisDirection direction, bool isHorizontal) {
    // A direction across the axis gives 0. The handlers refuse it, which leaves it free to move
    // the selection on.
    if (isHorizontal) return direction == AxisDirection::E ? 1 : direction == AxisDirection::W ? -1 : 0;
    return direction == AxisDirection::N ? 1 : direction == AxisDirection::S ? -1 : 0;
}

bool IsHorizontal(engine::SlideDirection direction) {
    return direction == engine::SlideDirection::Right || direction == engine::SlideDirection::Left;
}

bool WouldReact(const engine::Widget* widget) {
    // Being partly on the screen is not enough here, unlike in SelectableObject::IsVisible.
    return widget && widget->object->IsActive() && widget->IsInteractable() && IsFullyOnScreen(*widget->object);
}

}  // namespace

DESCRIBE(SelectableButton) {
    FIELDS(interactionButtons, directionButtons, button);
}
DESCRIBE(SelectableCheckbox) {
    FIELDS(toggle);
}
DESCRIBE(SelectableSlider) {
    FIELDS(numberOfSteps);
}
DESCRIBE(SelectableScrollRect) {
    FIELDS(scrollSpeed);
}
DESCRIBE(SelectableInputField) {
    FIELDS(interactionButtons);
}

// Button

void SelectableButton::Created() {
    SelectableObject::Created();
    // A button that was set beforehand may sit on another object, so it is not replaced.
    if (!button) button = object->Get<engine::Button>();
}

void SelectableButton::FireAction() const {
    if (button) Press(*button);
}

void SelectableButton::Press(engine::Button& button) {
    // The game's own button class has its own Press; a plain engine button is clicked directly.
    auto* const own = dynamic_cast<Root::Button*>(&button);
    own ? own->Press() : button.Click();
}

Object* SelectableButton::GetInteractionGameObject(ActionButtonType) const {
    return button ? button->object : nullptr;
}

bool SelectableButton::CheckIfActive() const {
    // Without the need for visibility, only the button's own state counts: neither its object's
    // activity nor its place on the screen is asked.
    return DontRequireVisibility ? button && button->IsInteractable() : WouldReact(button);
}

bool SelectableButton::TryHandleButtonEvent(ActionButtonType pressed, ActionButtonEventType eventType) {
    if (eventType != ActionButtonEventType::ButtonDown || !Contains(interactionButtons, pressed)) return false;
    // A refused press returns false, so it is not used up by a button that can't react.
    if (!CheckIfActive() || Managers::InputManager()->IsButtonDisabled()) return false;
    FireAction();
    return true;
}

bool SelectableButton::TryHandleDirection(AxisDirection direction, AxisDirection previous, ActionButtonEventType) {
    // An unchanged direction is one that is still held; without this test it would click again
    // with each call.
    if (direction == previous || !Contains(directionButtons, direction) || !CheckIfActive()) return false;
    FireAction();
    return true;
}

engine::Widget* SelectableButton::Selectable() const {
    return button;
}

// Checkbox

void SelectableCheckbox::Created() {
    SelectableObject::Created();
    if (!toggle) toggle = object->Get<engine::Toggle>();
}

bool SelectableCheckbox::CheckIfActive() const {
    return WouldReact(toggle);
}

bool SelectableCheckbox::TryHandleButtonEvent(ActionButtonType button, ActionButtonEventType eventType) {
    // The button and the event type are separate questions: only the moment when the right button
    // goes down switches the toggle.
    if (button != ActionButtonType::ButtonRight || eventType != ActionButtonEventType::ButtonDown || !toggle)
        return false;
    engine::Pointers::Clicked().Raise(toggle->object);  // as by a finger: it is heard, and one of a group stays on
    toggle->PointerClicked({});
    return true;
}

engine::Widget* SelectableCheckbox::Selectable() const {
    return toggle;
}

// Slider

void SelectableSlider::Created() {
    SelectableObject::Created();
    slider = object->Get<engine::Slider>();
}

/// A bar that only shows something is no place to go.
bool SelectableSlider::IsActive() const {
    // CanBeSelected asks this override, so such a bar is passed over when the selection moves.
    return SelectableObject::IsActive() && slider && slider->IsInteractable();
}

bool SelectableSlider::CheckIfActive() const {
    return WouldReact(slider);
}

bool SelectableSlider::TryHandleDirection(AxisDirection direction, AxisDirection previous, ActionButtonEventType) {
    if (!slider) return false;
    const int growth = GrowthAlong(direction, IsHorizontal(slider->direction));
    if (growth == 0) return false;
    // One step is the whole range divided by numberOfSteps, which must be above zero: from 0 to 1
    // with 6 steps, a press to the right adds about 0.167. A held direction adds nothing but is
    // still taken, so it can't carry the selection off the slider.
    if (direction != previous)
        slider->Set(slider->Get() + static_cast<float>(growth) * (slider->most - slider->least) /
                                        static_cast<float>(numberOfSteps));
    return true;
}

engine::Widget* SelectableSlider::Selectable() const {
    return slider;
}

// Scroll bar

void SelectableScrollRect::Created() {
    SelectableObject::Created();
    scrollBar = object->Get<engine::ScrollBar>();
}

bool SelectableScrollRect::TryHandleDirection(AxisDirection direction, AxisDirection, ActionButtonEventType) {
    if (!scrollBar) return false;
    int growth = GrowthAlong(direction, IsHorizontal(scrollBar->direction));
    if (growth == 0) return false;
    // Here the way the bar fills does matter: on a bar that runs to the left, E first gives 1 and
    // is then turned into -1.
    const bool isReversed = scrollBar->direction == engine::SlideDirection::Left ||
                            scrollBar->direction == engine::SlideDirection::Down;
    if (isReversed) growth = -growth;
    // Scaled by the frame's length, so the speed doesn't depend on the frame rate: at 0.1 a
    // second, a frame of 0.02 seconds moves the bar by 0.002. Unscaled time keeps it moving while
    // the game's time is slowed or stopped.
    scrollBar->Set(scrollBar->Get() + static_cast<float>(growth) * scrollSpeed * engine::Time::UnscaledDelta());
    return true;
}

// Input field

void SelectableInputField::Created() {
    SelectableObject::Created();
    inputField = object->Get<engine::TextField>();
}

bool SelectableInputField::TryHandleButtonEvent(ActionButtonType button, ActionButtonEventType eventType) {
    if (!inputField || eventType != ActionButtonEventType::ButtonDown || !Contains(interactionButtons, button))
        return false;
    // While buttons are disabled the press is left untaken and the field gets no focus.
    if (Managers::InputManager()->IsButtonDisabled()) return false;
    inputField->Focus();
    return true;
}

}  // namespace Root
