// ROOT_DebugManager: brings the selected slot to a chosen point of the story, as if the player had played there.
#include <algorithm>
#include <ranges>

#include "engine/base/Text.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_DebugManager.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/genre/IDebugManager.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/data/LevelIds.h"
#include "game/data/ROOT_BalanceManager.h"
#include "game/data/ROOT_LevelsHierarchy.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/data/Tables.h"
#include "game/data/sheets/MechanicConfigSpreadsheet.h"
#include "game/data/sheets/ROOT_MainSpreadSheet.h"
#include "game/data/sheets/ROOT_StoryLevelsSheet.h"
#include "game/data/sheets/TutorialsSheet.h"
#include "game/debug/ROOT_CommonDebugPanel.h"
#include "game/flow/ROOT_MainManager.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/profile/LevelData.h"
#include "game/profile/LevelRewardData.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/profile/ROOT_ResourcesManager.h"
#include "game/tutorial/ROOT_TutorialManager.h"
#include "game/tutorial/TutorialManager.h"
#include "game/tutorial/packages/TutorialPackageSO.h"
#include "game/ui/ROOT_LoadingDim.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/popups/ROOT_SettingsPopup.h"

namespace Root {
namespace {

int NumberOf(const std::string& level) {
    const StoryLevelSheetData* const row = tables::StoryLevels()->Rows.Find(level);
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
    launcher->PrepareLevelRewardsForLevelWithoutGameplay(rewards, !isFirst);
    launcher->SetStarsForLevelWithoutGameplay(&data);
}

void Open(ROOT_LevelData& level) {
    level.unlocked = level.unlockAnimationPlayed = true;
}

/// Reports what only one of the two has.
bool AreAllIn(const std::vector<std::string>& ids, const std::vector<std::string>& others,
              const std::string& problem) {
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
    const bool areRecordsInStory = AreAllIn(records, story, "Not all levels in LevelDatas are in " + table);
    return AreAllIn(story, records, "Not all levels in " + table + " are in LevelDatas!") && areRecordsInStory;
}

}  // namespace

Routine ROOT_DebugManager::UnlockAllLevels(bool markIntroOutroAsWatched, LevelTypeFlags levelTypesMask,
                                           bool reloadMap) {
    return UnlockLevels(tables::Hierarchy()->LastLevel().ID(), markIntroOutroAsWatched, levelTypesMask, reloadMap);
}

Routine ROOT_DebugManager::UnlockLevelsExcludingTarget(std::string targetLevel, bool markIntroOutroAsWatched,
                                                       LevelTypeFlags levelTypesMask) {
    const std::string story = StoryOrder::GetPreviousLevel(targetLevel, LevelTypeFlags::Story);
    const std::string side = StoryOrder::GetPreviousLevel(targetLevel, LevelTypeFlags::Side);
    const bool isSideLater = !side.empty() && (story.empty() || NumberOf(story) < NumberOf(side));
    return UnlockLevels(isSideLater ? side : story, markIntroOutroAsWatched, levelTypesMask, true);
}

Routine ROOT_DebugManager::UnlockLevels(std::string levelId, bool markIntroOutroAsWatched,
                                        LevelTypeFlags levelTypesMask, bool reloadMap) {
    if (ROOT_LoadingDim* const dim = Managers::UIManager()->LoadingDim()) dim->Show();
    co_await NextFrame();  // in which the dim is seen
    const bool isDone = TryCompleteLevels(levelId, markIntroOutroAsWatched, levelTypesMask);
    if (isDone) Managers::EventManager()->OnLevelsCompletedByDebug(levelId);
    Managers::UIManager()->HideLoadingDim();
    if (isDone && reloadMap) ReloadMap();
}

void ROOT_DebugManager::DebugPlay(bool markIntroOutroAsWatched, LevelTypeFlags levelTypesMask) {
    if (ROOT_SettingsPopup* settings = nullptr; Managers::UIManager()->TryGetUIElement(settings))
        settings->ConfirmChangeTutorialsToggle(false);
    Start(UnlockAllLevels(markIntroOutroAsWatched, levelTypesMask, true));
}

bool ROOT_DebugManager::TryCompleteLevels(const std::string& targetLevel, bool markIntroOutroAsWatched,
                                          LevelTypeFlags levelTypesMask) {
    const ROOT_LevelsHierarchy* const story = tables::Hierarchy();
    if (!story || !story->DoesLevelExist(targetLevel)) {
        if (ROOT_CommonDebugPanel* panel = nullptr; TryGetCommonDebugPanel(panel))
            Start(panel->ShowOutputTextCoroutine("Couldn't find level ID " + targetLevel, 3));
        return false;
    }
    if (!tables::StoryLevels() || !DoRecordsFitTheStory()) return false;
    ROOT_BalanceManager* const balance = Managers::BalanceManager();
    if (balance && !balance->Initialized) balance->Init();
    const MechanicsEnum played = MechanicsConnector::CurrentMechanicType();
    const auto number = engine::text::ToInteger(targetLevel);
    for (auto& [id, level] : Managers::PlayerProfile()->AllLevelsDatas()) {
        CompleteByDebug(id, level, levelTypesMask);
        HandleLevelCutscenesState(id, markIntroOutroAsWatched);
        if (id == targetLevel || (number && NumberOf(id) == *number)) break;
    }
    UnlockConnectedLevels(targetLevel);
    MechanicsConnector::SetCurrentMechanic(played);
    return true;
}

void ROOT_DebugManager::CompleteByDebug(const std::string& levelId, LevelData& level,
                                        LevelTypeFlags levelTypesMask) {
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    ROOT_LevelData& data = level.RootData();
    Open(data);
    data.unlockedByDebug = data.isLevelUnlockedByKey = true;
    profile.PlayedLevelsWithoutBackToMap.Add(levelId);
    if (!StoryOrder::IsLevelFlaggedAs(levelId, levelTypesMask)) return;

    const bool isFirst = !std::exchange(data.completed, true);
    Managers::EventManager()->OnLevelComplete(levelId, isFirst);
    const MechanicsEnum genre = MechanicsConnector::GetMechanicType(LevelIds::GetLevelType(levelId, true));
    const MechanicsConnector::Model* const model = MechanicsConnector::PeekMechanicsModel(genre);
    if (model && model->DebugManager) {
        const std::vector<int>* thresholds = nullptr;
        if (tables::StoryLevels()->TryGetStarsThresholds(levelId, profile.CurrentDifficulty(), thresholds) &&
            !thresholds->empty())
            data.bestScore = std::max(data.bestScore, static_cast<std::uint32_t>(thresholds->back()));
        MechanicsConnector::SetCurrentMechanic(genre);
        model->DebugManager->GatherRewardsOnLevelDebugUnlock(levelId);
    } else if (LevelIds::IsLevelWithoutGameplay(levelId)) {
        PayForLevelWithoutGameplay(levelId, data, isFirst);
    }
    MarkTutorialsOfLevel(tables::Main()->tutorialsSheet.get(), levelId);
    if (model && model->ConfigSpreadsheet)
        MarkTutorialsOfLevel(model->ConfigSpreadsheet->tutorialsSheet.get(), levelId);
    ROOT_TutorialManager* const lessons = Managers::TutorialManager();
    if (lessons && lessons->DuringTutorial()) lessons->ForceFinishCurrentTutorial();
}

/// Those after it, up to the next one of the story, where the player goes on.
void ROOT_DebugManager::UnlockConnectedLevels(const std::string& targetLevel) {
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    const std::string next = StoryOrder::GetNextLevel(targetLevel, LevelTypeFlags::Story);
    OrderedSet<std::string> connected = StoryOrder::GetNextLevelsUntil(targetLevel, next, 1, LevelTypeFlags::All);
    connected.Add(next);
    for (const std::string& id : connected) {
        ROOT_LevelData* const level = id.empty() ? nullptr : profile.GetLevelData(id);
        if (!level) continue;
        Open(*level);
        level->unlockedByDebug = true;
        if (level->completed) continue;
        profile.SetCurrentLevel(next);
        profile.SetLastPlayedLevel(next);
    }
}

void ROOT_DebugManager::SkipToLevel(const std::string& nextLevelName) {
    Managers::ResourcesManager()->ResetResource(CONSTANTS::PREMIUM_CURRENCY_RESOURCE_NAME);
    Managers::BalanceManager()->Init();
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    const auto reach = [&profile](const std::string& id) {
        profile.SetCurrentLevel(id);
        if (ROOT_LevelData* const level = profile.GetLevelData(id)) Open(*level);
    };
    const auto& story = tables::StoryLevels()->Rows;
    if (story.Contains(nextLevelName))
        for (const auto& [id, row] : story) {
            if (id == nextLevelName) break;
            reach(id);
        }
    reach(nextLevelName);
}

void ROOT_DebugManager::DisableAllTutorials() {
    using TutorialSystemPrototype::TutorialManager;
    TutorialManager* const tutorials = TutorialManager::Instance();
    if (!tutorials) return;
    for (const auto& package : tutorials->TutorialPackages())
        Managers::PlayerProfile()->AddTutorialPackageData(package->TutorialPackageID());
    tutorials->SkipAllTutorialPhases();
}

}  // namespace Root
