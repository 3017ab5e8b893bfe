/*
 * Carries out debug commands that move a running game: to another level, to the end of the present
 * one, or past many levels at once. A typed number becomes a level id, is looked up in the story
 * sheet and is then loaded through ChangeGameStateByDebug. The unlocking routines meet in
 * UnlockLevels, which waits a frame and lets TryCompleteLevels pass the work on to
 * LevelCompletion. The class has no fields: what changes lives in the managers, so the order of
 * the calls on them matters.
 */
#include "game/debug/LevelJumps.h"

#include "engine/input/Input.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/Report.h"
#include "game/core/genre/IDebugManager.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/data/LevelIds.h"
#include "game/data/ROOT_LevelsHierarchy.h"
#include "game/data/Tables.h"
#include "game/data/sheets/ROOT_StoryLevelsSheet.h"
#include "game/debug/LevelCompletion.h"
#include "game/debug/ROOT_CommonDebugPanel.h"
#include "game/debug/ROOT_DebugManager.h"
#include "game/debug/ROOT_LevelDebugPanel.h"
#include "game/flow/ROOT_MainManager.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/level/states/LevelClearState.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/tutorial/ROOT_TutorialManager.h"
#include "game/tutorial/TutorialManager.h"
#include "game/tutorial/packages/TutorialPackageSO.h"
#include "game/ui/ROOT_LoadingDim.h"
#include "game/ui/ROOT_LoadingMenu.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/level/ROOT_GameTextInfo.h"
#include "game/ui/popups/ROOT_SettingsPopup.h"

namespace Root {

using TutorialSystemPrototype::TutorialManager;

// The action runs before this returns, so callers may capture their locals by reference. An empty
// action just ends the tutorial.
void LevelJumps::ChangeGameStateByDebug(const std::function<void()>& action) {
    TutorialManager* const tutorials = engine::Find<TutorialManager>();
    if (tutorials && tutorials->IsActive()) tutorials->ForceFinishCurrentTutorialPackage();
    if (action) action();
}

bool LevelJumps::AreDebugActionsAvailable() {
    ROOT_LoadingMenu* menu = nullptr;
    // Without a loading menu to ask, the answer is no as well.
    return Managers::UIManager()->TryGetUIElement(menu) && !menu->Visible;
}

// To another level

void LevelJumps::LoadSpecificLevel(const std::string& levelId) {
    // Up only for the length of this call; what runs in a later frame finds it down again.
    CONSTANTS::RUN_METHOD_FROM_DEBUG = true;
    Managers::LevelLauncher()->ResetStandaloneCutscene();
    // Told before TryPlayLevel, while PlayedContent still names the level that is being left.
    Managers::EventManager()->OnLevelFinished(PlayedContent::Now().ContentID);
    ChangeGameStateByDebug([&levelId] {
        if (ROOT_MainManager::DebugData.IsDebug()) ROOT_MainManager::DebugData.Level = levelId;
        Managers::MainManager()->TryPlayLevel(levelId);
    });
    CONSTANTS::RUN_METHOD_FROM_DEBUG = false;
}

void LevelJumps::CheckAndLoadSpecificLevel(const std::string& levelId, const std::function<void()>& callback) {
    if (!MechanicsConnector::IsMechanicConnected()) return;
    if (ROOT_LevelDebugPanel* panel = nullptr; Tools().TryGetLevelDebugPanel(panel)) panel->Hide();
    if (CheckGivenLevelNumber(levelId)) {
        LoadSpecificLevel(levelId);
    } else {
        // For the message only: of "3_12" the part after the first '_' is shown, "12". An id
        // without one shows the name of the level that is played now.
        const std::size_t place = levelId.find('_');
        Report::Error(engine::Format(
            "Location {0} does not contain level {1}", LevelIds::GetSceneForContent(levelId),
            place == std::string::npos ? PlayedContent::Now().LevelName() : levelId.substr(place + 1)));
    }
    // Reached whether or not the level was found, but not after the early return for a missing
    // genre.
    Tools().FinishReload();
    if (callback) callback();
}

bool LevelJumps::CheckGivenLevelNumber(const std::string& levelId) {
    // As long as the sheet isn't there, every level counts as missing.
    const auto& story = tables::StoryLevels();
    return story && story->Rows.Contains(levelId);
}

std::string LevelJumps::GetLevelIdFromLevelNumberForDebugLoad(const std::string& levelNumber) {
    return LevelIds::MergeLevelID(PlayedContent::Now().LocationNo, levelNumber);
}

void LevelJumps::GoToTargetLevel(const std::string& levelNumber) {
    CheckAndLoadSpecificLevel(GetLevelIdFromLevelNumberForDebugLoad(levelNumber));
}

void LevelJumps::ReturnTargetLevelName(const std::string& levelNumber) {
    // True only in the frame of the key press, so a field that is left by a click loads nothing.
    if (EnterWentDown()) GoToTargetLevel(levelNumber);
}

bool LevelJumps::EnterWentDown() {
    return engine::Input::Of(engine::Key::Return).wentDown || engine::Input::Of(engine::Key::KeypadEnter).wentDown;
}

// The end of this one

void LevelJumps::ForceLevelFinish() {
    ROOT_LevelLauncher& launcher = *Managers::LevelLauncher();
    const StateManager* const states = launcher.LevelStateManager;
    // A level already in its clear state is left alone, so a second call doesn't complete it
    // twice.
    if (!launcher.IsDuringContent() || !states || states->IsDuring<LevelClearState>()) return;
    launcher.SkipCurrentTimeline(false, true);
    HideTurnPopup();
    if (!launcher.IsPlayingOutro()) {
        // Set ahead of DoGameplayComplete, so that it already holds while the completion runs.
        // When the outro is playing, this whole block is passed over.
        launcher.SkipGameplay = true;
        launcher.DoGameplayComplete();
        if (launcher.OutroSheetValid()) launcher.DoOutroSkip();
    }
    HandleLevelCutscenesState(launcher.LevelID, true);
    launcher.LoadClearState();
    // Tutorials are ended in two places, here and in TimelineReplay, and the input blocker goes
    // last, once neither needs it.
    Managers::TutorialManager()->ForceFinishCurrentTutorial();
    TimelineReplay::ForceCompleteCurrentTutorial();
    Managers::InputManager()->HideInputBlocker();
}

void LevelJumps::FailCurrentLevel() {
    if (!MechanicsConnector::IsMechanicConnected()) return;
    // Both flags have to stand before FailLevel, which otherwise would run without them.
    Tools().Interrupted = true;
    Managers::LevelLauncher()->SkipOutro = true;
    Managers::LevelLauncher()->FailLevel();
}

void LevelJumps::FinishLevelWithCurrentState() {
    // Without a genre, or with one that brings no debug manager, nothing happens.
    if (Mechanics::IDebugManager* const tools =
            MechanicsConnector::CurrentPart(&Mechanics::MechanicsModel::DebugManager))
        tools->FinishLevelWithCurrentState();
}

void LevelJumps::HideTurnPopup() {
    if (ROOT_GameTextInfo* notice = nullptr; Managers::UIManager()->TryGetUIElement(notice))
        notice->ShowGameplayTextInfo({});
}

void LevelJumps::HandleLevelCutscenesState(const std::string& levelId, bool markAsWatched) {
    LevelCompletion::MarkScenes(levelId, markAsWatched);
}

// Far into the story

Routine LevelJumps::UnlockAllLevels(bool markIntroOutroAsWatched, LevelTypeFlags levelTypesMask, bool reloadMap) {
    return UnlockLevels(tables::Hierarchy()->LastLevel().ID(), markIntroOutroAsWatched, levelTypesMask, reloadMap);
}

Routine LevelJumps::UnlockLevelsExcludingTarget(std::string targetLevel, bool markIntroOutroAsWatched,
                                                LevelTypeFlags levelTypesMask) {
    // Completing up to the level before also opens the way on from it, and that is how the target
    // itself gets opened but not completed.
    return UnlockLevels(LevelCompletion::LevelBefore(targetLevel), markIntroOutroAsWatched, levelTypesMask, true);
}

// The id is taken by value because the routine is suspended below: a reference to the caller's
// temporary, such as the result of LevelBefore, would be gone by the time it resumes.
Routine LevelJumps::UnlockLevels(std::string levelId, bool markIntroOutroAsWatched, LevelTypeFlags levelTypesMask,
                                 bool reloadMap) {
    if (ROOT_LoadingDim* const dim = Managers::UIManager()->LoadingDim()) dim->Show();
    co_await NextFrame();  // in which the dim is seen
    const bool isDone = TryCompleteLevels(levelId, markIntroOutroAsWatched, levelTypesMask);
    // Listeners and the map hear only of a success. The dim is taken away in both cases, or a
    // failure would leave the screen covered.
    if (isDone) Managers::EventManager()->OnLevelsCompletedByDebug(levelId);
    Managers::UIManager()->HideLoadingDim();
    if (isDone && reloadMap) TableReloads::ReloadMap();
}

void LevelJumps::DebugPlay(bool markIntroOutroAsWatched, LevelTypeFlags levelTypesMask) {
    // The toggle is switched off only when the settings window can be found; the unlocking starts
    // either way.
    if (ROOT_SettingsPopup* settings = nullptr; Managers::UIManager()->TryGetUIElement(settings))
        settings->ConfirmChangeTutorialsToggle(false);
    Tools().Start(UnlockAllLevels(markIntroOutroAsWatched, levelTypesMask, true));
}

bool LevelJumps::TryCompleteLevels(const std::string& targetLevel, bool markIntroOutroAsWatched,
                                   LevelTypeFlags levelTypesMask) {
    const ROOT_LevelsHierarchy* const story = tables::Hierarchy();
    // An unknown id, or a missing hierarchy, ends in a message on the panel and false, which keeps
    // UnlockLevels from raising its event and reloading the map.
    if (story && story->DoesLevelExist(targetLevel))
        return LevelCompletion::TryCompleteUpTo(targetLevel, markIntroOutroAsWatched, levelTypesMask);
    if (ROOT_CommonDebugPanel* panel = nullptr; Tools().TryGetCommonDebugPanel(panel))
        Tools().Start(panel->ShowOutputTextCoroutine("Couldn't find level ID " + targetLevel, 3));
    return false;
}

void LevelJumps::SkipToLevel(const std::string& nextLevelName) {
    LevelCompletion::SkipTo(nextLevelName);
}

void LevelJumps::DisableAllTutorials() {
    TutorialManager* const tutorials = TutorialManager::Instance();
    if (!tutorials) return;
    // Each package is written into the profile under its id, and then the phases of the running
    // manager are skipped too.
    for (const auto& package : tutorials->TutorialPackages())
        Managers::PlayerProfile()->AddTutorialPackageData(package->TutorialPackageID());
    tutorials->SkipAllTutorialPhases();
}

}  // namespace Root
