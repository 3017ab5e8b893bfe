/*
 * Passes presses, holds, releases and double clicks on to whoever subscribed to them. Click finds
 * the signal for the event, notes the position and the press, raises the signal and, after a
 * release, checks for a double click. The pressed state is shared by all instances, so one press
 * allows one release, wherever it arrives.
 */
#include "game/ui/input/ROOT_ClickCallback.h"

#include "engine/data/Describe.h"
#include "engine/scene/Time.h"

namespace Root {

DESCRIBE(ROOT_ClickCallback) {
    FIELDS(gameplayOnly, callback, isInteractable, StaticOnButtonUp, doubleClickSeconds);
    CALLS(ToggleInteractible);
}

Signal<>* ROOT_ClickCallback::ActionsOf(ActionButtonEventType eventType) {
    switch (eventType) {
        case ActionButtonEventType::ButtonDown: return &mouseDownActions;
        case ActionButtonEventType::ButtonUp: return &mouseUpActions;
        case ActionButtonEventType::ButtonHold: return &mouseHoldActions;
        case ActionButtonEventType::ButtonDoubleClick: return &doubleClickActions;
        case ActionButtonEventType::None: break;
    }
    return nullptr;
}

engine::Subscription ROOT_ClickCallback::AddAction(ActionButtonEventType eventType, engine::Referable* owner,
                                                   Action action) {
    Signal<>* const actions = ActionsOf(eventType);
    // None has no signal, so the action is dropped and the subscription is empty.
    return actions ? actions->Connect(owner, std::move(action)) : engine::Subscription{};
}

void ROOT_ClickCallback::RemoveAction(ActionButtonEventType eventType, engine::Subscription action) {
    if (Signal<>* const actions = ActionsOf(eventType)) actions->Disconnect(action);
}

void ROOT_ClickCallback::ClearAllActions() {
    mouseDownActions.DisconnectAll();
    mouseUpActions.DisconnectAll();
    mouseHoldActions.DisconnectAll();
}

void ROOT_ClickCallback::Click(ActionButtonEventType eventType, Vector2 position) {
    const Signal<>* const actions = isInteractable ? ActionsOf(eventType) : nullptr;
    if (!actions) return;
    // A handler may destroy this object; the reference tells afterwards whether the double click
    // can still be checked.
    const Ref<ROOT_ClickCallback> self(this);
    eventPosition = position;
    if (eventType == ActionButtonEventType::ButtonDown) {
        onButtonDownPosition = position;
        isPressed = true;
        callback.Raise();
    }
    const bool isUp = eventType == ActionButtonEventType::ButtonUp;
    if (isUp && !std::exchange(isPressed, false)) return;  // while a lesson waits, two tell of the same release
    // With StaticOnButtonUp, a press at (100, 200) and a release at (101, 200) raise nothing here,
    // yet that release still counts towards a double click.
    if (!isUp || !StaticOnButtonUp || Distance(position, onButtonDownPosition) < 1e-5F) actions->Raise();
    if (isUp && self) HandleDoubleClick();
}

/// Whoever clicks on and on means the same as with two clicks.
void ROOT_ClickCallback::HandleDoubleClick() {
    // Without handlers the time isn't noted either, so a release from before the first
    // subscription can't be half of a double click.
    if (!doubleClickActions.HasHandlers()) return;
    const double now = engine::Time::RealNow();
    // With 0.5 seconds, releases at 10.0, 10.3 and 10.6 raise it at the second and the third, for
    // each moves the limit on: to 10.5, 10.8 and 11.1.
    if (now < std::exchange(doubleClickUntil, now + doubleClickSeconds)) doubleClickActions.Raise();
}

}  // namespace Root
