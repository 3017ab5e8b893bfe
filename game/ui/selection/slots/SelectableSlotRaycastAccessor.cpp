/*
 * Lets a slot be selected by way of a collider's area: hovering selects in the associated slot,
 * and buttons, directions and deselection are handed on to it. Created fetches the box collider
 * that ColliderSize measures, and Init puts the object on the layer for raycasts. A group's Init
 * enters that group into its accessors.
 */
#include "game/ui/selection/slots/SelectableSlotRaycastAccessor.h"

#include "engine/collide/Collider.h"
#include "engine/data/Describe.h"
#include "engine/draw/Sprite.h"
#include "game/core/CONSTANTS.h"
#include "game/core/Report.h"
#include "game/ui/selection/slots/SelectableSlot.h"

namespace Root {

DESCRIBE(SelectableSlotRaycastAccessor) {
    FIELDS(_associatedSlot, _selectionFrameSizeTransform, _group);
}
DESCRIBE(RaycastAccessorsGroup) {
    FIELDS(accessorsWithinGroup);
}
DESCRIBE(AccessorsActivatorScript) {
    FIELDS(initialSlotsToActivate);
}

void SelectableSlotRaycastAccessor::Created() {
    SelectableObject::Created();
    AssociatedCollider = object->Get<engine::BoxCollider>();
}

void SelectableSlotRaycastAccessor::Init() {
    // Has an effect only if the slot was selected before this; otherwise it holds no choice and
    // the call passes without effect.
    if (_associatedSlot) _associatedSlot->Deselect(0);
    object->layer = CONSTANTS::RAYCAST_ACCESSOR_LAYER_INDEX;
}

SelectableSlot* SelectableSlotRaycastAccessor::GetSelectableSlot() const {
    // The null is still returned after the report, so callers must test for it. IsActive does, and
    // counts a missing slot as inactive.
    if (!_associatedSlot) Report::CodeError("{0}: Associated selectable slot not assigned", object->Name());
    return _associatedSlot;
}

Vector2 SelectableSlotRaycastAccessor::ColliderSize() const {
    if (!AssociatedCollider) return {};
    const bool isOnCanvas = object->transform.IsRect();
    const Vector2 own = AssociatedCollider->size;
    // A collider whose size is zero both ways takes the transform's size instead. On a canvas the
    // result is divided into world units: with 100 pixels per unit, 250 by 100 would become 2.5 by
    // 1.
    const Vector2 size = own == Vector2{} ? object->transform.Size() : own;
    return isOnCanvas ? size / Sprite::PixelsPerUnit : size;
}

Vector2 SelectableSlotRaycastAccessor::FrameSize() const {
    if (!_selectionFrameSizeTransform) return ColliderSize();
    const engine::Transform& frame = _selectionFrameSizeTransform->transform;
    // Here the world scale does the conversion, not PixelsPerUnit as in ColliderSize.
    return frame.Size() * frame.WorldScale();
}

bool SelectableSlotRaycastAccessor::IsActive() const {
    const SelectableSlot* const slot = GetSelectableSlot();
    return slot && slot->IsActive();
}

Object* SelectableSlotRaycastAccessor::GetInteractionGameObject(ActionButtonType button) const {
    return _associatedSlot ? _associatedSlot->GetInteractionGameObject(button) : nullptr;
}

bool SelectableSlotRaycastAccessor::TryHandleButtonEvent(ActionButtonType button, ActionButtonEventType eventType) {
    return _associatedSlot && _associatedSlot->TryHandleButtonEvent(button, eventType);
}

bool SelectableSlotRaycastAccessor::TryHandleDirection(AxisDirection direction, AxisDirection previous,
                                                       ActionButtonEventType eventType) {
    return _associatedSlot && _associatedSlot->TryHandleDirection(direction, previous, eventType);
}

void SelectableSlotRaycastAccessor::OnHover(int playerId) {
    if (_associatedSlot) _associatedSlot->Select(playerId);
}

void SelectableSlotRaycastAccessor::OnDeselect(int playerId) {
    if (_associatedSlot) _associatedSlot->Deselect(playerId);
}

void RaycastAccessorsGroup::Init() {
    for (const Ref<SelectableSlotRaycastAccessor>& accessor : accessorsWithinGroup) {
        // An empty entry is reported and the rest still get their group. An accessor listed in two
        // groups keeps the one whose Init ran last.
        if (accessor)
            accessor->SetGroup(this);
        else
            Report::Warning("Raycast accessor group: {0} contains null", object->Name());
    }
}

}  // namespace Root
