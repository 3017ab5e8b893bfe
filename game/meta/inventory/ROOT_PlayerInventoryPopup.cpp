/*
 * Fills the bag for one slot and switches between its tabs. Open(slot) remembers the slot, builds
 * the tab buttons from the genre's keys and then runs the base Open; InitFirstPage picks the tab
 * of the slot's own type. Both that and RefreshTab go through OpenTabByType, which fills the grid
 * and notes the tab in _currentInventoryTab. GoByTabs starts from this note to find the
 * neighbouring tab.
 */
#include "game/meta/inventory/ROOT_PlayerInventoryPopup.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/StringExtension.h"
#include "game/core/genre/IPlayerInventoryManager.h"
#include "game/meta/inventory/ROOT_PlayerInventoryManager.h"
#include "game/meta/inventory/ROOT_PlayerInventorySlotUI.h"
#include "game/meta/inventory/ROOT_SlotsObject.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/ui/selection/SelectableObject.h"
#include "game/ui/skins/SkinableWidgets.h"

namespace Root {

DESCRIBE(ROOT_PlayerInventoryPopup) {
    NEEDS(unequipButton);
}

namespace {

Mechanics::IPlayerInventoryManager* Genre() {
    return Managers::PlayerInventoryManager()->GenreInventory();
}

}  // namespace

// Without a slot the type is an empty string, not an error.
std::string ROOT_PlayerInventoryPopup::CurrentSlotType() const {
    return CurrentSlot ? CurrentSlot->SlotType : "";
}

void ROOT_PlayerInventoryPopup::Started() {
    ROOT_BaseSlotsPopup::Started();
    unequipButton->clicked.Connect(this, &ROOT_PlayerInventoryPopup::OnUnequipButtonClick);
}

// CurrentSlot has to be set first: the unequip button and the first tab are both derived from it.
// Old tab buttons go before new ones are made, because the keys are asked from the genre anew at
// each opening.
void ROOT_PlayerInventoryPopup::Open(ROOT_SlotsObject& slot) {
    Control = Managers::PlayerInventoryManager()->SelectedPlayersControl();
    CurrentSlot = slot;
    SetUnequipButton();
    ClearTabButtons();
    SetTabButtons();
    Open();
}

// The state is taken once, at the call; when the slot is filled or emptied later, this has to be
// called again.
void ROOT_PlayerInventoryPopup::SetUnequipButton() {
    unequipButton->SetInteractable(CurrentSlot && CurrentSlot->IsEquipped());
}

// Updates the marks in place, without building the grid again. Cells of another class are passed
// over.
void ROOT_PlayerInventoryPopup::SetEquippedMarks() {
    for (const Ref<SlotUI>& slot : uiSlots)
        if (auto* const item = dynamic_cast<ROOT_PlayerInventorySlotUI*>(slot.Get())) item->SetEquippedMark();
}

// The slot may have gone with its briefing; the popup closes all the same. Emptying it also
// empties a slot connected to it.
void ROOT_PlayerInventoryPopup::OnUnequipButtonClick() {
    if (CurrentSlot) CurrentSlot->UnequipSlot();
    Close();
}

void ROOT_PlayerInventoryPopup::OnPopupClosed() {
    ROOT_BaseSlotsPopup::OnPopupClosed();
    Managers::PlayerProfile()->Save();  // the level may be long
}

// Tabs

void ROOT_PlayerInventoryPopup::SetTabButtons() {
    // A genre without items gets no tabs, and OpenTabByType then leaves the page as it is.
    if (!Genre()) return;
    const std::vector<std::string>& keys = Genre()->TabKeys();
    CreateTabsByKeys(keys);
    for (const std::string& key : keys) {
        // The key is captured by value, since the action runs long after this loop has ended.
        SetTabButtonActionByKey(key, [this, key] { OpenTabByType(key); });
        SetTabButtonNameByKey(key, StringExtension::ToFirstUppercase(key));
    }
}

// Uses Genre() unchecked, so call it only where a genre inventory is known to exist, as
// OpenTabByType makes sure before it fills a category.
void ROOT_PlayerInventoryPopup::ShowTab(const std::string& itemType) {
    for (const auto& [key, tab] : tabButtons)
        SetTabButtonSkinByKey(key, Genre()->GetTabButtonSkinType(key, key == itemType));
}

void ROOT_PlayerInventoryPopup::InitFirstPage() {
    OpenTabByType(CurrentSlotType());
}

void ROOT_PlayerInventoryPopup::OpenTabByType(const std::string& itemType) {
    if (!Genre()) return;
    slotsBackground->SetSkin(Genre()->GetTabImageSkinType(itemType));
    IsGameForTwo() ? InitMultiplayerCategory(itemType) : InitCategory(itemType);
    const auto player =
        IsGameForTwo()
            ? static_cast<PlayerControllerEnum>(Managers::PlayerInventoryManager()->CurrentSelectedPlayerIndex())
            : PlayerControllerEnum::Everyone;
    // Has to come after the cells are created, so that the new ones are given to the right player
    // as well.
    for (SelectableObject* const one : object->GetAllBelow<SelectableObject>()) one->PlayerController = player;
    _currentInventoryTab = itemType;
}

// Only adds cells and removes none; whoever shows a tab again clears the grid first, as RefreshTab
// does. Exchanged items are left out although they were earned.
void ROOT_PlayerInventoryPopup::InitCategory(const std::string& itemType) {
    ShowTab(itemType);
    const ROOT_PlayerInventoryManager& inventory = *Managers::PlayerInventoryManager();
    ROOT_PlayerInventoryManager::Items items;
    inventory.TryGetEarnedItems(itemType, items);
    for (const Resource& item : items)
        if (!inventory.IsItemDisenchanted(item.name)) CreateUISlot(item, ImageSkinType::SuitcaseSlotEmptyRarity);
}

void ROOT_PlayerInventoryPopup::RefreshTab(const std::string& itemType) {
    ClearUISlots();
    OpenTabByType(itemType);
    SetScrollPosition(1, 0.25F);
}

/// Round and round.
void ROOT_PlayerInventoryPopup::GoByTabs(int step) {
    const auto open =
        std::ranges::find(tabButtons, _currentInventoryTab, [](const auto& tab) { return tab.first; });
    // The open tab may have no button, for example when the slot's type is not among the keys;
    // then nothing moves.
    if (open == tabButtons.end()) return;
    const auto count = static_cast<int>(tabButtons.Count());
    // Adding count keeps the sum from going negative at step -1. With 4 tabs, going left from the
    // first gives (0 - 1 + 4) % 4 = 3, the last; going right from the last gives (3 + 1 + 4) % 4 =
    // 0.
    const int next = (static_cast<int>(open - tabButtons.begin()) + step + count) % count;
    RefreshTab(std::string((tabButtons.begin() + next)->first));
}

}  // namespace Root
