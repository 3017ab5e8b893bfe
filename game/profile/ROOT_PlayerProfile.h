#pragma once

#include <array>
#include <filesystem>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/OrderedSet.h"
#include "engine/scene/Routine.h"
#include "game/Forward.h"
#include "game/data/StoryOrder.h"
#include "game/profile/SaveFiles.h"
#include "game/profile/SaveTroubles.h"

namespace Root {

class LevelData;
class LevelRewardData;
class Resources;
class ROOT_Achievement;
class ROOT_CollectiblesSlotData;
class ROOT_Level;
class ROOT_LevelsSheet;
class ROOT_Slot;
struct CharacterSlotsSheetData;
struct CharactersSheetData;
struct ROOT_AchievementSlotData;
struct ROOT_LevelData;
struct ROOT_NotificationsQueueData;
enum class Difficulty;
enum class MechanicsEnum;
enum class ROOT_AchievementStageStatusEnum;
enum class TimelineType;

/// How the map was left. Kept only while the game runs.
struct CurrentMapData {
    int Page = -1;  ///< of the navigation bar; -1 for none
    void Reset() { Page = -1; }
};

/// All that the players of this device have achieved, and the answers to what follows from it: which levels are
/// open, which comes next, what was bought, seen and chosen. Up to four players have a slot each; nearly every
/// operation is about the selected one. A slot reaches its file only through Save and ForcedSave.
///
/// Its code stands in six files: the slots, their saves, the level records, the way through the story, the slot for
/// two, and what else a slot keeps. What a new feature keeps has a record of its own in the slot, as boosters do.
/// Only who reads the records themselves includes ROOT_Slot.h: nobody else is compiled anew when they change.
class ROOT_PlayerProfile : public engine::Referable, public StoryOrder {
public:
    using Slot = std::shared_ptr<ROOT_Slot>;

    static constexpr const char* SAVED_DEBUG_PROFILE_PREFIX = "Save";
    static constexpr const char* DEBUG_PROFILE_DESCRIPTION_POSTFIX = "Description";
    static constexpr int MAX_SLOTS_NUMBER = 4;
    static constexpr float SAVE_TIME_STEP = 15;  ///< seconds
    static std::filesystem::path SaveDirectoryPath() { return SaveFiles::Folder(); }

    Root::CurrentMapData CurrentMapData;
    Texts DebugProfileNames;
    OrderedSet<std::string> PlayedLevelsWithoutBackToMap;
    std::string currentLevel;
    bool IsAnyButtonUnlockedOnNextPage = false;

    ROOT_PlayerProfile();
    virtual ~ROOT_PlayerProfile();

    // Players
    /// Reads the saves. Runs once, before anybody is selected.
    Routine PreparePlayerProfile();
    int SlotsCount() const { return MAX_SLOTS_NUMBER; }
    int ProfilesCount() const;
    bool AreThereAnyAvailableSlots() const { return ProfilesCount() < MAX_SLOTS_NUMBER; }
    Texts SlotsNames() const;
    bool HasNamedPlayers() const;
    Texts SlotsCharacterIDs() const;
    bool TryGetProfileSlotByName(const std::string& profileName, std::pair<int, Slot>& place) const;
    bool TryGetProfileSlotByIndex(int index, Slot& slot) const;
    bool FoundAnySaveFile() const { return files.AreThereAny(); }
    void SelectProfile(const std::string& profileName);
    void SelectLastProfile();
    /// The player's, or in a game for two the one that both share.
    ROOT_Slot& SelectedSlot();
    const std::string& CurrentName();
    /// The save moves along. What nobody has chosen only stands in the place of a name.
    void SetCurrentName(const std::string& name, bool isChosen = true);
    bool IsCurrentNamed();
    const std::string& CurrentProfileName() const { return currentProfileName; }
    std::string GetLastSelectedProfileName() const;
    void CreateProfileOnEmptySlot(const std::string& profileName = "");
    void DeleteProfile(const std::string& profileName);
    bool FirstLaunch() const { return firstLaunch; }
    void FirstLaunchFinished();
    void ChangePlayerPrefsSavePrefix(const std::string& prefix);
    void ResetPlayerPrefsSavePrefix() { files.SetPrefix(PLAYER_PREFS_SAVE_PREFIX()); }
    /// Saves, and goes on with the players of the files with this prefix; an empty one is the game's own.
    void SwitchSaves(const std::string& prefix);

    // A game for two
    void InitMultiplayerSlot();
    /// Opens all levels and gives all items.
    void PrepareMultiplayerSlot();

    // Saving
    /// Writes now, or together with other changes at the end of the 15 seconds that follow a save.
    void Save(bool cleanFirst = false, bool debugSave = false);
    void ForcedSave(bool cleanFirst = false);
    /// While it lives, changes belong together: Save waits for its end. Otherwise a game that is killed between two
    /// writes could have taken a price, and not given what was bought.
    class Together {
    public:
        Together();
        ~Together();
        Together(const Together&) = delete;
        Together& operator=(const Together&) = delete;

    private:
        engine::Ref<ROOT_PlayerProfile> profile;
    };

    // Level records
    virtual ROOT_LevelData* GetLevelData(const std::string& levelId);
    virtual bool TryGetRootLevelData(const std::string& levelId, ROOT_LevelData*& data);
    virtual LevelData* GetAllLevelData(const std::string& levelId);
    OrderedMap<std::string, LevelData>& AllLevelsDatas();
    virtual bool IsLevelUnlocked(const std::string& levelId) { return IsLevelUnlocked(levelId, &SelectedSlot()); }
    bool IsLevelUnlocked(const std::string& levelId, const ROOT_Slot* slot);
    bool IsLevelUnlocked(const ROOT_Level& level);
    virtual bool IsLevelUnlockedByUnlockBy(const std::string& levelId);
    bool IsLevelCompleted(const std::string& levelId) { return IsLevelCompleted(levelId, &SelectedSlot()); }
    bool IsLevelCompleted(const std::string& levelId, const ROOT_Slot* slot) const;
    bool IsLevelAvailableInGame(const std::string& levelId);
    /// False while its kind of game is still missing beside others. Its record says nothing of that, so that it
    /// opens by itself.
    static bool IsLevelPlayable(const std::string& levelId);
    static Difficulty GetDifficultyFromStars(const ROOT_LevelData* data);
    void UnlockLevel(const std::string& levelId) { UnlockLevel(levelId, &SelectedSlot()); }
    void UnlockLevel(const std::string& levelId, ROOT_Slot* slot);
    void UnlockLevel(const ROOT_Level& level);
    void UnlockLevelsFromList(const Texts& levelIds);
    void UnlockLevelsFromList(const std::vector<ROOT_Level*>& levels);
    void UnlockFirstLevel();
    void CompleteLevel(const std::string& levelId);
    void SetUnlockAnimationPlayed(const std::string& levelId);
    /// Has the genre record the stars and the score of the level that ended, and earn its rewards.
    LevelRewardData HandleScore(const std::string& levelId);
    /// Records a level that was won, opens what follows, and saves.
    virtual void UpdateLevelData(const std::string& levelId, bool forceComplete);
    virtual void UpdateLevelInformation(const std::string& levelId);
    bool TryGetNextSideLevels(const std::string& levelId, OrderedSet<std::string>& levels);
    virtual void SetCutsceneAsWatched(const std::string& levelId, TimelineType type, int state, int lastStepNumber);
    void SetGameIntroCutsceneAsWatched(int state);
    void SetGameOutroCutsceneAsWatched(int state);
    const std::string& CurrentLevel() const { return currentLevel; }
    /// Opens it too.
    void SetCurrentLevel(const std::string& levelId);
    const std::string& CurrentEpisode();
    void SetCurrentEpisode(const std::string& episodeId);
    virtual std::string LastPlayedLevel();
    virtual void SetLastPlayedLevel(const std::string& levelId);
    std::string LastUnlockedEpisodeName();

    // How far the player has come in the story; its order itself stands in StoryOrder
    std::string LastUnlockedLevel();
    bool IsEpisodeFullyUnlocked(const std::string& episodeId);
    bool IsEpisodeUnlocked(const std::string& episodeId);
    bool IsEpisodeCompleted(const std::string& episodeId);
    void GetCrownsCountForEpisode(const std::string& episodeId, int& maxCrowns, int& currentCrowns);
    bool NextEpisodeAvaliable();
    const std::string& CurrentChapter();
    void SetCurrentChapter(const std::string& chapterId) { currentChapter = chapterId; }
    std::string GetLastUnlockedEpisodeOnLocation(const std::string& location) {
        return GetLastUnlockedEpisodeOnLocations({location});
    }
    std::string GetLastUnlockedEpisodeOnLocations(const Texts& locations);
    std::string GetEarliestUnfinishedEpisodeOnLocation(const std::string& location) {
        return GetEarliestUnfinishedEpisodeOnLocations({location});
    }
    std::string GetEarliestUnfinishedEpisodeOnLocations(const Texts& locations);
    Texts GetLevelsOnLocation(const std::string& location);
    std::string GetLastLevelUnlockedOnLocation(const std::string& location);
    const ROOT_LevelsSheet* GetLevelsSheetFromLevel(const std::string& levelId) const;
    void DiscoverLocations(const Texts& locations);
    bool IsLocationDiscovered(const std::string& location);
    bool IsAnyLocationDiscovered(const Texts& locations);

    // Settings
    bool ShowHints();
    void SetShowHints(bool on);
    bool ShowEventTutorials();
    void SetShowEventTutorials(bool on);
    bool ShowSpendResourcesWarning();
    void SetShowSpendResourcesWarning(bool on);
    bool ShowTutorials();
    void SetShowTutorials(bool on);
    float MusicVolume();
    void SetMusicVolume(float volume);
    float SoundVolume();
    void SetSoundVolume(float volume);
    Difficulty CurrentDifficulty();
    void SetCurrentDifficulty(Difficulty difficulty);

    // Tutorials
    const Texts& SeenTutorials();
    void SetSeenTutorials(const Texts& tutorials);
    void AddSeenTutorial(const std::string& tutorialId);
    void AddTutorialPackageData(const std::string& packageId);
    void RemoveTutorialPackageData(const std::string& packageId);
    bool CheckTutorialPackageCompleted(const std::string& packageId);

    // Items and upgrades
    void AddSeenItem(const std::string& name, const std::string& state);
    void AddItemUsage(const std::string& itemName);
    int GetUsageCountForItem(const std::string& itemName);
    void SetUpgradeStageForUpgradeId(const std::string& upgradeId, int stage);
    int GetUpgradeStageForUpgradeId(const std::string& upgradeId);
    /// A lower stage than the stored one changes nothing.
    void AddUpgradedItem(const std::string& itemName, int stage);
    int GetHighestStageForUpgradedItem(const std::string& upgradeIdWithoutStage);
    bool IsLocationUpgradeBought(const std::string& upgradeId);
    void AddUpgradePopupShown(const std::string& upgradeId);
    bool UseUpgrades();

    // Characters and equipment
    const std::string& CurrentCharacterId();
    void SetCurrentCharacterId(const std::string& characterId);
    const CharactersSheetData* GetCharacterSheetData(const std::string& characterId) const;
    const CharactersSheetData* GetCurrentCharacterSheetData();
    bool TryGetCurrentCharacterSheetData(const CharactersSheetData*& data);
    bool IsPlayerCharacter(const Component& actor) const;
    const CharacterSlotsSheetData* GetCharacterSlotsSheetDataByCharacterClass(
        MechanicsEnum mechanic, const std::string& characterClass) const;
    const CharacterSlotsSheetData* GetCurrentCharacterSlotsSheetData(MechanicsEnum mechanic);
    bool CanUseInventory(MechanicsEnum mechanic) { return GetCurrentCharacterSlotsSheetData(mechanic); }
    void SaveItemToInventory(int place, const std::string& itemName);
    const OrderedMap<int, std::string>& AllEquippedItems();
    std::string GetEquippedItemForSlot(int place);

    Resources& PlayersResources();

    // Achievements
    OrderedMap<std::string, ROOT_AchievementSlotData>& GetAchievementsSlotData();
    bool TryGetAchievementSlotData(const std::string& achievementId, ROOT_AchievementSlotData*& data);
    void SetAchievementProgress(const ROOT_Achievement* achievement, int progress);
    std::vector<ROOT_Achievement*> GetAchievementsWithStagesStatus(ROOT_AchievementStageStatusEnum status,
                                                                   bool includeStory);
    std::vector<ROOT_Achievement*> GetUnlockedAchievements(bool includeStory);
    void ResetAchievement(ROOT_Achievement* achievement);
    /// Only tells the others.
    void ResetAchievements(const std::vector<ROOT_Achievement*>& achievements);
    void LoadAchievements();
    /// -1 when none was taken.
    int GetStageRewardTakenOfAchievement(const std::string& achievementId);
    void IncreaseStageRewardTakenOfAchievement(const std::string& achievementId);
    void SetStageRewardTakenOfAchievement(const std::string& achievementId, int stage);

    // Collectibles
    bool TryGetCollectibleData(const std::string& scene, ROOT_CollectiblesSlotData*& data);
    ROOT_CollectiblesSlotData& AddCollectibleData(const std::string& scene);

    // Badges
    const OrderedSet<std::string>& Notifications();
    std::vector<ROOT_NotificationsQueueData>& NotificationsQueue();
    bool TryToAddNotification(const std::string& path);
    /// Whether some badge has the name as a whole part of its path.
    bool IsNotificationActive(std::string_view name);
    /// Whatever ends with the path.
    void RemoveNotification(std::string_view path);
    static bool IsPartOfPath(std::string_view path, std::string_view name);
    static bool IsNotificationPath(std::string_view path, std::string_view subPath);

protected:
    virtual std::string PLAYER_PREFS_SAVE_PREFIX() const { return "PlayerProfile"; }
    virtual Slot DeserializeSlot(const std::string& text) const;
    virtual void PrepareSelectedSlot();
    virtual bool ShouldSetFirstEpisode() const { return currentEpisode.empty(); }
    virtual bool ShouldSetCurrentEpisode() const { return true; }
    virtual void SetLevelCompleted(const std::string& levelId, ROOT_LevelData& data, bool& firstComplete,
                                   bool forceComplete);

private:
    bool IsMultiplayer() const;
    int FindPlace(const std::string& profileName) const;
    void ReadSaves();
    void InternalSave(bool clearFirst);
    Routine SaveCoroutine(bool debugSave);
    void StartSaveWait(bool debugSave);
    Routine WatchSave();
    static void ClearPrefs();
    void GainAllItems();
    std::string GetLastLevelUnlockedOnEpisode(const std::string& episodeId);
    void TryUnlockSideLevels(const std::string& levelId);
    /// Says so when an episode has no levels.
    bool TryGetFilledEpisode(const std::string& episodeId, Texts& levels) const;
    bool TryGetAchievementByID(const std::string& id, ROOT_Achievement*& achievement) const;

    std::array<Slot, MAX_SLOTS_NUMBER> slots;
    Slot currentSinglePlayerSlot;
    Slot currentMultiplayerSlot;
    std::string currentProfileName;
    SaveFiles files;
    std::string currentEpisode;
    std::string currentChapter;
    bool firstLaunch = true;

    Running saveWait;  ///< the 15 seconds after a save
    Running saveWatch;
    SaveTroubles saveTroubles;
    bool saveAfterWait = false;
    int changesTogether = 0;
    bool clearPrefsBeforeSave = false;
};

}  // namespace Root
