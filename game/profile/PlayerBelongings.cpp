/*
 * Reads and changes a player's collections inside the slot that SelectedSlot() returns, asked anew
 * on each call, so nothing is cached here. Ids stored there are matched against static data:
 * character rows from the main sheet, slot rows from the sheet of a mechanic, and achievements
 * from two configs. An id may have no match, so these lookups answer with null or false and their
 * callers test for it. Only SetSeenTutorials and AddTutorialPackageData call Save; the other
 * setters leave their change in the slot.
 */
#include "game/profile/PlayerBelongings.h"

#include <algorithm>

#include "engine/base/Text.h"
#include "engine/scene/Object.h"
#include "game/core/GameFlow.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/Report.h"
#include "game/core/genre/IConfigManager.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/data/ROOT_ConfigManager.h"
#include "game/data/Tables.h"
#include "game/data/sheets/CharacterSlotsSheet.h"
#include "game/data/sheets/MechanicConfigSpreadsheet.h"
#include "game/data/sheets/ROOT_CharactersSheet.h"
#include "game/data/sheets/ROOT_MainSpreadSheet.h"
#include "game/meta/achievements/ROOT_AchievementsConfig.h"
#include "game/meta/achievements/ROOT_StoryAchievement.h"
#include "game/profile/ActorNames.h"
#include "game/profile/ROOT_Slot.h"

namespace Root {
namespace {

// Uses Find instead of the index operator, so that asking for an unknown key adds no entry to the
// slot. A missing key gives the fallback, which by default is 0 for a number and an empty string
// for text.
template <class Key, class T>
T Stored(const OrderedMap<Key, T>& map, const Key& key, const T& otherwise = {}) {
    const T* const value = map.Find(key);
    return value ? *value : otherwise;
}

// Null when there is no main sheet or when it holds no characters sheet, so every caller tests the
// result before touching Rows.
const ROOT_CharactersSheet* Characters() {
    const ROOT_MainSpreadSheet* const main = tables::Main();
    return main ? main->charactersSheet.get() : nullptr;
}

/// The game's own achievements, and then those of the story.
std::vector<ROOT_AchievementsConfig*> AchievementsConfigs() {
    // The order counts: TryGetAchievementByID keeps the first match, so for an id in both configs
    // the game's own achievement wins over the story's. Without a manager the list is empty, and
    // callers simply loop over nothing.
    std::vector<ROOT_AchievementsConfig*> configs;
    if (const ROOT_ConfigManager* const manager = Managers::ConfigManager())
        for (ROOT_AchievementsConfig* const config :
             {manager->AchievementsConfig.Get(), manager->StoryAchievementsConfig.Get()})
            if (config) configs.push_back(config);
    return configs;
}

}  // namespace

const std::vector<std::string>& PlayerBelongings::SeenTutorials() {
    return SelectedSlot().seenUITutorials;
}

// Takes the list as it is, duplicates included, and saves at once; AddSeenTutorial checks for
// duplicates but does not save.
void PlayerBelongings::SetSeenTutorials(const std::vector<std::string>& tutorials) {
    SelectedSlot().seenUITutorials = tutorials;
    Save();
}

void PlayerBelongings::AddSeenTutorial(const std::string& tutorialId) {
    std::vector<std::string>& seen = SelectedSlot().seenUITutorials;
    if (std::ranges::find(seen, tutorialId) == seen.end()) seen.push_back(tutorialId);
}

void PlayerBelongings::AddTutorialPackageData(const std::string& packageId) {
    // An empty id leaves before Save as well, so such a call neither changes the slot nor writes
    // it.
    if (packageId.empty()) return;
    SelectedSlot().completedTutorialPackages.Add(packageId);
    Save();
}

void PlayerBelongings::RemoveTutorialPackageData(const std::string& packageId) {
    SelectedSlot().completedTutorialPackages.Remove(packageId);
}

bool PlayerBelongings::CheckTutorialPackageCompleted(const std::string& packageId) {
    return SelectedSlot().completedTutorialPackages.Contains(packageId);
}

void PlayerBelongings::AddSeenItem(const std::string& name, const std::string& state) {
    SelectedSlot().seenItems[name] = state;
}

void PlayerBelongings::AddItemUsage(const std::string& itemName) {
    ++SelectedSlot().itemUsage[itemName];
}

int PlayerBelongings::GetUsageCountForItem(const std::string& itemName) {
    return Stored(SelectedSlot().itemUsage, itemName);
}

void PlayerBelongings::SetUpgradeStageForUpgradeId(const std::string& upgradeId, int stage) {
    SelectedSlot().itemUpgrades[upgradeId] = stage;
}

int PlayerBelongings::GetUpgradeStageForUpgradeId(const std::string& upgradeId) {
    return Stored(SelectedSlot().itemUpgrades, upgradeId);
}

void PlayerBelongings::AddUpgradedItem(const std::string& itemName, int stage) {
    OrderedMap<std::string, int>& stages = SelectedSlot().upgradedItems;
    // Contains is asked first so that a first entry is stored whatever its stage, even 0 or less.
    // After that only a higher stage gets through: with 2 stored, 3 replaces it, while 1 and 2
    // change nothing.
    if (!stages.Contains(itemName) || stages[itemName] < stage) stages[itemName] = stage;
}

int PlayerBelongings::GetHighestStageForUpgradedItem(const std::string& upgradeIdWithoutStage) {
    return Stored(SelectedSlot().upgradedItems, upgradeIdWithoutStage);
}

bool PlayerBelongings::IsLocationUpgradeBought(const std::string& upgradeId) {
    return SelectedSlot().locationUpgrades.Contains(upgradeId);
}

void PlayerBelongings::AddUpgradePopupShown(const std::string& upgradeId) {
    SelectedSlot().upgradePopupShown.Add(upgradeId);
}

// This getter can write: an empty id is filled from the debug data and stays in the slot for later
// reads. The result is still empty when the debug data has no id either. The reference points into
// the slot, so it shows later changes made by SetCurrentCharacterId.
const std::string& PlayerBelongings::CurrentCharacterId() {
    std::string& id = SelectedSlot().characterId;
    if (id.empty()) id = GameFlow::DebugData.CharacterID;
    return id;
}

void PlayerBelongings::SetCurrentCharacterId(const std::string& characterId) {
    SelectedSlot().characterId = characterId;
}

const CharactersSheetData* PlayerBelongings::GetCharacterSheetData(const std::string& characterId) const {
    const ROOT_CharactersSheet* const characters = Characters();
    return characters ? characters->Rows.Find(characterId) : nullptr;
}

/// An update may have left out whom the player had chosen: then it is the first of the others.
const CharactersSheetData* PlayerBelongings::GetCurrentCharacterSheetData() {
    const ROOT_CharactersSheet* const characters = Characters();
    // First() needs at least one row, hence the test for an empty table here. Null therefore means
    // no id, no sheet or no rows, never just an unknown id.
    if (CurrentCharacterId().empty() || !characters || characters->Rows.IsEmpty()) return nullptr;
    const CharactersSheetData* const chosen = characters->Rows.Find(CurrentCharacterId());
    // Falling back leaves the stored id alone, so the player's choice counts again once its row is
    // back in the table.
    return chosen ? chosen : &characters->Rows.First().second;
}

// Overwrites data in either case, so after false it is null and not what the caller had in it.
bool PlayerBelongings::TryGetCurrentCharacterSheetData(const CharactersSheetData*& data) {
    data = GetCurrentCharacterSheetData();
    return data;
}

// Compares the model name derived from the object's name with every row of the sheet. Any
// character a player could choose counts, not just the current one.
bool PlayerBelongings::IsPlayerCharacter(const Component& actor) const {
    const std::string name = ActorNames::ModelOf(actor.object->Name());
    const ROOT_CharactersSheet* const characters = Characters();
    return characters &&
           std::ranges::any_of(characters->Rows, [&](const auto& row) { return row.second.spineModel == name; });
}

const CharacterSlotsSheetData* PlayerBelongings::GetCharacterSlotsSheetDataByCharacterClass(
    MechanicsEnum mechanic, const std::string& characterClass) const {
    const MechanicsConnector::Model* const genre = MechanicsConnector::GetMechanicsModel(mechanic);
    // Each step of the chain may be null: the mechanic's model, its config and the slots sheet in
    // it. A missing step gives the same null as a class without a row.
    const bool hasTable = genre && genre->ConfigSpreadsheet && genre->ConfigSpreadsheet->characterSlotsSheet;
    return hasTable ? genre->ConfigSpreadsheet->characterSlotsSheet->Rows.Find(characterClass) : nullptr;
}

// Builds on GetCurrentCharacterSheetData, so a chosen character that has left the sheet is
// answered with the class of the first row. CanUseInventory rests on this result.
const CharacterSlotsSheetData* PlayerBelongings::GetCurrentCharacterSlotsSheetData(MechanicsEnum mechanic) {
    const CharactersSheetData* const character = GetCurrentCharacterSheetData();
    return character ? GetCharacterSlotsSheetDataByCharacterClass(mechanic, character->characterClass) : nullptr;
}

void PlayerBelongings::SaveItemToInventory(int place, const std::string& itemName) {
    SelectedSlot().equippedItems[place] = itemName;
}

const OrderedMap<int, std::string>& PlayerBelongings::AllEquippedItems() {
    return SelectedSlot().equippedItems;
}

std::string PlayerBelongings::GetEquippedItemForSlot(int place) {
    return Stored(SelectedSlot().equippedItems, place);
}

Resources& PlayerBelongings::PlayersResources() {
    return SelectedSlot().resources;
}

OrderedMap<std::string, ROOT_AchievementSlotData>& PlayerBelongings::GetAchievementsSlotData() {
    return SelectedSlot().achievementSlotData;
}

bool PlayerBelongings::TryGetAchievementSlotData(const std::string& achievementId,
                                                 ROOT_AchievementSlotData*& data) {
    data = GetAchievementsSlotData().Find(achievementId);
    return data;
}

bool PlayerBelongings::TryGetAchievementByID(const std::string& id, ROOT_Achievement*& achievement) const {
    achievement = nullptr;
    if (id.empty()) return false;
    // There is no early exit: once a match is found, the test for a null achievement keeps later
    // ones from replacing it. Empty entries in a config are passed over.
    for (const ROOT_AchievementsConfig* const config : AchievementsConfigs())
        for (ROOT_Achievement* const one : config->Achievements)
            if (!achievement && one && one->AchievementID == id) achievement = one;
    return achievement;
}

void PlayerBelongings::SetAchievementProgress(const ROOT_Achievement* achievement, int progress) {
    if (!achievement || achievement->AchievementID.empty()) return;
    ROOT_AchievementSlotData* data = nullptr;
    // Only the first progress for an id creates a record, with the stage taken from the
    // achievement and one status for each of its stages. Later calls change Progress alone, so
    // stage and statuses stay as they were.
    if (!TryGetAchievementSlotData(achievement->AchievementID, data)) {
        data = &GetAchievementsSlotData()[achievement->AchievementID];
        data->CurrentStage = achievement->HighestUnlockedStageByProgress();
        data->StagesStatus.resize(achievement->stages.size());
    }
    data->Progress = progress;
}

std::vector<ROOT_Achievement*> PlayerBelongings::GetAchievementsWithStagesStatus(
    ROOT_AchievementStageStatusEnum status, bool includeStory) {
    std::vector<ROOT_Achievement*> found;
    // Walks the records in the slot, not the configs, so an achievement without a record is not
    // found. A record whose id no config knows any more is skipped.
    for (const auto& [id, data] : GetAchievementsSlotData()) {
        ROOT_Achievement* achievement = nullptr;
        if (!data.HasStageWith(status) || !TryGetAchievementByID(id, achievement)) continue;
        // The cast gives null for an achievement that is not of the story, and is not even tried
        // when story ones are wanted.
        if (includeStory || !dynamic_cast<ROOT_StoryAchievement*>(achievement)) found.push_back(achievement);
    }
    return found;
}

std::vector<ROOT_Achievement*> PlayerBelongings::GetUnlockedAchievements(bool includeStory) {
    using enum ROOT_AchievementStageStatusEnum;
    // The two results are joined as they are, unlocked before watched, so an achievement that
    // meets both conditions is listed twice.
    std::vector<ROOT_Achievement*> all = GetAchievementsWithStagesStatus(Unlocked, includeStory);
    std::ranges::copy(GetAchievementsWithStagesStatus(Watched, includeStory), std::back_inserter(all));
    return all;
}

void PlayerBelongings::ResetAchievement(ROOT_Achievement* achievement) {
    // Reset comes before the event, so whoever handles it finds the achievement already reset. The
    // pointer is used untested and must not be null.
    achievement->Reset();
    ResetAchievements({achievement});
}

void PlayerBelongings::ResetAchievements(const std::vector<ROOT_Achievement*>& achievements) {
    if (ROOT_EventManager* const events = Managers::EventManager())
        for (ROOT_Achievement* const achievement : achievements) events->OnAchievementReset(achievement);
}

void PlayerBelongings::LoadAchievements() {
    for (ROOT_AchievementsConfig* const config : AchievementsConfigs())
        if (config->Initialized) config->LoadAchievements();
}

int PlayerBelongings::GetStageRewardTakenOfAchievement(const std::string& achievementId) {
    return Stored(SelectedSlot().achievementsStageRewardsTaken, achievementId, -1);
}

void PlayerBelongings::IncreaseStageRewardTakenOfAchievement(const std::string& achievementId) {
    // The -1 for none makes the first call store 0, the index of the first stage, and the second
    // call store 1.
    const int next = GetStageRewardTakenOfAchievement(achievementId) + 1;
    SelectedSlot().achievementsStageRewardsTaken[achievementId] = next;
}

void PlayerBelongings::SetStageRewardTakenOfAchievement(const std::string& achievementId, int stage) {
    OrderedMap<std::string, int>& taken = SelectedSlot().achievementsStageRewardsTaken;
    // The warning does not stop the call: the stage is stored whether or not there was an entry,
    // and it may also lower the old one.
    if (!taken.Contains(achievementId))
        Report::CodeWarning("Achievement stage does not exist! adding to the array!");
    taken[achievementId] = stage;
}

bool PlayerBelongings::TryGetCollectibleData(const std::string& scene, ROOT_CollectiblesSlotData*& data) {
    data = SelectedSlot().collectiblesData.Find(scene);
    return data;
}

ROOT_CollectiblesSlotData& PlayerBelongings::AddCollectibleData(const std::string& scene) {
    ROOT_CollectiblesSlotData* data = nullptr;
    if (TryGetCollectibleData(scene, data)) return *data;
    // Only a new record starts with the maximum as its cheapest price; a known scene returned
    // above keeps the price it has.
    ROOT_CollectiblesSlotData& added = SelectedSlot().collectiblesData[scene];
    added.CheapestPrice = CONSTANTS::COLLECTIBLES_MAX_VALUE;
    return added;
}

const OrderedSet<std::string>& PlayerBelongings::Notifications() {
    return SelectedSlot().notificationsData.Notifications;
}

std::vector<ROOT_NotificationsQueueData>& PlayerBelongings::NotificationsQueue() {
    return SelectedSlot().notificationsData.NotificationsQueue;
}

bool PlayerBelongings::TryToAddNotification(const std::string& path) {
    return SelectedSlot().notificationsData.Notifications.Add(path);
}

bool PlayerBelongings::IsNotificationActive(std::string_view name) {
    return std::ranges::any_of(Notifications(),
                               [name](const std::string& path) { return IsPartOfPath(path, name); });
}

void PlayerBelongings::RemoveNotification(std::string_view path) {
    OrderedSet<std::string>& all = SelectedSlot().notificationsData.Notifications;
    // Loops over a copy, because Remove changes the set while the loop runs. For "Shop/Hats" both
    // "Shop/Hats" and "Menu/Shop/Hats" go, but "Shop/Hats/Red" stays.
    for (const std::string& one : std::vector<std::string>(all.Items()))
        if (IsNotificationPath(one, path)) all.Remove(one);
}

bool PlayerBelongings::IsPartOfPath(std::string_view path, std::string_view name) {
    // Slashes around both sides make only whole parts match, in any letter case. "Shop/Hats"
    // becomes "/shop/hats/", which contains "/hats/" but not "/hat/". A name may span several
    // parts, such as "Shop/Hats".
    const std::string whole = "/" + engine::text::Lower(path) + "/";
    return whole.find("/" + engine::text::Lower(name) + "/") != std::string::npos;
}

bool PlayerBelongings::IsNotificationPath(std::string_view path, std::string_view subPath) {
    // The slash in front lets the match begin only at the start of a part: "Shop/Hats" ends with
    // "Hats" but not with "ats". It also lets a path match itself in full.
    return ("/" + engine::text::Lower(path)).ends_with("/" + engine::text::Lower(subPath));
}

}  // namespace Root
