#pragma once

#include <functional>

#include "engine/base/Vector.h"
#include "engine/data/Event.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/ui/input/InputActions.h"

namespace Root {

/// Makes an object of the world clickable, with a collider beside it. Whoever owns the object says what happens
/// when it is pressed, held, released or clicked twice.
class ROOT_ClickCallback : public Component {
    DESCRIBED(ROOT_ClickCallback, Component)
public:
    using Action = std::function<void()>;

    bool gameplayOnly = false;  ///< only while the player controls a level
    engine::Event<> callback;   ///< each press
    bool isInteractable = true;
    bool StaticOnButtonUp = false;    ///< a release counts only where the press was
    float doubleClickSeconds = 0.5F;  ///< at most, from one release to the next
    Vector2 eventPosition;            ///< of the last touch: pixels of the screen, or a place in a minigame

    /// It ends with its owner, or by the answer.
    engine::Subscription AddAction(ActionButtonEventType eventType, engine::Referable* owner, Action action);
    void RemoveAction(ActionButtonEventType eventType, engine::Subscription action);
    /// Double clicks keep theirs.
    void ClearAllActions();
    void ToggleInteractible(bool on) { isInteractable = on; }

    void Click(ActionButtonEventType eventType, Vector2 position);

private:
    void HandleDoubleClick();
    Signal<>* ActionsOf(ActionButtonEventType eventType);

    /// Any of them: whoever lets go may be over another one by then.
    static inline bool isPressed = false;

    Signal<> mouseDownActions;
    Signal<> mouseUpActions;
    Signal<> mouseHoldActions;
    Signal<> doubleClickActions;
    Vector2 onButtonDownPosition;
    double doubleClickUntil = 0;  ///< until then the next release is a double click
};

}  // namespace Root
