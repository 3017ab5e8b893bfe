/*
 * Reads the devices into one player's record for the present frame. Refresh replaces the stick,
 * its direction, the event, the mouse position, Escape and the frame time. The event comes from a
 * single action button, or from the mouse when no button has one. Refresh leaves the previous
 * values alone; SavePrevInput moves them on.
 */
#include "game/ui/input/ROOT_InputData.h"

#include "engine/input/Input.h"
#include "engine/scene/Time.h"
#include "game/ui/input/ROOT_InputManager.h"

namespace Root {
namespace {

using EventType = ActionButtonEventType;

EventType EventOf(const engine::Press& press) {
    // The order decides when several flags are set: a press comes before a hold, and a release
    // counts only without either.
    if (press.wentDown) return EventType::ButtonDown;
    if (press.isHeld) return EventType::ButtonHold;
    return press.wentUp ? EventType::ButtonUp : EventType::None;
}

}  // namespace

std::string ROOT_InputData::ActionButtonTypeToName(Root::ActionButtonType type) {
    switch (type) {
        case ActionButtonType::ButtonDown: return "Action Down";
        case ActionButtonType::ButtonRight: return "Action Right";
        case ActionButtonType::ButtonLeft: return "Action Left";
        case ActionButtonType::ButtonUp: return "Action Up";
        case ActionButtonType::None: break;
    }
    return "";
}

void ROOT_InputData::Refresh() {
    AxisVector = {engine::Input::Axis("Move Horizontal", InputPlayer),
                  engine::Input::Axis("Move Vertical", InputPlayer)};
    AxisDirection = ROOT_InputManager::GetAxisDirection(AxisVector);
    ReadButton();
    MousePosition = ROOT_InputManager::MousePosition();
    Escape = engine::Input::Of("Escape", InputPlayer).wentDown;
    DeltaTime = engine::Time::Delta();
}

/// The action buttons go first, in this order; then the mouse.
void ROOT_InputData::ReadButton() {
    using enum Root::ActionButtonType;
    for (const Root::ActionButtonType type : {ButtonDown, ButtonUp, ButtonRight, ButtonLeft}) {
        ActionButtonEventType = EventOf(engine::Input::Of(ActionButtonTypeToName(type), InputPlayer));
        ButtonType = type;
        // The first button with an event ends the search, so a held Action Down hides a press of
        // Action Right in the same frame.
        if (ActionButtonEventType != EventType::None) return void(MouseButtonClicked = false);
    }
    ReadMouse();
}

void ROOT_InputData::ReadMouse() {
    ButtonType = Root::ActionButtonType::None;
    ActionButtonEventType = EventOf(engine::Input::Main().press);
    MouseButtonClicked = ActionButtonEventType != EventType::None;
}

void ROOT_InputData::SavePrevInput() {
    // The copies come first, because Refresh overwrites what they are taken from.
    PreviousEventType = ActionButtonEventType;
    PreviousButtonType = ButtonType;
    PreviousDirection = AxisDirection;
    Refresh();
}

}  // namespace Root
