/*
 * Answers questions about the order of levels, episodes, chapters and places from the loaded
 * tables, and keeps no state of its own. The order of levels comes from LevelOrder::OfStory(),
 * episodes and chapters from the hierarchy, and visible numbers and place titles from sheet rows.
 * The hierarchy lookups give an empty text, an empty list or false both for an unknown id and
 * while nothing is loaded, so a caller can't tell these cases apart.
 */
#include "game/data/StoryOrder.h"

#include <algorithm>
#include <utility>

#include "engine/base/Text.h"
#include "game/core/Report.h"
#include "game/data/LevelIds.h"
#include "game/data/LevelOrder.h"
#include "game/data/ROOT_LevelsHierarchy.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/data/Tables.h"
#include "game/data/sheets/ROOT_MainSpreadSheet.h"
#include "game/data/sheets/ROOT_NavbarSheet.h"
#include "game/data/sheets/ROOT_StoryLevelsSheet.h"

namespace Root {
namespace {

const ROOT_Episode* FindEpisode(const std::string& episodeId) {
    const ROOT_LevelsHierarchy* const story = tables::Hierarchy();
    return story ? story->GetEpisodeFromId(episodeId) : nullptr;
}

// The result is a reference, so the empty fallback is static and outlives the call.
const std::vector<ROOT_Episode*>& AllEpisodes() {
    static const std::vector<ROOT_Episode*> none;
    const ROOT_LevelsHierarchy* const story = tables::Hierarchy();
    return story ? story->Episodes() : none;
}

template <class List, class Item>
bool Contains(const List& list, const Item& item) {
    return std::ranges::find(list, item) != std::ranges::end(list);
}

bool UsesAnyOf(const ROOT_Episode& episode, const std::vector<std::string>& locations) {
    return std::ranges::any_of(locations,
                               [&](const std::string& place) { return Contains(episode.UsedLocations(), place); });
}

/// "episode_12" is number 12.
int NumberAfterUnderscore(std::string_view id) {
    // Only the second part is read, so "episode_12_b" is number 12 as well.
    const std::vector<std::string_view> parts = engine::text::Split(id, '_');
    const auto number = parts.size() > 1 ? engine::text::ToInteger(parts[1]) : std::nullopt;
    // A number too large for int is reported like a missing one and gives -1 instead of being cut
    // off.
    if (number && std::in_range<int>(*number)) return static_cast<int>(*number);
    Report::CodeError("There is no number in \"{0}\"", id);
    return -1;
}

}  // namespace

LevelTypeFlags StoryOrder::GetLevelFlagsByName(std::string_view levelId) {
    return LevelOrder::KindOf(levelId);
}

bool StoryOrder::IsLevelFlaggedAs(std::string_view levelId, LevelTypeFlags flags) {
    return GetLevelFlagsByName(levelId) & flags;
}

bool StoryOrder::IsLevelStory(const std::string& levelId) {
    return LevelOrder::OfStory().Contains(levelId);
}

std::string StoryOrder::GetOffsetLevel(const std::string& levelId, int offset, LevelTypeFlags flags) {
    return LevelOrder::OfStory().Offset(levelId, offset, flags);
}

std::string StoryOrder::GetNextLevel(const std::string& levelId, LevelTypeFlags flags) {
    return GetOffsetLevel(levelId, 1, flags);
}

std::string StoryOrder::GetPreviousLevel(const std::string& levelId, LevelTypeFlags flags) {
    return GetOffsetLevel(levelId, -1, flags);
}

// Collects levels of the given kind while walking from levelId by offset. With a, b, c and d all
// of that kind, going from a until d by 1 gives b and c: neither the start nor the end is
// included.
OrderedSet<std::string> StoryOrder::GetNextLevelsUntil(const std::string& levelId, const std::string& untilId,
                                                       int offset, LevelTypeFlags flags) {
    OrderedSet<std::string> levels;
    std::string last = levelId;
    // The end is tested on the neighbour of any kind, while the step below goes to the neighbour
    // of the wanted kind. The test on last ends the walk once a step has found no such level.
    for (std::string neighbour = GetOffsetLevel(last, offset, LevelTypeFlags::All);
         !last.empty() && !neighbour.empty() && neighbour != untilId;
         neighbour = GetOffsetLevel(last, offset, LevelTypeFlags::All)) {
        last = GetOffsetLevel(last, offset, flags);
        levels.Add(last);  // an empty one stands for the end of the story
    }
    // Matters when the loop never ran: last is still levelId, so the start itself is returned if
    // it is of the kind. After a step, last is in the set already and adding it changes nothing.
    if (IsLevelFlaggedAs(last, flags)) levels.Add(last);
    return levels;
}

int StoryOrder::GetLevelNumber(const std::string& levelId, bool countOnlySameType) {
    const LevelOrder& order = LevelOrder::OfStory();
    return countOnlySameType ? order.NumberInGenre(levelId) : order.Number(levelId);
}

std::string StoryOrder::GetLevelByNumber(int number, LevelTypeFlags flags) {
    return LevelOrder::OfStory().ByNumber(number, flags);
}

std::string StoryOrder::GetLevelVisibleNumber(const std::string& levelId) {
    const StoryLevelSheetData* const row = ROOT_StoryLevelsSheet::RowOf(levelId);
    return row ? row->number : "";
}

std::string StoryOrder::GetLevelVisibleNumbers(const Texts& levelIds) {
    std::string numbers;
    // The separator depends on the text so far, not on the position, so leading levels without a
    // visible number leave no comma in front: none, "3" and "4" give "3, 4".
    for (const std::string& id : levelIds) numbers += (numbers.empty() ? "" : ", ") + GetLevelVisibleNumber(id);
    return numbers;
}

// Equal numbers count as before, so a level is before itself. With onlyStoryLevel each id is
// replaced by the story level preceding it; two levels that follow the same story level are then
// equal, and the answer is true in both directions.
bool StoryOrder::IsLevelBeforeLevel(const std::string& first, const std::string& second, bool onlyStoryLevel) {
    const LevelOrder& order = LevelOrder::OfStory();
    const auto number = [&](const std::string& id) {
        return order.Number(onlyStoryLevel ? order.Offset(id, -1, LevelTypeFlags::Story) : id);
    };
    return number(second) >= number(first);
}

bool StoryOrder::IsLevelWithoutMap(const std::string& levelId) {
    const ROOT_MainConfig* const config = tables::Config();
    // The limit is inclusive: with levelsWithoutMap at 3, level 3 has no map and level 4 has one.
    // The empty id is ruled out first, since its number of -1 would pass the comparison.
    return config && !levelId.empty() && GetLevelNumber(levelId) <= config->levelsWithoutMap;
}

std::string StoryOrder::GetLastStoryLevel() {
    return LevelOrder::OfStory().Last(LevelTypeFlags::Story);
}

StoryOrder::Texts StoryOrder::GetEpisodeLevels(const std::string& episodeId) {
    Texts ids;
    if (const ROOT_Episode* const episode = FindEpisode(episodeId))
        for (const ROOT_Level* const level : episode->Levels()) ids.push_back(level->ID());
    return ids;
}

std::string StoryOrder::GetEpisodeIdFromLevelName(const std::string& levelId) {
    const ROOT_LevelsHierarchy* const story = tables::Hierarchy();
    const ROOT_Level* const level = story ? story->GetLevelFromId(levelId) : nullptr;
    return level ? level->Episode().ID() : "";
}

// Goes through all episodes without stopping, so if several share the id, the last one that has
// levels decides.
std::string StoryOrder::GetLastEpisodeLevel(const std::string& episodeId) {
    std::string last;
    for (const ROOT_Episode* const episode : AllEpisodes())
        if (episode->ID() == episodeId && !episode->Levels().empty()) last = episode->Levels().back()->ID();
    return last;
}

bool StoryOrder::ChapterContainsEpisode(const std::string& chapterId, const std::string& episodeId) {
    const ROOT_LevelsHierarchy* const story = tables::Hierarchy();
    const ROOT_Chapter* const chapter = story ? story->GetChapterFromId(chapterId) : nullptr;
    return chapter && std::ranges::any_of(chapter->Episodes(),
                                          [&](const ROOT_Episode* episode) { return episode->ID() == episodeId; });
}

std::string StoryOrder::GetOffsetEpisode(const std::string& episodeId, int offset) {
    const std::vector<ROOT_Episode*>& all = AllEpisodes();
    const auto found =
        std::ranges::find_if(all, [&](const ROOT_Episode* episode) { return episode->ID() == episodeId; });
    // Signed, so that a step before the first episode shows as a negative index.
    const std::ptrdiff_t index = found - all.begin() + offset;
    // The test for a missing id has to stay: an unknown id starts from the end of the list, so
    // among three episodes an offset of -1 would give index 2, a valid one.
    return found == all.end() || index < 0 || index >= std::ssize(all) ? ""
                                                                       : all[static_cast<std::size_t>(index)]->ID();
}

int StoryOrder::GetEpisodeNumberFromName(std::string_view episodeId) {
    return NumberAfterUnderscore(episodeId);
}

std::string StoryOrder::GetEpisodeTitleId(std::string_view episodeId) {
    // The word is part of a text id, not a text to show, so changing or translating it here would
    // break the lookup of the title.
    return episodeId.empty() ? "" : "Episode " + std::to_string(GetEpisodeNumberFromName(episodeId));
}

int StoryOrder::GetChapterNumberFromName(std::string_view chapterId) {
    return NumberAfterUnderscore(chapterId);
}

bool StoryOrder::DoesEpisodeContainsLocation(const std::string& episodeId, const std::string& location) {
    return DoesEpisodeContainsAnyLocation(episodeId, {location});
}

// One shared place is enough. An empty list of places gives false.
bool StoryOrder::DoesEpisodeContainsAnyLocation(const std::string& episodeId, const Texts& locations) {
    const ROOT_Episode* const episode = FindEpisode(episodeId);
    return episode && UsesAnyOf(*episode, locations);
}

bool StoryOrder::DoesEpisodeContainsLevel(const std::string& episodeId, const std::string& levelId) {
    return Contains(GetEpisodeLevels(episodeId), levelId);
}

// Keeps the order of the hierarchy and names an episode once, however many of the places it uses.
StoryOrder::Texts StoryOrder::GetEpisodesOnLocations(const Texts& locations) {
    Texts ids;
    for (const ROOT_Episode* const episode : AllEpisodes())
        if (UsesAnyOf(*episode, locations)) ids.push_back(episode->ID());
    return ids;
}

std::string StoryOrder::GetLocationNameByEpisodeID(const std::string& episodeId) {
    const ROOT_MainSpreadSheet* const main = tables::Main();
    if (!main || !main->navbarSheet) return "";
    // The name is the title of the first navbar row for this episode; further rows with the same
    // episode are ignored.
    const auto page = std::ranges::find(main->navbarSheet->Rows, episodeId, &NavbarSheetData::episode);
    return page == main->navbarSheet->Rows.end() ? "" : page->title;
}

// Gathers the places of all episodes with this id. The set drops repeated places and keeps the
// order in which they were first met.
StoryOrder::Texts StoryOrder::GetEpisodeLocations(const std::string& episodeId) {
    OrderedSet<std::string> locations;
    for (const ROOT_Episode* const episode : AllEpisodes())
        if (episode->ID() == episodeId)
            for (const std::string& location : episode->UsedLocations()) locations.Add(location);
    return locations.Items();
}

std::string StoryOrder::GetLocationNameFromLevelName(const std::string& levelId) {
    return LevelIds::GetSceneForContent(levelId);
}

int StoryOrder::GetLocationNumberFromLevelName(const std::string& levelId) {
    // Kept in a local because the view taken below points into it.
    const std::string location = GetLocationNameFromLevelName(levelId);
    // Takes what stands before the first underscore, so "12_harbour" gives 12. Without an
    // underscore the whole name is tried, and a name that doesn't start with a number ends as -1.
    const auto number = engine::text::ToInteger(std::string_view(location).substr(0, location.find('_')));
    return number && std::in_range<int>(*number) ? static_cast<int>(*number) : -1;
}

}  // namespace Root
