/*
 * Closes a level and decides how it is left. Init looks at the launcher's flags: a level that was
 * played is completed or failed, a story step is completed without play, and anything else is
 * cleaned up, faded out or abandoned. Clear then resets the launcher for whatever comes next,
 * using the level id that Init has kept.
 */
#include "game/level/states/LevelClearState.h"

#include "engine/data/Describe.h"
#include "game/core/CONSTANTS.h"
#include "game/core/DebugReports.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/genre/ILevelManager.h"
#include "game/data/LevelIds.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/level/ROOT_IngameMenu.h"

namespace Root {

DESCRIBE(LevelClearState) {}

Routine LevelClearState::Init() {
    ROOT_LevelLauncher& launcher = *Managers::LevelLauncher();
    level = launcher.LevelID;
    launcher.SkipIntro = false;  // who tries again from here may leave the story out
    launcher.ClearCurrentTimeline();
    launcher.StateTransitionClear();
    if (ROOT_IngameMenu* const menu = Managers::UIManager()->GameplayMenu()) menu->HideTimelineButtons();
    const auto* const played = Mechanics::ILevelManager::Now();
    // Both must hold: without a level manager nobody could say whether it was won. What follows
    // this block deals only with content that had no play.
    if (launcher.GameplayStarted && played) {
        if (played->IsLevelCompleted())
            launcher.CompleteLevel();
        else
            launcher.FailLevel();
        co_return;
    }
    // A cutscene shown on its own is no story step even if its level has no gameplay, so watching
    // it again completes nothing.
    const bool isStoryStep =
        !level.empty() && !launcher.IsCutsceneStandalone && LevelIds::IsLevelWithoutGameplay(level);
    if (isStoryStep) {
        Managers::UIManager()->FadeIn(CONSTANTS::FADE_DURATION);  // also when it had no script that did so
        launcher.CompleteLevelWithoutGameplay();
    }
    if (!level.empty()) Managers::PlayerProfile()->UpdateLevelInformation(level);
    if (launcher.CutsceneRunning)
        launcher.Cleanup();
    else if (launcher.IsCutsceneStandalone)
        Start(LeaveInTheDark());
    else if (!isStoryStep)
        launcher.Abandon("There is no end to " + launcher.ContentID);
}

Routine LevelClearState::LeaveInTheDark() {
    Managers::UIManager()->FadeOut(CONSTANTS::FADE_DURATION);
    // As long as the fade itself, so that Exit happens behind a dark screen.
    co_await RealSeconds(CONSTANTS::FADE_DURATION);
    Managers::LevelLauncher()->Exit();
}

void LevelClearState::OnTransition() {
    Managers::LevelLauncher()->Exit();
}

void LevelClearState::Clear() {
    ROOT_LevelLauncher& launcher = *Managers::LevelLauncher();
    Managers::EventManager()->OnLevelFinished(level);
    launcher.Clear(false);
    // A replay sets SkipIntro before this state is cleared, so it is carried over ClearSkips.
    // Otherwise the intro would play again.
    const bool skipsNextIntro = launcher.SkipIntro;
    launcher.ClearSkips();
    launcher.SkipIntro = skipsNextIntro;
    launcher.CutsceneRunning = false;
    Managers::Reports()->Interrupted = false;
}

}  // namespace Root
