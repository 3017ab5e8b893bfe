/*
 * Fills a tab of the bag with slots that all start from the same empty skin. For one player it
 * makes two passes, over earned items and then over those not earned, which get a foreground on
 * top. For two players a single pass keeps whatever suits the character. The selection then looks
 * through the finished slots, so it depends on the order in which they were made.
 */
#include "game/match3/battle/rpg/RPG_PlayerInventoryPopup.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/meta/inventory/ROOT_PlayerInventoryManager.h"
#include "game/meta/inventory/ROOT_PlayerInventorySlotUI.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/selection/SelectableObject.h"
#include "game/ui/skins/SkinableWidgets.h"

namespace RPG {

using Root::Managers;

DESCRIBE(RPG_PlayerInventoryPopup) {}

namespace {

constexpr Root::ImageSkinType emptySkin = Root::ImageSkinType::SuitcaseSlotEmptyRarity;

}  // namespace

/// Whoever turns to another kind by keys goes on among its items.
void RPG_PlayerInventoryPopup::SetTabButtons() {
    ROOT_PlayerInventoryPopup::SetTabButtons();
    for (const auto& [key, tab] : tabButtons) tab->clicked.Connect(this, [this] { SetFirstSelectableObject(); });
}

void RPG_PlayerInventoryPopup::InitCategory(const std::string& itemType) {
    const Root::ROOT_PlayerInventoryManager& inventory = *Managers::PlayerInventoryManager();
    ShowTab(itemType);
    Root::ROOT_PlayerInventoryManager::Items items;
    inventory.TryGetEarnedItems(itemType, items);
    // Disenchanted items go before the sorting, so they get no slot among the earned ones.
    std::erase_if(items, [&](const Root::Resource& item) { return inventory.IsItemDisenchanted(item.name); });
    // Stable, so that items keep their order within each half: with only the first unusable, A, B,
    // C becomes B, C, A.
    std::ranges::stable_partition(
        items, [&](const Root::Resource& item) { return inventory.IsItemCompatible(item.name); });
    for (const Root::Resource& item : items) CreateUISlot(item, emptySkin);
    inventory.TryGetNotEarnedItems(itemType, items);
    for (const Root::Resource& item : items) {
        CreateUISlot(item, emptySkin);
        // Relies on CreateUISlot adding its slot at the end of uiSlots. A slot of another class
        // has no such foreground and is left as it is.
        if (auto* const slot = dynamic_cast<Root::ROOT_PlayerInventorySlotUI*>(uiSlots.back().Get()))
            slot->ToggleEarnedForeground(true);
    }
}

void RPG_PlayerInventoryPopup::InitMultiplayerCategory(const std::string& itemType) {
    const Root::ROOT_PlayerInventoryManager& inventory = *Managers::PlayerInventoryManager();
    ShowTab(itemType);
    Root::ROOT_PlayerInventoryManager::Items items;
    inventory.TryGetAllItemsOfType(itemType, items);
    // Only suitability is asked here, not whether the item was won, and so no slot gets the
    // foreground.
    for (const Root::Resource& item : items)
        if (inventory.IsItemCompatible(item.name)) CreateUISlot(item, emptySkin);
}

void RPG_PlayerInventoryPopup::SetFirstSelectableObject() {
    const Root::ROOT_PlayerInventoryManager& inventory = *Managers::PlayerInventoryManager();
    // Both conditions are needed, since the tab also holds slots for items not yet won and for
    // those that the character can't use. The first match in slot order is taken; if there is
    // none, the base class chooses.
    const auto usable = std::ranges::find_if(uiSlots, [&](const Ref<Root::SlotUI>& slot) {
        const std::string& item = slot->Resource().name;
        return inventory.HasItemOfName(item) && inventory.IsItemCompatible(item);
    });
    if (usable == uiSlots.end()) return ROOT_PlayerInventoryPopup::SetFirstSelectableObject();
    Managers::InputManager()->SetSelectableObject((*usable)->object->Get<Root::SelectableObject>());
}

}  // namespace RPG
