// ROOT_PlayerProfile: how far the player has come in the episodes, chapters and places of the story.
#include <algorithm>

#include "game/core/Report.h"
#include "game/core/genre/IMainManager.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/data/LevelIds.h"
#include "game/data/ROOT_LevelsHierarchy.h"
#include "game/data/Tables.h"
#include "game/data/sheets/ROOT_LevelsSheet.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/profile/ROOT_Slot.h"

namespace Root {

// Follows the hierarchy's order only as far as the unbroken run of unlocked levels reaches. Empty
// if the very first level is locked or there is no hierarchy.
std::string ROOT_PlayerProfile::LastUnlockedLevel() {
    std::string last;
    if (const ROOT_LevelsHierarchy* const story = tables::Hierarchy())
        for (const ROOT_Level* const level : story->Levels()) {
            if (!IsLevelUnlocked(level->ID())) break;
            last = level->ID();
        }
    return last;
}

// Serves as the guard for the episode checks below: they go on only with a list that has at least
// one level, and a missing episode leaves a warning.
bool ROOT_PlayerProfile::TryGetFilledEpisode(const std::string& episodeId, Texts& levels) const {
    levels = GetEpisodeLevels(episodeId);
    if (levels.empty()) Report::Warning("There are no levels in episode");
    return !levels.empty();
}

bool ROOT_PlayerProfile::IsEpisodeFullyUnlocked(const std::string& episodeId) {
    Texts levels;
    // The guard runs first; without it, all_of would answer true for an episode that has no
    // levels.
    return TryGetFilledEpisode(episodeId, levels) &&
           std::ranges::all_of(levels, [this](const std::string& id) { return IsLevelCompleted(id); });
}

bool ROOT_PlayerProfile::IsEpisodeUnlocked(const std::string& episodeId) {
    Texts levels;
    const std::string first = GetLevelByNumber(1, LevelTypeFlags::Story);
    return TryGetFilledEpisode(episodeId, levels) && std::ranges::any_of(levels, [&](const std::string& id) {
               const ROOT_LevelData* const data = GetLevelData(id);
               // The first Story level opens its episode even while marked as locked, but a level
               // without data never does.
               return data && (data->unlocked || id == first);
           });
}

// The crown count alone does not decide: the first level must be unlocked too, and 0 out of 0 is
// no completion.
bool ROOT_PlayerProfile::IsEpisodeCompleted(const std::string& episodeId) {
    Texts levels;
    if (!TryGetFilledEpisode(episodeId, levels)) return false;
    int maxCrowns = 0;
    int currentCrowns = 0;
    GetCrownsCountForEpisode(episodeId, maxCrowns, currentCrowns);
    const ROOT_LevelData* const first = GetLevelData(levels.front());
    return first && first->unlocked && maxCrowns > 0 && currentCrowns == maxCrowns;
}

void ROOT_PlayerProfile::GetCrownsCountForEpisode(const std::string& episodeId, int& maxCrowns,
                                                  int& currentCrowns) {
    maxCrowns = 0;
    currentCrowns = 0;
    for (const std::string& id : GetEpisodeLevels(episodeId)) {
        if (id.empty()) continue;
        ++maxCrowns;
        // A missing entry or a negative diamond value raises only the maximum. Values of 0 and -1
        // give one crown of two.
        if (const ROOT_LevelData* const data = GetLevelData(id); data && data->diamond >= 0) ++currentCrowns;
    }
}

bool ROOT_PlayerProfile::NextEpisodeAvaliable() {
    return ChapterContainsEpisode(CurrentChapter(), CurrentEpisode()) && IsEpisodeFullyUnlocked(CurrentEpisode());
}

const std::string& ROOT_PlayerProfile::CurrentChapter() {
    const ROOT_LevelsHierarchy* const story = tables::Hierarchy();
    // Repairs a stored chapter id that the hierarchy no longer finds. The field itself changes,
    // but no save is asked for here.
    if (story && !story->Chapters().empty() && !story->GetChapterFromId(currentChapter))
        currentChapter = story->Chapters().front()->ID();
    return currentChapter;
}

std::string ROOT_PlayerProfile::GetLastUnlockedEpisodeOnLocations(const Texts& locations) {
    const Texts episodes = GetEpisodesOnLocations(locations);
    // Reverse iterators make the latest episode the first candidate, so the search ends at the
    // first unlocked one.
    const auto last = std::find_if(episodes.rbegin(), episodes.rend(),
                                   [this](const std::string& id) { return IsEpisodeUnlocked(id); });
    return last == episodes.rend() ? "" : *last;
}

// Tries three answers in turn: the last unlocked episode if it is on these places, then the first
// that is unlocked but not completed, then the last unlocked one here. The last step may still
// give an empty id.
std::string ROOT_PlayerProfile::GetEarliestUnfinishedEpisodeOnLocations(const Texts& locations) {
    const Texts episodes = GetEpisodesOnLocations(locations);
    if (const std::string current = LastUnlockedEpisodeName();
        std::ranges::find(episodes, current) != episodes.end())
        return current;
    const auto first = std::ranges::find_if(
        episodes, [this](const std::string& id) { return IsEpisodeUnlocked(id) && !IsEpisodeCompleted(id); });
    return first == episodes.end() ? GetLastUnlockedEpisodeOnLocations(locations) : *first;
}

ROOT_PlayerProfile::Texts ROOT_PlayerProfile::GetLevelsOnLocation(const std::string& location) {
    Texts ids;
    // The place of each level is looked up through its scene, so every call goes over all level
    // data; avoid calling this repeatedly.
    for (const auto& [id, data] : AllLevelsDatas())
        if (!id.empty() && GetLocationNameFromLevelName(id) == location) ids.push_back(id);
    return ids;
}

// Later entries replace earlier ones, so the result follows the order of the level data and not
// the time of unlocking.
std::string ROOT_PlayerProfile::GetLastLevelUnlockedOnLocation(const std::string& location) {
    std::string last;
    for (const std::string& id : GetLevelsOnLocation(location))
        if (GetLevelData(id)->unlocked) last = id;
    return last;
}

// Null comes back after a report when the genre has no model, the model has no manager, or the
// manager has no sheet for the location.
const ROOT_LevelsSheet* ROOT_PlayerProfile::GetLevelsSheetFromLevel(const std::string& levelId) const {
    const MechanicsEnum genre = MechanicsConnector::GetMechanicType(LevelIds::GenreOf(levelId));
    const std::string location = GetLocationNameFromLevelName(levelId);
    const MechanicsConnector::Model* const model = MechanicsConnector::PeekMechanicsModel(genre);
    if (model && model->MainManager)
        if (const auto* const sheet = model->MainManager->LocationsLevels().Find(location)) return sheet->get();
    Report::SheetError(location,
                       "There is no " + levelId + " in " + location + " sheet. Sheet is not loaded or is invalid.");
    return nullptr;
}

// Places already known change nothing, and a list made up only of them asks for no save.
void ROOT_PlayerProfile::DiscoverLocations(const Texts& locations) {
    bool isAnyNew = false;
    for (const std::string& location : locations) isAnyNew |= SelectedSlot().discoveredLocations.Add(location);
    if (isAnyNew) Save();
}

bool ROOT_PlayerProfile::IsLocationDiscovered(const std::string& location) {
    return IsAnyLocationDiscovered({location});
}

// Looks only at the selected slot, so each profile has its own discoveries. An empty list gives
// false.
bool ROOT_PlayerProfile::IsAnyLocationDiscovered(const Texts& locations) {
    return std::ranges::any_of(
        locations, [this](const std::string& place) { return SelectedSlot().discoveredLocations.Contains(place); });
}

}  // namespace Root
