/*
 * Starts the play of a level and leads out of it. Init either hands over at once to the outro,
 * when there is nothing to play, or marks gameplay as active, starts it and sets the music.
 * OnTransition goes on to the outro, or waits in the ending routine and loads the clear state.
 * OnQuit reads that same routine to tell whether the level was as good as over.
 */
#include "game/level/states/LevelGameplayState.h"

#include "engine/data/Describe.h"
#include "game/core/CONSTANTS.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/ROOT_TimeManager.h"
#include "game/core/Report.h"
#include "game/core/genre/ILevelManager.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/platform/ROOT_ThemeManager.h"
#include "game/platform/ThemeConfig.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/input/ROOT_InputManager.h"

namespace Root {

DESCRIBE(LevelGameplayState) {}

Routine LevelGameplayState::Init() {
    ROOT_LevelLauncher& launcher = *Managers::LevelLauncher();
    launcher.StateTransitionClear();
    if (!launcher.CanPlayGameplay()) {
        Managers::EventManager()->OnLevelStateSkipped(true, true);
        // Play that is left out is still marked as complete before the outro loads, so the later
        // states find it done.
        launcher.DoGameplayComplete();
        launcher.LoadOutroState();
        co_return;
    }
    // A pause may already be on when play begins; control then stays off.
    Managers::InputManager()->ControlAllowed = !Managers::TimeManager()->IsPaused;
    launcher.GameplayIsActive = true;
    launcher.PlayGameplay();
    Managers::EventManager()->OnGamePlayStarted(launcher.LevelID);
    // With the intro skipped the last summary is forgotten here, since LevelIntroState, which
    // otherwise does it, may not have been entered.
    if (launcher.SkipIntro) launcher.ForgetLastSummary();
    SetLevelTheme();
    Managers::UIManager()->FadeIn(CONSTANTS::FADE_DURATION);  // a level without an intro begins in the dark
}

/// One that the intro has chosen stays. Whoever comes from another level brings that one's along.
void LevelGameplayState::SetLevelTheme() {
    ROOT_ThemeManager& themes = *Managers::ThemeManager();
    const ThemeConfig* const config = themes.themeConfig;
    // PlayGameplay and the start event run before this, and may already have ended the level.
    // There is then no location to choose a theme for.
    const bool isLeft = PlayedContent::Now().LevelID.empty();  // as soon as it has begun
    if (!config || isLeft || themes.IsThemeChosen()) return;
    Theme* theme = nullptr;
    if (!config->TryGetDefaultThemeForCurrentLocation(theme))
        Report::InspectorWarning(
            "Theme for level {0} is not set up. Add default Theme for level's location, "
            "otherwise music won't play.",
            PlayedContent::Now().LevelID);
    // Also reached after the warning, when no default theme was found.
    themes.SetTheme(theme);
}

void LevelGameplayState::OnTransition() {
    ROOT_LevelLauncher& launcher = *Managers::LevelLauncher();
    // The handle is kept in ending only on the way without an outro. With one, LevelOutroState has
    // its own OnQuit.
    if (launcher.SkipOutro || !launcher.OutroSheetValid())
        Start(GoToClearState(launcher.noOutroDelay), ending);
    else
        launcher.LoadOutroState();
}

/// It is over, and only its end is still looked at.
void LevelGameplayState::OnQuit() {
    const auto* const level = Mechanics::ILevelManager::Now();
    // Quitting counts as finishing in two cases: the closing delay is running, or the level
    // manager is sure of the win. In any other case the level is simply left, and nothing is
    // finished here.
    if (!ending.IsRunning() && !(level && level->IsWinSure())) return;
    Managers::LevelLauncher()->FinishGameplay();
    Managers::LevelLauncher()->LeaveOutroBehind();
}

Routine LevelGameplayState::GoToClearState(float delay) {
    co_await Seconds(delay);
    Managers::LevelLauncher()->LoadClearState();
}

void LevelGameplayState::Clear() {
    Managers::LevelLauncher()->FinishGameplay();
}

}  // namespace Root
