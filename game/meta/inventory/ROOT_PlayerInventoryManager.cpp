/*
 * Answers what items the player has, which are equipped and which fit, and puts them into slots.
 * Counts come from the resources manager, where a value above 0 means earned; types,
 * two-handedness and class rules come from the genre's own inventory, found through the selected
 * mechanics. Equipped items are read from the profile, or in a game for two mostly from the
 * selected player's data. A missing genre or player leads to an empty type, a "no" or no action.
 */
#include "game/meta/inventory/ROOT_PlayerInventoryManager.h"

#include <algorithm>

#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/draw/Sprite.h"
#include "game/core/CONSTANTS.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/Report.h"
#include "game/core/genre/IPlayerInventoryManager.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/data/sheets/CharacterSlotsSheet.h"
#include "game/level/briefing/ROOT_BriefingManager.h"
#include "game/meta/inventory/BaseInventoryItemDescriptionPanel.h"
#include "game/meta/inventory/ROOT_PlayerInventoryPopup.h"
#include "game/meta/inventory/ROOT_SlotsObject.h"
#include "game/meta/inventory/ROOT_SlotsPanel.h"
#include "game/profile/ROOT_MultiplayerManager.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/profile/ROOT_ResourcesManager.h"
#include "game/ui/ROOT_UIManager.h"

namespace Root {

LOCATED_AS(PlayerInventoryManager, ROOT_PlayerInventoryManager)
DESCRIBE(ROOT_PlayerInventoryManager) {}

namespace {

constexpr const char* INVENTORY_ITEMS_PATH = "InventoryItems";
constexpr const char* DEFAULT_ITEM_SPRITE = "empty_slot";

bool IsEarned(const Resource& item) {
    return item.value > 0;
}

// Null without a multiplayer manager or without a player of that index; callers take this as "no".
const ROOT_MultiplayerManager::PlayerData* PlayerOfTwo(int index) {
    const ROOT_MultiplayerManager* const manager = Managers::MultiplayerManager();
    return manager ? manager->AllPlayerData.Find(index) : nullptr;
}

}  // namespace

void ROOT_PlayerInventoryManager::AddItemToInventory(const std::string& itemName) {
    // Earning comes first because the compatibility check sees the tag only on earned items. Asked
    // before, a first incompatible item would pass as compatible and be packed.
    Managers::ResourcesManager()->EarnResource(itemName, 1);
    if (!IsGameForTwo() && IsItemCompatible(itemName)) PackIntoFreeSlot(itemName);
}

/// Players who never open their bag shouldn't go into a level with empty hands.
void ROOT_PlayerInventoryManager::PackIntoFreeSlot(const std::string& itemName) const {
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    const auto* const places = profile.GetCurrentCharacterSlotsSheetData(CurrentlySelectedMechanicsEnum);
    const bool wouldPushOthersOut = IsItemTwoHanded(itemName);
    // A two-handed item is left for the player to equip, and an item already worn isn't put into a
    // second slot.
    if (!places || wouldPushOthersOut || IsItemEquipped(itemName)) return;
    int place = 0;
    for (const std::string& type : places->GetSlots()) {
        // A slot that holds only blanks counts as free. The place counts along with the slot
        // types: for types A, A, B with the first taken, a new item of type A goes to place 1. If
        // no slot fits, the item just stays in the inventory.
        const bool isFree = engine::text::Trim(profile.GetEquippedItemForSlot(place)).empty();
        if (isFree && type == TypeOf(itemName)) return profile.SaveItemToInventory(place, itemName);
        ++place;
    }
}

void ROOT_PlayerInventoryManager::EarnExperience(std::uint32_t amount) {
    Managers::ResourcesManager()->EarnResource(CONSTANTS::EXPERIENCE_RESOURCE_NAME, amount);
}

/// Without those that an update has left out: the save keeps them for another one.
bool ROOT_PlayerInventoryManager::TryGetAllItemsOfType(const std::string& itemType, Items& items) const {
    ROOT_ResourcesManager& resources = *Managers::ResourcesManager();
    // Tags are looked up in lower case, so the type may be given in any case. The result tells
    // whether the lookup succeeded, and can be true with a list that ends up empty;
    // TryGetEarnedItems and TryGetNotEarnedItems pass it on in the same way.
    const bool isKnown = resources.TryGetResourcesByTag(engine::text::Lower(itemType), items);
    std::erase_if(items, [&](const Resource& item) { return resources.GetProperResourceName(item.name).empty(); });
    return isKnown;
}

bool ROOT_PlayerInventoryManager::TryGetEarnedItems(const std::string& itemType, Items& items) const {
    const bool isKnown = TryGetAllItemsOfType(itemType, items);
    std::erase_if(items, std::not_fn(IsEarned));
    return isKnown;
}

bool ROOT_PlayerInventoryManager::TryGetNotEarnedItems(const std::string& itemType, Items& items) const {
    const bool isKnown = TryGetAllItemsOfType(itemType, items);
    std::erase_if(items, IsEarned);
    return isKnown;
}

bool ROOT_PlayerInventoryManager::HasItemOfName(const std::string& itemName) const {
    return Managers::ResourcesManager()->GetResourceValueByName(itemName) > 0;
}

bool ROOT_PlayerInventoryManager::HasItemsOfType(const std::string& itemType) const {
    Items items;
    TryGetEarnedItems(itemType, items);
    return std::ranges::any_of(items, [&](const Resource& item) { return item.HasTag(itemType); });
}

// Counts only earned items: one that the player doesn't have gives false, even if it carries the
// tag.
bool ROOT_PlayerInventoryManager::HasItemWithTag(const std::string& itemName, const std::string& tag) {
    Items items;
    Managers::ResourcesManager()->TryGetResourcesByTag(tag, items);
    return std::ranges::any_of(items,
                               [&](const Resource& item) { return IsEarned(item) && item.name == itemName; });
}

bool ROOT_PlayerInventoryManager::IsItemDisenchanted(const std::string& itemName) const {
    return HasItemWithTag(itemName, DISENCHANTED_ITEM_TAG);
}

bool ROOT_PlayerInventoryManager::IsItemCompatible(const std::string& itemName) const {
    // For a single player only the tag counts, so an item not yet earned passes as compatible. In
    // a game for two the genre decides by the selected player's class, and without a genre or
    // player nothing is compatible.
    if (!IsGameForTwo()) return !HasItemWithTag(itemName, INCOMPATIBLE_ITEM_TAG);
    const auto* const player = PlayerOfTwo(currentSelectedPlayerIndex);
    const Mechanics::IPlayerInventoryManager* const genre = GenreInventory();
    return player && genre && genre->IsItemCompatibleWithClass(player->CharacterClass, itemName);
}

// Reads the profile also in a game for two, where IsItemEquipped asks the selected player's slots
// instead.
std::vector<std::string> ROOT_PlayerInventoryManager::GetEquippedItemsIds() const {
    std::vector<std::string> items;
    for (const auto& [place, item] : Managers::PlayerProfile()->AllEquippedItems()) items.push_back(item);
    return items;
}

bool ROOT_PlayerInventoryManager::IsItemEquipped(const std::string& itemName) const {
    const auto isIt = [&](const auto& entry) { return entry.second == itemName; };
    if (!IsGameForTwo()) return std::ranges::any_of(Managers::PlayerProfile()->AllEquippedItems(), isIt);
    const auto* const player = PlayerOfTwo(currentSelectedPlayerIndex);
    return player && std::ranges::any_of(player->EquippedSlots, isIt);
}

ROOT_SlotsPanel* ROOT_PlayerInventoryManager::InventorySlotsPanel() const {
    const ROOT_BriefingManager* const briefing = Managers::BriefingManager();
    if (!briefing) return nullptr;
    for (ExternalPanel* const panel : briefing->CurrentExternalPanels) {
        // The briefing can hold other kinds of panels, which the cast skips. In a game for two
        // each player may have a panel, so the index has to match as well.
        auto* const slots = dynamic_cast<ROOT_SlotsPanel*>(panel);
        if (slots && (!IsGameForTwo() || slots->MultiplayerPlayerIndex == currentSelectedPlayerIndex)) return slots;
    }
    return nullptr;
}

void ROOT_PlayerInventoryManager::EquipItemToProperSlot(const std::string& itemName) {
    const std::string type = TypeOf(itemName);
    // No type means no genre or an item that it can't place, so there is no slot to look for.
    if (engine::text::Trim(type).empty()) return;
    ROOT_UIManager* const ui = Managers::UIManager();
    ROOT_PlayerInventoryPopup* popup = nullptr;
    ROOT_SlotsObject* slot = nullptr;
    // A slot that the player has open in the popup wins if its type fits. Otherwise the briefing's
    // panel is asked: first for an empty slot of the type, then for the first one at all. With two
    // slots of the type both filled, the item goes to the first of them.
    if (ui && ui->TryGetUIElement(popup) && popup->CurrentSlotType() == type) {
        slot = popup->CurrentSlot;
    } else if (const ROOT_SlotsPanel* const panel = InventorySlotsPanel()) {
        slot = panel->GetFirstEmptySlotByType(type);
        if (!slot) slot = panel->GetFirstSlotByType(type);
    }
    if (slot) slot->EquipSlotWithItem(itemName, true);
}

ControlType ROOT_PlayerInventoryManager::SelectedPlayersControl() const {
    // Index 1 is the second player. The first one uses Singleplayer, also in a game for two.
    return IsGameForTwo() && currentSelectedPlayerIndex == 1 ? ControlType::PlayerTwo : ControlType::Singleplayer;
}

// Null both without a model for the selected mechanics and when the model has no inventory of its
// own, so each caller has to check.
Mechanics::IPlayerInventoryManager* ROOT_PlayerInventoryManager::GenreInventory() const {
    const MechanicsConnector::Model* const genre =
        MechanicsConnector::PeekMechanicsModel(CurrentlySelectedMechanicsEnum);
    return genre ? genre->PlayerInventoryManager.Get() : nullptr;
}

std::string ROOT_PlayerInventoryManager::TypeOf(const std::string& itemName) const {
    const Mechanics::IPlayerInventoryManager* const genre = GenreInventory();
    return genre ? genre->GetItemTypeByItemName(itemName) : "";
}

bool ROOT_PlayerInventoryManager::IsItemTwoHanded(const std::string& itemName) const {
    const Mechanics::IPlayerInventoryManager* const genre = GenreInventory();
    return genre && genre->IsItemTwoHanded(itemName);
}

void ROOT_PlayerInventoryManager::OpenItemDescriptionPanel(const std::string& itemName, bool showActionButtons) {
    ROOT_UIManager* const ui = Managers::UIManager();
    BaseInventoryItemDescriptionPanel* panel = nullptr;
    Mechanics::IPlayerInventoryManager* const genre = GenreInventory();
    // The genre fills the panel, which is looked up by its base type. If either is missing,
    // nothing opens.
    if (genre && ui && ui->TryGetUIElement(panel))
        genre->OpenItemDescriptionPanel(itemName, *panel, showActionButtons);
}

std::string ROOT_PlayerInventoryManager::GetItemSpritePath(const std::string& itemType,
                                                           const std::string& itemName) {
    const std::string folder = std::string(INVENTORY_ITEMS_PATH) + "/";
    // An item without a type lies right in the folder: "axe" gives "InventoryItems/axe". With a
    // type, the subfolder has a capital first letter and the rest in lower case, whatever case
    // came in: "WEAPON" and "axe" give "InventoryItems/Weapon/axe".
    if (engine::text::Trim(itemType).empty()) return folder + itemName;
    return folder + engine::text::Upper(engine::text::Part(itemType, 0, 1)) +
           engine::text::Lower(engine::text::Part(itemType, 1)) + "/" + itemName;
}

Ref<Sprite> ROOT_PlayerInventoryManager::GetItemSprite(const std::string& itemName) const {
    const std::string type = TypeOf(itemName);
    Ref<Sprite> sprite;
    // Without a type nothing is loaded. This and a failed load both end in the report below and in
    // a null sprite, which callers must expect.
    if (!engine::text::Trim(type).empty()) sprite = engine::Assets::Load<Sprite>(GetItemSpritePath(type, itemName));
    if (!sprite) Report::Error("Couldn't retrieve item {0} sprite. Check if name is correct.", itemName);
    return sprite;
}

// Takes the picture for an empty slot from the type's own folder, such as
// "InventoryItems/Weapon/empty_slot". Unlike GetItemSprite, it reports nothing if there is none.
Ref<Sprite> ROOT_PlayerInventoryManager::GetDefaultItemSprite(const std::string& itemType) const {
    return engine::Assets::Load<Sprite>(GetItemSpritePath(itemType, DEFAULT_ITEM_SPRITE));
}

}  // namespace Root
