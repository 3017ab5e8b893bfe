/*
 * Keeps the item chosen for one slot, stores the choice and shows it. EquipSlotWithItem and
 * UnequipSlot both set ItemName first, then store it, then change the picture and settle the
 * connected slot. A connection is mutual: each of the two slots points to the other. A click hands
 * this slot to the inventory popup.
 */
#include "game/meta/inventory/ROOT_SlotsObject.h"

#include <utility>

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/StringExtension.h"
#include "game/data/ROOT_LangManager.h"
#include "game/meta/inventory/ROOT_PlayerInventoryManager.h"
#include "game/meta/inventory/ROOT_PlayerInventoryPopup.h"
#include "game/meta/inventory/ROOT_SlotsPanel.h"
#include "game/profile/ROOT_MultiplayerManager.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/ui/popups/ROOT_ConfirmationPopup.h"
#include "game/ui/skins/SkinableWidgets.h"

namespace Root {

DESCRIBE(ROOT_SlotsObject) {
    NEEDS(button);
    FIELDS(SlotType, ItemName, Index);
}

void ROOT_SlotsObject::Started() {
    button->clicked.Connect(this, &ROOT_SlotsObject::OnSlotClicked);
}

// Has to run before the slot is filled or emptied, because StoreChoice writes under Index and the
// player's index. ItemName is not touched.
void ROOT_SlotsObject::Init(const std::string& slotType, int index, Root::SlotVisibilityType hand,
                            int multiplayerPlayerIndex) {
    SlotType = slotType;
    Index = index;
    SlotVisibilityType = hand;
    _multiplayerPlayerIndex = multiplayerPlayerIndex;
}

void ROOT_SlotsObject::OnSlotClicked() {
    ROOT_PlayerInventoryManager& inventory = *Managers::PlayerInventoryManager();
    // The player is selected before the popup opens, since the popup takes its control and the
    // owner of its cells from there. Only a single player is stopped here for having nothing of
    // the type.
    if (IsGameForTwo())
        inventory.SetCurrentSelectedPlayerIndex(_multiplayerPlayerIndex);
    else if (!inventory.HasItemsOfType(SlotType))
        return ShowNoItemsOfThatTypePopup();
    if (ROOT_PlayerInventoryPopup* popup = nullptr; Managers::UIManager()->TryGetUIElement(popup))
        popup->Open(*this);
}

void ROOT_SlotsObject::ShowNoItemsOfThatTypePopup() const {
    const ROOT_LangManager& texts = *Managers::LangManager();
    ROOT_ConfirmationPopup::Tell(
        {.title = texts["ui_no_such_item_earned_title"],
         .message = texts["ui_no_such_item_earned"] + ": " + texts[StringExtension::ToFirstUppercase(SlotType)],
         .setLast = false});
}

// With equipConnectedSlot false only this slot is filled, and a two-handed item leaves the
// connection as it is.
void ROOT_SlotsObject::EquipSlotWithItem(const std::string& itemName, bool equipConnectedSlot) {
    const ROOT_PlayerInventoryManager& inventory = *Managers::PlayerInventoryManager();
    ItemName = itemName;
    StoreChoice();
    button->SetSkin(ButtonSkinType::BoosterButton);
    ShowItem(inventory.GetItemSprite(ItemName));
    // An item for one hand ends an earlier connection, which empties the other slot.
    if (!inventory.IsItemTwoHanded(ItemName)) return LeaveConnectedSlot();
    if (!equipConnectedSlot) return;
    const auto* const panel = object->GetAbove<ROOT_SlotsPanel>();
    // Stays null outside a panel or when no slot is for the other hand; the item then fills this
    // place alone.
    ROOT_SlotsObject* const second = panel ? panel->GetSlotForSecondHand(SlotVisibilityType) : nullptr;
    // A partner that stays the same is not emptied first, so one two-handed item can directly
    // replace another.
    if (second != ConnectedSlot) LeaveConnectedSlot();
    if (!second) return;
    // Say A is for the right hand, B and C for the left, and C shares an item with A. When B gets
    // a two-handed item, A first leaves C, which empties C, and is then connected to B.
    if (second->ConnectedSlot != this) second->LeaveConnectedSlot();  // what it held was in another hand too
    ConnectedSlot = second;
    second->ConnectedSlot = this;
    // The false ends the recursion after one step: the second slot does not look for a partner in
    // turn.
    second->EquipSlotWithItem(ItemName, false);
}

void ROOT_SlotsObject::UnequipSlot() {
    ItemName.clear();
    StoreChoice();
    ShowItem(Managers::PlayerInventoryManager()->GetDefaultItemSprite(SlotType));
    LeaveConnectedSlot();
}

void ROOT_SlotsObject::LeaveConnectedSlot() {
    const Ref<ROOT_SlotsObject> other = std::exchange(ConnectedSlot, {});
    if (!other) return;
    // Both links are cut before the other slot is emptied. UnequipSlot comes back to this method
    // there, and with its link still set it would empty this slot too, which may just have
    // received a new item.
    other->ConnectedSlot = {};
    other->UnequipSlot();
}

// An emptied slot is passed to the profile as an empty name, but of two players the entry is
// removed; the panel reads a missing entry as an empty slot.
void ROOT_SlotsObject::StoreChoice() const {
    if (!IsGameForTwo()) return Managers::PlayerProfile()->SaveItemToInventory(Index, ItemName);
    auto& choices = Managers::MultiplayerManager()->AllPlayerData[_multiplayerPlayerIndex].EquippedSlots;
    if (IsEquipped())
        choices[Index] = ItemName;
    else
        choices.Remove(Index);
}

// A button without an icon shows no item, but the choice is kept nonetheless.
void ROOT_SlotsObject::ShowItem(const Ref<Sprite>& sprite) {
    if (button->icon) button->icon->sprite = sprite;
}

void ROOT_SlotsObject::SetLockedImage() {
    button->SetSkin(ButtonSkinType::levelButtonLocked);
}

}  // namespace Root
