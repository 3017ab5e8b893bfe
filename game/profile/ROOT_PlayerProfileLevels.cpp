// ROOT_PlayerProfile: what is known of each level, and what opens when one is won.
#include <algorithm>

#include "engine/base/Enum.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/genre/ILevelManager.h"
#include "game/core/genre/IPlayerProfile.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/data/LevelIds.h"
#include "game/data/LevelTypeFlags.h"
#include "game/data/ROOT_LevelsHierarchy.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/data/Tables.h"
#include "game/data/TimelineType.h"
#include "game/data/sheets/ROOT_StoryLevelsSheet.h"
#include "game/level/ROOT_ScoreManager.h"
#include "game/profile/LevelRewardData.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/profile/ROOT_Slot.h"

namespace Root {
namespace {

// Keeps track of which levels are open, completed and current, and moves the story on when one is
// won. UpdateLevelData is the main path: it marks the level completed, lets UpdateLevelInformation
// move the current level and open what follows, sends the event and saves. The flags are in the
// selected slot's levelsDatas, while currentLevel and currentEpisode are members shared by the
// methods here. Whether a level is open depends on more than its flag: the conditions of its story
// row and the genre being playable count too.
const StoryLevelSheetData* StoryRow(const std::string& levelId) {
    const std::shared_ptr<ROOT_StoryLevelsSheet>& story = tables::StoryLevels();
    return story ? story->Rows.Find(levelId) : nullptr;
}

/// Whether a level opens through its own conditions alone, whatever was played before it.
bool IsOpenedByConditionsOnly() {
    const ROOT_MainConfig* const config = tables::Config();
    // Without a config this is false, and the stored flag decides as usual.
    return config && config->isUnlockByOverridesPreviousLevel;
}

// Also marks the opening animation as played, so it is for levels that open without one.
// SetCurrentLevel and UpdateLevelInformation set `unlocked` alone and leave the animation mark as
// it was.
void Unlock(ROOT_LevelData& data) {
    data.unlocked = true;
    data.unlockAnimationPlayed = true;
}

void Raise(int& state, int newState) {
    // Never goes back: with 2 stored, a 1 leaves it at 2.
    state = std::max(state, newState);
}

}  // namespace

LevelData* ROOT_PlayerProfile::GetAllLevelData(const std::string& levelId) {
    return AllLevelsDatas().Find(levelId);
}

ROOT_LevelData* ROOT_PlayerProfile::GetLevelData(const std::string& levelId) {
    LevelData* const data = GetAllLevelData(levelId);
    // Gives the part of the data that all genres share, or null for a level the slot does not
    // know.
    return data ? &data->RootData() : nullptr;
}

bool ROOT_PlayerProfile::TryGetRootLevelData(const std::string& levelId, ROOT_LevelData*& data) {
    data = GetLevelData(levelId);
    return data;
}

OrderedMap<std::string, LevelData>& ROOT_PlayerProfile::AllLevelsDatas() {
    return SelectedSlot().levelsDatas;
}

bool ROOT_PlayerProfile::IsLevelUnlocked(const std::string& levelId, const ROOT_Slot* slot) {
    const LevelData* const data = slot ? slot->levelsDatas.Find(levelId) : nullptr;
    // A level needs an entry in the slot in any case. Its flag may be missing only where
    // conditions alone decide.
    if (!data || (!data->RootData().unlocked && !IsOpenedByConditionsOnly())) return false;
    return IsLevelUnlockedByUnlockBy(levelId) && IsLevelPlayable(levelId);
}

bool ROOT_PlayerProfile::IsLevelPlayable(const std::string& levelId) {
    const MechanicsEnum genre = MechanicsConnector::GetMechanicType(LevelIds::GenreOf(levelId));
    // Levels without a genre are always playable. If not one of the available genres is playable,
    // the check lets everything pass, as otherwise no level with a genre would be open.
    return genre == MechanicsEnum::NONE || MechanicsConnector::IsPlayable(genre) ||
           std::ranges::none_of(MechanicsConnector::AvailableMechanicsKeys(), MechanicsConnector::IsPlayable);
}

bool ROOT_PlayerProfile::IsLevelUnlocked(const ROOT_Level& level) {
    return IsLevelUnlocked(level.ID());
}

bool ROOT_PlayerProfile::IsLevelUnlockedByUnlockBy(const std::string& levelId) {
    const StoryLevelSheetData* const row = StoryRow(levelId);
    // Every level listed has to be completed. A level without a row, or with an empty list, has no
    // conditions and passes.
    return !row ||
           std::ranges::all_of(row->unlockBy, [this](const std::string& id) { return IsLevelCompleted(id); });
}

// False also without a slot or without an entry for the level.
bool ROOT_PlayerProfile::IsLevelCompleted(const std::string& levelId, const ROOT_Slot* slot) const {
    const LevelData* const data = slot ? slot->levelsDatas.Find(levelId) : nullptr;
    return data && data->RootData().completed;
}

bool ROOT_PlayerProfile::IsLevelAvailableInGame(const std::string& levelId) {
    const ROOT_MainConfig* const config = tables::Config();
    // An empty last level means that the game has no limit. Once there is one, levels outside the
    // story are not available.
    if (!config || engine::text::Trim(config->lastLevel).empty()) return true;
    if (!IsLevelStory(levelId)) return false;
    // What is told after the last level belongs to it.
    if (LevelIds::IsLevelWithoutGameplay(levelId)) {
        const std::string previous = GetPreviousLevel(levelId, LevelTypeFlags::Story);
        // Calls itself for the story level before, so several such levels in a row are traced back
        // to the one they follow. If that one is not available, the level's own position decides
        // below.
        if (!previous.empty() && IsLevelAvailableInGame(previous)) return true;
    }
    return IsLevelBeforeLevel(levelId, config->lastLevel, false);
}

Difficulty ROOT_PlayerProfile::GetDifficultyFromStars(const ROOT_LevelData* data) {
    if (!data || data->stars.empty()) return Difficulty::Easy;
    // A star counts as earned from 0 on; a negative value means not earned.
    const auto earned = std::ranges::count_if(data->stars, [](int star) { return star >= 0; });
    // Limits the result both to Hard and to the last star's index: with three stars, all earned,
    // the count of 3 is cut to at most 2. The type is spelled out because std::min needs both
    // arguments to have the same one.
    const std::ptrdiff_t hardest =
        std::min<std::ptrdiff_t>(static_cast<int>(Difficulty::Hard), std::ssize(data->stars) - 1);
    return static_cast<Difficulty>(std::min(earned, hardest));
}

void ROOT_PlayerProfile::UnlockLevel(const std::string& levelId, ROOT_Slot* slot) {
    // Without a slot, or for a level it does not know, nothing happens.
    if (LevelData* const data = slot ? slot->levelsDatas.Find(levelId) : nullptr) Unlock(data->RootData());
}

void ROOT_PlayerProfile::UnlockLevel(const ROOT_Level& level) {
    UnlockLevel(level.ID());
}

void ROOT_PlayerProfile::UnlockLevelsFromList(const Texts& levelIds) {
    for (const std::string& id : levelIds) UnlockLevel(id);
}

void ROOT_PlayerProfile::UnlockLevelsFromList(const std::vector<ROOT_Level*>& levels) {
    // The pointers are followed untested, so the list must not contain null.
    for (const ROOT_Level* const level : levels) UnlockLevel(*level);
}

void ROOT_PlayerProfile::UnlockFirstLevel() {
    // Takes the first entry in the order of the map. The test is needed because an empty map has
    // no first entry to read.
    if (!AllLevelsDatas().IsEmpty()) Unlock(AllLevelsDatas().begin()->second.RootData());
}

// Sets the flags and nothing more: no event, no save, and the current level stays. UpdateLevelData
// does the full work after a game.
void ROOT_PlayerProfile::CompleteLevel(const std::string& levelId) {
    ROOT_LevelData* const data = GetLevelData(levelId);
    if (!data) return;
    data->completed = true;
    Unlock(*data);
}

void ROOT_PlayerProfile::SetUnlockAnimationPlayed(const std::string& levelId) {
    if (ROOT_LevelData* const data = GetLevelData(levelId)) data->unlockAnimationPlayed = true;
}

LevelRewardData ROOT_PlayerProfile::HandleScore(const std::string& levelId) {
    const MechanicsConnector::Model* const genre = MechanicsConnector::CurrentMechanicsModel();
    // Gives empty rewards if there is no genre to count them, or nothing was played.
    if (!genre || !genre->PlayerProfile || LevelIds::IsLevelWithoutGameplay(levelId)) return {};
    LevelRewardData rewards = genre->PlayerProfile->HandleScore(levelId);
    // The receivers get the address of the local rewards before they are returned, so it must not
    // be kept beyond the call.
    if (ROOT_EventManager* const events = Managers::EventManager())
        events->OnLevelRewardsHandling(&rewards, genre->LevelManager && genre->LevelManager->IsLevelCompleted());
    return rewards;
}

void ROOT_PlayerProfile::UpdateLevelData(const std::string& levelId, bool forceComplete) {
    ROOT_LevelData* const data = GetLevelData(levelId);
    if (!data) return;
    bool firstComplete = false;
    // Has to run before UpdateLevelInformation, which opens the next level only if this one is
    // already completed.
    SetLevelCompleted(levelId, *data, firstComplete, forceComplete);
    UpdateLevelInformation(levelId);
    // The best score only rises: with 500 stored, a game of 300 leaves 500.
    if (const ROOT_ScoreManager* const score = Managers::ScoreManager())
        data->bestScore = std::max(data->bestScore, score->Score());
    const ROOT_MainConfig* const config = tables::Config();
    // Happens on the first completion only, so a player who turns hints on again keeps them when
    // the level is replayed.
    if (firstComplete && config && config->disableHintsAfterCertainLevel && config->lastLevelWithHints == levelId)
        SetShowHints(false);
    const Mechanics::ILevelManager* const run =
        MechanicsConnector::CurrentPart(&Mechanics::MechanicsModel::LevelManager);
    // Not the same as firstComplete: a level won again is reported too, with firstComplete false.
    // If there is no level manager to ask, the first star decides.
    const bool isWon = forceComplete || LevelIds::IsLevelWithoutGameplay(levelId) ||
                       (run ? run->IsLevelCompleted() : data->HasStar(0));
    ROOT_EventManager* const events = Managers::EventManager();
    if (events && isWon) events->OnLevelComplete(levelId, firstComplete);
    // Last, so that the file also gets what the event's receivers changed in the slot during the
    // call.
    ForcedSave();
}

void ROOT_PlayerProfile::SetLevelCompleted(const std::string&, ROOT_LevelData& data, bool& firstComplete,
                                           bool forceComplete) {
    // Normally a level is completed once, and needs its first star for that. With forceComplete
    // neither is asked, and firstComplete becomes true even if the level was completed before.
    if (!forceComplete && (data.completed || !data.HasStar(0))) return;
    data.completed = true;
    firstComplete = true;
}

void ROOT_PlayerProfile::UpdateLevelInformation(const std::string& levelId) {
    // Empty after the last story level. It then counts as locked, and SetCurrentLevel ignores it,
    // so the current level stays.
    const std::string next = GetNextLevel(levelId, LevelTypeFlags::Story);
    const bool isCompleted = IsLevelCompleted(levelId);
    const bool isNextLocked = !IsLevelUnlocked(next);
    // The case of a player at the front of the story. Where conditions alone decide, completing
    // this level may already have opened the next, so its being locked cannot be required there.
    if ((IsOpenedByConditionsOnly() || isNextLocked) && isCompleted &&
        levelId == GetLastLevelUnlockedOnEpisode(LastUnlockedEpisodeName())) {
        SetCurrentLevel(next);
        if (ShouldSetCurrentEpisode()) SetCurrentEpisode(GetEpisodeIdFromLevelName(next));
    } else {
        // The current level never goes back here: replaying number 3 while the current one is
        // number 7 leaves 7.
        if (GetLevelNumber(levelId) > GetLevelNumber(currentLevel)) SetCurrentLevel(levelId);
        ROOT_LevelData* const nextData = GetLevelData(next);
        // Opens a next level that is still locked, though the level won was not the last one open
        // in the episode. The configured end of the game still holds.
        if (isNextLocked && nextData && isCompleted && IsLevelAvailableInGame(next)) {
            nextData->unlocked = true;
            SetCurrentLevel(next);
        }
    }
    // Uses the current level as the steps above left it, so this has to come after them.
    TryUnlockSideLevels(currentLevel);
}

std::string ROOT_PlayerProfile::GetLastLevelUnlockedOnEpisode(const std::string& episodeId) {
    const Texts levels = GetEpisodeLevels(episodeId);
    // Searches from the end for a level whose flag is set; its conditions are not asked. If none
    // is set, the episode's first level is the answer, and an episode without levels gives an
    // empty string.
    for (auto id = levels.rbegin(); id != levels.rend(); ++id)
        if (const ROOT_LevelData* const data = GetLevelData(*id); data && data->unlocked) return *id;
    return levels.empty() ? "" : levels.front();
}

void ROOT_PlayerProfile::TryUnlockSideLevels(const std::string& levelId) {
    OrderedSet<std::string> levels;
    if (!TryGetNextSideLevels(levelId, levels)) return;
    for (const std::string& side : levels)
        if (IsLevelCompleted(GetPreviousLevel(side, LevelTypeFlags::Story))) UnlockLevel(side);
}

bool ROOT_PlayerProfile::TryGetNextSideLevels(const std::string& levelId, OrderedSet<std::string>& levels) {
    // Replaces what was in `levels`, even if the answer is false. The test for empty must come
    // first below, as the first side level is read right after it.
    levels = GetNextLevelsUntil(levelId, GetNextLevel(levelId, LevelTypeFlags::Story), -1, LevelTypeFlags::Side);
    return !levels.IsEmpty() &&
           GetLevelNumber(levelId) > GetLevelNumber(GetPreviousLevel(*levels.begin(), LevelTypeFlags::Story));
}

void ROOT_PlayerProfile::SetCutsceneAsWatched(const std::string& levelId, TimelineType type, int state,
                                              int lastStepNumber) {
    ROOT_LevelData* const data = GetLevelData(levelId);
    if (!data) return;
    // Other types are not stored, but the event below is sent for them as well. It carries the
    // state of this call, which may be lower than the stored one.
    if (type == TimelineType::Intro) Raise(data->introWatched, state);
    if (type == TimelineType::Outro) Raise(data->outroWatched, state);
    if (ROOT_EventManager* const events = Managers::EventManager())
        events->OnCutsceneWatched(levelId, std::string(engine::NameOf(type)), state, lastStepNumber);
}

// This intro belongs to the whole game and is kept in the slot itself, apart from those of the
// levels.
void ROOT_PlayerProfile::SetGameIntroCutsceneAsWatched(int state) {
    Raise(SelectedSlot().isIntroWatched, state);
}
void ROOT_PlayerProfile::SetGameOutroCutsceneAsWatched(int state) {
    Raise(SelectedSlot().isOutroWatched, state);
}

void ROOT_PlayerProfile::SetCurrentLevel(const std::string& levelId) {
    if (levelId.empty()) return;
    currentLevel = levelId;
    ROOT_LevelData* const data = GetLevelData(levelId);
    // Beyond the configured end a level can become the current one, but it is not unlocked.
    if (data && IsLevelAvailableInGame(levelId)) data->unlocked = true;
}

const std::string& ROOT_PlayerProfile::CurrentEpisode() {
    const ROOT_LevelsHierarchy* const story = tables::Hierarchy();
    // Reading may set the first episode. That is done without OnEpisodeChanged, which
    // SetCurrentEpisode sends.
    if (ShouldSetFirstEpisode() && story && !story->Episodes().empty()) currentEpisode = story->FirstEpisodeName();
    return currentEpisode;
}

void ROOT_PlayerProfile::SetCurrentEpisode(const std::string& episodeId) {
    if (episodeId.empty()) return;
    currentEpisode = episodeId;
    if (ROOT_EventManager* const events = Managers::EventManager()) events->OnEpisodeChanged(episodeId);
}

std::string ROOT_PlayerProfile::LastPlayedLevel() {
    // A player who has not played yet has no value, which reads as an empty string.
    return SelectedSlot().lastPlayedLevel.value_or("");
}

void ROOT_PlayerProfile::SetLastPlayedLevel(const std::string& levelId) {
    // Playing only moves the current level forward: from number 4, playing 6 makes 6 current, and
    // playing 2 leaves 4. If there is no current level yet, none is set here.
    if (!currentLevel.empty() && GetLevelNumber(currentLevel) < GetLevelNumber(levelId)) SetCurrentLevel(levelId);
    if (levelId.empty()) return;
    SelectedSlot().lastPlayedLevel = levelId;
    PlayedLevelsWithoutBackToMap.Add(levelId);
}

std::string ROOT_PlayerProfile::LastUnlockedEpisodeName() {
    // Worked out from the current level each time, so it follows that level and not
    // currentEpisode.
    return currentLevel.empty() ? "" : GetEpisodeIdFromLevelName(currentLevel);
}

}  // namespace Root
