// ROOT_PlayerProfile: what a slot keeps besides its levels: settings, tutorials, items, characters, achievements,
// badges.
#include <algorithm>

#include "engine/base/Text.h"
#include "engine/scene/Object.h"
#include "game/core/GameFlow.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_ConfigManager.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/Report.h"
#include "game/core/genre/IConfigManager.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/data/Tables.h"
#include "game/data/sheets/CharacterSlotsSheet.h"
#include "game/data/sheets/MechanicConfigSpreadsheet.h"
#include "game/data/sheets/ROOT_CharactersSheet.h"
#include "game/data/sheets/ROOT_MainSpreadSheet.h"
#include "game/meta/achievements/ROOT_AchievementsConfig.h"
#include "game/meta/achievements/ROOT_StoryAchievement.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/profile/ROOT_Slot.h"

namespace Root {
namespace {

// Reads and changes what the selected player's slot keeps besides levels, and looks up the
// matching rows in the game's tables and achievement configs. The slot is asked for anew through
// SelectedSlot() in each accessor, so a change of player takes effect at once. Lookups go through
// Stored or Find, which give a default or null for an unknown key, while writes use the map's own
// operator and so create the entry. Changes stay in memory until a save: of the setters here, just
// SetSeenTutorials and AddTutorialPackageData call Save themselves. Achievements join two sources,
// the progress in the slot and the definitions in the configs, matched by AchievementID.
template <class Key, class T>
T Stored(const OrderedMap<Key, T>& map, const Key& key, const T& otherwise = {}) {
    // Find leaves the map as it is, where the [] operator would add an entry that the next save
    // carries along. The result is returned by value because `otherwise` is often a temporary of
    // the caller's statement.
    const T* const value = map.Find(key);
    return value ? *value : otherwise;
}

// Null as long as the main tables or the sheet are missing, so callers have to test the result.
const ROOT_CharactersSheet* Characters() {
    const ROOT_MainSpreadSheet* const main = tables::Main();
    return main ? main->charactersSheet.get() : nullptr;
}

/// The game's own achievements, and then those of the story.
std::vector<ROOT_AchievementsConfig*> AchievementsConfigs() {
    // Configs that are not set are left out, so callers need no null test; without a manager the
    // list is empty. The order matters to TryGetAchievementByID, which takes the first match.
    std::vector<ROOT_AchievementsConfig*> configs;
    if (const ROOT_ConfigManager* const manager = Managers::ConfigManager())
        for (ROOT_AchievementsConfig* const config :
             {manager->AchievementsConfig.Get(), manager->StoryAchievementsConfig.Get()})
            if (config) configs.push_back(config);
    return configs;
}

}  // namespace

bool ROOT_PlayerProfile::ShowHints() {
    return SelectedSlot().showHints;
}
void ROOT_PlayerProfile::SetShowHints(bool on) {
    SelectedSlot().showHints = on;
}

bool ROOT_PlayerProfile::ShowEventTutorials() {
    return SelectedSlot().showEventTutorials;
}
void ROOT_PlayerProfile::SetShowEventTutorials(bool on) {
    SelectedSlot().showEventTutorials = on;
}

bool ROOT_PlayerProfile::ShowSpendResourcesWarning() {
    return SelectedSlot().showSpendResourcesWarning;
}
void ROOT_PlayerProfile::SetShowSpendResourcesWarning(bool on) {
    SelectedSlot().showSpendResourcesWarning = on;
}

bool ROOT_PlayerProfile::ShowTutorials() {
    return SelectedSlot().showTutorials;
}
void ROOT_PlayerProfile::SetShowTutorials(bool on) {
    SelectedSlot().showTutorials = on;
}

float ROOT_PlayerProfile::MusicVolume() {
    return SelectedSlot().musicVolume;
}
void ROOT_PlayerProfile::SetMusicVolume(float volume) {
    SelectedSlot().musicVolume = volume;
}

float ROOT_PlayerProfile::SoundVolume() {
    return SelectedSlot().soundVolume;
}
void ROOT_PlayerProfile::SetSoundVolume(float volume) {
    SelectedSlot().soundVolume = volume;
}

Difficulty ROOT_PlayerProfile::CurrentDifficulty() {
    return SelectedSlot().Difficulty();
}
void ROOT_PlayerProfile::SetCurrentDifficulty(Difficulty difficulty) {
    SelectedSlot().SetDifficulty(difficulty);
}

// Gives the list inside the slot, not a copy. A reference that is kept goes on showing the old
// player's list after another one is selected.
const std::vector<std::string>& ROOT_PlayerProfile::SeenTutorials() {
    return SelectedSlot().seenUITutorials;
}

// Replaces the whole list and saves, whereas AddSeenTutorial appends one id and leaves saving to
// the caller.
void ROOT_PlayerProfile::SetSeenTutorials(const Texts& tutorials) {
    SelectedSlot().seenUITutorials = tutorials;
    Save();
}

void ROOT_PlayerProfile::AddSeenTutorial(const std::string& tutorialId) {
    Texts& seen = SelectedSlot().seenUITutorials;
    // The search keeps an id from being listed twice; the order is that in which tutorials were
    // first seen.
    if (std::ranges::find(seen, tutorialId) == seen.end()) seen.push_back(tutorialId);
}

void ROOT_PlayerProfile::AddTutorialPackageData(const std::string& packageId) {
    // An empty id is neither stored nor does it cause a save.
    if (packageId.empty()) return;
    SelectedSlot().completedTutorialPackages.Add(packageId);
    Save();
}

// Does not save, unlike adding: until the next save the file still lists the package as completed.
void ROOT_PlayerProfile::RemoveTutorialPackageData(const std::string& packageId) {
    SelectedSlot().completedTutorialPackages.Remove(packageId);
}

bool ROOT_PlayerProfile::CheckTutorialPackageCompleted(const std::string& packageId) {
    return SelectedSlot().completedTutorialPackages.Contains(packageId);
}

// One state is kept per item, so a later one replaces the earlier.
void ROOT_PlayerProfile::AddSeenItem(const std::string& name, const std::string& state) {
    SelectedSlot().seenItems[name] = state;
}

void ROOT_PlayerProfile::AddItemUsage(const std::string& itemName) {
    ++SelectedSlot().itemUsage[itemName];
}

int ROOT_PlayerProfile::GetUsageCountForItem(const std::string& itemName) {
    // An item that was never used has no entry and gives 0, the default of Stored.
    return Stored(SelectedSlot().itemUsage, itemName);
}

// Stores the stage as given, even a lower one. AddUpgradedItem, by contrast, keeps the highest.
void ROOT_PlayerProfile::SetUpgradeStageForUpgradeId(const std::string& upgradeId, int stage) {
    SelectedSlot().itemUpgrades[upgradeId] = stage;
}

int ROOT_PlayerProfile::GetUpgradeStageForUpgradeId(const std::string& upgradeId) {
    return Stored(SelectedSlot().itemUpgrades, upgradeId);
}

void ROOT_PlayerProfile::AddUpgradedItem(const std::string& itemName, int stage) {
    OrderedMap<std::string, int>& stages = SelectedSlot().upgradedItems;
    // The stage only rises: with 3 stored, a call with 2 changes nothing and one with 4 stores 4.
    // Contains is asked first so that the comparison does not create an entry, and so that a first
    // stage of 0 is recorded too.
    if (!stages.Contains(itemName) || stages[itemName] < stage) stages[itemName] = stage;
}

// The key is used as it comes, so the caller has to take the stage off the id beforehand. An
// unknown item gives 0, the same as a stored stage 0.
int ROOT_PlayerProfile::GetHighestStageForUpgradedItem(const std::string& upgradeIdWithoutStage) {
    return Stored(SelectedSlot().upgradedItems, upgradeIdWithoutStage);
}

bool ROOT_PlayerProfile::IsLocationUpgradeBought(const std::string& upgradeId) {
    return SelectedSlot().locationUpgrades.Contains(upgradeId);
}

void ROOT_PlayerProfile::AddUpgradePopupShown(const std::string& upgradeId) {
    SelectedSlot().upgradePopupShown.Add(upgradeId);
}

// Upgrades need a genre that has an upgrades config, and a level set in the constants from which
// they start. If one of these is missing, they are off.
bool ROOT_PlayerProfile::UseUpgrades() {
    const MechanicsConnector::Model* const genre = MechanicsConnector::CurrentMechanicsModel();
    const std::string& required = CONSTANTS::UPGRADES_REQUIRED_LEVEL;
    if (!genre || !genre->ConfigManager || !genre->ConfigManager->UpgradesConfig() || required.empty())
        return false;
    // The level being played counts as well as the unlocked ones: if upgrades start at number 5
    // and number 7 is running, they are on even while 5 is still locked.
    return IsLevelUnlocked(required) || GetLevelNumber(PlayedContent::Now().LevelID) >= GetLevelNumber(required);
}

const std::string& ROOT_PlayerProfile::CurrentCharacterId() {
    std::string& id = SelectedSlot().characterId;
    // Reading fills an empty id from the debug data and writes it into the slot, so the next save
    // keeps it. The id can still be empty afterwards if the debug data has none, which is why
    // GetCurrentCharacterSheetData tests for that.
    if (id.empty()) id = GameFlow::DebugData.CharacterID;
    return id;
}

void ROOT_PlayerProfile::SetCurrentCharacterId(const std::string& characterId) {
    SelectedSlot().characterId = characterId;
}

// Null if the sheet is missing or has no such row. The row belongs to the table, so callers must
// not delete it.
const CharactersSheetData* ROOT_PlayerProfile::GetCharacterSheetData(const std::string& characterId) const {
    const ROOT_CharactersSheet* const characters = Characters();
    return characters ? characters->Rows.Find(characterId) : nullptr;
}

const CharactersSheetData* ROOT_PlayerProfile::GetCurrentCharacterSheetData() {
    return CurrentCharacterId().empty() ? nullptr : GetCharacterSheetData(CurrentCharacterId());
}

bool ROOT_PlayerProfile::TryGetCurrentCharacterSheetData(const CharactersSheetData*& data) {
    // Assigned in either case: after a false result `data` is null and holds no earlier row.
    data = GetCurrentCharacterSheetData();
    return data;
}

bool ROOT_PlayerProfile::IsPlayerCharacter(const Component& actor) const {
    // The second player's actor bears an extension in its name. Without it both actors compare
    // equal to the same spineModel.
    const std::string name = engine::text::Replace(actor.object->Name(), CONSTANTS::PLAYER2_ACTOR_EXTENSION, "");
    const ROOT_CharactersSheet* const characters = Characters();
    return characters &&
           std::ranges::any_of(characters->Rows, [&](const auto& row) { return row.second.spineModel == name; });
}

const CharacterSlotsSheetData* ROOT_PlayerProfile::GetCharacterSlotsSheetDataByCharacterClass(
    MechanicsEnum mechanic, const std::string& characterClass) const {
    const MechanicsConnector::Model* const genre = MechanicsConnector::GetMechanicsModel(mechanic);
    // Each link is tested before the next is followed, since a genre may lack a spreadsheet, and a
    // spreadsheet this sheet.
    const bool hasTable = genre && genre->ConfigSpreadsheet && genre->ConfigSpreadsheet->characterSlotsSheet;
    return hasTable ? genre->ConfigSpreadsheet->characterSlotsSheet->Rows.Find(characterClass) : nullptr;
}

// Goes from the current character to its class, and from the class to the row of the given
// mechanic. Null as soon as one of the steps finds nothing.
const CharacterSlotsSheetData* ROOT_PlayerProfile::GetCurrentCharacterSlotsSheetData(MechanicsEnum mechanic) {
    const CharactersSheetData* const character = GetCurrentCharacterSheetData();
    return character ? GetCharacterSlotsSheetDataByCharacterClass(mechanic, character->characterClass) : nullptr;
}

// Changes the slot in memory only, in spite of the name. What was in this place before is
// replaced.
void ROOT_PlayerProfile::SaveItemToInventory(int place, const std::string& itemName) {
    SelectedSlot().equippedItems[place] = itemName;
}

const OrderedMap<int, std::string>& ROOT_PlayerProfile::AllEquippedItems() {
    return SelectedSlot().equippedItems;
}

std::string ROOT_PlayerProfile::GetEquippedItemForSlot(int place) {
    // A place with no entry gives an empty string.
    return Stored(SelectedSlot().equippedItems, place);
}

// The slot's own resources, not a copy: what a caller changes here is changed for the player at
// once.
Resources& ROOT_PlayerProfile::PlayersResources() {
    return SelectedSlot().resources;
}

OrderedMap<std::string, ROOT_AchievementSlotData>& ROOT_PlayerProfile::GetAchievementsSlotData() {
    return SelectedSlot().achievementSlotData;
}

bool ROOT_PlayerProfile::TryGetAchievementSlotData(const std::string& achievementId,
                                                   ROOT_AchievementSlotData*& data) {
    data = GetAchievementsSlotData().Find(achievementId);
    return data;
}

bool ROOT_PlayerProfile::TryGetAchievementByID(const std::string& id, ROOT_Achievement*& achievement) const {
    // Cleared first, so that a caller never finds an old pointer after a false result.
    achievement = nullptr;
    if (id.empty()) return false;
    // The loops run on after a match, but the test of `achievement` keeps the first one. If an id
    // is in both configs, the game's own achievement wins over the story's.
    for (const ROOT_AchievementsConfig* const config : AchievementsConfigs())
        for (ROOT_Achievement* const one : config->Achievements)
            if (!achievement && one && one->AchievementID == id) achievement = one;
    return achievement;
}

void ROOT_PlayerProfile::SetAchievementProgress(const ROOT_Achievement* achievement, int progress) {
    if (!achievement || achievement->AchievementID.empty()) return;
    ROOT_AchievementSlotData* data = nullptr;
    if (!TryGetAchievementSlotData(achievement->AchievementID, data)) {
        // The first progress of an achievement creates its entry. The stage is asked of the
        // achievement before the new progress is written below.
        data = &GetAchievementsSlotData()[achievement->AchievementID];
        data->CurrentStage = achievement->HighestUnlockedStageByProgress();
        // One status per stage, each at its default: an achievement with three stages gets three.
        // Code that goes by stage index relies on this size.
        data->StagesStatus.resize(achievement->stages.size());
    }
    // For an entry that exists, this is all that changes; CurrentStage and the statuses are left
    // to others.
    data->Progress = progress;
}

std::vector<ROOT_Achievement*> ROOT_PlayerProfile::GetAchievementsWithStagesStatus(
    ROOT_AchievementStageStatusEnum status, bool includeStory) {
    std::vector<ROOT_Achievement*> found;
    // Goes through the slot's entries, not the configs, so an achievement without stored data is
    // not found, whatever the status asked for.
    for (const auto& [id, data] : GetAchievementsSlotData()) {
        ROOT_Achievement* achievement = nullptr;
        // The status is tested first, as it spares the search through the configs. An id that no
        // config knows any more is skipped.
        if (!data.HasStageWith(status) || !TryGetAchievementByID(id, achievement)) continue;
        if (includeStory || !dynamic_cast<ROOT_StoryAchievement*>(achievement)) found.push_back(achievement);
    }
    return found;
}

std::vector<ROOT_Achievement*> ROOT_PlayerProfile::GetUnlockedAchievements(bool includeStory) {
    using enum ROOT_AchievementStageStatusEnum;
    // Those from the Unlocked pass come first, then those from the Watched pass, each in the order
    // of the slot's entries.
    std::vector<ROOT_Achievement*> all = GetAchievementsWithStagesStatus(Unlocked, includeStory);
    std::ranges::copy(GetAchievementsWithStagesStatus(Watched, includeStory), std::back_inserter(all));
    return all;
}

void ROOT_PlayerProfile::ResetAchievement(ROOT_Achievement* achievement) {
    // Reset runs before the event, so that its receivers find the achievement already reset.
    achievement->Reset();
    ResetAchievements({achievement});
}

// Sends one event per achievement, in the order of the list. Without an event manager nothing
// happens.
void ROOT_PlayerProfile::ResetAchievements(const std::vector<ROOT_Achievement*>& achievements) {
    if (ROOT_EventManager* const events = Managers::EventManager())
        for (ROOT_Achievement* const achievement : achievements) events->OnAchievementReset(achievement);
}

void ROOT_PlayerProfile::LoadAchievements() {
    // A config that is not initialized yet is passed over.
    for (ROOT_AchievementsConfig* const config : AchievementsConfigs())
        if (config->Initialized) config->LoadAchievements();
}

int ROOT_PlayerProfile::GetStageRewardTakenOfAchievement(const std::string& achievementId) {
    // Stages count from 0, so 0 would mean that the first reward was taken. -1 stands for none.
    return Stored(SelectedSlot().achievementsStageRewardsTaken, achievementId, -1);
}

void ROOT_PlayerProfile::IncreaseStageRewardTakenOfAchievement(const std::string& achievementId) {
    // Without an entry this gives -1 + 1 = 0, the first stage; the next call gives 1. There is no
    // check against the number of stages.
    const int next = GetStageRewardTakenOfAchievement(achievementId) + 1;
    SelectedSlot().achievementsStageRewardsTaken[achievementId] = next;
}

// An unknown id is reported but stored all the same, and the stage may also be lower than before.
void ROOT_PlayerProfile::SetStageRewardTakenOfAchievement(const std::string& achievementId, int stage) {
    OrderedMap<std::string, int>& taken = SelectedSlot().achievementsStageRewardsTaken;
    if (!taken.Contains(achievementId))
        Report::CodeWarning("Achievement stage does not exist! adding to the array!");
    taken[achievementId] = stage;
}

bool ROOT_PlayerProfile::TryGetCollectibleData(const std::string& scene, ROOT_CollectiblesSlotData*& data) {
    data = SelectedSlot().collectiblesData.Find(scene);
    return data;
}

ROOT_CollectiblesSlotData& ROOT_PlayerProfile::AddCollectibleData(const std::string& scene) {
    ROOT_CollectiblesSlotData* data = nullptr;
    if (TryGetCollectibleData(scene, data)) return *data;
    ROOT_CollectiblesSlotData& added = SelectedSlot().collectiblesData[scene];
    // Set on a new entry only. An entry that exists is returned above with the price it already
    // has.
    added.CheapestPrice = CONSTANTS::COLLECTIBLES_MAX_VALUE;
    return added;
}

const OrderedSet<std::string>& ROOT_PlayerProfile::Notifications() {
    return SelectedSlot().notificationsData.Notifications;
}

std::vector<ROOT_NotificationsQueueData>& ROOT_PlayerProfile::NotificationsQueue() {
    return SelectedSlot().notificationsData.NotificationsQueue;
}

bool ROOT_PlayerProfile::TryToAddNotification(const std::string& path) {
    // The paths are a set, so one that is added again is still held once.
    return SelectedSlot().notificationsData.Notifications.Add(path);
}

// True if the name is a whole part of some path, at its start, middle or end. A parent is
// therefore active as long as something below it is.
bool ROOT_PlayerProfile::IsNotificationActive(std::string_view name) {
    return std::ranges::any_of(Notifications(),
                               [name](const std::string& path) { return IsPartOfPath(path, name); });
}

void ROOT_PlayerProfile::RemoveNotification(std::string_view path) {
    OrderedSet<std::string>& all = SelectedSlot().notificationsData.Notifications;
    // Runs over a copy, because Remove changes the set while the loop is going. Only paths that
    // end in the given one go: "Shop" leaves "Map/Shop/Boosters" alone, though
    // IsNotificationActive finds it there.
    for (const std::string& one : Texts(all.Items()))
        if (IsNotificationPath(one, path)) all.Remove(one);
}

bool ROOT_PlayerProfile::IsPartOfPath(std::string_view path, std::string_view name) {
    // The slashes on both sides make whole parts match: "Map/Shop/Boosters" becomes
    // "/map/shop/boosters/", in which "/shop/" is found but "/sho/" is not. Case does not matter,
    // and a name may span several parts, such as "Shop/Boosters".
    const std::string whole = "/" + engine::text::Lower(path) + "/";
    return whole.find("/" + engine::text::Lower(name) + "/") != std::string::npos;
}

bool ROOT_PlayerProfile::IsNotificationPath(std::string_view path, std::string_view subPath) {
    // Matches the end of the path by whole parts: "Map/Shop/Boosters" ends with "Boosters" and
    // with "Shop/Boosters", but not with "Shop" or "oosters".
    return ("/" + engine::text::Lower(path)).ends_with("/" + engine::text::Lower(subPath));
}

}  // namespace Root
