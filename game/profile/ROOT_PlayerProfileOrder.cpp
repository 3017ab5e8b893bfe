// ROOT_PlayerProfile: which level follows which, and what belongs to an episode, a chapter and a place.
#include <algorithm>

#include "engine/base/Text.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/data/ROOT_LevelsHierarchy.h"
#include "game/data/ROOT_LevelsSheet.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/data/ROOT_MainSpreadSheet.h"
#include "game/data/ROOT_NavbarSheet.h"
#include "game/data/ROOT_StoryLevelsSheet.h"
#include "game/flow/ROOT_MainManager.h"
#include "game/mechanics/IMainManager.h"
#include "game/mechanics/MechanicsConnector.h"
#include "game/platform/ROOT_ScenesManager.h"
#include "game/profile/LevelOrder.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/profile/Tables.h"

namespace Root {
namespace {

// A missing hierarchy gives null here, so callers test the result once instead of checking the
// table and the episode apart.
const ROOT_Episode* FindEpisode(const std::string& episodeId) {
    const ROOT_LevelsHierarchy* const story = tables::Hierarchy();
    return story ? story->GetEpisodeFromId(episodeId) : nullptr;
}

// Hands out a reference, so the fallback has to outlive the call: without a hierarchy, callers
// loop over one static empty list and need no null test.
const std::vector<ROOT_Episode*>& AllEpisodes() {
    static const std::vector<ROOT_Episode*> none;
    const ROOT_LevelsHierarchy* const story = tables::Hierarchy();
    return story ? story->Episodes() : none;
}

template <class List, class Item>
bool Contains(const List& list, const Item& item) {
    return std::ranges::find(list, item) != std::ranges::end(list);
}

// One shared place is enough. An empty list of locations gives false for every episode.
bool UsesAnyOf(const ROOT_Episode& episode, const std::vector<std::string>& locations) {
    return std::ranges::any_of(locations,
                               [&](const std::string& place) { return Contains(episode.UsedLocations(), place); });
}

/// "episode_12" is number 12.
int NumberAfterUnderscore(std::string_view id) {
    // Only the piece after the first underscore is read, so an id without an underscore has no
    // number to offer.
    const std::vector<std::string_view> parts = engine::text::Split(id, '_');
    const auto number = parts.size() > 1 ? engine::text::ToInteger(parts[1]) : std::nullopt;
    // The range test comes before the cast, so a number too large for int is reported and becomes
    // -1 instead of being cut down to a wrong value.
    if (number && std::in_range<int>(*number)) return static_cast<int>(*number);
    Report::CodeError("There is no number in \"{0}\"", id);
    return -1;
}

}  // namespace

LevelTypeFlags ROOT_PlayerProfile::GetLevelFlagsByName(std::string_view levelId) {
    return LevelOrder::KindOf(levelId);
}

// The test is a bitwise overlap: when flags names several kinds, a level of any one of them
// passes.
bool ROOT_PlayerProfile::IsLevelFlaggedAs(std::string_view levelId, LevelTypeFlags flags) {
    return GetLevelFlagsByName(levelId) & flags;
}

// Asks whether the id has a place in the story order, whatever its kind. It is not a test for
// LevelTypeFlags::Story; IsLevelFlaggedAs does that.
bool ROOT_PlayerProfile::IsLevelStory(const std::string& levelId) const {
    return LevelOrder::OfStory().Contains(levelId);
}

// GetNextLevel and GetPreviousLevel are this call with offsets 1 and -1. An empty result means
// there is no level that far along, and callers have to be ready for it.
std::string ROOT_PlayerProfile::GetOffsetLevel(const std::string& levelId, int offset, LevelTypeFlags flags) const {
    return LevelOrder::OfStory().Offset(levelId, offset, flags);
}

std::string ROOT_PlayerProfile::GetNextLevel(const std::string& levelId, LevelTypeFlags flags) const {
    return GetOffsetLevel(levelId, 1, flags);
}

std::string ROOT_PlayerProfile::GetPreviousLevel(const std::string& levelId, LevelTypeFlags flags) const {
    return GetOffsetLevel(levelId, -1, flags);
}

// Walks from levelId in steps of offset and collects the levels of the wanted kinds. The stop test
// looks at the direct neighbour of any kind, while the step itself moves by flags. With the order
// A, B, C and all kinds allowed, going from A until C by 1 adds B, then sees C as the neighbour
// and stops, so the result is B alone.
OrderedSet<std::string> ROOT_PlayerProfile::GetNextLevelsUntil(const std::string& levelId,
                                                               const std::string& untilId, int offset,
                                                               LevelTypeFlags flags) const {
    OrderedSet<std::string> levels;
    std::string last = levelId;
    for (std::string neighbour = GetOffsetLevel(last, offset, LevelTypeFlags::All);
         !last.empty() && !neighbour.empty() && neighbour != untilId;
         neighbour = GetOffsetLevel(last, offset, LevelTypeFlags::All)) {
        last = GetOffsetLevel(last, offset, flags);
        levels.Add(last);  // an empty one stands for the end of the story
    }
    // After at least one step this level is already in the set. If the first neighbour was untilId
    // or empty, the loop never ran and last is still levelId, which is then added when its kind
    // fits.
    if (IsLevelFlaggedAs(last, flags)) levels.Add(last);
    return levels;
}

// The plain number is the place in the whole story order; with countOnlySameType the place is
// counted within the level's genre instead.
int ROOT_PlayerProfile::GetLevelNumber(const std::string& levelId, bool countOnlySameType) const {
    const LevelOrder& order = LevelOrder::OfStory();
    return countOnlySameType ? order.NumberInGenre(levelId) : order.Number(levelId);
}

// Counting starts at 1: IsEpisodeUnlocked asks for number 1 to get the opening Story level.
std::string ROOT_PlayerProfile::GetLevelByNumber(int number, LevelTypeFlags flags) const {
    return LevelOrder::OfStory().ByNumber(number, flags);
}

// This is the text from the level's sheet row, which need not agree with the position that
// GetLevelNumber gives. No sheet or no row gives an empty text.
std::string ROOT_PlayerProfile::GetLevelVisibleNumber(const std::string& levelId) const {
    const std::shared_ptr<ROOT_StoryLevelsSheet>& story = tables::StoryLevels();
    const StoryLevelSheetData* const row = story ? story->Rows.Find(levelId) : nullptr;
    return row ? row->number : "";
}

std::string ROOT_PlayerProfile::GetLevelVisibleNumbers(const Texts& levelIds) const {
    std::string numbers;
    // The separator goes in front of an entry once there is text before it, so rows numbered "4"
    // and "5" give "4, 5" with nothing trailing.
    for (const std::string& id : levelIds) numbers += (numbers.empty() ? "" : ", ") + GetLevelVisibleNumber(id);
    return numbers;
}

// Equal numbers give true, so a level counts as being before itself.
bool ROOT_PlayerProfile::IsLevelBeforeLevel(const std::string& first, const std::string& second,
                                            bool onlyStoryLevel) {
    const LevelOrder& order = LevelOrder::OfStory();
    const auto number = [&](const std::string& id) {
        // With onlyStoryLevel both ids are first swapped for the Story level one step back. Two
        // levels that follow the same Story level therefore compare as equal, and the answer is
        // true in either direction.
        return order.Number(onlyStoryLevel ? order.Offset(id, -1, LevelTypeFlags::Story) : id);
    };
    return number(second) >= number(first);
}

// The limit is inclusive: with levelsWithoutMap at 3, level number 3 has no map and number 4 has
// one. An empty id or a missing config gives false before any number is looked up.
bool ROOT_PlayerProfile::IsLevelWithoutMap(const std::string& levelId) const {
    const ROOT_MainConfig* const config = tables::Config();
    return config && !levelId.empty() && GetLevelNumber(levelId) <= config->levelsWithoutMap;
}

std::string ROOT_PlayerProfile::GetLastStoryLevel() const {
    return LevelOrder::OfStory().Last(LevelTypeFlags::Story);
}

std::string ROOT_PlayerProfile::LastUnlockedLevel() {
    std::string last;
    if (const ROOT_LevelsHierarchy* const story = tables::Hierarchy())
        for (const ROOT_Level* const level : story->Levels()) {
            // Stops at the first locked level, so one that was unlocked further on, past a gap, is
            // not reported. With levels 1, 2 and 4 unlocked the answer is level 2.
            if (!IsLevelUnlocked(level->ID())) break;
            last = level->ID();
        }
    return last;
}

// An episode that cannot be found gives an empty list, the same as one without levels;
// TryGetFilledEpisode relies on this to treat both alike.
ROOT_PlayerProfile::Texts ROOT_PlayerProfile::GetEpisodeLevels(const std::string& episodeId) const {
    Texts ids;
    if (const ROOT_Episode* const episode = FindEpisode(episodeId))
        for (const ROOT_Level* const level : episode->Levels()) ids.push_back(level->ID());
    return ids;
}

std::string ROOT_PlayerProfile::GetEpisodeIdFromLevelName(const std::string& levelId) const {
    const ROOT_LevelsHierarchy* const story = tables::Hierarchy();
    const ROOT_Level* const level = story ? story->GetLevelFromId(levelId) : nullptr;
    return level ? level->Episode().ID() : "";
}

// Compares ids over the whole list without stopping early, so if an id occurred twice the later
// episode that has levels would win. An episode without levels leaves the result empty, and back()
// is not called on it.
std::string ROOT_PlayerProfile::GetLastEpisodeLevel(const std::string& episodeId) const {
    std::string last;
    for (const ROOT_Episode* const episode : AllEpisodes())
        if (episode->ID() == episodeId && !episode->Levels().empty()) last = episode->Levels().back()->ID();
    return last;
}

// Whatever levels held before is replaced, also on failure. A true result promises at least one
// id, which IsEpisodeCompleted needs for front().
bool ROOT_PlayerProfile::TryGetFilledEpisode(const std::string& episodeId, Texts& levels) const {
    levels = GetEpisodeLevels(episodeId);
    if (levels.empty()) Report::Warning("There are no levels in episode");
    return !levels.empty();
}

// Asks for completed levels, not merely unlocked ones. The test for an empty episode matters
// because all_of over no levels is true, which would make an unknown episode count as done.
bool ROOT_PlayerProfile::IsEpisodeFullyUnlocked(const std::string& episodeId) {
    Texts levels;
    return TryGetFilledEpisode(episodeId, levels) &&
           std::ranges::all_of(levels, [this](const std::string& id) { return IsLevelCompleted(id); });
}

// One unlocked level opens the episode. The episode holding the first Story level is open even
// while that level is not marked as unlocked, so a new player has somewhere to start; its level
// data must still exist.
bool ROOT_PlayerProfile::IsEpisodeUnlocked(const std::string& episodeId) {
    Texts levels;
    const std::string first = GetLevelByNumber(1, LevelTypeFlags::Story);
    return TryGetFilledEpisode(episodeId, levels) && std::ranges::any_of(levels, [&](const std::string& id) {
               const ROOT_LevelData* const data = GetLevelData(id);
               return data && (data->unlocked || id == first);
           });
}

bool ROOT_PlayerProfile::IsEpisodeCompleted(const std::string& episodeId) {
    Texts levels;
    if (!TryGetFilledEpisode(episodeId, levels)) return false;
    int maxCrowns = 0;
    int currentCrowns = 0;
    GetCrownsCountForEpisode(episodeId, maxCrowns, currentCrowns);
    const ROOT_LevelData* const first = GetLevelData(levels.front());
    // Needs a crown for each level and an unlocked first level. With five levels and four crowns
    // the counts are 5 and 4, so the episode is unfinished. The maxCrowns test keeps 0 of 0 from
    // passing as complete.
    return first && first->unlocked && maxCrowns > 0 && currentCrowns == maxCrowns;
}

// Both results are reset first, so callers may pass variables holding anything, and an unknown
// episode gives 0 and 0.
void ROOT_PlayerProfile::GetCrownsCountForEpisode(const std::string& episodeId, int& maxCrowns,
                                                  int& currentCrowns) {
    maxCrowns = 0;
    currentCrowns = 0;
    for (const std::string& id : GetEpisodeLevels(episodeId)) {
        if (id.empty()) continue;
        ++maxCrowns;
        // A diamond value of 0 already earns the crown; only a negative value or missing data
        // withholds it. Values of 2, 0 and -1 give two crowns out of three.
        if (const ROOT_LevelData* const data = GetLevelData(id); data && data->diamond >= 0) ++currentCrowns;
    }
}

// Both conditions concern the current episode: it has to belong to the current chapter, and all
// its levels have to be completed.
bool ROOT_PlayerProfile::NextEpisodeAvaliable() {
    return ChapterContainsEpisode(CurrentChapter(), CurrentEpisode()) && IsEpisodeFullyUnlocked(CurrentEpisode());
}

bool ROOT_PlayerProfile::ChapterContainsEpisode(const std::string& chapterId, const std::string& episodeId) const {
    const ROOT_LevelsHierarchy* const story = tables::Hierarchy();
    const ROOT_Chapter* const chapter = story ? story->GetChapterFromId(chapterId) : nullptr;
    return chapter && std::ranges::any_of(chapter->Episodes(),
                                          [&](const ROOT_Episode* episode) { return episode->ID() == episodeId; });
}

// Steps through the episodes of the whole story, so the result may lie in another chapter.
std::string ROOT_PlayerProfile::GetOffsetEpisode(const std::string& episodeId, int offset) const {
    const std::vector<ROOT_Episode*>& all = AllEpisodes();
    const auto found =
        std::ranges::find_if(all, [&](const ROOT_Episode* episode) { return episode->ID() == episodeId; });
    const std::ptrdiff_t index = found - all.begin() + offset;
    // An unknown id puts found at the end, and a negative offset from there would land on a real
    // episode, so that case is refused by itself. With three episodes, offset 1 from the last
    // gives index 3, which is outside, and the result is empty.
    return found == all.end() || index < 0 || index >= std::ssize(all) ? ""
                                                                       : all[static_cast<std::size_t>(index)]->ID();
}

int ROOT_PlayerProfile::GetEpisodeNumberFromName(std::string_view episodeId) {
    return NumberAfterUnderscore(episodeId);
}
int ROOT_PlayerProfile::GetChapterNumberFromName(std::string_view chapterId) {
    return NumberAfterUnderscore(chapterId);
}

// Not a plain getter: a stored id that the hierarchy does not know is replaced by the first
// chapter, and the replacement stays in the field. Without a hierarchy or chapters the stored id
// is returned as it is.
const std::string& ROOT_PlayerProfile::CurrentChapter() {
    const ROOT_LevelsHierarchy* const story = tables::Hierarchy();
    if (story && !story->Chapters().empty() && !story->GetChapterFromId(currentChapter))
        currentChapter = story->Chapters().front()->ID();
    return currentChapter;
}

bool ROOT_PlayerProfile::DoesEpisodeContainsLocation(const std::string& episodeId,
                                                     const std::string& location) const {
    return DoesEpisodeContainsAnyLocation(episodeId, {location});
}

bool ROOT_PlayerProfile::DoesEpisodeContainsAnyLocation(const std::string& episodeId,
                                                        const Texts& locations) const {
    const ROOT_Episode* const episode = FindEpisode(episodeId);
    return episode && UsesAnyOf(*episode, locations);
}

bool ROOT_PlayerProfile::DoesEpisodeContainsLevel(const std::string& episodeId, const std::string& levelId) const {
    return Contains(GetEpisodeLevels(episodeId), levelId);
}

// Ids come out in the order of the hierarchy's episode list. The searches for the last and the
// earliest episode below depend on that order.
ROOT_PlayerProfile::Texts ROOT_PlayerProfile::GetEpisodesOnLocations(const Texts& locations) const {
    Texts ids;
    for (const ROOT_Episode* const episode : AllEpisodes())
        if (UsesAnyOf(*episode, locations)) ids.push_back(episode->ID());
    return ids;
}

// Searches from the back, so the first hit is the latest unlocked episode and the earlier ones are
// not checked. Empty when none is unlocked.
std::string ROOT_PlayerProfile::GetLastUnlockedEpisodeOnLocations(const Texts& locations) {
    const Texts episodes = GetEpisodesOnLocations(locations);
    const auto last = std::find_if(episodes.rbegin(), episodes.rend(),
                                   [this](const std::string& id) { return IsEpisodeUnlocked(id); });
    return last == episodes.rend() ? "" : *last;
}

std::string ROOT_PlayerProfile::GetEarliestUnfinishedEpisodeOnLocations(const Texts& locations) {
    const Texts episodes = GetEpisodesOnLocations(locations);
    // The last unlocked episode is preferred as soon as it uses one of the places, without asking
    // whether it is completed.
    if (const std::string current = LastUnlockedEpisodeName(); !current.empty() && Contains(episodes, current))
        return current;
    const auto first = std::ranges::find_if(
        episodes, [this](const std::string& id) { return IsEpisodeUnlocked(id) && !IsEpisodeCompleted(id); });
    // When every unlocked episode here is completed, the latest of them is given instead; the
    // result is empty only if none is unlocked.
    return first == episodes.end() ? GetLastUnlockedEpisodeOnLocations(locations) : *first;
}

std::string ROOT_PlayerProfile::GetLocationNameByEpisodeID(const std::string& episodeId) const {
    const ROOT_MainSpreadSheet* const main = tables::Main();
    if (!main || !main->navbarSheet) return "";
    const auto page = std::ranges::find(main->navbarSheet->Rows, episodeId, &NavbarSheetData::episode);
    return page == main->navbarSheet->Rows.end() ? "" : page->title;
}

// Goes through the levels that have profile data, not through the hierarchy, so the ids come in
// the order of AllLevelsDatas.
ROOT_PlayerProfile::Texts ROOT_PlayerProfile::GetLevelsOnLocation(const std::string& location) {
    Texts ids;
    for (const auto& [id, data] : AllLevelsDatas())
        if (!id.empty() && GetLocationNameFromLevelName(id) == location) ids.push_back(id);
    return ids;
}

// There is no early exit: each unlocked level overwrites the one before, so "last" means last in
// the order of GetLevelsOnLocation, not the most recently unlocked.
std::string ROOT_PlayerProfile::GetLastLevelUnlockedOnLocation(const std::string& location) {
    std::string last;
    for (const std::string& id : GetLevelsOnLocation(location))
        if (GetLevelData(id)->unlocked) last = id;
    return last;
}

// Gathered in a set so that a place listed more than once comes out once.
ROOT_PlayerProfile::Texts ROOT_PlayerProfile::GetEpisodeLocations(const std::string& episodeId) const {
    OrderedSet<std::string> locations;
    for (const ROOT_Episode* const episode : AllEpisodes())
        if (episode->ID() == episodeId)
            for (const std::string& location : episode->UsedLocations()) locations.Add(location);
    return locations.Items();
}

std::string ROOT_PlayerProfile::GetLocationNameFromLevelName(const std::string& levelId) {
    const ROOT_ScenesManager* const scenes = Managers::ScenesManager();
    return scenes ? scenes->GetSceneForContent(levelId) : "";
}

int ROOT_PlayerProfile::GetLocationNumberFromLevelName(const std::string& levelId) {
    const std::string location = GetLocationNameFromLevelName(levelId);
    // Here the number stands before the underscore: "7_harbour" gives 7. Without an underscore,
    // find returns npos and substr takes the whole name. Text that is no number, or one that does
    // not fit an int, ends as -1 without a report.
    const auto number = engine::text::ToInteger(std::string_view(location).substr(0, location.find('_')));
    return number && std::in_range<int>(*number) ? static_cast<int>(*number) : -1;
}

// The level's genre leads to the mechanics model, and its main manager holds the sheets by
// location. A break anywhere in that chain falls through to the same report and null, so callers
// must test the result.
const ROOT_LevelsSheet* ROOT_PlayerProfile::GetLevelsSheetFromLevel(const std::string& levelId) const {
    const MechanicsEnum genre = MechanicsConnector::GetMechanicType(tables::GenreOf(levelId));
    const std::string location = GetLocationNameFromLevelName(levelId);
    const MechanicsConnector::Model* const model = MechanicsConnector::PeekMechanicsModel(genre);
    if (model && model->MainManager)
        if (const auto* const sheet = model->MainManager->LocationsLevels().Find(location)) return sheet->get();
    Report::SheetError(location,
                       "There is no " + levelId + " in " + location + " sheet. Sheet is not loaded or is invalid.");
    return nullptr;
}

void ROOT_PlayerProfile::DiscoverLocations(const Texts& locations) {
    bool isAnyNew = false;
    // The |= evaluates Add for every location; a short-circuiting || would stop adding after the
    // first new one.
    for (const std::string& location : locations) isAnyNew |= SelectedSlot().discoveredLocations.Add(location);
    // Saving only when something was added keeps repeated visits to known places from asking for a
    // write.
    if (isAnyNew) Save();
}

bool ROOT_PlayerProfile::IsLocationDiscovered(const std::string& location) {
    return IsAnyLocationDiscovered({location});
}

bool ROOT_PlayerProfile::IsAnyLocationDiscovered(const Texts& locations) {
    return std::ranges::any_of(
        locations, [this](const std::string& place) { return SelectedSlot().discoveredLocations.Contains(place); });
}

}  // namespace Root
