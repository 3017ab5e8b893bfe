#pragma once

#include <vector>

#include "game/Forward.h"
#include "game/ui/selection/SelectableObject.h"

namespace engine {
class BoxCollider;
}  // namespace engine

namespace Root {

class RaycastAccessorsGroup;
class SelectableSlot;

/// Stands for a slot wherever players select: it has the slot's area, and hands on to the slot what they do. A
/// RaycastSelector finds it by that area.
class SelectableSlotRaycastAccessor : public SelectableObject {
    DESCRIBED(SelectableSlotRaycastAccessor, SelectableObject)
public:
    Ref<SelectableSlot> _associatedSlot;
    Ref<Object> _selectionFrameSizeTransform;  ///< as large as the frame; none: the area is
    Ref<RaycastAccessorsGroup> _group;
    Ref<engine::BoxCollider> AssociatedCollider;

    void Created() override;
    void Started() override { Init(); }
    void Init();

    /// None is a mistake, and is told.
    SelectableSlot* GetSelectableSlot() const;
    void SetGroup(RaycastAccessorsGroup* group) { _group = group; }
    RaycastAccessorsGroup* GetGroup() const { return _group; }
    bool IfBelongsToGroup(const RaycastAccessorsGroup* group) const { return _group == group; }
    // In units of the world
    Vector2 ColliderSize() const;
    Vector2 FrameSize() const;

    bool IsActive() const override;
    Object* GetInteractionGameObject(ActionButtonType button) const override;
    bool TryHandleButtonEvent(ActionButtonType button, ActionButtonEventType eventType) override;
    bool TryHandleDirection(AxisDirection direction, AxisDirection previous,
                            ActionButtonEventType eventType) override;
    void OnHover(int playerId) override;
    void OnDeselect(int playerId) override;
};

/// Slots among which the search for the next one stays.
class RaycastAccessorsGroup : public Component {
    DESCRIBED(RaycastAccessorsGroup, Component)
public:
    std::vector<Ref<SelectableSlotRaycastAccessor>> accessorsWithinGroup;

    void Created() override { Init(); }
    void Init();
};

/// The slots with which a screen begins.
class AccessorsActivatorScript : public Component {
    DESCRIBED(AccessorsActivatorScript, Component)
public:
    std::vector<Ref<SelectableSlotRaycastAccessor>> initialSlotsToActivate;

    const auto& GetInitialSlotsToActivate() const { return initialSlotsToActivate; }
};

}  // namespace Root
