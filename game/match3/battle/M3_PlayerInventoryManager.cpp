/*
 * Answers questions about duel items for the bag and the figure, and tells the player about a new
 * level. Item questions go through GetInventoryItemSheetData, which finds the row in the loaded
 * table or gives null, so an unknown item or a missing table leads to an empty or negative answer.
 * Questions about tabs go through one constant table in the same way. The check for a new level
 * compares the experience before and after a gain, so the gain must already be in the profile's
 * resources when it runs.
 */
#include "game/match3/battle/M3_PlayerInventoryManager.h"

#include <algorithm>
#include <array>

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/data/ROOT_LangManager.h"
#include "game/data/sheets/ROOT_CharactersSheet.h"
#include "game/level/summary/ROOT_SummaryPopup.h"
#include "game/match3/battle/M3_CharactersSheet.h"
#include "game/match3/battle/M3_InventoryItemDescriptionPanel.h"
#include "game/match3/battle/M3_InventoryItemsSheet.h"
#include "game/match3/battle/M3_SpellsSheet.h"
#include "game/match3/core/M3_ConfigSpreadSheet.h"
#include "game/match3/core/M3_Managers.h"
#include "game/meta/inventory/ROOT_PlayerInventoryManager.h"
#include "game/meta/inventory/ROOT_SlotsObject.h"
#include "game/meta/inventory/ROOT_SlotsPanel.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/profile/ROOT_ResourcesManager.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/level/ROOT_GameTextInfo.h"
#include "game/ui/level/ROOT_ScoreManager.h"
#include "game/ui/popups/ROOT_ConfirmationPopup.h"

namespace Match3 {

using Root::ButtonSkinType;
using Root::ImageSkinType;
using Root::Managers;

M3_LOCATED_AS(PlayerInventoryManager, M3_PlayerInventoryManager)
DESCRIBE(M3_PlayerInventoryManager) {
    FIELDS(weaponImageSkinType, armorImageSkinType, artefactImageSkinType, weaponButtonSkinType,
           armorButtonSkinType, artefactButtonSkinType, weaponButtonSkinTypeActive, armorButtonSkinTypeActive,
           artefactButtonSkinTypeActive);
}

namespace {

// One tab of the bag, whose key is also the item type that it holds. The skins are pointers to
// members: the table can be constant while the skins themselves are read from the fields of the
// manager at each call.
struct Tab {
    std::string_view key;
    bool isInHand;  ///< or is worn: the figure shows it
    ImageSkinType M3_PlayerInventoryManager::*background;
    ButtonSkinType M3_PlayerInventoryManager::*button;
    ButtonSkinType M3_PlayerInventoryManager::*active;
};

using Bag = M3_PlayerInventoryManager;
// The order matters: TabKeys lists the tabs in it, and GetTabSiblingIndex returns the position,
// here 0 for "weapon", 1 for "armor" and 2 for "artefact".
constexpr std::array tabs{
    Tab{"weapon", true, &Bag::weaponImageSkinType, &Bag::weaponButtonSkinType, &Bag::weaponButtonSkinTypeActive},
    Tab{"armor", true, &Bag::armorImageSkinType, &Bag::armorButtonSkinType, &Bag::armorButtonSkinTypeActive},
    Tab{"artefact", false, &Bag::artefactImageSkinType, &Bag::artefactButtonSkinType,
        &Bag::artefactButtonSkinTypeActive},
};

// Gives a pointer into the table itself and not to a copy, because GetTabSiblingIndex subtracts
// the table's start from it. Null for an unknown key.
const Tab* FindTab(std::string_view key) {
    const auto* const found = std::ranges::find(tabs, key, &Tab::key);
    return found == tabs.end() ? nullptr : found;
}

}  // namespace

void M3_PlayerInventoryManager::Started() {
    BasePlayerInventoryManager::Started();
    Managers::EventManager()->SummaryPopupOpen.Connect(this, [this](const std::string&) { OnSummaryPopupOpen(); });
}

// Tabs

const std::vector<std::string>& M3_PlayerInventoryManager::TabKeys() const {
    // Built once, at the first call. The reference that is returned therefore stays good after the
    // call.
    static const std::vector<std::string> keys = [] {
        std::vector<std::string> all;
        for (const Tab& tab : tabs) all.emplace_back(tab.key);
        return all;
    }();
    return keys;
}

ImageSkinType M3_PlayerInventoryManager::GetTabImageSkinType(const std::string& tabKey) const {
    const Tab* const tab = FindTab(tabKey);
    // The member pointer is applied to this manager. An unknown key gives a value-initialized skin
    // type.
    return tab ? this->*tab->background : ImageSkinType{};
}

ButtonSkinType M3_PlayerInventoryManager::GetTabButtonSkinType(const std::string& tabKey, bool active) const {
    const Tab* const tab = FindTab(tabKey);
    return tab ? this->*(active ? tab->active : tab->button) : ButtonSkinType{};
}

int M3_PlayerInventoryManager::GetTabSiblingIndex(const std::string& tabKey) const {
    const Tab* const tab = FindTab(tabKey);
    // An unknown key gives 0, the same as the first tab, so the result doesn't tell whether the
    // key exists.
    return tab ? static_cast<int>(tab - tabs.data()) : 0;
}

// Goes by the type alone, whereas IsItemToggleable looks at the spells of one particular item.
bool M3_PlayerInventoryManager::IsItemTypeToggleable(const std::string& itemType) const {
    const Tab* const tab = FindTab(itemType);
    return tab && tab->isInHand;
}

// Items

const M3_InventoryItemsSheetData* M3_PlayerInventoryManager::GetInventoryItemSheetData(
    const std::string& itemName) const {
    const M3_ConfigSpreadSheet* const tables = M3_ConfigSpreadSheet::Loaded();
    // The pointer leads into the sheet's own rows, so it is good only as long as these stay loaded
    // and unchanged.
    return tables && tables->InventoryItemsSheet ? tables->InventoryItemsSheet->Rows.Find(itemName) : nullptr;
}

std::string M3_PlayerInventoryManager::GetItemTypeByItemName(const std::string& itemName) const {
    const M3_InventoryItemsSheetData* const item = GetInventoryItemSheetData(itemName);
    return item ? item->itemType : "";
}

bool M3_PlayerInventoryManager::IsItemTwoHanded(const std::string& itemName) const {
    const M3_InventoryItemsSheetData* const item = GetInventoryItemSheetData(itemName);
    return item && item->twoHanded;
}

bool M3_PlayerInventoryManager::IsItemStaff(const std::string& itemName) const {
    const M3_InventoryItemsSheetData* const item = GetInventoryItemSheetData(itemName);
    return item && item->staff;
}

bool M3_PlayerInventoryManager::IsItemToggleable(const std::string& itemName) const {
    const M3_InventoryItemsSheetData* const item = GetInventoryItemSheetData(itemName);
    const M3_ConfigSpreadSheet* const tables = M3_ConfigSpreadSheet::Loaded();
    // An item that was found proves that the tables are loaded, so only the spells' sheet is left
    // to check.
    if (!item || !tables->SpellsSheet) return false;
    // One spell that is not passive is enough. Names without a row in the sheet don't count.
    return std::ranges::any_of(item->spellsNames, [tables](const std::string& name) {
        const M3_SpellsSheetData* const spell = tables->SpellsSheet->Rows.Find(name);
        return spell && !spell->passive;
    });
}

std::pair<Root::SlotVisibilityType, std::vector<std::string>> M3_PlayerInventoryManager::GetToggleItemsForItem(
    const std::string& itemName) const {
    const Root::ROOT_SlotsPanel* const panel = Managers::PlayerInventoryManager()->InventorySlotsPanel();
    const Root::ROOT_SlotsObject* const slot = panel ? panel->GetSlotByItemName(itemName) : nullptr;
    const M3_InventoryItemsSheetData* const item = GetInventoryItemSheetData(itemName);
    // Needs both the slot that holds the item and the item's row. An item that is in no slot gives
    // an empty list with a value-initialized visibility.
    if (!slot || !item) return {};
    return {slot->SlotVisibilityType, item->toggleItems};
}

bool M3_PlayerInventoryManager::IsItemCompatibleWithClass(const std::string& characterClass,
                                                          const std::string& itemName) const {
    const M3_InventoryItemsSheetData* const item = GetInventoryItemSheetData(itemName);
    return item && item->Suits(characterClass);
}

// Finds the item that the current character's class gets at a level. Both results are reset first,
// so after a false they are empty and false whatever the caller passed in.
bool M3_PlayerInventoryManager::TryGetItemToGainOnLevel(const std::string& levelId, std::string& itemToGain,
                                                        bool& isCompatible) const {
    itemToGain.clear();
    isCompatible = false;
    const M3_ConfigSpreadSheet* const tables = M3_ConfigSpreadSheet::Loaded();
    const Root::CharactersSheetData* const character = Managers::PlayerProfile()->GetCurrentCharacterSheetData();
    if (!tables || !tables->InventoryItemsSheet || !character) return false;
    for (const auto& [id, item] : tables->InventoryItemsSheet->Rows) {
        const std::string* const level = item.charactersPerLevel.Find(character->characterClass);
        // The whole text is compared, so level "5" finds "5" and "5x" but not "15". The "x" form
        // is still an item to gain, only one that doesn't suit, which Suits reports below.
        if (!level || (*level != levelId && *level != levelId + "x")) continue;
        // The first match in the order of Rows wins, and later items of the same level are not
        // looked at.
        itemToGain = id;
        isCompatible = item.Suits(character->characterClass);
        return true;
    }
    return false;
}

// With null it takes what the profile has equipped, otherwise the slots that were passed in. Names
// without a row are left out.
std::vector<const M3_InventoryItemsSheetData*> M3_PlayerInventoryManager::GetEquippedItemsData(
    const OrderedMap<int, std::string>* equippedSlots) const {
    std::vector<const M3_InventoryItemsSheetData*> items;
    // Rows are compared by address, so an item whose name stands in two slots is listed once, at
    // the place of the first.
    for (const auto& [slot, name] : equippedSlots ? *equippedSlots : Managers::PlayerProfile()->AllEquippedItems())
        if (const M3_InventoryItemsSheetData* const item = GetInventoryItemSheetData(name);
            item && std::ranges::find(items, item) == items.end())
            items.push_back(item);
    return items;
}

// Experience

/// There it also stays to be read: the words fly by while everything comes in.
void M3_PlayerInventoryManager::OnSummaryPopupOpen() const {
    // The order of the conditions counts: CheckLevelUp also shows the flying words, so it must run
    // only for this mechanic, and it runs whether or not the summary can be found.
    Root::ROOT_SummaryPopup* summary = nullptr;
    if (Root::MechanicsConnector::CurrentMechanicType() == MechanicKey &&
        CheckLevelUp(Managers::ScoreManager()->Score()) && Managers::UIManager()->TryGetUIElement(summary))
        summary->SetTextUnderLevelComplete((*Managers::LangManager())["ui_level_up"]);
}

// Tells whether the last gain lifted the character to a new level, and shows the words if so. The
// experience must already include expEarned. In a game for two, or without a character or its
// table, the answer is false and nothing is shown.
bool M3_PlayerInventoryManager::CheckLevelUp(std::uint32_t expEarned) const {
    const M3_ConfigSpreadSheet* const tables = M3_ConfigSpreadSheet::Loaded();
    const Root::CharactersSheetData* const character = Managers::PlayerProfile()->GetCurrentCharacterSheetData();
    if (Root::IsGameForTwo() || !character || !tables || !tables->CharactersSheet) return false;
    const std::uint32_t experience =
        Managers::ResourcesManager()->GetResourceValueByName(Root::CONSTANTS::EXPERIENCE_RESOURCE_NAME);
    // The smaller of the two is subtracted, because unsigned numbers would wrap around if more was
    // earned than is there now: 20 now and 50 earned give 0 before.
    const std::uint32_t before = experience - std::min(experience, expEarned);
    const auto levels = tables->CharactersSheet->GetSortedExperience(character->spineModel);
    // With 120 now and 30 earned there were 90 before, so a level that takes 100 has just been
    // reached. One that takes exactly 90 was reached earlier and doesn't count, while one that
    // takes 120 does. A level that takes 0 can never match.
    const bool isLifted = std::ranges::any_of(
        levels, [=](const auto& level) { return before < level.second && level.second <= experience; });
    Root::ROOT_GameTextInfo* words = nullptr;
    if (isLifted && Managers::UIManager()->TryGetUIElement(words))
        words->ShowGameplayTextInfo({.Text = (*Managers::LangManager())["ui_level_up"],
                                     .CallbackType = Root::GameplayTextInfoCallback::FlyToPosition});
    return isLifted;
}

void M3_PlayerInventoryManager::OpenItemDescriptionPanel(const std::string& itemName,
                                                         Root::BaseInventoryItemDescriptionPanel& panel,
                                                         bool showActionButtons) {
    // An item that the player has ends here in any case: if the panel is of another kind or the
    // item has no row, nothing opens. The popup below is only for items that the player doesn't
    // have.
    if (Managers::PlayerInventoryManager()->HasItemOfName(itemName)) {
        auto* const own = dynamic_cast<M3_InventoryItemDescriptionPanel*>(&panel);
        const M3_InventoryItemsSheetData* const item = GetInventoryItemSheetData(itemName);
        if (own && item) own->Open(itemName, *item, showActionButtons);
        return;
    }
    const Root::ROOT_LangManager& texts = *Managers::LangManager();
    if (Root::ROOT_ConfirmationPopup* popup = nullptr; Managers::UIManager()->TryGetUIElement(popup))
        popup->OpenSingle({.title = texts["ui_item_not_available_title"],
                           .message = texts["ui_item_not_available"],
                           .setLast = false});
}

}  // namespace Match3
