#pragma once

#include <vector>

#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/ui/input/InputActions.h"

namespace Root {

class SelectableObject;
class SelectableSlotRaycastAccessor;

/// A place on which one of several things can be selected: the first that is usable just now. Players reach it
/// through its accessor.
class SelectableSlot : public Component {
    DESCRIBED(SelectableSlot, Component)
public:
    std::vector<Ref<SelectableObject>> selectableObjects;
    Ref<SelectableSlotRaycastAccessor> accessor;

    /// None when nothing is usable.
    SelectableObject* GetActiveStation() const;
    bool IsActive() const { return GetActiveStation(); }

    void Select(int playerId);
    /// What was chosen goes on getting the buttons.
    void Deselect(int playerId) const;
    bool TryHandleButtonEvent(ActionButtonType button, ActionButtonEventType eventType) const;
    /// The first that takes it, usable or not.
    bool TryHandleDirection(AxisDirection direction, AxisDirection previous, ActionButtonEventType eventType) const;
    Object* GetInteractionGameObject(ActionButtonType button) const;

private:
    Ref<SelectableObject> _activeSelectableObject;
};

}  // namespace Root
