/*
 * Shows one item of the bag as a cell and opens its description on a click. Init takes the picture
 * and the marks from the inventory manager, by the name of the stored resource. SetEquippedMark
 * can be repeated alone when only the packing has changed.
 */
#include "game/meta/inventory/ROOT_PlayerInventorySlotUI.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/meta/inventory/ROOT_PlayerInventoryManager.h"
#include "game/ui/skins/SkinableWidgets.h"

namespace Root {

DESCRIBE(ROOT_PlayerInventorySlotUI) {
    FIELDS(notEarnedForeground, notCompatibleMark, equippedMark);
}

namespace {

// Switches the mark's whole object; a cell without this mark is left alone.
void Toggle(const Ref<SkinableImage>& mark, bool on) {
    if (mark) mark->object->SetActive(on);
}

}  // namespace

void ROOT_PlayerInventorySlotUI::Started() {
    object->Need<engine::Button>().clicked.Connect(this, &ROOT_PlayerInventorySlotUI::OnSlotClick);
}

void ROOT_PlayerInventorySlotUI::Init() {
    const ROOT_PlayerInventoryManager& inventory = *Managers::PlayerInventoryManager();
    object->SetName(Resource().name);
    SetSprite(inventory.GetItemSprite(Resource().name));
    SetEquippedMark();
    // Starts hidden, so code that shows items not yet earned has to turn it on after Init.
    ToggleEarnedForeground(false);
    ToggleIncompatibleItemMark(!inventory.IsItemCompatible(Resource().name));
}

void ROOT_PlayerInventorySlotUI::SetEquippedMark() {
    Toggle(equippedMark, Managers::PlayerInventoryManager()->IsItemEquipped(Resource().name));
}

void ROOT_PlayerInventorySlotUI::ToggleEarnedForeground(bool isItemNotEarned) {
    Toggle(notEarnedForeground, isItemNotEarned);
}

void ROOT_PlayerInventorySlotUI::ToggleIncompatibleItemMark(bool isItemNotCompatible) {
    Toggle(notCompatibleMark, isItemNotCompatible);
}

// The true asks for the action buttons in the description.
void ROOT_PlayerInventorySlotUI::OnSlotClick() {
    Managers::PlayerInventoryManager()->OpenItemDescriptionPanel(Resource().name, true);
}

}  // namespace Root
