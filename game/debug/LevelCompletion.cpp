/*
 * Brings a player's progress to a chosen level without playing there. TryCompleteUpTo compares the
 * profile's records with the story table, completes the records in their order up to the level,
 * opens the way on and makes the former genre current again. SkipTo is the lighter way: it opens
 * levels and moves the current one, but completes none. MarkScenes raises the state of a level's
 * intro and outro and also serves the full completion.
 */
#include "game/debug/LevelCompletion.h"

#include <algorithm>

#include "engine/base/Text.h"
#include "game/core/CONSTANTS.h"
#include "game/core/LevelTypeFlags.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/TimelineType.h"
#include "game/core/genre/IDebugManager.h"
#include "game/core/genre/LevelRewardData.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/data/LevelIds.h"
#include "game/data/ROOT_BalanceManager.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/data/Tables.h"
#include "game/data/sheets/MechanicConfigSpreadsheet.h"
#include "game/data/sheets/ROOT_MainSpreadSheet.h"
#include "game/data/sheets/ROOT_StoryLevelsSheet.h"
#include "game/data/sheets/TutorialsSheet.h"
#include "game/debug/ROOT_DebugManager.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/profile/LevelData.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/profile/ROOT_ResourcesManager.h"
#include "game/tutorial/ROOT_TutorialManager.h"

namespace Root {
namespace {

int NumberOf(const std::string& level) {
    const StoryLevelSheetData* const row = ROOT_StoryLevelsSheet::RowOf(level);
    // A level without a row gets -1, which LevelBefore and the search in TryCompleteUpTo can
    // compare like any number.
    return row ? row->levelNumber : -1;
}

/// Whoever is in a level that wasn't reached by play knows what was taught before it.
void MarkTutorialsOfLevel(const TutorialsSheet* sheet, const std::string& level) {
    if (!sheet) return;
    for (const auto& [id, lesson] : sheet->Rows)
        if (lesson.parameter == level) Managers::PlayerProfile()->AddSeenTutorial(id);
}

/// As a real end of such a level pays.
void PayForLevelWithoutGameplay(const std::string& level, ROOT_LevelData& data, bool isFirst) {
    ROOT_LevelLauncher* const launcher = Managers::LevelLauncher();
    if (!launcher) return;
    LevelRewardData rewards = Managers::PlayerProfile()->HandleScore(level);
    // The launcher is told the opposite of isFirst: true for a level that had been completed
    // before.
    launcher->PrepareLevelRewardsForLevelWithoutGameplay(rewards, !isFirst);
    launcher->SetStarsForLevelWithoutGameplay(&data);
}

void Open(ROOT_LevelData& level) {
    level.unlocked = level.unlockAnimationPlayed = true;
}

/// Reports what only one of the two has.
bool AreAllIn(const std::vector<std::string>& ids, const std::vector<std::string>& others,
              const std::string& problem) {
    // All missing ids are gathered before the report: with a, b, c against a, c it names b alone.
    // The order of the lists doesn't matter.
    std::string missing;
    for (const std::string& id : ids)
        if (std::ranges::find(others, id) == others.end()) missing += id + " ";
    if (missing.empty()) return true;
    Managers::DebugManager()->InspectorError(problem);
    Managers::DebugManager()->InspectorError("Missing levels: " + missing);
    return false;
}

bool DoRecordsFitTheStory() {
    std::vector<std::string> records;
    std::vector<std::string> story;
    for (const auto& [id, level] : Managers::PlayerProfile()->AllLevelsDatas()) records.push_back(id);
    for (const auto& [id, row] : tables::StoryLevels()->Rows) story.push_back(id);
    const std::string table = tables::Config()->storyLevelsSheetName;
    // The first result is kept and the second call stands to the left of the &&, so both
    // directions are checked and reported even when the first fails.
    const bool areRecordsInStory = AreAllIn(records, story, "Not all levels in LevelDatas are in " + table);
    return AreAllIn(story, records, "Not all levels in " + table + " are in LevelDatas!") && areRecordsInStory;
}

void Complete(const std::string& levelId, LevelData& level, LevelTypeFlags types) {
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    ROOT_LevelData& data = level.RootData();
    // Opening comes before the check of the type: a level of a type that wasn't asked for is
    // opened too, but neither completed nor paid.
    Open(data);
    data.unlockedByDebug = data.isLevelUnlockedByKey = true;
    if (!StoryOrder::IsLevelFlaggedAs(levelId, types)) return;

    // The exchange sets the mark and returns the old one, so isFirst is true only if the level
    // wasn't completed until now.
    const bool isFirst = !std::exchange(data.completed, true);
    Managers::EventManager()->OnLevelComplete(levelId, isFirst);
    const MechanicsEnum genre = MechanicsConnector::GetMechanicType(LevelIds::GetLevelType(levelId, true));
    const MechanicsConnector::Model* const model = MechanicsConnector::PeekMechanicsModel(genre);
    if (model && model->DebugManager) {
        const std::vector<int>* thresholds = nullptr;
        // The best score rises to the last threshold but never falls: with 300 as the last, 250
        // becomes 300 and 400 stays. Without thresholds it is left alone.
        if (tables::StoryLevels()->TryGetStarsThresholds(levelId, profile.CurrentDifficulty(), thresholds) &&
            !thresholds->empty())
            data.bestScore = std::max(data.bestScore, static_cast<std::uint32_t>(thresholds->back()));
        // Changes the current genre for each such level; TryCompleteUpTo remembers the one before
        // the loop and restores it at the end.
        MechanicsConnector::SetCurrentMechanic(genre);
        model->DebugManager->GatherRewardsOnLevelDebugUnlock(levelId);
    } else if (LevelIds::IsLevelWithoutGameplay(levelId)) {
        PayForLevelWithoutGameplay(levelId, data, isFirst);
    }
    MarkTutorialsOfLevel(tables::Main()->tutorialsSheet.get(), levelId);
    if (model && model->ConfigSpreadsheet)
        MarkTutorialsOfLevel(model->ConfigSpreadsheet->tutorialsSheet.get(), levelId);
    ROOT_TutorialManager* const lessons = Managers::TutorialManager();
    // A running tutorial is ended only after the level's lessons were marked as seen.
    if (lessons && lessons->DuringTutorial()) lessons->ForceFinishCurrentTutorial();
}

/// Those after it, up to the next one of the story, where the player goes on.
void OpenWayOnFrom(const std::string& levelId) {
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    const std::string next = StoryOrder::GetNextLevel(levelId, LevelTypeFlags::Story);
    OrderedSet<std::string> connected = StoryOrder::GetNextLevelsUntil(levelId, next, 1, LevelTypeFlags::All);
    // The next story level is added by hand so that it is opened in any case; where there is none,
    // its empty id is passed over below.
    connected.Add(next);
    for (const std::string& id : connected) {
        ROOT_LevelData* const level = id.empty() ? nullptr : profile.GetLevelData(id);
        if (!level) continue;
        Open(*level);
        level->unlockedByDebug = true;
        // The player is moved on only if one of these levels is still to be completed. Several
        // such levels set the same goal again, which changes nothing.
        if (level->completed) continue;
        profile.SetCurrentLevel(next);
        profile.SetLastPlayedLevel(next);
    }
}

}  // namespace

bool LevelCompletion::TryCompleteUpTo(const std::string& levelId, bool markScenesAsWatched, LevelTypeFlags types) {
    // Both checks come before the first change, so false means that the profile is as it was. The
    // table is checked first because the comparison reads it.
    if (!tables::StoryLevels() || !DoRecordsFitTheStory()) return false;
    ROOT_BalanceManager* const balance = Managers::BalanceManager();
    if (balance && !balance->Initialized) balance->Init();
    const MechanicsEnum played = MechanicsConnector::CurrentMechanicType();
    // The level can also be given by its number: "12" stops at the record whose row has the
    // levelNumber 12.
    const auto number = engine::text::ToInteger(levelId);
    for (auto& [id, level] : Managers::PlayerProfile()->AllLevelsDatas()) {
        Complete(id, level, types);
        MarkScenes(id, markScenesAsWatched);
        // The break comes after the work, so the chosen level itself is completed as well. If no
        // record matches, the loop goes through all of them.
        if (id == levelId || (number && NumberOf(id) == *number)) break;
    }
    OpenWayOnFrom(levelId);
    Managers::PlayerProfile()->News = {};  // nobody comes back from them
    MechanicsConnector::SetCurrentMechanic(played);
    return true;
}

void LevelCompletion::SkipTo(const std::string& levelId) {
    Managers::ResourcesManager()->ResetResource(CONSTANTS::PREMIUM_CURRENCY_RESOURCE_NAME);
    Managers::BalanceManager()->Init();
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    // The current level is set even when the profile has no record to open.
    const auto reach = [&profile](const std::string& id) {
        profile.SetCurrentLevel(id);
        if (ROOT_LevelData* const level = profile.GetLevelData(id)) Open(*level);
    };
    const auto& story = tables::StoryLevels()->Rows;
    // The rows before the level are reached in the table's order, and the level itself comes last
    // and stays the current one. One that isn't in the table is reached alone, without opening the
    // whole story.
    if (story.Contains(levelId))
        for (const auto& [id, row] : story) {
            if (id == levelId) break;
            reach(id);
        }
    reach(levelId);
}

std::string LevelCompletion::LevelBefore(const std::string& levelId) {
    const std::string story = StoryOrder::GetPreviousLevel(levelId, LevelTypeFlags::Story);
    const std::string side = StoryOrder::GetPreviousLevel(levelId, LevelTypeFlags::Side);
    // The later of the two counts: story level 7 and side level 9 give the side level. Equal
    // numbers or no side level give the story one, and with neither the result is empty.
    const bool isSideLater = !side.empty() && (story.empty() || NumberOf(story) < NumberOf(side));
    return isSideLater ? side : story;
}

void LevelCompletion::MarkScenes(const std::string& levelId, bool asWatched) {
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    const auto& story = tables::StoryLevels();
    ROOT_LevelData* level = nullptr;
    if (!story || !profile.TryGetRootLevelData(levelId, level)) return;
    const int state = asWatched ? CONSTANTS::CUTSCENE_WATCHED : CONSTANTS::CUTSCENE_SKIPPED;
    const auto raise = [&](int present, TimelineType scene, bool hasContent) {
        // A scene that has this state or a higher one keeps it and raises no event, so marking as
        // skipped can't lower what stands higher.
        if (present >= state) return;
        // The event is only for scenes marked as watched that have content; the state is raised
        // for empty ones as well.
        if (asWatched && hasContent)
            Managers::EventManager()->OnCutsceneWatchedFirstTime(levelId, LevelIds::GetLevelType(levelId, true));
        profile.SetCutsceneAsWatched(levelId, scene, state, 1);
    };
    raise(level->introWatched, TimelineType::Intro, story->IsIntroWithContent(levelId));
    raise(level->outroWatched, TimelineType::Outro, story->IsOutroWithContent(levelId));
}

}  // namespace Root
