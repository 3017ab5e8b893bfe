/*
 * Connects a lesson's callback to a clickable thing and lets that thing through the input blocker.
 */
#include "game/tutorial/AwaitedUse.h"

#include "engine/scene/Object.h"
#include "engine/ui/Widget.h"
#include "game/core/Managers.h"
#include "game/minigames/elements/MinigameElement.h"
#include "game/ui/input/ROOT_ClickCallback.h"
#include "game/ui/input/ROOT_InputBlocker.h"
#include "game/ui/input/ROOT_InputManager.h"

namespace Root {

bool AwaitedUse::AwaitClick() const {
    ROOT_InputBlocker& blocker = *Managers::InputManager()->inputBlocker;
    // A button is looked for first, and for it isDoubleClick has no effect.
    if (auto* const button = object.Get<engine::Button>()) {
        button->clicked.Connect(&listener, done);
        blocker.LetThrough(*button);
        return true;
    }
    const auto* const element = object.Get<MinigameElement>();
    // A minigame element answers only through its own click callback; if that is missing, the
    // object itself isn't asked.
    ROOT_ClickCallback* const area = element ? element->ClickCallback.Get() : object.Get<ROOT_ClickCallback>();
    // Until here nothing was connected or let through, so false leaves the input as it was.
    if (!area) return false;
    area->AddAction(isDoubleClick ? ActionButtonEventType::ButtonDoubleClick : ActionButtonEventType::ButtonUp,
                    &listener, done);
    blocker.LetThrough(*area);
    return true;
}

}  // namespace Root
