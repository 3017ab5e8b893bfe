/*
 * Lays out the slots of a briefing and fills them with the stored choices. Both forms of Init let
 * PrepareSlots show as many slots as there are types and give each its type, index and hand; then
 * they go through the visible ones and fill or empty them. A single player's choices come from the
 * profile, those of two from their own records. The lookups share FindSlot and return the first
 * match, so the order of slotButtons matters.
 */
#include "game/meta/inventory/ROOT_SlotsPanel.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/ui/Text.h"
#include "game/core/Managers.h"
#include "game/core/genre/IPlayerInventoryManager.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/meta/inventory/ROOT_PlayerInventoryManager.h"
#include "game/meta/inventory/ROOT_SlotsObject.h"
#include "game/profile/ROOT_MultiplayerManager.h"
#include "game/profile/ROOT_PlayerProfile.h"

namespace Root {

DESCRIBE(ROOT_SlotsPanel) {
    NEEDS(_headerText, slotButtons);
}

void ROOT_SlotsPanel::Init(std::span<const std::string> slotData, MechanicsEnum mechanicsKey) {
    _headerText->object->SetActive(false);
    // Must come before UsedSlots, which goes by what is switched on here.
    PrepareSlots(slotData, mechanicsKey);
    const ROOT_PlayerInventoryManager& inventory = *Managers::PlayerInventoryManager();
    for (ROOT_SlotsObject* const slot : UsedSlots()) {
        // With nothing owned of the type the slot is only locked; its stored choice is neither
        // read nor changed.
        if (!inventory.HasItemsOfType(slot->SlotType)) {
            slot->SetLockedImage();
            continue;
        }
        const std::string item = Managers::PlayerProfile()->GetEquippedItemForSlot(slot->Index);
        // A stored item that the player does not have empties the slot, and this also clears the
        // stored choice. The true lets a two-handed item take its second slot again.
        inventory.HasItemOfName(item) ? slot->EquipSlotWithItem(item, true) : slot->UnequipSlot();
    }
}

void ROOT_SlotsPanel::Init(std::span<const std::string> slotData, MechanicsEnum mechanicsKey,
                           int multiplayerPlayerIndex) {
    // Set before PrepareSlots, which passes it on to the slots; they store their choices under it.
    MultiplayerPlayerIndex = multiplayerPlayerIndex;
    const auto& player = Managers::MultiplayerManager()->AllPlayerData.At(multiplayerPlayerIndex);
    _headerText->Set(player.PlayerName);
    _headerText->object->SetActive(true);
    PrepareSlots(slotData, mechanicsKey);
    for (ROOT_SlotsObject* const slot : UsedSlots()) {
        const std::string* const chosen = player.EquippedSlots.Find(slot->Index);
        // Copied, because filling or emptying the slot writes to the same EquippedSlots that
        // chosen points into.
        const std::string item = chosen ? *chosen : "";
        item.empty() ? slot->UnequipSlot() : slot->EquipSlotWithItem(item, true);
    }
}

/// Of the kinds that are seen in a hand, the first is for the right one.
void ROOT_SlotsPanel::PrepareSlots(std::span<const std::string> slotData, MechanicsEnum mechanicsKey) {
    using enum SlotVisibilityType;
    // Without a genre or its inventory no type counts as seen in a hand, and the slots in use
    // become INVISIBLE.
    const MechanicsConnector::Model* const genre = MechanicsConnector::GetMechanicsModel(mechanicsKey);
    const auto isInHand = [genre](const std::string& type) {
        return genre && genre->PlayerInventoryManager && genre->PlayerInventoryManager->IsItemTypeToggleable(type);
    };
    const auto isRight = [](const ROOT_SlotsObject& slot) { return slot.SlotVisibilityType == RIGHT_HAND; };
    for (std::size_t i = 0; i < slotButtons.size(); ++i) {
        ROOT_SlotsObject& slot = *slotButtons[i];
        slot.object->SetActive(i < slotData.size());
        // Surplus slots are hidden and not initialised. Types beyond the number of slotButtons are
        // ignored.
        if (i >= slotData.size()) continue;
        // Depends on what earlier rounds have given out, and expects no slot to be RIGHT_HAND at
        // the start. If the first and third of three types are seen in a hand, the slots become
        // RIGHT_HAND, INVISIBLE and LEFT_HAND; a further one would be LEFT_HAND again.
        const SlotVisibilityType hand = !isInHand(slotData[i]) ? INVISIBLE
                                        : FindSlot(isRight)    ? LEFT_HAND
                                                               : RIGHT_HAND;
        slot.Init(slotData[i], static_cast<int>(i), hand, MultiplayerPlayerIndex);
    }
}

// Goes by the slot's own active flag, so a hidden parent does not matter.
std::vector<ROOT_SlotsObject*> ROOT_SlotsPanel::UsedSlots() const {
    std::vector<ROOT_SlotsObject*> used(slotButtons.begin(), slotButtons.end());
    std::erase_if(used, [](const ROOT_SlotsObject* slot) { return !slot->object->IsActiveSelf(); });
    return used;
}

template <class Test>
ROOT_SlotsObject* ROOT_SlotsPanel::FindSlot(const Test& test) const {
    const auto found = std::ranges::find_if(slotButtons, [&test](const auto& slot) { return test(*slot); });
    return found == slotButtons.end() ? nullptr : found->Get();
}

// A two-handed item lies in two slots, of which the earlier is returned. An empty name finds the
// first slot that holds nothing.
ROOT_SlotsObject* ROOT_SlotsPanel::GetSlotByItemName(const std::string& itemName) const {
    return FindSlot([&](const ROOT_SlotsObject& slot) { return slot.ItemName == itemName; });
}

ROOT_SlotsObject* ROOT_SlotsPanel::GetFirstSlotByType(const std::string& itemType) const {
    return FindSlot([&](const ROOT_SlotsObject& slot) { return slot.SlotType == itemType; });
}

ROOT_SlotsObject* ROOT_SlotsPanel::GetFirstEmptySlotByType(const std::string& itemType) const {
    return FindSlot([&](const ROOT_SlotsObject& slot) { return slot.SlotType == itemType && !slot.IsEquipped(); });
}

// LEFT_HAND gives the first right slot and RIGHT_HAND the first left one; INVISIBLE gives the
// first that is in either hand.
ROOT_SlotsObject* ROOT_SlotsPanel::GetSlotForSecondHand(SlotVisibilityType visibilityType) const {
    return FindSlot([=](const ROOT_SlotsObject& slot) {
        return slot.SlotVisibilityType != SlotVisibilityType::INVISIBLE &&
               slot.SlotVisibilityType != visibilityType;
    });
}

}  // namespace Root
