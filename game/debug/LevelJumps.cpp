// ROOT_DebugManager: to another level, and the end of the present one.
#include "engine/input/Input.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_DebugManager.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/genre/IDebugManager.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/data/LevelIds.h"
#include "game/data/Tables.h"
#include "game/data/sheets/ROOT_StoryLevelsSheet.h"
#include "game/debug/ROOT_LevelDebugPanel.h"
#include "game/flow/ROOT_MainManager.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/level/states/LevelClearState.h"
#include "game/profile/LevelData.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/tutorial/ROOT_TutorialManager.h"
#include "game/tutorial/TutorialManager.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/level/ROOT_GameTextInfo.h"

namespace Root {

// To another level

void ROOT_DebugManager::LoadSpecificLevel(const std::string& levelId) {
    CONSTANTS::RUN_METHOD_FROM_DEBUG = true;
    Managers::LevelLauncher()->ResetStandaloneCutscene();
    Managers::EventManager()->OnLevelFinished(PlayedContent::Now().ContentID);
    ChangeGameStateByDebug([&levelId] {
        if (ROOT_MainManager::DebugData.IsDebug()) ROOT_MainManager::DebugData.Level = levelId;
        Managers::MainManager()->TryPlayLevel(levelId);
    });
    CONSTANTS::RUN_METHOD_FROM_DEBUG = false;
}

void ROOT_DebugManager::CheckAndLoadSpecificLevel(const std::string& levelId,
                                                  const std::function<void()>& callback) {
    if (!MechanicsConnector::IsMechanicConnected()) return;
    if (ROOT_LevelDebugPanel* panel = nullptr; TryGetLevelDebugPanel(panel)) panel->Hide();
    if (CheckGivenLevelNumber(levelId)) {
        LoadSpecificLevel(levelId);
    } else {
        const std::size_t place = levelId.find('_');
        LogError(engine::Format(
            "Location {0} does not contain level {1}", LevelIds::GetSceneForContent(levelId),
            place == std::string::npos ? PlayedContent::Now().LevelName() : levelId.substr(place + 1)));
    }
    IsReloading = _reloading = false;
    if (callback) callback();
}

bool ROOT_DebugManager::CheckGivenLevelNumber(const std::string& levelId) const {
    const auto& story = tables::StoryLevels();
    return story && story->Rows.Contains(levelId);
}

std::string ROOT_DebugManager::GetLevelIdFromLevelNumberForDebugLoad(const std::string& levelNumber) const {
    return LevelIds::MergeLevelID(PlayedContent::Now().LocationNo, levelNumber);
}

void ROOT_DebugManager::GoToTargetLevel(const std::string& levelNumber) {
    CheckAndLoadSpecificLevel(GetLevelIdFromLevelNumberForDebugLoad(levelNumber));
}

void ROOT_DebugManager::ReturnTargetLevelName(const std::string& levelNumber) {
    if (EnterWentDown()) GoToTargetLevel(levelNumber);
}

bool ROOT_DebugManager::EnterWentDown() {
    return engine::Input::Of(engine::Key::Return).wentDown || engine::Input::Of(engine::Key::KeypadEnter).wentDown;
}

// The end of this one

void ROOT_DebugManager::ForceLevelFinish() {
    ROOT_LevelLauncher& launcher = *Managers::LevelLauncher();
    const StateManager* const states = launcher.LevelStateManager;
    if (!launcher.IsDuringContent() || !states || states->IsDuring<LevelClearState>()) return;
    launcher.SkipCurrentTimeline(false, true);
    HideTurnPopup();
    if (!launcher.IsPlayingOutro()) {
        launcher.SkipGameplay = true;
        launcher.DoGameplayComplete();
        if (launcher.OutroSheetValid()) launcher.DoOutroSkip();
    }
    HandleLevelCutscenesState(launcher.LevelID, true);
    launcher.LoadClearState();
    Managers::TutorialManager()->ForceFinishCurrentTutorial();
    ForceCompleteCurrentTutorial();
    Managers::InputManager()->HideInputBlocker();
}

void ROOT_DebugManager::FailCurrentLevel() {
    if (!MechanicsConnector::IsMechanicConnected()) return;
    Interrupted = true;
    Managers::LevelLauncher()->SkipOutro = true;
    Managers::MainManager()->StateManager->TransitionInformation.AddInformation("cameFromGameplay", 1);
    Managers::LevelLauncher()->FailLevel();
}

void ROOT_DebugManager::FinishLevelWithCurrentState() {
    if (Mechanics::IDebugManager* const tools = GenreTools()) tools->FinishLevelWithCurrentState();
}

/// A notice of whose turn it is gives way to an empty one.
void ROOT_DebugManager::HideTurnPopup() {
    if (ROOT_GameTextInfo* notice = nullptr; Managers::UIManager()->TryGetUIElement(notice))
        notice->ShowGameplayTextInfo({});
}

void ROOT_DebugManager::HandleLevelCutscenesState(const std::string& levelId, bool markAsWatched) {
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    const auto& story = tables::StoryLevels();
    ROOT_LevelData* level = nullptr;
    if (!story || !profile.TryGetRootLevelData(levelId, level)) return;
    const int state = markAsWatched ? CONSTANTS::CUTSCENE_WATCHED : CONSTANTS::CUTSCENE_SKIPPED;
    const auto raise = [&](int present, TimelineType scene, bool hasContent) {
        if (present >= state) return;
        if (markAsWatched && hasContent)
            Managers::EventManager()->OnCutsceneWatchedFirstTime(levelId, LevelIds::GetLevelType(levelId, true));
        profile.SetCutsceneAsWatched(levelId, scene, state, 1);
    };
    raise(level->introWatched, TimelineType::Intro, story->IsIntroWithContent(levelId));
    raise(level->outroWatched, TimelineType::Outro, story->IsOutroWithContent(levelId));
}

}  // namespace Root
