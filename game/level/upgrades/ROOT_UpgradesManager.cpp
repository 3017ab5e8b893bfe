/*
 * Connects the configured upgrades of a location, their rows in the sheets and the player's
 * profile. When a level starts, the rows for its things and its shop are copied into two tables
 * grouped by upgrade type; before gameplay they are turned into balance modifiers, and after the
 * level they are emptied. The static queries read configuration and profile directly and do not
 * need those tables. Besides that it keeps the badges on things and opens the popups for new
 * stages one after another.
 */
#include "game/level/upgrades/ROOT_UpgradesManager.h"

#include <algorithm>

#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/GameFlow.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/Report.h"
#include "game/core/genre/IConfigManager.h"
#include "game/core/genre/IUpgradesManager.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/data/LevelIds.h"
#include "game/data/ROOT_BalanceManager.h"
#include "game/data/sheets/MechanicConfigSpreadsheet.h"
#include "game/data/sheets/ROOT_UpgradesSheet.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/level/upgrades/BaseUpgradesConfig.h"
#include "game/level/upgrades/ROOT_UpgradeData.h"
#include "game/level/upgrades/ROOT_UpgradeNotificationPopup.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/ui/ROOT_UIManager.h"

namespace Root {

LOCATED_AS(UpgradesManager, ROOT_UpgradesManager)
DESCRIBE(ROOT_UpgradesManager) {}

namespace {

using Mechanics::BaseUpgradesConfig;
using Mechanics::UpgradesForLocation;
using Upgrades = ROOT_UpgradesManager::Upgrades;
using Table = std::shared_ptr<ROOT_UpgradesSheet> Mechanics::MechanicConfigSpreadsheet::*;

// Carries the modifiers from upgrades to the balance manager as one object.
struct UpgradeCustomModifier : PrioritizedParameterModifiers {
    int Priority() const override { return 0; }
};

// The location is derived from the level being played, so every query built on this follows
// PlayedContent.
std::string CurrentLocation() {
    return LevelIds::GetSceneForContent(PlayedContent::Now().LevelID);
}

// Null if the model of the genre is not there or has no configuration manager; callers have to
// expect that.
const BaseUpgradesConfig* ConfigOf(MechanicsEnum genre) {
    const auto* const model = MechanicsConnector::PeekMechanicsModel(genre);
    return model && model->ConfigManager ? model->ConfigManager->UpgradesConfig() : nullptr;
}

// The table argument is a pointer to a member and picks the sheet to search, so items and shop
// share one lookup. Null comes back when the model, its spreadsheets or that sheet are missing.
const ROOT_UpgradesSheetData* FindRow(MechanicsEnum genre, Table table, const std::string& upgradeId) {
    const auto* const model = MechanicsConnector::PeekMechanicsModel(genre);
    const auto* const sheets = model ? model->ConfigSpreadsheet.get() : nullptr;
    return sheets && sheets->*table ? (sheets->*table)->Find(upgradeId) : nullptr;
}

/// The upgrades that the entry lists and the test takes.
template <class Test>
Upgrades Choose(const UpgradesForLocation* entry, Test test) {
    // Keeps the order of the configuration, skips empty references, and gives an empty list for a
    // null entry, so callers need no check of their own.
    Upgrades chosen;
    if (!entry) return chosen;
    for (const Ref<ROOT_UpgradeData>& upgrade : entry->upgradeData)
        if (upgrade && test(*upgrade)) chosen.push_back(upgrade);
    return chosen;
}

// Accepts a null config and then returns null, which Choose in turn takes as an empty list.
const UpgradesForLocation* ItemsAt(const BaseUpgradesConfig* config, const std::string& location) {
    const UpgradesForLocation* upgrades = nullptr;
    if (config) config->TryGetItemUpgradesForLocation(location, upgrades);
    return upgrades;
}

// Collects the stages of one thing at the current location: "counter_upg" finds "counter_upg_1",
// "counter_upg_2" and so on.
Upgrades CurrentItems(const std::string& idWithoutStage) {
    return Choose(
        ItemsAt(ROOT_UpgradesManager::CurrentMechanicUpgradesConfig(), CurrentLocation()),
        [&](const ROOT_UpgradeData& upgrade) { return upgrade.UpgradeIdWithoutStage() == idWithoutStage; });
}

bool All(const ROOT_UpgradeData&) {
    return true;
}

}  // namespace

ROOT_UpgradesManager::ROOT_UpgradesManager() = default;
ROOT_UpgradesManager::~ROOT_UpgradesManager() = default;

void ROOT_UpgradesManager::Created() {
    Start(AnnounceItself());
}

Routine ROOT_UpgradesManager::AnnounceItself() {
    // The flow is asked for only once the managers exist; this object may be created before them.
    co_await Until(Managers::AreThere);
    Managers::Flow()->AddManagerToInit(this);
}

void ROOT_UpgradesManager::Init() {
    // The events build on each other. LevelStarted fills the tables and PrepareGameplayStarted
    // reads them; in the reverse order the tables would be empty and the level would get no
    // modifiers. LevelFinished empties them again.
    ROOT_EventManager& events = *Managers::EventManager();
    events.ChangeUpgradeStage.Connect(this, &ROOT_UpgradesManager::OnChangeUpgradeStage);
    events.LevelStarted.Connect(this, &ROOT_UpgradesManager::InitUpgradesForCurrentLevel);
    events.LevelFinished.Connect(this, &ROOT_UpgradesManager::ClearAfterLevel);
    events.PrepareGameplayStarted.Connect(this, &ROOT_UpgradesManager::AddUpgradesModifiersToBalanceSystem);
    events.PreIntroCleared.Connect(this, &ROOT_UpgradesManager::ClearUpgradeNotifications);
}

void ROOT_UpgradesManager::Destroyed() {
    notifications.Clear();
}

// Ids

int ROOT_UpgradesManager::GetUpgradeStageByUpgradeId(const std::string& upgradeId) {
    // "counter_upg_2" gives 2. Without an underscore, rfind returns npos and adding 1 wraps to 0,
    // so the whole id is parsed; text that is no number gives stage 0.
    return static_cast<int>(engine::text::ToInteger(upgradeId.substr(upgradeId.rfind('_') + 1)).value_or(0));
}

std::string ROOT_UpgradesManager::GetUpgradeIdWithoutStageByUpgradeId(const std::string& upgradeId) {
    // Cuts at the last underscore: "counter_upg_2" becomes "counter_upg". Pass only ids that still
    // have their stage, because "counter_upg" would be cut once more, to "counter". An id without
    // an underscore stays whole.
    return upgradeId.substr(0, upgradeId.rfind('_'));
}

std::string ROOT_UpgradesManager::GetItemNameByUpgradeId(const std::string& upgradeId) {
    // Cuts at the first "_upg", so "counter_upg_2" and "counter_upg" both give "counter".
    return upgradeId.substr(0, upgradeId.find("_upg"));
}

// The tables

const ROOT_UpgradesSheetData* ROOT_UpgradesManager::GetItemUpgradesSheetDataByUpgradeId(
    const std::string& upgradeId) {
    return FindRow(MechanicsConnector::CurrentMechanicType(),
                   &Mechanics::MechanicConfigSpreadsheet::itemUpgradesSheet, upgradeId);
}

const ROOT_UpgradesSheetData* ROOT_UpgradesManager::GetShopUpgradesSheetDataByUpgradeId(
    const std::string& upgradeId) {
    return GetUpgradesSheetDataByMechanicType(MechanicsConnector::CurrentMechanicType(), upgradeId);
}

const ROOT_UpgradesSheetData* ROOT_UpgradesManager::GetUpgradesSheetDataByMechanicType(
    MechanicsEnum genre, const std::string& upgradeId) {
    return FindRow(genre, &Mechanics::MechanicConfigSpreadsheet::shopUpgradesSheet, upgradeId);
}

void ROOT_UpgradesManager::InitUpgradesForCurrentLevel(const std::string& levelId) {
    ClearAfterLevel();  // of one that broke off
    // For a profile that does not use upgrades both tables stay empty, and so no modifiers come
    // out of them later.
    if (!Managers::PlayerProfile()->UseUpgrades()) return;
    LoadItemSheetUpgradeDataForCurrentLocation();
    LoadLocationUpgradeDataByLocationId(LevelIds::GetSceneForContent(levelId));
}

void ROOT_UpgradesManager::LoadItemSheetUpgradeDataForCurrentLocation() {
    // The rows are copied and grouped by type, because ApplyUpgradeModifier looks them up by type.
    // A stage without a row is left out silently here, unlike the shop upgrades below.
    CurrentLocationItemUpgradesSheetData = {};
    for (const ROOT_UpgradeData* const upgrade :
         Choose(ItemsAt(CurrentMechanicUpgradesConfig(), CurrentLocation()), All))
        if (const ROOT_UpgradesSheetData* const row = GetItemUpgradesSheetDataByUpgradeId(upgrade->upgradeId))
            CurrentLocationItemUpgradesSheetData[row->upgradeType].push_back(*row);
}

void ROOT_UpgradesManager::LoadLocationUpgradeDataByLocationId(const std::string& location) {
    CurrentLocationUpgradesSheetData = {};
    // The genre is taken from the location rather than from the current mechanic, and both the
    // configuration and the sheet are then read for that same genre.
    const MechanicsEnum genre = LevelIds::GetLocationMechanics(location);
    const BaseUpgradesConfig* const config = ConfigOf(genre);
    const UpgradesForLocation* upgrades = nullptr;
    if (!config || !config->TryGetShopUpgradesForLocation(location, upgrades)) return;
    for (const ROOT_UpgradeData* const upgrade : Choose(upgrades, All)) {
        const std::string& id = upgrade->upgradeId;
        // An upgrade that is configured but missing from the sheet is reported and skipped; the
        // others still load.
        if (const ROOT_UpgradesSheetData* const row = GetUpgradesSheetDataByMechanicType(genre, id))
            CurrentLocationUpgradesSheetData[row->upgradeType].push_back(*row);
        else
            Report::SheetError("Upgrades Sheet", "There is no " + id + " upgrade in sheets!");
    }
}

const ROOT_UpgradesSheetData* ROOT_UpgradesManager::FindLocationRow(const std::string& upgradeId) const {
    // The types are only a grouping here, so each group is searched in turn. The result points
    // into the table and must not be kept beyond the next load or ClearAfterLevel.
    for (const auto& [type, rows] : CurrentLocationUpgradesSheetData)
        if (const auto row = std::ranges::find(rows, upgradeId, &ROOT_UpgradesSheetData::upgradeId);
            row != rows.end())
            return &*row;
    return nullptr;
}

void ROOT_UpgradesManager::ClearAfterLevel() {
    CurrentLocationItemUpgradesSheetData = {};
    CurrentLocationUpgradesSheetData = {};
}

// The configuration

const BaseUpgradesConfig* ROOT_UpgradesManager::CurrentMechanicUpgradesConfig() {
    return ConfigOf(MechanicsConnector::CurrentMechanicType());
}

bool ROOT_UpgradesManager::TryGetUpgradeDataByItemName(MechanicsEnum genre, const std::string& itemName,
                                                       ROOT_UpgradeData*& upgrade, const ItemUpgradeData*& look) {
    // Several stages may change the same thing; the first in the order of the configuration is
    // taken. That is enough for callers that only need the id without its stage.
    const Upgrades found =
        Choose(ItemsAt(ConfigOf(genre), CurrentLocation()),
               [&](const ROOT_UpgradeData& candidate) { return candidate.LookOf(itemName) != nullptr; });
    // On failure both results are null, so nothing is left over from an earlier call. On success
    // look points into the data of the upgrade.
    upgrade = found.empty() ? nullptr : found.front();
    look = upgrade ? upgrade->LookOf(itemName) : nullptr;
    return upgrade;
}

bool ROOT_UpgradesManager::TryGetUpgradeIdWithoutStageByItemName(MechanicsEnum genre, const std::string& itemName,
                                                                 std::string& id) {
    ROOT_UpgradeData* upgrade = nullptr;
    const ItemUpgradeData* look = nullptr;
    id = TryGetUpgradeDataByItemName(genre, itemName, upgrade, look) ? upgrade->UpgradeIdWithoutStage() : "";
    return !id.empty();
}

std::string ROOT_UpgradesManager::GetUpgradeIdWithoutStageByItemName(MechanicsEnum genre,
                                                                     const std::string& itemName) {
    std::string id;
    // A location with no entry for items is passed over without a warning; the warning means that
    // there is an entry but this thing is not in it.
    if (!TryGetUpgradeIdWithoutStageByItemName(genre, itemName, id) && ItemsAt(ConfigOf(genre), CurrentLocation()))
        Report::InspectorWarning("There is no upgrade for item: {0} in scriptable objects!", itemName);
    return id;
}

bool ROOT_UpgradesManager::TryGetItemUpgradesDataByItemName(const std::string& itemName, Upgrades& upgrades) {
    // Unlike TryGetUpgradeDataByItemName this returns each stage that changes the thing, not just
    // the first.
    upgrades = Choose(ItemsAt(CurrentMechanicUpgradesConfig(), CurrentLocation()),
                      [&](const ROOT_UpgradeData& upgrade) { return upgrade.LookOf(itemName) != nullptr; });
    return !upgrades.empty();
}

bool ROOT_UpgradesManager::TryGetItemUpgradesDataByUpgradeIdWithoutStage(const std::string& id,
                                                                         Upgrades& upgrades) {
    upgrades = CurrentItems(id);
    return !upgrades.empty();
}

bool ROOT_UpgradesManager::TryGetItemUpgradesDataListByLocationId(const std::string& location, Upgrades& upgrades) {
    // Asks the configuration of the location's own genre, so the location need not be the one
    // being played.
    upgrades = Choose(ItemsAt(ConfigOf(LevelIds::GetLocationMechanics(location)), location), All);
    return !upgrades.empty();
}

bool ROOT_UpgradesManager::TryGetShopUpgradesDataListByLocationId(const std::string& location, Upgrades& upgrades) {
    const BaseUpgradesConfig* const config = ConfigOf(LevelIds::GetLocationMechanics(location));
    const UpgradesForLocation* entry = nullptr;
    if (config) config->TryGetShopUpgradesForLocation(location, entry);
    upgrades = Choose(entry, All);
    return !upgrades.empty();
}

bool ROOT_UpgradesManager::TryGetAllUnlockedUpgradesForCurrentLocation(Upgrades& upgrades) {
    // Takes the things whose chosen stage is below the highest one available. The test looks at
    // the id without its stage, so the stages of such a thing go in together, also those not yet
    // earned.
    upgrades = Choose(
        ItemsAt(CurrentMechanicUpgradesConfig(), CurrentLocation()),
        [](const ROOT_UpgradeData& upgrade) { return !IsUpgradedToMaxStage(upgrade.UpgradeIdWithoutStage()); });
    return !upgrades.empty();
}

bool ROOT_UpgradesManager::TryGetBackgroundForLocation(const std::string& location, Sprite*& background) {
    const BaseUpgradesConfig* const config = ConfigOf(LevelIds::GetLocationMechanics(location));
    const Mechanics::BackgroundForLocation* found = nullptr;
    background =
        config && config->TryGetBackgroundForLocation(location, found) ? found->locationBackground.Get() : nullptr;
    return background;
}

bool ROOT_UpgradesManager::IsItemUpgraded(const std::string& spriteName, const std::string& location) {
    const BaseUpgradesConfig* const config = CurrentMechanicUpgradesConfig();
    OrderedMap<std::string, bool> pictures;
    if (!config || !config->TryGetItemUpgradesSpritesForLocation(location, pictures)) return false;
    // A picture that the configuration does not list counts as not upgraded.
    const bool* const isUpgraded = pictures.Find(spriteName);
    return isUpgraded && *isUpgraded;
}

// What was reached

int ROOT_UpgradesManager::GetMaxAvailableLevel(const std::string& idWithoutStage) {
    const Upgrades stages = CurrentItems(idWithoutStage);
    auto* const genre = MechanicsConnector::CurrentPart(&Mechanics::MechanicsModel::UpgradesManager);
    // -1 means that nothing can be said: no stages here, no item in the first of them, or no
    // upgrades manager for the genre. It differs from 0, which means that no stage has been earned
    // yet.
    if (stages.empty() || stages.front()->itemUpgradeData.empty() || !genre) return -1;
    // The uses are counted for the first item of the first stage, which stands for the whole
    // upgrade.
    const int uses = genre->GetUsageCountForItem(stages.front()->itemUpgradeData.front().itemName);
    // Counts the stages whose cost is covered by the uses: with costs 5, 10 and 20 and 12 uses the
    // result is 2. The count equals a stage number only while stages are numbered from 1 without
    // gaps and their costs rise. A stage without a row does not count.
    return static_cast<int>(std::ranges::count_if(stages, [uses](const ROOT_UpgradeData* stage) {
        const ROOT_UpgradesSheetData* const row = GetItemUpgradesSheetDataByUpgradeId(stage->upgradeId);
        return row && row->cost <= uses;
    }));
}

bool ROOT_UpgradesManager::IsUpgradedToMaxStage(const std::string& idWithoutStage) {
    // An empty id stands for a thing without an upgrade and is answered before the lookup, so it
    // causes no warning.
    if (idWithoutStage.empty()) return false;
    const int highest = GetMaxAvailableLevel(idWithoutStage);
    if (highest < 0)
        Report::InspectorWarning(
            "Cannot retrieve data for upgradeID: {0} please check that the ID is correct in the sheets and in "
            "scriptable objects",
            idWithoutStage);
    // The measure is the highest stage earned so far, not the last one configured. A player on
    // stage 2 of 3 is at the maximum until the uses suffice for stage 3; then the answer turns to
    // false.
    return highest <= Managers::PlayerProfile()->GetUpgradeStageForUpgradeId(idWithoutStage);
}

int ROOT_UpgradesManager::ShopUpgradesBoughtCount(const std::string& location) {
    Upgrades upgrades;
    // The returned bool is not needed, as an empty list counts to 0.
    TryGetShopUpgradesDataListByLocationId(location, upgrades);
    return static_cast<int>(std::ranges::count_if(upgrades, [](const ROOT_UpgradeData* upgrade) {
        return Managers::PlayerProfile()->IsLocationUpgradeBought(upgrade->upgradeId);
    }));
}

int ROOT_UpgradesManager::ItemsUpgradedToStageCount(const std::string& location, int stage) {
    Upgrades upgrades;
    TryGetItemUpgradesDataListByLocationId(location, upgrades);
    // Only the entry of exactly this stage is examined, so a thing with one entry per stage counts
    // once. With a highest stage of 3, asking for stage 2 counts it through "counter_upg_2", even
    // if the player now shows an earlier look.
    return static_cast<int>(std::ranges::count_if(upgrades, [stage](const ROOT_UpgradeData* upgrade) {
        return upgrade->UpgradeStageFromId() == stage && !upgrade->itemUpgradeData.empty() &&
               Managers::PlayerProfile()->GetHighestStageForUpgradedItem(upgrade->UpgradeIdWithoutStage()) >= stage;
    }));
}

void ROOT_UpgradesManager::ChooseStage(const std::string& idWithoutStage, int stage,
                                       const std::vector<std::string>& itemNames, const std::string& upgradeId) {
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    // Both values are read before the profile is written. Afterwards the old stage would be lost,
    // and the new one would already be recorded and never look new.
    const int before = profile.GetUpgradeStageForUpgradeId(idWithoutStage);
    const bool isNew = stage > profile.GetHighestStageForUpgradedItem(idWithoutStage);
    profile.SetUpgradeStageForUpgradeId(idWithoutStage, stage);
    profile.AddUpgradedItem(idWithoutStage, stage);
    // Announced only after the profile has been updated, since OnChangeUpgradeStage in this class
    // compares against the stage stored there. Each item gets its own event with the same pair of
    // stages.
    for (const std::string& item : itemNames)
        Managers::EventManager()->OnChangeUpgradeStage(before, stage, item, upgradeId);
    Managers::EventManager()->OnUpgradeItemOnLocation(CurrentLocation(), isNew);
}

// What it changes

bool ROOT_UpgradesManager::TryCreateModifier(const ROOT_UpgradesSheetData& row, const std::string& target,
                                             BalanceParameterModifier& modifier) {
    // The argument is overwritten even when parsing fails, so it may be used only if the result is
    // true.
    modifier = BalanceParameterModifier(row.upgradeType, target);
    if (modifier.ParseValue(row.value)) return true;
    Report::InspectorWarning("Could not parse level modifier value: {0} for: {1}, {2}", row.value, row.upgradeType,
                             target);
    return false;
}

/// Only the highest stage that a thing ever had counts, also when the player prefers the looks of an earlier one.
std::vector<BalanceParameterModifier> ROOT_UpgradesManager::CreateCustomTemporaryModifiersForLevel() const {
    std::vector<BalanceParameterModifier> modifiers;
    const auto add = [&modifiers](const ROOT_UpgradesSheetData& row, const std::string& target) {
        if (BalanceParameterModifier modifier; TryCreateModifier(row, target, modifier))
            modifiers.push_back(std::move(modifier));
    };
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    const MechanicsEnum current = MechanicsConnector::CurrentMechanicType();
    auto* const genre = MechanicsConnector::CurrentPart(&Mechanics::MechanicsModel::UpgradesManager);
    // A row names a stage, and the genre tells which objects in the scene it applies to; each of
    // them gets a modifier of its own under its name.
    for (const auto& [type, rows] : CurrentLocationItemUpgradesSheetData)
        for (const ROOT_UpgradesSheetData& row : rows)
            for (const Object* const target : genre->GetUpgradeTargetItems(row.upgradeId)) {
                const std::string id = GetUpgradeIdWithoutStageByItemName(current, target->Name());
                // Equality lets through one stage per thing: with a highest stage of 2, the row
                // ending in "_2" is added while "_1" and "_3" are not. The effects of stages
                // therefore do not add up, and a row has to hold the full value of its stage.
                if (profile.GetHighestStageForUpgradedItem(id) == GetUpgradeStageByUpgradeId(row.upgradeId))
                    add(row, target->Name());
            }
    for (const auto& [type, rows] : CurrentLocationUpgradesSheetData)
        for (const ROOT_UpgradesSheetData& row : rows)
            if (profile.IsLocationUpgradeBought(row.upgradeId)) add(row, "");
    return modifiers;
}

void ROOT_UpgradesManager::AddUpgradesModifiersToBalanceSystem() {
    const auto modifiers = std::make_shared<UpgradeCustomModifier>();
    modifiers->TemporaryModifiers = CreateCustomTemporaryModifiersForLevel();
    // With nothing to change, no modifier object is registered at all.
    if (!modifiers->TemporaryModifiers.empty())
        Managers::BalanceManager()->AddPrioritizeTemporaryModifierObject(modifiers);
}

float ROOT_UpgradesManager::ApplyUpgradeModifier(float value, const std::string& upgradeType,
                                                 const std::string& itemToUpgrade) const {
    // For values that are computed directly. The value comes back unchanged when the level has no
    // rows of this type, none of them is for this item, or the row cannot be parsed.
    const auto* const rows = CurrentLocationItemUpgradesSheetData.Find(upgradeType);
    if (!rows) return value;
    const auto row = std::ranges::find(*rows, itemToUpgrade, &ROOT_UpgradesSheetData::itemToUpgrade);
    BalanceParameterModifier modifier;
    return row != rows->end() && TryCreateModifier(*row, itemToUpgrade, modifier)
               ? modifier.ApplyBalanceParameterModifier(value)
               : value;
}

// Badges

void ROOT_UpgradesManager::CreateFirstSeenUpgradeNotify(Object& item, const std::string& itemName) {
    if (!MechanicsConnector::IsMechanicConnected()) return Report::Error("There is no Mechanic connected!");
    ROOT_UpgradeData* upgrade = nullptr;
    const ItemUpgradeData* look = nullptr;
    if (!TryGetUpgradeDataByItemName(MechanicsConnector::CurrentMechanicType(), itemName, upgrade, look)) return;
    if (look->turnOffNotifications) return;
    const std::string id = upgrade->UpgradeIdWithoutStage();
    // If the thing already has its badge, it is switched on again instead of being created twice.
    // Both kinds are added together below, so finding the first is enough.
    if (notifications.Has(id, UpgradeNotificationType::FirstSeen))
        return notifications.Toggle(id, UpgradeNotificationType::FirstSeen, true);
    // Can be dereferenced, because the lookup above succeeds only if the current mechanic has a
    // configuration.
    const BaseUpgradesConfig& config = *CurrentMechanicUpgradesConfig();
    notifications.Add(id, UpgradeNotificationType::FirstSeen, item, config.firstSeenNotifyPrefab);
    notifications.Add(id, UpgradeNotificationType::HigherAvailable, item, config.newestUpgradeNotifyPrefab);
}

void ROOT_UpgradesManager::RefreshAllNotifications(UpgradeNotificationType type) {
    // Only this kind can be worked out from the stages. The badge for something not yet seen is
    // switched off by MarkAsSeen.
    if (type != UpgradeNotificationType::HigherAvailable) return;
    for (const std::string& id : notifications.Ids(type)) notifications.Toggle(id, type, !IsUpgradedToMaxStage(id));
}

void ROOT_UpgradesManager::OnChangeUpgradeStage(int, int, const std::string& itemName, const std::string&) {
    const std::string id = GetUpgradeIdWithoutStageByItemName(MechanicsConnector::CurrentMechanicType(), itemName);
    // Works in both directions: if stage 3 is available, choosing 3 hides the badge, and going
    // back to 1 shows it again.
    notifications.Toggle(id, UpgradeNotificationType::HigherAvailable, !IsUpgradedToMaxStage(id));
}

void ROOT_UpgradesManager::MarkAsSeen(const std::string& idWithoutStage,
                                      const std::vector<std::string>& itemNames) {
    // What is stored as seen is the highest stage available at this moment, as text, and it is the
    // same for all items of the upgrade.
    const std::string highest = std::to_string(GetMaxAvailableLevel(idWithoutStage));
    for (const std::string& item : itemNames) Managers::PlayerProfile()->AddSeenItem(item, highest);
    notifications.Toggle(idWithoutStage, UpgradeNotificationType::FirstSeen, false);
}

void ROOT_UpgradesManager::ClearUpgradeNotifications() {
    // Popups still waiting for their turn are dropped along with the badges, so none opens after
    // the screen has been cleared.
    popupsInTurn.Stop();
    notifications.Clear();
}

void ROOT_UpgradesManager::ShowUpgradePopups(const Upgrades& upgrades) {
    // The list is copied into references that the routine owns, as it goes on running after the
    // caller's list may be gone.
    if (!upgrades.empty()) Start(ShowPopupsInTurn({upgrades.begin(), upgrades.end()}), popupsInTurn);
}

Routine ROOT_UpgradesManager::ShowPopupsInTurn(std::vector<Ref<ROOT_UpgradeData>> upgrades) {
    ROOT_UpgradeNotificationPopup* found = nullptr;
    if (!Managers::UIManager()->TryGetUIElement(found)) co_return;
    // Held as a reference from here on, because the popup may disappear during the waits; it is
    // tested again after each of them.
    const Ref<ROOT_UpgradeNotificationPopup> popup = found;
    // Nothing opens until the level is in its state before the intro and the curtain is gone.
    co_await Until([] {
        return Managers::LevelLauncher()->IsDuringPreLevelIntroState() && !Managers::UIManager()->IsCurtainActive();
    });
    for (const Ref<ROOT_UpgradeData>& upgrade : upgrades) {
        // Each popup waits for the one before it to close, as they share a single window. After
        // the last one is opened the routine ends without waiting.
        if (popup && popup->IsOpen) co_await Until([popup] { return !popup || !popup->IsOpen; });
        if (popup && upgrade) popup->Open(*upgrade);
    }
}

}  // namespace Root
