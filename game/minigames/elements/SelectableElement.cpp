/*
 * Makes a tappable thing selectable and turns the button for yes into a click on its callback. It
 * counts as active only while its object, callback and collider would all take a touch.
 */
#include "game/minigames/elements/SelectableElement.h"

#include "engine/collide/Collider.h"
#include "engine/data/Describe.h"
#include "game/ui/input/ROOT_ClickCallback.h"
#include "game/ui/input/ROOT_PlayerController.h"

namespace Root {

DESCRIBE(SelectableElement) {}

/// What can't be touched can't be selected either.
bool SelectableElement::CheckIfActive() const {
    const auto* const callback = object->Get<ROOT_ClickCallback>();
    const auto* const area = object->Get<engine::Collider>();
    return object->IsActive() && callback && callback->isInteractable && area && area->IsEnabled();
}

bool SelectableElement::TryHandleButtonEvent(ActionButtonType button, ActionButtonEventType eventType) {
    // Asked again at each event, since the thing may have been switched off while selected; it
    // also makes sure that both components needed below exist.
    if (button != ActionButtonType::ButtonRight || !CheckIfActive()) return false;
    // With no pointer to give a place, the middle of the collider stands in.
    ROOT_PlayerController::ClickOnCallback(object->Need<ROOT_ClickCallback>(), eventType,
                                           object->Need<engine::Collider>().WorldBounds().Center());
    return true;
}

}  // namespace Root
