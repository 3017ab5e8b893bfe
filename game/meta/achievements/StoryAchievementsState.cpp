/*
 * Runs the poster scene as a state that names MapState as the one before it. Init hides the menus,
 * loads the scene, finds its controller and announces the load, then shows the menu and fades in.
 * Clear lets the controller tidy up and starts the unloading of the scene.
 */
#include "game/meta/achievements/StoryAchievementsState.h"

#include "engine/base/Format.h"
#include "engine/data/Describe.h"
#include "game/core/ROOT_EventManager.h"
#include "game/meta/achievements/ROOT_StoryAchievementSceneController.h"
#include "game/meta/achievements/StoryAchievementsMenu.h"
#include "game/meta/map/MapState.h"
#include "game/platform/ROOT_ScenesManager.h"
#include "game/ui/MapReturn.h"
#include "game/ui/input/ROOT_InputManager.h"

namespace Root {

DESCRIBE(StoryAchievementsState) {}

const engine::Type* StoryAchievementsState::PrevStateType() const {
    return &MapState::ClassType();
}

Routine StoryAchievementsState::Init() {
    Managers::UIManager()->HideMenus();
    co_await Managers::ScenesManager()->LoadSceneWithoutBar(STORY_ACHIEVEMENTS_SCENE_NAME);
    _storyAchievementSceneManager = engine::Find<ROOT_StoryAchievementSceneController>();
    // Without its controller the state gives up here, before the load is announced or a menu is
    // shown.
    if (!_storyAchievementSceneManager)
        co_return MapReturn::GiveUp(
            *stateManager, engine::Format("{0} not found on {1} scene!", "ROOT_StoryAchievementSceneController",
                                          STORY_ACHIEVEMENTS_SCENE_NAME));
    Managers::EventManager()->OnStoryAchievementsLoaded();
    Managers::UIManager()->ShowMenu<StoryAchievementsMenu>();
    Managers::ViewsManager()->HideViews();
    Managers::UIManager()->FadeIn(CONSTANTS::FADE_DURATION);
    // Input stays in the transition that the button began until the fade has had its full time.
    co_await RealSeconds(CONSTANTS::FADE_DURATION);
    Managers::InputManager()->StopTransition();
}

void StoryAchievementsState::Clear() {
    // There is no controller if Init gave up or never got that far; the scene is unloaded all the
    // same.
    if (_storyAchievementSceneManager) _storyAchievementSceneManager->Clear();
    ROOT_ScenesManager& scenes = *Managers::ScenesManager();
    // The routine is started on the scenes manager and not on this state, which is itself being
    // cleared.
    scenes.Start(scenes.UnloadSceneCoroutine(STORY_ACHIEVEMENTS_SCENE_NAME));
}

void StoryAchievementsState::OnTransition() {
    MapReturn::CloseOnEscape(*stateManager);
}

}  // namespace Root
