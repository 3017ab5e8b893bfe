#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "game/Forward.h"
#include "game/core/LevelTypeFlags.h"

namespace Root {

/// The story as the tables order it: which level follows which, and what belongs to an episode, a chapter and a
/// place. It knows nothing of players; what they have reached is the profile's, which answers these questions too.
///
/// Levels, episodes and places are ids; an empty one stands for none.
class StoryOrder {
public:
    using Texts = std::vector<std::string>;

    // Levels
    static LevelTypeFlags GetLevelFlagsByName(std::string_view levelId);
    static bool IsLevelFlaggedAs(std::string_view levelId, LevelTypeFlags flags);
    static bool IsLevelStory(const std::string& levelId);
    static std::string GetOffsetLevel(const std::string& levelId, int offset, LevelTypeFlags flags);
    static std::string GetNextLevel(const std::string& levelId, LevelTypeFlags flags);
    static std::string GetPreviousLevel(const std::string& levelId, LevelTypeFlags flags);
    static OrderedSet<std::string> GetNextLevelsUntil(const std::string& levelId, const std::string& untilId,
                                                      int offset, LevelTypeFlags flags);
    /// From 1; -1 for no level.
    static int GetLevelNumber(const std::string& levelId, bool countOnlySameType = false);
    static std::string GetLevelByNumber(int number, LevelTypeFlags flags);
    static std::string GetLevelVisibleNumber(const std::string& levelId);
    static std::string GetLevelVisibleNumbers(const Texts& levelIds);
    static bool IsLevelBeforeLevel(const std::string& first, const std::string& second, bool onlyStoryLevel);
    static bool IsLevelWithoutMap(const std::string& levelId);
    static std::string GetLastStoryLevel();
    static std::string LastLevel() { return GetLastStoryLevel(); }

    // Episodes and chapters
    static Texts GetEpisodeLevels(const std::string& episodeId);
    static std::string GetEpisodeIdFromLevelName(const std::string& levelId);
    static std::string GetLastEpisodeLevel(const std::string& episodeId);
    static bool ChapterContainsEpisode(const std::string& chapterId, const std::string& episodeId);
    static std::string GetOffsetEpisode(const std::string& episodeId, int offset);
    static int GetEpisodeNumberFromName(std::string_view episodeId);
    /// The id of its title among the texts: "Episode 3".
    static std::string GetEpisodeTitleId(std::string_view episodeId);
    static int GetChapterNumberFromName(std::string_view chapterId);

    // Places
    static bool DoesEpisodeContainsLocation(const std::string& episodeId, const std::string& location);
    static bool DoesEpisodeContainsAnyLocation(const std::string& episodeId, const Texts& locations);
    static bool DoesEpisodeContainsLevel(const std::string& episodeId, const std::string& levelId);
    static Texts GetEpisodesOnLocation(const std::string& location) { return GetEpisodesOnLocations({location}); }
    static Texts GetEpisodesOnLocations(const Texts& locations);
    static std::string GetLocationNameByEpisodeID(const std::string& episodeId);
    static Texts GetEpisodeLocations(const std::string& episodeId);
    static std::string GetLocationNameFromLevelName(const std::string& levelId);
    static int GetLocationNumberFromLevelName(const std::string& levelId);
};

}  // namespace Root
