/*
 * Plays the outro once the last rewards have landed, or reports it as skipped and loads the clear
 * state. Init waits first, then ends gameplay, tidies the screen and only then decides, so the
 * skipped way is tidied too. Whether the player quits or watches to the end, the launcher decides
 * what comes after.
 */
#include "game/level/states/LevelOutroState.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/genre/ILevelManager.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/profile/LevelData.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/timeline/bubbles/BubbleCanvas.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/flying/ROOT_FlyingCanvas.h"
#include "game/ui/input/ROOT_InputManager.h"

namespace Root {
namespace {

/// In this run, or before: the journal only shows what was.
bool IsEarned(const ROOT_LevelLauncher& launcher) {
    // Answered before the level manager and the profile are asked, since a cutscene on its own is
    // not tied to a win.
    if (launcher.IsCutsceneStandalone) return true;
    const auto* const level = Mechanics::ILevelManager::Now();
    return launcher.ShouldPlayOutro() || !level || level->IsLevelCompleted() ||
           !Managers::PlayerProfile()->GetLevelData(launcher.LevelID);
}

}  // namespace

DESCRIBE(LevelOutroState) {}

Routine LevelOutroState::Init() {
    ROOT_LevelLauncher& launcher = *Managers::LevelLauncher();
    // Things still flying across the screen are let land before the state changes anything.
    co_await Until([] { return !Managers::UIManager()->FlyingCanvas()->DuringFlyAnimation(); });
    launcher.StateTransitionClear();
    launcher.GameplayIsActive = false;
    // The genre may ask for a pause between the last move and the script. Without a level manager
    // there is none.
    if (const auto* const level = Mechanics::ILevelManager::Now()) co_await Seconds(level->OutroDelay());
    Managers::UIManager()->BubbleCanvas()->HideAllBubbles();
    Managers::InputManager()->DeselectSelectedObjects();
    // Asked only after the waits, so a skip wished for in the meantime still counts.
    if (launcher.SkipOutro || !launcher.OutroSheetHasContent() || !IsEarned(launcher)) {
        Managers::EventManager()->OnLevelStateSkipped(false, true);
        launcher.LoadClearState();
        co_return;
    }
    Managers::InputManager()->ControlAllowed = false;
    launcher.PlayOutro();
    launcher.ShowCutscene(false);
}

void LevelOutroState::OnTransition() {
    Managers::LevelLauncher()->LoadClearState();
}

void LevelOutroState::OnQuit() {
    // Quitting during the outro leaves it behind only if the win can't be lost any more.
    if (Managers::LevelLauncher()->IsWonForGood()) Managers::LevelLauncher()->LeaveOutroBehind();
}

void LevelOutroState::Clear() {
    Managers::EventManager()->OnCutsceneFinished(PlayedContent::Now().ContentID);
    Managers::LevelLauncher()->ClearCurrentTimeline();
}

}  // namespace Root
