/*
 * Keeps a player's way through the story: which levels are open and completed in the selected
 * slot, and which level and episode are current. UpdateLevelData takes a finished level through
 * it: SetLevelCompleted marks it, UpdateLevelInformation opens what follows and moves currentLevel
 * on, then the event handlers hear of it and the slot is saved. FindCurrentLevel works out
 * currentLevel anew from the slot's records. Several of the changing methods, such as UnlockLevel
 * and CompleteLevel, don't save, so their callers have to.
 */
#include "game/profile/LevelProgress.h"

#include <algorithm>

#include "engine/base/Enum.h"
#include "game/core/LevelTypeFlags.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/Report.h"
#include "game/core/TimelineType.h"
#include "game/core/genre/IConfigManager.h"
#include "game/core/genre/ILevelManager.h"
#include "game/core/genre/IMainManager.h"
#include "game/core/genre/IPlayerProfile.h"
#include "game/core/genre/LevelRewardData.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/data/LevelIds.h"
#include "game/data/ROOT_LevelsHierarchy.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/data/Tables.h"
#include "game/data/sheets/ROOT_LevelsSheet.h"
#include "game/data/sheets/ROOT_StoryLevelsSheet.h"
#include "game/profile/ROOT_Slot.h"
#include "game/ui/level/ROOT_ScoreManager.h"

namespace Root {
namespace {

/// Whether a level opens through its own conditions alone, whatever was played before it.
bool IsOpenedByConditionsOnly() {
    // Without a config the usual rule holds, in which the unlocked flag counts.
    const ROOT_MainConfig* const config = tables::Config();
    return config && config->isUnlockByOverridesPreviousLevel;
}

// Marks the animation as played too, so a level opened this way appears open at once. Where the
// animation is still to come, only unlocked is set, as in SetCurrentLevel.
void Unlock(ROOT_LevelData& data) {
    data.unlocked = true;
    data.unlockAnimationPlayed = true;
}

// A state never falls back: seeing a cutscene again with a lower state leaves the higher one.
void Raise(int& state, int newState) {
    state = std::max(state, newState);
}

/// What an update has put into the story, anywhere, is open to whoever has won the level before it.
void OpenWhereStoryHasGrown(LevelProgress& player) {
    auto& levels = player.AllLevelsDatas();
    const auto isOpen = [](const auto& level) { return level.second.RootData().unlocked; };
    // Any open level, of whatever kind, shows that the player has begun, and then the first story
    // level counts as reached.
    bool isReached = std::ranges::any_of(levels, isOpen);  // who has begun
    for (auto& [id, data] : levels) {
        if (!StoryOrder::IsLevelFlaggedAs(id, LevelTypeFlags::Story)) continue;
        if (isReached && player.IsLevelAvailableInGame(id)) data.RootData().unlocked = true;
        // Carries over to the next story level only. If A and B are completed and an update puts C
        // and D behind them, C opens, but D stays as it was, since C isn't completed.
        isReached = data.RootData().completed;
    }
}

}  // namespace

LevelData* LevelProgress::GetAllLevelData(const std::string& levelId) {
    return AllLevelsDatas().Find(levelId);
}

ROOT_LevelData* LevelProgress::GetLevelData(const std::string& levelId) {
    LevelData* const data = GetAllLevelData(levelId);
    return data ? &data->RootData() : nullptr;
}

bool LevelProgress::TryGetRootLevelData(const std::string& levelId, ROOT_LevelData*& data) {
    data = GetLevelData(levelId);
    return data;
}

OrderedMap<std::string, LevelData>& LevelProgress::AllLevelsDatas() {
    // Looked up on each call, so the answers follow the slot that is selected now.
    return SelectedSlot().levelsDatas;
}

bool LevelProgress::IsLevelUnlocked(const std::string& levelId, const ROOT_Slot* slot) {
    const LevelData* const data = slot ? slot->levelsDatas.Find(levelId) : nullptr;
    // The level needs a record in the slot in either case. The unlocked flag stops mattering when
    // conditions alone decide.
    if (!data || (!data->RootData().unlocked && !IsOpenedByConditionsOnly())) return false;
    return IsLevelUnlockedByUnlockBy(levelId) && IsLevelPlayable(levelId);
}

bool LevelProgress::IsLevelPlayable(const std::string& levelId) {
    const MechanicsEnum genre = MechanicsConnector::GetMechanicType(LevelIds::GenreOf(levelId));
    // A genre that can't be played locks its levels, unless no available genre can be played at
    // all: then this is no ground for locking.
    return genre == MechanicsEnum::NONE || MechanicsConnector::IsPlayable(genre) ||
           std::ranges::none_of(MechanicsConnector::AvailableMechanicsKeys(), MechanicsConnector::IsPlayable);
}

bool LevelProgress::IsLevelUnlocked(const ROOT_Level& level) {
    return IsLevelUnlocked(level.ID());
}

bool LevelProgress::IsLevelUnlockedByUnlockBy(const std::string& levelId) {
    const StoryLevelSheetData* const row = ROOT_StoryLevelsSheet::RowOf(levelId);
    // A level without a row or without conditions passes, since all_of is true for an empty list.
    return !row ||
           std::ranges::all_of(row->unlockBy, [this](const std::string& id) { return IsLevelCompleted(id); });
}

bool LevelProgress::IsLevelCompleted(const std::string& levelId, const ROOT_Slot* slot) const {
    const LevelData* const data = slot ? slot->levelsDatas.Find(levelId) : nullptr;
    return data && data->RootData().completed;
}

bool LevelProgress::IsLevelAvailableInGame(const std::string& levelId) {
    const ROOT_MainConfig* const config = tables::Config();
    // The config limits the story only if its last level is a story level. Otherwise everything
    // counts as available.
    if (!config || !IsLevelStory(config->lastLevel)) return true;  // nothing that the story has ends it
    if (!IsLevelStory(levelId)) return false;
    // What is told after the last level belongs to it.
    if (LevelIds::IsLevelWithoutGameplay(levelId)) {
        // Asks the same of the story level before it. Several levels without gameplay in a row are
        // followed back this way until one with gameplay answers.
        const std::string previous = GetPreviousLevel(levelId, LevelTypeFlags::Story);
        if (!previous.empty() && IsLevelAvailableInGame(previous)) return true;
    }
    return IsLevelBeforeLevel(levelId, config->lastLevel, false);
}

Difficulty LevelProgress::GetDifficultyFromStars(const ROOT_LevelData* data) {
    if (!data || data->stars.empty()) return Difficulty::Easy;
    const auto earned = std::ranges::count_if(data->stars, [](int star) { return star >= 0; });
    // The count of earned stars becomes the difficulty, but not above Hard nor above the last
    // star's index. With three stars, one earned gives 1, and all three are cut from 3 to 2 at
    // most.
    const std::ptrdiff_t hardest =
        std::min<std::ptrdiff_t>(static_cast<int>(Difficulty::Hard), std::ssize(data->stars) - 1);
    return static_cast<Difficulty>(std::min(earned, hardest));
}

void LevelProgress::UnlockLevel(const std::string& levelId, ROOT_Slot* slot) {
    // Without a slot, or without a record of the level in it, nothing happens.
    if (LevelData* const data = slot ? slot->levelsDatas.Find(levelId) : nullptr) Unlock(data->RootData());
}

void LevelProgress::UnlockLevel(const ROOT_Level& level) {
    UnlockLevel(level.ID());
}

void LevelProgress::UnlockLevelsFromList(const Texts& levelIds) {
    for (const std::string& id : levelIds) UnlockLevel(id);
}

void LevelProgress::UnlockLevelsFromList(const std::vector<ROOT_Level*>& levels) {
    for (const ROOT_Level* const level : levels) UnlockLevel(*level);
}

void LevelProgress::UnlockFirstLevel() {
    // The first is the one that stands first in the slot's records.
    if (!AllLevelsDatas().IsEmpty()) Unlock(AllLevelsDatas().begin()->second.RootData());
}

// Sets the flags and nothing more: no event goes out, nothing that follows is opened, and nothing
// is saved.
void LevelProgress::CompleteLevel(const std::string& levelId) {
    ROOT_LevelData* const data = GetLevelData(levelId);
    if (!data) return;
    data->completed = true;
    Unlock(*data);
}

void LevelProgress::SetUnlockAnimationPlayed(const std::string& levelId) {
    ROOT_LevelData* const data = GetLevelData(levelId);
    if (!data) return;
    data->unlockAnimationPlayed = true;
    Save();
}

LevelRewardData LevelProgress::HandleScore(const std::string& levelId) {
    const MechanicsConnector::Model* const genre = MechanicsConnector::CurrentMechanicsModel();
    // No genre at work, or a level without gameplay, gives empty rewards and no event.
    if (!genre || !genre->PlayerProfile || LevelIds::IsLevelWithoutGameplay(levelId)) return {};
    LevelRewardData rewards = genre->PlayerProfile->HandleScore(levelId);
    // The rewards go out by address before they are returned, so a handler's changes to them reach
    // the caller.
    if (ROOT_EventManager* const events = Managers::EventManager())
        events->OnLevelRewardsHandling(&rewards, genre->LevelManager && genre->LevelManager->IsLevelCompleted());
    return rewards;
}

void LevelProgress::UpdateLevelData(const std::string& levelId, bool forceComplete) {
    ROOT_LevelData* const data = GetLevelData(levelId);
    if (!data) return;
    bool firstComplete = false;
    // Has to come before UpdateLevelInformation, which opens the next level only if this one is
    // already completed.
    SetLevelCompleted(levelId, *data, firstComplete, forceComplete);
    // The news are only added to if they were begun for this very level.
    if (firstComplete && News.Level == levelId) News.IsFirstWin = true;
    UpdateLevelInformation(levelId);
    if (const ROOT_ScoreManager* const score = Managers::ScoreManager())
        data->bestScore = std::max(data->bestScore, score->Score());
    const ROOT_MainConfig* const config = tables::Config();
    // Hints end once, with the first completion of the configured level. A later replay doesn't
    // switch them off again.
    if (firstComplete && config && config->disableHintsAfterCertainLevel && config->lastLevelWithHints == levelId)
        SelectedSlot().showHints = false;
    const auto* const run = Mechanics::ILevelManager::Now();
    // A repeated win is told as well, with firstComplete false. While a level is running its own
    // result decides; without one the first star does.
    const bool isWon = forceComplete || LevelIds::IsLevelWithoutGameplay(levelId) ||
                       (run ? run->IsLevelCompleted() : data->HasStar(0));
    ROOT_EventManager* const events = Managers::EventManager();
    if (events && isWon) events->OnLevelComplete(levelId, firstComplete);
    // Comes last, so that the flags, the best score and the hint setting from above are saved
    // together.
    ForcedSave();
}

void LevelProgress::SetLevelCompleted(const std::string& levelId, ROOT_LevelData& data, bool& firstComplete,
                                      bool forceComplete) {
    const auto* const run = Mechanics::ILevelManager::Now();
    // A level that has no stars at this difficulty can't show its win by a star, so the finished
    // run counts instead.
    const bool isWonWithoutStars =
        run && run->IsLevelCompleted() && !ROOT_StoryLevelsSheet::HasStars(levelId, SelectedSlot().Difficulty());
    // An earlier completion ends it here, and firstComplete keeps the caller's false. A forced one
    // skips this test and always reports a first completion.
    if (!forceComplete && (data.completed || !(data.HasStar(0) || isWonWithoutStars))) return;
    data.completed = true;
    firstComplete = true;
}

void LevelProgress::UpdateLevelInformation(const std::string& levelId) {
    const std::string next = GetNextLevel(levelId, LevelTypeFlags::Story);
    const bool isCompleted = IsLevelCompleted(levelId);
    // Taken before anything is changed, since SetCurrentLevel below may open the next level.
    const bool isNextLocked = !IsLevelUnlocked(next);
    // The player has completed the furthest open level of the current episode, so the story moves
    // on from here, perhaps into the next episode.
    if ((IsOpenedByConditionsOnly() || isNextLocked) && isCompleted &&
        levelId == GetLastLevelUnlockedOnEpisode(LastUnlockedEpisodeName())) {
        SetCurrentLevel(next);
        if (ShouldSetCurrentEpisode()) SetCurrentEpisode(GetEpisodeIdFromLevelName(next));
    } else {
        // The current level only moves forward here: replaying level 3 while 5 is current leaves
        // it at 5.
        if (GetLevelNumber(levelId) > GetLevelNumber(currentLevel)) SetCurrentLevel(levelId);
        ROOT_LevelData* const nextData = GetLevelData(next);
        // Covers a completed level that isn't the furthest of its episode but still has a locked
        // one behind it.
        if (isNextLocked && nextData && isCompleted && IsLevelAvailableInGame(next)) {
            nextData->unlocked = true;
            SetCurrentLevel(next);
        }
    }
    // Uses currentLevel as it is after the steps above, which may be the level just opened.
    TryUnlockSideLevels(currentLevel);
    if (levelId != currentLevel) TryUnlockSideLevels(levelId);  // the player may be at another side level
}

// Searches from the episode's end, so a gap of locked levels before the last open one doesn't
// matter. If none is open it is the episode's first level, and for an episode without levels it is
// empty.
std::string LevelProgress::GetLastLevelUnlockedOnEpisode(const std::string& episodeId) {
    const Texts levels = GetEpisodeLevels(episodeId);
    for (auto id = levels.rbegin(); id != levels.rend(); ++id)
        if (const ROOT_LevelData* const data = GetLevelData(*id); data && data->unlocked) return *id;
    return levels.empty() ? "" : levels.front();
}

/// Those that lie before the level. What lies behind the last one of the story has none after it.
void LevelProgress::TryUnlockSideLevels(const std::string& levelId) {
    OrderedSet<std::string> levels;
    // The list may be filled although the answer is false, so it has to be emptied before more is
    // added.
    if (!TryGetNextSideLevels(levelId, levels)) levels.Clear();
    // Behind the last story level there is no next one to bound the search, so the side levels are
    // followed one by one to the end.
    if (GetNextLevel(levelId, LevelTypeFlags::Story).empty())
        for (std::string side = levelId; !(side = GetNextLevel(side, LevelTypeFlags::Side)).empty();)
            levels.Add(side);
    // Being in the list isn't enough: the story level before the side level has to be completed.
    for (const std::string& side : levels)
        if (IsLevelCompleted(GetPreviousLevel(side, LevelTypeFlags::Story))) UnlockLevel(side);
}

bool LevelProgress::TryGetNextSideLevels(const std::string& levelId, OrderedSet<std::string>& levels) {
    levels = GetNextLevelsUntil(levelId, GetNextLevel(levelId, LevelTypeFlags::Story), -1, LevelTypeFlags::Side);
    return !levels.IsEmpty() &&
           GetLevelNumber(levelId) > GetLevelNumber(GetPreviousLevel(*levels.begin(), LevelTypeFlags::Story));
}

// The event carries the state as it was passed, even if a higher one is already recorded. Saving
// is left to the caller.
void LevelProgress::SetCutsceneAsWatched(const std::string& levelId, TimelineType type, int state,
                                         int lastStepNumber) {
    ROOT_LevelData* const data = GetLevelData(levelId);
    if (!data) return;
    if (type == TimelineType::Intro) Raise(data->introWatched, state);
    if (type == TimelineType::Outro) Raise(data->outroWatched, state);
    if (ROOT_EventManager* const events = Managers::EventManager())
        events->OnCutsceneWatched(levelId, std::string(engine::NameOf(type)), state, lastStepNumber);
}

void LevelProgress::SetGameIntroCutsceneAsWatched(int state) {
    Raise(SelectedSlot().isIntroWatched, state);
}
void LevelProgress::SetGameOutroCutsceneAsWatched(int state) {
    Raise(SelectedSlot().isOutroWatched, state);
}

void LevelProgress::FindCurrentLevel() {
    const OrderedMap<std::string, LevelData>& levels = AllLevelsDatas();
    if (levels.IsEmpty()) return;
    // Comes first, because it may open levels that the search below should find.
    OpenWhereStoryHasGrown(*this);
    currentLevel = levels.First().first;
    // The last match wins: with A completed, B and C open, C becomes current. If no level is open
    // and uncompleted, the first one stays.
    for (const auto& [id, data] : levels)
        if (data.RootData().unlocked && !data.RootData().completed) currentLevel = id;
}

void LevelProgress::SetCurrentLevel(const std::string& levelId) {
    // An empty id, as when there is no next level, leaves the current one in place.
    if (levelId.empty()) return;
    currentLevel = levelId;
    ROOT_LevelData* const data = GetLevelData(levelId);
    // Leaves unlockAnimationPlayed alone, so that LevelAfterNews can still name this level to be
    // shown opening.
    if (data && IsLevelAvailableInGame(levelId)) data->unlocked = true;
}

const std::string& LevelProgress::CurrentEpisode() {
    const ROOT_LevelsHierarchy* const story = tables::Hierarchy();
    // Sets the member directly, so falling back to the first episode sends no OnEpisodeChanged,
    // unlike SetCurrentEpisode.
    if (ShouldSetFirstEpisode() && story && !story->Episodes().empty()) currentEpisode = story->FirstEpisodeName();
    return currentEpisode;
}

void LevelProgress::SetCurrentEpisode(const std::string& episodeId) {
    if (episodeId.empty()) return;
    currentEpisode = episodeId;
    if (ROOT_EventManager* const events = Managers::EventManager()) events->OnEpisodeChanged(episodeId);
}

std::string LevelProgress::LastPlayedLevel() {
    return SelectedSlot().lastPlayedLevel.value_or("");
}

void LevelProgress::SetLastPlayedLevel(const std::string& levelId) {
    // Playing a level with a higher number moves the current one along and may open it. Going back
    // to an earlier level doesn't.
    if (!currentLevel.empty() && GetLevelNumber(currentLevel) < GetLevelNumber(levelId)) SetCurrentLevel(levelId);
    if (!levelId.empty()) SelectedSlot().lastPlayedLevel = levelId;
}

// Names the level that the last win has opened, until SetUnlockAnimationPlayed is called for it.
// After that the answer is empty.
std::string LevelProgress::LevelAfterNews() {
    const bool isAnyNext = IsLevelCompleted(News.Level) && News.Level != currentLevel;  // none after the last one
    const ROOT_LevelData* const next = isAnyNext ? GetLevelData(currentLevel) : nullptr;
    return next && !next->unlockAnimationPlayed ? currentLevel : "";
}

// Follows from the current level, not from the episodes' own flags.
std::string LevelProgress::LastUnlockedEpisodeName() {
    return currentLevel.empty() ? "" : GetEpisodeIdFromLevelName(currentLevel);
}

// The story

std::string LevelProgress::LastUnlockedLevel() {
    std::string last;
    if (const ROOT_LevelsHierarchy* const story = tables::Hierarchy())
        for (const ROOT_Level* const level : story->Levels()) {
            // Stops at the first locked level: with A and B open, C locked and D open, the answer
            // is B.
            if (!IsLevelUnlocked(level->ID())) break;
            last = level->ID();
        }
    return last;
}

// The list is filled by the same call, and an episode without levels is reported and answered with
// false.
bool LevelProgress::TryGetFilledEpisode(const std::string& episodeId, Texts& levels) const {
    levels = GetEpisodeLevels(episodeId);
    if (levels.empty()) Report::Warning("There are no levels in episode");
    return !levels.empty();
}

bool LevelProgress::IsEpisodeFullyUnlocked(const std::string& episodeId) {
    Texts levels;
    // Asks for completed levels, not just open ones. Without the check for an empty episode,
    // all_of would be true for it.
    return TryGetFilledEpisode(episodeId, levels) &&
           std::ranges::all_of(levels, [this](const std::string& id) { return IsLevelCompleted(id); });
}

bool LevelProgress::IsEpisodeUnlocked(const std::string& episodeId) {
    Texts levels;
    const std::string first = GetLevelByNumber(1, LevelTypeFlags::Story);
    return TryGetFilledEpisode(episodeId, levels) && std::ranges::any_of(levels, [&](const std::string& id) {
               const ROOT_LevelData* const data = GetLevelData(id);
               // The story's first level counts as open before its flag is set, provided that it
               // has a record.
               return data && (data->unlocked || id == first);
           });
}

bool LevelProgress::IsEpisodeCompleted(const std::string& episodeId) {
    Texts levels;
    if (!TryGetFilledEpisode(episodeId, levels)) return false;
    int maxCrowns = 0;
    int currentCrowns = 0;
    GetCrownsCountForEpisode(episodeId, maxCrowns, currentCrowns);
    const ROOT_LevelData* const first = GetLevelData(levels.front());
    // Goes by crowns, not by the completed flags. The check for more than 0 keeps an episode
    // without countable levels from passing as 0 of 0.
    return first && first->unlocked && maxCrowns > 0 && currentCrowns == maxCrowns;
}

void LevelProgress::GetCrownsCountForEpisode(const std::string& episodeId, int& maxCrowns, int& currentCrowns) {
    maxCrowns = 0;
    currentCrowns = 0;
    for (const std::string& id : GetEpisodeLevels(episodeId)) {
        if (id.empty()) continue;
        ++maxCrowns;
        // A level without a record still adds to the maximum. Three levels with diamonds at 0, 2
        // and -1 give 2 of 3.
        if (const ROOT_LevelData* const data = GetLevelData(id); data && data->diamond >= 0) ++currentCrowns;
    }
}

bool LevelProgress::NextEpisodeAvaliable() {
    return ChapterContainsEpisode(CurrentChapter(), CurrentEpisode()) && IsEpisodeFullyUnlocked(CurrentEpisode());
}

const std::string& LevelProgress::CurrentChapter() {
    const ROOT_LevelsHierarchy* const story = tables::Hierarchy();
    // A chapter id that the hierarchy doesn't know is replaced by the first chapter, and the
    // replacement is kept for later calls.
    if (story && !story->Chapters().empty() && !story->GetChapterFromId(currentChapter))
        currentChapter = story->Chapters().front()->ID();
    return currentChapter;
}

std::string LevelProgress::GetLastUnlockedEpisodeOnLocations(const Texts& locations) {
    const Texts episodes = GetEpisodesOnLocations(locations);
    // Searches from the end, so the last open episode is found even if one before it is locked.
    const auto last = std::find_if(episodes.rbegin(), episodes.rend(),
                                   [this](const std::string& id) { return IsEpisodeUnlocked(id); });
    return last == episodes.rend() ? "" : *last;
}

std::string LevelProgress::GetEarliestUnfinishedEpisodeOnLocations(const Texts& locations) {
    const Texts episodes = GetEpisodesOnLocations(locations);
    // The current episode goes first if it lies on these locations, whether finished or not. Next
    // comes the first open one that isn't completed, and at last the last open one.
    if (const std::string current = LastUnlockedEpisodeName();
        std::ranges::find(episodes, current) != episodes.end())
        return current;
    const auto first = std::ranges::find_if(
        episodes, [this](const std::string& id) { return IsEpisodeUnlocked(id) && !IsEpisodeCompleted(id); });
    return first == episodes.end() ? GetLastUnlockedEpisodeOnLocations(locations) : *first;
}

LevelProgress::Texts LevelProgress::GetLevelsOnLocation(const std::string& location) {
    Texts ids;
    for (const auto& [id, data] : AllLevelsDatas())
        if (!id.empty() && GetLocationNameFromLevelName(id) == location) ids.push_back(id);
    return ids;
}

std::string LevelProgress::GetLastLevelUnlockedOnLocation(const std::string& location) {
    std::string last;
    // The pointer needs no check, since the ids come from the records of the same slot.
    for (const std::string& id : GetLevelsOnLocation(location))
        if (GetLevelData(id)->unlocked) last = id;
    return last;
}

const ROOT_LevelsSheet* LevelProgress::GetLevelsSheetFromLevel(const std::string& levelId) const {
    const MechanicsEnum genre = MechanicsConnector::GetMechanicType(LevelIds::GenreOf(levelId));
    const std::string location = GetLocationNameFromLevelName(levelId);
    const MechanicsConnector::Model* const model = MechanicsConnector::PeekMechanicsModel(genre);
    if (model && model->MainManager)
        if (const auto* const sheet = model->MainManager->LocationsLevels().Find(location)) return sheet->get();
    Report::SheetError(location,
                       "There is no " + levelId + " in " + location + " sheet. Sheet is not loaded or is invalid.");
    return nullptr;
}

bool LevelProgress::UseUpgrades() {
    const auto* const config = MechanicsConnector::CurrentPart(&Mechanics::MechanicsModel::ConfigManager);
    const std::string& required = CONSTANTS::UPGRADES_REQUIRED_LEVEL;
    if (!config || !config->UpgradesConfig() || required.empty()) return false;
    // The level being played counts too, so upgrades are there from the required level on, even if
    // the slot doesn't have that level open.
    return IsLevelUnlocked(required) || GetLevelNumber(PlayedContent::Now().LevelID) >= GetLevelNumber(required);
}

void LevelProgress::DiscoverLocations(const Texts& locations) {
    bool isAnyNew = false;
    // Unlike a short-circuiting or, |= still calls Add after the first new location, so none is
    // left out. Saving waits until all are in.
    for (const std::string& location : locations) isAnyNew |= SelectedSlot().discoveredLocations.Add(location);
    if (isAnyNew) Save();
}

bool LevelProgress::IsLocationDiscovered(const std::string& location) {
    return IsAnyLocationDiscovered({location});
}

bool LevelProgress::IsAnyLocationDiscovered(const Texts& locations) {
    // An empty list of locations gives false.
    return std::ranges::any_of(
        locations, [this](const std::string& place) { return SelectedSlot().discoveredLocations.Contains(place); });
}

}  // namespace Root
