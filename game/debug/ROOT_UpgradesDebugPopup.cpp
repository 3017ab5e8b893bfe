/*
 * Builds a button for each item and location upgrade found in the tables, and lets clicks unlock,
 * reach or take them back for the selected player. Build gathers both lists once, SetCategory
 * decides which one is seen, and the buttons for many act on that one alone. No progress is stored
 * here: it is read from the player's slot, which is why the colours are worked out anew after each
 * change, whether it came from one button or from ForAll.
 */
#include "game/debug/ROOT_UpgradesDebugPopup.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/ui/DropDown.h"
#include "engine/ui/Widget.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/Report.h"
#include "game/core/genre/IUpgradesManager.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/data/Tables.h"
#include "game/data/sheets/LocationsSheet.h"
#include "game/data/sheets/MechanicConfigSpreadsheet.h"
#include "game/data/sheets/ROOT_MainSpreadSheet.h"
#include "game/data/sheets/ROOT_UpgradesSheet.h"
#include "game/debug/ROOT_DebugManager.h"
#include "game/flow/ROOT_MainManager.h"
#include "game/level/upgrades/ROOT_ShopUpgrade.h"
#include "game/level/upgrades/ROOT_UpgradeData.h"
#include "game/level/upgrades/ROOT_UpgradesManager.h"
#include "game/level/upgrades/ROOT_UpgradesShopState.h"
#include "game/level/upgrades/ROOT_UpgradesShopView.h"
#include "game/level/upgrades/UpgradeNotifications.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/profile/ROOT_ResourcesManager.h"
#include "game/profile/ROOT_Slot.h"
#include "game/ui/ROOT_ViewsManager.h"

namespace Root {

DESCRIBE(ROOT_UpgradesDebugPopup) {
    // These two are used without a check and must be set. The buttons among the fields below are
    // tested before use and may be absent.
    NEEDS(upgradesContent, locationsDropdown);
    FIELDS(unlockAllButton, upgradeAllButton, unlockForLocationButton, upgradeForLocationButton,
           resetUpgradesButton, locationUpgradesCategoryButton, itemUpgradesCategoryButton, upgradedButtonColor,
           unlockedButtonColor, lockedButtonColor);
}

namespace {

ROOT_Slot& PlayersSlot() {
    return Managers::PlayerProfile()->SelectedSlot();
}

std::string LocationOfLevel() {
    // Worked out from the level's id at each call, so it follows when another level is played.
    return StoryOrder::GetLocationNameFromLevelName(PlayedContent::Now().LevelID);
}

}  // namespace

void ROOT_UpgradesDebugPopup::Build() {
    // Both lists walk the location rows without a check of their own, so without them nothing is
    // built or bound.
    if (!tables::Main() || !tables::Main()->locationsSheet) return Report::Error("There are no places to upgrade");
    InitItemUpgrades();
    InitLocationUpgrades();
    BindButtons();
    // Comes last, because it fills the dropdown from the finished location list and shows or hides
    // buttons that must already exist.
    SetCategory(UpgradesCategories::ItemUpgrades);
}

// Which ones there are

void ROOT_UpgradesDebugPopup::InitItemUpgrades() {
    // Goes through the genres available, not just the one being played. One that lacks its
    // manager, its config or its item sheet adds nothing.
    for (const MechanicsEnum key : MechanicsConnector::AvailableMechanicsKeys()) {
        const MechanicsConnector::Model& genre = *MechanicsConnector::PeekMechanicsModel(key);
        if (!genre.UpgradesManager || !genre.ConfigSpreadsheet || !genre.ConfigSpreadsheet->itemUpgradesSheet)
            continue;
        for (const ROOT_UpgradesSheetData& row : genre.ConfigSpreadsheet->itemUpgradesSheet->Rows) {
            std::vector<ROOT_UpgradeData*> looks;
            const auto& places = tables::Main()->locationsSheet->Rows;
            // The location is found by asking the genre's manager for each one in turn, and the
            // first that answers wins. The search also has a side effect: the successful call
            // fills looks, from which the item names are taken below.
            const auto place = std::ranges::find_if(places, [&](const auto& one) {
                return genre.UpgradesManager->TryGetItemUpgradesDataByUpgradeIdForLocation(one.first, row.upgradeId,
                                                                                           looks);
            });
            if (place == places.end()) {
                Report::InspectorWarning("There is no item upgrade for UpgradeID: {0} in scriptable objects!",
                                         row.upgradeId);
                continue;
            }
            Upgrade upgrade{.id = row.upgradeId, .location = place->first, .cost = row.cost};
            // The names from all looks go into one list. A name that occurs twice does no harm:
            // unlocking takes a maximum and resetting writes zero, so a repeat changes nothing.
            for (const ROOT_UpgradeData* const look : looks)
                for (const ItemUpgradeData& item : look->itemUpgradeData) upgrade.items.push_back(item.itemName);
            Add(itemUpgrades, std::move(upgrade), &ROOT_UpgradesDebugPopup::OnItemUpgradeButtonClick);
        }
    }
}

void ROOT_UpgradesDebugPopup::InitLocationUpgrades() {
    for (const auto& [location, row] : tables::Main()->locationsSheet->Rows) {
        std::vector<ROOT_UpgradeData*> sold;
        // A location without shop data gets no buttons, and so doesn't appear in the dropdown
        // either.
        if (!ROOT_UpgradesManager::TryGetShopUpgradesDataListByLocationId(location, sold)) continue;
        // These keep a cost of 0 and no items, since their state is read from the slot's purchases
        // and not from use.
        for (const ROOT_UpgradeData* const upgrade : sold)
            Add(locationUpgrades, {.id = upgrade->upgradeId, .location = location},
                &ROOT_UpgradesDebugPopup::OnLocationUpgradeButtonClick);
    }
}

void ROOT_UpgradesDebugPopup::Add(Upgrades& list, Upgrade upgrade, Change click) {
    // The click keeps its own copy of the upgrade, taken before the button is set. The handlers
    // therefore have to work from the id, location, cost and items, and must not reach for the
    // button.
    const Ref added = Managers::DebugManager()->CreateDebugButton(upgradesContent, upgrade.id,
                                                                  [this, upgrade, click](engine::Button&) {
                                                                      (this->*click)(upgrade);
                                                                      RefreshNotifications();
                                                                      SetAllButtonsColors();
                                                                  });
    added->object->SetName(upgrade.id + "Button");
    upgrade.button = added;
    list.push_back(std::move(upgrade));
}

// The buttons for many

void ROOT_UpgradesDebugPopup::BindButtons() {
    using Self = ROOT_UpgradesDebugPopup;
    const auto bind = [this](engine::Button* button, std::function<void()> onClick) {
        // A button that isn't there is passed over, so a layout may leave some of them out.
        if (button) button->clicked.Connect(this, std::move(onClick));
    };
    bind(itemUpgradesCategoryButton, [this] { SetCategory(UpgradesCategories::ItemUpgrades); });
    bind(locationUpgradesCategoryButton, [this] { SetCategory(UpgradesCategories::LocationUpgrades); });
    bind(unlockAllButton, [this] { ForAll(&Self::UnlockItemUpgrade); });
    bind(unlockForLocationButton, [this] {
        // Chosen once before the walk. ForAll gets only a pointer to this local, which lives until
        // the call is over.
        const std::string location = ChosenLocation();
        ForAll(&Self::UnlockItemUpgrade, &location);
    });
    bind(upgradeAllButton, [this] {
        // Unlocking has to come first: UpgradeItem doesn't raise the use counts, and IsUpgraded
        // asks for enough uses as well as the stage. Without this pass an upgraded item with too
        // few uses would still show as locked.
        if (AreItemsShown()) ForAll(&Self::UnlockItemUpgrade);
        ForAll(AreItemsShown() ? &Self::UpgradeItem : &Self::PurchaseLocationUpgrade);
    });
    bind(upgradeForLocationButton, [this] {
        const std::string location = ChosenLocation();
        if (AreItemsShown()) ForAll(&Self::UnlockItemUpgrade, &location);
        ForAll(AreItemsShown() ? &Self::UpgradeItem : &Self::PurchaseLocationUpgrade, &location);
    });
    bind(resetUpgradesButton,
         [this] { ForAll(AreItemsShown() ? &Self::ResetItemUpgrade : &Self::RevertLocationUpgradePurchase); });
}

void ROOT_UpgradesDebugPopup::SetCategory(UpgradesCategories wanted) {
    // Set before anything else, because AreItemsShown reads it in all the steps that follow.
    category = wanted;
    // A location upgrade is either bought or not, with no unlocked stage between, so the unlock
    // buttons serve items only.
    for (engine::Button* const button : {unlockAllButton.Get(), unlockForLocationButton.Get()})
        if (button) button->object->SetActive(AreItemsShown());
    // The chosen category borrows the unlocked colour and the other one the locked colour.
    if (itemUpgradesCategoryButton)
        ChangeColor(*itemUpgradesCategoryButton, AreItemsShown() ? unlockedButtonColor : lockedButtonColor);
    if (locationUpgradesCategoryButton)
        ChangeColor(*locationUpgradesCategoryButton, AreItemsShown() ? lockedButtonColor : unlockedButtonColor);
    locationsDropdown->object->SetActive(!AreItemsShown());
    std::vector<std::string> locations;
    // Each location is listed once, in the order of its first upgrade: upgrades for A, A and B
    // give the options A and B.
    for (const Upgrade& upgrade : locationUpgrades)
        if (std::ranges::find(locations, upgrade.location) == locations.end())
            locations.push_back(upgrade.location);
    locationsDropdown->SetOptions(locations);
    for (const Upgrade& upgrade : itemUpgrades) upgrade.button->object->SetActive(AreItemsShown());
    for (const Upgrade& upgrade : locationUpgrades) upgrade.button->object->SetActive(!AreItemsShown());
    SetAllButtonsColors();
}

/// Goods belong to the level that is played; for places there is a list.
std::string ROOT_UpgradesDebugPopup::ChosenLocation() const {
    return AreItemsShown() ? LocationOfLevel() : locationsDropdown->Chosen();
}

void ROOT_UpgradesDebugPopup::ForAll(Change change, const std::string* location) {
    // Without a location every upgrade in the visible list is changed. Notifications and colours
    // wait until the walk is over, so they are renewed once and not for each upgrade.
    for (const Upgrade& upgrade : AreItemsShown() ? itemUpgrades : locationUpgrades)
        if (!location || upgrade.location == *location) (this->*change)(upgrade);
    RefreshNotifications();
    SetAllButtonsColors();
}

void ROOT_UpgradesDebugPopup::SetAllButtonsColors() const {
    // Upgraded is asked first because it includes unlocked; the other way round its colour would
    // never appear.
    for (const Upgrade& upgrade : itemUpgrades)
        ChangeColor(*upgrade.button, IsUpgraded(upgrade)   ? upgradedButtonColor
                                     : IsUnlocked(upgrade) ? unlockedButtonColor
                                                           : lockedButtonColor);
    // Two colours are enough here: a bought location upgrade takes the unlocked one, and the
    // upgraded colour isn't used.
    for (const Upgrade& upgrade : locationUpgrades)
        ChangeColor(*upgrade.button,
                    PlayersSlot().locationUpgrades.Contains(upgrade.id) ? unlockedButtonColor : lockedButtonColor);
}

// Goods

bool ROOT_UpgradesDebugPopup::IsUnlocked(const Upgrade& upgrade) {
    // One item with enough uses is sufficient: at a cost of 10, items used 3 and 12 times make the
    // upgrade unlocked. An item without an entry doesn't count, and an empty item list is never
    // unlocked.
    return std::ranges::any_of(upgrade.items, [&upgrade](const std::string& item) {
        const int* const uses = PlayersSlot().itemUsage.Find(item);
        return uses && *uses >= upgrade.cost;
    });
}

bool ROOT_UpgradesDebugPopup::IsUpgraded(const Upgrade& upgrade) {
    // The slot keeps one stage for the id without its stage, shared by all buttons of that
    // upgrade.
    const int* const stage =
        PlayersSlot().itemUpgrades.Find(ROOT_UpgradesManager::GetUpgradeIdWithoutStageByUpgradeId(upgrade.id));
    // A higher stage covers the lower ones: with 2 stored and enough uses, the buttons for stages
    // 1 and 2 count as upgraded, and the one for stage 3 doesn't.
    return IsUnlocked(upgrade) && stage && *stage >= ROOT_UpgradesManager::GetUpgradeStageByUpgradeId(upgrade.id);
}

void ROOT_UpgradesDebugPopup::OnItemUpgradeButtonClick(const Upgrade& upgrade) {
    // Asked first, since an upgraded item is unlocked too and would otherwise go to UpgradeItem,
    // which does nothing for it.
    if (IsUpgraded(upgrade)) return ResetItemUpgrade(upgrade);
    IsUnlocked(upgrade) ? UpgradeItem(upgrade) : UnlockItemUpgrade(upgrade);
}

void ROOT_UpgradesDebugPopup::UnlockItemUpgrade(const Upgrade& upgrade) {
    for (const std::string& item : upgrade.items) {
        int& uses = PlayersSlot().itemUsage[item];
        // Uses are only ever raised: at a cost of 10, a count of 3 becomes 10 and a count of 25
        // stays.
        uses = std::max(uses, upgrade.cost);
    }
}

void ROOT_UpgradesDebugPopup::UpgradeItem(const Upgrade& upgrade) {
    // Also keeps a higher stage from being lowered: with stage 2 reached and enough uses, asking
    // for stage 1 ends here.
    if (IsUpgraded(upgrade)) return;
    const std::string id = ROOT_UpgradesManager::GetUpgradeIdWithoutStageByUpgradeId(upgrade.id);
    const int stage = ROOT_UpgradesManager::GetUpgradeStageByUpgradeId(upgrade.id);
    // During a level the upgrades manager makes the change and is given the items too; outside one
    // the stage is written to the profile directly.
    if (PlayedContent::Now().IsDuringLevel())
        return ROOT_UpgradesManager::ChooseStage(id, stage, upgrade.items, upgrade.id);
    Managers::PlayerProfile()->SetUpgradeStageForUpgradeId(id, stage);
    Managers::PlayerProfile()->AddUpgradedItem(id, stage);
}

void ROOT_UpgradesDebugPopup::ResetItemUpgrade(const Upgrade& upgrade) {
    // Done before the stage is looked at, so that an item which was unlocked but never upgraded is
    // locked again as well.
    for (const std::string& item : upgrade.items) PlayersSlot().itemUsage[item] = 0;
    // The stage goes back to 0 and not one step down. As the stages share one entry, resetting the
    // button for stage 2 takes stage 1 back too.
    const std::string id = ROOT_UpgradesManager::GetUpgradeIdWithoutStageByUpgradeId(upgrade.id);
    if (Managers::PlayerProfile()->GetUpgradeStageForUpgradeId(id) == 0) return;
    if (PlayedContent::Now().IsDuringLevel())
        ROOT_UpgradesManager::ChooseStage(id, 0, upgrade.items, id + "_0");
    else
        Managers::PlayerProfile()->SetUpgradeStageForUpgradeId(id, 0);
}

// Places

void ROOT_UpgradesDebugPopup::OnLocationUpgradeButtonClick(const Upgrade& upgrade) {
    ToggleLocationUpgradePurchase(upgrade, !PlayersSlot().locationUpgrades.Contains(upgrade.id));
}

void ROOT_UpgradesDebugPopup::ToggleLocationUpgradePurchase(const Upgrade& upgrade, bool toggle) {
    if (toggle)
        PlayersSlot().locationUpgrades.Add(upgrade.id);
    else
        PlayersSlot().locationUpgrades.Remove(upgrade.id);
    // Saved ahead of the early returns below, so the purchase or its undoing holds even when there
    // is no shop view to update.
    Managers::PlayerProfile()->Save();

    ROOT_UpgradesShopView* shop = nullptr;
    if (!Managers::ViewsManager()->TryGetView(shop)) return;
    Managers::UpgradesManager()->LoadLocationUpgradeDataByLocationId(upgrade.location);
    shop->SetUpUpgrades(upgrade.location);
    // Looked up after the shop is set up for this location, so the entry is taken from the shop as
    // it now stands.
    const auto entry =
        std::ranges::find(shop->shopUpgrades, upgrade.id, [](const auto& one) { return one->UpgradeId; });
    if (entry == shop->shopUpgrades.end()) return;
    auto* const genre = MechanicsConnector::CurrentPart(&Mechanics::MechanicsModel::UpgradesManager);
    // While the shop is open its entry is marked; otherwise the genre being played, if there is
    // one, sets its upgrades for the location.
    if (Managers::MainManager()->IsDuring<ROOT_UpgradesShopState>())
        (*entry)->SetAsBought(toggle);
    else if (genre)
        genre->SetUpgradesForLocation();
    // Only a purchase is announced, with the price taken from the shop's entry. Taking one back
    // raises no event.
    if (toggle)
        Managers::EventManager()->OnShopUpgradePurchase(
            upgrade.location, upgrade.id, (*entry)->Price,
            Managers::ResourcesManager()->GetResourceValueByName(CONSTANTS::VIRTUAL_CURRENCY_RESOURCE_NAME));
}

void ROOT_UpgradesDebugPopup::RefreshNotifications() {
    ROOT_UpgradesManager& upgrades = *Managers::UpgradesManager();
    // Old notifications go in any case, but new ones are made only during a level.
    upgrades.ClearNotifications();
    if (!PlayedContent::Now().IsDuringLevel()) return;
    if (auto* const genre = MechanicsConnector::CurrentPart(&Mechanics::MechanicsModel::UpgradesManager))
        genre->SetFirstSeenUpgradesNotificationForItems();
    upgrades.RefreshAllNotifications(UpgradeNotificationType::HigherAvailable);
}

}  // namespace Root
