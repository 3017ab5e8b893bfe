/*
 * Runs the intro, the outro and the credits as states that differ mainly in what follows them.
 * Init notes whether to return to the map and pushes the cutscene as a level, Run waits until it
 * is over and picks the next state, and Clear tidies up. Run decides by returnToMap, so it needs
 * Init first.
 */
#include "game/flow/GameCutsceneState.h"

#include "engine/data/Describe.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_EventManager.h"
#include "game/data/ROOT_ConfigManager.h"
#include "game/data/ROOT_LevelsHierarchy.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/data/Tables.h"
#include "game/flow/MainMenuState.h"
#include "game/flow/ROOT_MainManager.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/meta/map/MapState.h"
#include "game/platform/ROOT_ThemeManager.h"
#include "game/platform/ThemeConfig.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/ui/input/ROOT_InputManager.h"

namespace Root {

DESCRIBE(GameCutsceneState) {
    FIELDS(returnToMap, standalone);
}
DESCRIBE(GameIntroState) {}
DESCRIBE(GameOutroState) {}
DESCRIBE(GameCreditsState) {}

Routine GameCutsceneState::Init() {
    // Both flags are set before the frame passes, so a derived Init finds them ready when its
    // co_await comes back; GameCreditsState uses them right then.
    returnToMap = stateManager->TransitionInformation.Has("returnToMap");
    standalone = PlayedContent::Now().IsCutsceneStandalone;
    co_await NextFrame();
}

// The ID is taken by value because a coroutine keeps its parameters in its own frame, while a
// reference might lose its string across a co_await.
Routine GameCutsceneState::Play(std::string contentID) {
    Managers::LevelLauncher()->ClearSkips();
    ROOT_MainManager& manager = *Managers::MainManager();
    co_await manager.Start(manager.PushLevel(contentID));
}

Routine GameCutsceneState::UntilItsEnd() {
    co_await Until([] { return !PlayedContent::Now().CutsceneRunning; });
}

void GameCutsceneState::Leave() {
    Managers::UIManager()->FadeOut(0);
    // The intro and the outro mark their cutscene as watched before they call Leave, so the mark
    // is there when the profile is saved.
    Managers::PlayerProfile()->Save();
    Managers::LevelLauncher()->CutsceneRunning = false;
}

void GameCutsceneState::Clear() {
    Managers::LevelLauncher()->CutsceneRunning = false;
}

void GameCutsceneState::OnTransition() {
    if (stateManager->TransitionInformation.Has("escapeClicked")) Managers::MainManager()->LoadMainMenu();
}

// The intro

Routine GameIntroState::Init() {
    co_await GameCutsceneState::Init();
    co_await Play(CONSTANTS::GAME_INTRO_NAME);
}

bool GameIntroState::MustPlayFirstLevel(const std::string& level) const {
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    // A return to the map or a completed level rules it out. Otherwise one reason is enough: with
    // the setting off, an uncompleted level without a map is still played at once.
    return !returnToMap && !profile.IsLevelCompleted(level) &&
           (tables::Config()->playFirstLevelAfterIntro || profile.IsLevelWithoutMap(level));
}

Routine GameIntroState::Run() {
    co_await UntilItsEnd();
    ROOT_MainManager& manager = *Managers::MainManager();
    const std::string first = tables::Hierarchy() ? tables::Hierarchy()->FirstLevelName() : "";
    if (first.empty() || !MustPlayFirstLevel(first)) {
        stateManager->Set<MapState>();
        co_return;
    }
    Managers::PlayerProfile()->UnlockLevel(first);
    Managers::LevelLauncher()->ResetStandaloneCutscene();
    Managers::InputManager()->ShowInputBlocker();
    manager.Start(manager.PlayLevel(first));  // which ends this state
}

void GameIntroState::Clear() {
    Managers::PlayerProfile()->SetGameIntroCutsceneAsWatched(CONSTANTS::CUTSCENE_SKIPPED);
    Leave();
}

// The outro

Routine GameOutroState::Init() {
    co_await GameCutsceneState::Init();
    co_await Play(CONSTANTS::GAME_OUTRO_NAME);
}

Routine GameOutroState::Run() {
    co_await UntilItsEnd();
    if (returnToMap)
        stateManager->Set<MapState>();
    else
        stateManager->Set<GameCreditsState>(true);
}

void GameOutroState::Clear() {
    Managers::PlayerProfile()->SetGameOutroCutsceneAsWatched(CONSTANTS::CUTSCENE_SKIPPED);
    Leave();
}

// The credits

Routine GameCreditsState::Init() {
    co_await GameCutsceneState::Init();
    // With neither flag set this passes true and false; standalone alone gives false and true, and
    // a return to the map alone false and false.
    Managers::EventManager()->OnCreditsStarted(!returnToMap && !standalone, standalone);
    ROOT_ThemeManager& themes = *Managers::ThemeManager();
    // The default is put in only where no theme is set, and before the cutscene is played, so a
    // theme already chosen stays.
    if (!themes.CurrentTheme() && themes.themeConfig) themes.SetTheme(themes.themeConfig->DefaultTheme());
    co_await Play(CONSTANTS::GAME_CREDITS_NAME);
}

Routine GameCreditsState::Run() {
    co_await UntilItsEnd();
    if (!returnToMap) {
        stateManager->Set<MainMenuState>();
        co_return;
    }
    Managers::UIManager()->FadeOut(CONSTANTS::FADE_DURATION);  // later it might fall over the map
    Managers::MainManager()->LoadMap();
}

void GameCreditsState::Clear() {
    Managers::EventManager()->OnCreditsFinished(standalone);
    Managers::InputManager()->ResetAllCursorsPositions();
    // The base Clear and not Leave: the credits neither save the profile nor fade out here.
    GameCutsceneState::Clear();
}

}  // namespace Root
