/*
 * Sends button presses to the current slot of a screen, and finds the slot where players begin. A
 * SelectableSlotSelector placed in a scene creates a getter through its virtual GetSlotGetter,
 * keeps it, and lets it search the map it is handed. The getters return null when they find no
 * fitting slot, so callers must be ready for that.
 */
#include "game/meta/map/SelectableMap.h"

#include <algorithm>
#include <ranges>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/meta/map/ROOT_LevelButton.h"
#include "game/meta/map/ROOT_MainLevelsManager.h"
#include "game/meta/navbar/ROOT_NavbarPopup.h"
#include "game/meta/places/ROOT_LocationMarker.h"
#include "game/meta/places/ROOT_StaticMapController.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/selection/slots/SelectableSlot.h"

namespace Root {

DESCRIBE(SelectableMap) {
    FIELDS(currentSlot, slots);
}
DESCRIBE(SelectableSlotSelector) {}
DESCRIBE(CurrentLevelButtonSelectableSlotSelector) {}
DESCRIBE(CurrentLocationMarkerSelectableSlotSelector) {}

Object* SelectableMap::GetInteractionGameObject(ActionButtonType button) const {
    return currentSlot ? currentSlot->GetInteractionGameObject(button) : nullptr;
}

void SelectableMap::HandleButtonEvent(ActionButtonType button, ActionButtonEventType eventType) const {
    if (currentSlot) currentSlot->TryHandleButtonEvent(button, eventType);
}

// Walks the slots backwards. The current level's slot is returned as soon as it is met; until then
// each open slot replaces the one noted before, so the first open one in the list remains. With A
// and B open and C locked, B is noted, then A, and A is returned.
SelectableSlot* CurrentLevelButtonSelectableSlotGetter::GetSlot(const SelectableMap& map) const {
    ROOT_NavbarPopup* levels = nullptr;
    // The popup itself is not used, only whether it is there. Without it `current` is null and
    // matches no button, which leaves the first open slot.
    const ROOT_LevelButton* const current =
        Managers::UIManager()->TryGetUIElement(levels)
            ? Managers::MainLevelsManager()->GetLevelButton(Managers::PlayerProfile()->currentLevel)
            : nullptr;
    SelectableSlot* firstOpen = nullptr;
    for (const Ref<SelectableSlot>& slot : map.slots | std::views::reverse) {
        const auto* const button = slot ? slot->object->Get<ROOT_LevelButton>() : nullptr;
        if (!button) continue;
        if (button == current) return slot;
        if (button->Unlocked()) firstOpen = slot;
    }
    return firstOpen;
}

// Works only on a map with places: under another controller, or without a marker for the level,
// there is no slot to give.
SelectableSlot* CurrentLocationMarkerSelectableSlotGetter::GetSlot(const SelectableMap& map) const {
    const auto* const places = dynamic_cast<ROOT_StaticMapController*>(Managers::UIManager()->MapController());
    const ROOT_LocationMarker* const current =
        places ? places->GetLocationMarkerByLevelID(Managers::PlayerProfile()->currentLevel) : nullptr;
    if (!current) return nullptr;
    const auto isThere = [current](const Ref<SelectableSlot>& slot) {
        return slot && slot->object->Get<ROOT_LocationMarker>() == current;
    };
    // If several slots carry the marker, the last in the list wins.
    const auto last = std::ranges::find_if(map.slots | std::views::reverse, isThere);
    return last == map.slots.rend() ? nullptr : last->Get();
}

SelectableSlot* SelectableSlotSelector::GetSlotFromMap(const SelectableMap& map) {
    // Made at the first question and not in a constructor, where the virtual call would not reach
    // the derived class's GetSlotGetter.
    if (!slotGetter) slotGetter = GetSlotGetter();
    return slotGetter->GetSlot(map);
}

std::unique_ptr<ISelectableSlotGetter> SelectableSlotSelector::GetSlotGetter() const {
    return std::make_unique<CurrentSelectableSlotGetter>();
}

std::unique_ptr<ISelectableSlotGetter> CurrentLevelButtonSelectableSlotSelector::GetSlotGetter() const {
    return std::make_unique<CurrentLevelButtonSelectableSlotGetter>();
}

std::unique_ptr<ISelectableSlotGetter> CurrentLocationMarkerSelectableSlotSelector::GetSlotGetter() const {
    return std::make_unique<CurrentLocationMarkerSelectableSlotGetter>();
}

}  // namespace Root
