#pragma once

#include <string>
#include <vector>

#include "engine/base/OrderedSet.h"
#include "game/data/StoryOrder.h"
#include "game/profile/LevelNews.h"
#include "game/profile/SlotInUse.h"

namespace Root {

class LevelData;
class LevelRewardData;
class ROOT_Level;
class ROOT_LevelsSheet;
struct ROOT_LevelData;
enum class Difficulty;
enum class TimelineType;

/// What a player has reached in the story: which levels are open, which were won or told, and where to go on. The
/// story's own order stands in StoryOrder.
class LevelProgress : public StoryOrder, public virtual SlotInUse {
public:
    LevelNews News;
    std::string currentLevel;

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
    /// False for a level whose genre is still missing in this build, while others are there. Its record says
    /// nothing of that: with the genre it opens by itself.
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
    /// Stays locked until a map has shown the news; empty for none.
    std::string LevelAfterNews();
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
    /// Whether things can be made better by now.
    bool UseUpgrades();

protected:
    ~LevelProgress() = default;
    /// The latest that is open and not won.
    void FindCurrentLevel();
    virtual bool ShouldSetFirstEpisode() const { return currentEpisode.empty(); }
    virtual bool ShouldSetCurrentEpisode() const { return true; }
    virtual void SetLevelCompleted(const std::string& levelId, ROOT_LevelData& data, bool& firstComplete,
                                   bool forceComplete);

private:
    std::string GetLastLevelUnlockedOnEpisode(const std::string& episodeId);
    void TryUnlockSideLevels(const std::string& levelId);
    /// Says so when an episode has no levels.
    bool TryGetFilledEpisode(const std::string& episodeId, Texts& levels) const;

    std::string currentEpisode;
    std::string currentChapter;
};

}  // namespace Root
