#pragma once

#include <memory>
#include <vector>

#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/ui/input/InputActions.h"

namespace Root {

class SelectableSlot;

/// The slots of one screen. What players press goes to the present one.
class SelectableMap : public Component {
    DESCRIBED(SelectableMap, Component)
public:
    Ref<SelectableSlot> currentSlot;
    std::vector<Ref<SelectableSlot>> slots;

    Object* GetInteractionGameObject(ActionButtonType button) const;
    void HandleButtonEvent(ActionButtonType button, ActionButtonEventType eventType) const;
};

/// Names the slot of a map with which players begin.
class ISelectableSlotGetter {
public:
    virtual ~ISelectableSlotGetter() = default;
    virtual SelectableSlot* GetSlot(const SelectableMap& map) const = 0;
};

/// Wherever the map is.
class CurrentSelectableSlotGetter : public ISelectableSlotGetter {
public:
    SelectableSlot* GetSlot(const SelectableMap& map) const override { return map.currentSlot; }
};

/// On the button of the level that comes next; without the page of levels, on the first one that is open.
class CurrentLevelButtonSelectableSlotGetter : public ISelectableSlotGetter {
public:
    SelectableSlot* GetSlot(const SelectableMap& map) const override;
};

/// On the marker of the place where that level is played.
class CurrentLocationMarkerSelectableSlotGetter : public ISelectableSlotGetter {
public:
    SelectableSlot* GetSlot(const SelectableMap& map) const override;
};

/// Stands in a scene, and says by its class where players begin on the map there.
class SelectableSlotSelector : public Component {
    DESCRIBED(SelectableSlotSelector, Component)
public:
    virtual SelectableSlot* GetSlotFromMap(const SelectableMap& map);

protected:
    virtual std::unique_ptr<ISelectableSlotGetter> GetSlotGetter() const;

private:
    std::unique_ptr<ISelectableSlotGetter> slotGetter;  ///< from the first question on
};

class CurrentLevelButtonSelectableSlotSelector : public SelectableSlotSelector {
    DESCRIBED(CurrentLevelButtonSelectableSlotSelector, SelectableSlotSelector)
protected:
    std::unique_ptr<ISelectableSlotGetter> GetSlotGetter() const override;
};

class CurrentLocationMarkerSelectableSlotSelector : public SelectableSlotSelector {
    DESCRIBED(CurrentLocationMarkerSelectableSlotSelector, SelectableSlotSelector)
protected:
    std::unique_ptr<ISelectableSlotGetter> GetSlotGetter() const override;
};

}  // namespace Root
