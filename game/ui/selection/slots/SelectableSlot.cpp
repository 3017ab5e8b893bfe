/*
 * Picks the first usable object in a slot's list and passes selection and buttons on to it. Select
 * stores that object. Deselect, the button calls and the interaction lookup work with the stored
 * one, so they do nothing until a Select has found something. Directions bypass the stored choice
 * and go through the whole list.
 */
#include "game/ui/selection/slots/SelectableSlot.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/ui/selection/slots/SelectableSlotRaycastAccessor.h"

namespace Root {

DESCRIBE(SelectableSlot) {
    FIELDS(selectableObjects, accessor);
}

SelectableObject* SelectableSlot::GetActiveStation() const {
    const auto first = std::ranges::find_if(
        selectableObjects, [](const Ref<SelectableObject>& one) { return one && one->CheckIfActive(); });
    return first == selectableObjects.end() ? nullptr : first->Get();
}

void SelectableSlot::Select(int playerId) {
    // Chosen anew on each call. When nothing is usable the stored choice becomes null, so buttons
    // no longer reach the object chosen before.
    _activeSelectableObject = GetActiveStation();
    if (!_activeSelectableObject) return;
    _activeSelectableObject->Select(playerId);
    if (accessor) accessor->object->SetActive(true);
}

void SelectableSlot::Deselect(int playerId) const {
    if (_activeSelectableObject) _activeSelectableObject->OnDeselect(playerId);
}

bool SelectableSlot::TryHandleButtonEvent(ActionButtonType button, ActionButtonEventType eventType) const {
    return _activeSelectableObject && _activeSelectableObject->TryHandleButtonEvent(button, eventType);
}

bool SelectableSlot::TryHandleDirection(AxisDirection direction, AxisDirection previous,
                                        ActionButtonEventType eventType) const {
    return std::ranges::any_of(selectableObjects, [&](const Ref<SelectableObject>& one) {
        // Entries may be empty, hence the test before the call. The search ends at the first
        // taker, so later objects never see the direction.
        return one && one->TryHandleDirection(direction, previous, eventType);
    });
}

Object* SelectableSlot::GetInteractionGameObject(ActionButtonType button) const {
    return _activeSelectableObject ? _activeSelectableObject->GetInteractionGameObject(button) : nullptr;
}

}  // namespace Root
