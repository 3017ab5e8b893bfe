/*
 * Runs a smaller map as a state: Init loads its scene and shows it, Clear saves the player's
 * profile and unloads it. In between the scene stays loaded, so OnResume has only to bring back
 * the menu, announce the map and fade in. Init gives up if it was handed no scene name or if the
 * loaded scene has no view.
 */
#include "game/meta/map/SubMapState.h"

#include "engine/data/Describe.h"
#include "game/core/ROOT_EventManager.h"
#include "game/meta/map/ROOT_HubMapController.h"
#include "game/platform/ROOT_ScenesManager.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/ui/MapReturn.h"
#include "game/ui/input/ROOT_InputManager.h"

namespace Root {

DESCRIBE(SubMapState) {}

Routine SubMapState::Init() {
    if (!stateManager->TransitionInformation.TryGetStringInformation("submapToLaunch", _subMapSceneName))
        co_return MapReturn::GiveUp(*stateManager, "Couldn't initialize sub-map state");
    Managers::UIManager()->HideMenus();
    co_await Managers::ScenesManager()->LoadSceneWithoutBar(_subMapSceneName);
    // The view comes with the scene, so it can be looked for only after loading, and it must be
    // there before the base Init goes on.
    if (ROOT_SubMapView* view = nullptr; !Managers::ViewsManager()->TryGetView(view))
        co_return MapReturn::GiveUp(*stateManager,
                                    "There is no ROOT_SubMapView on " + _subMapSceneName + " scene!");
    Managers::UIManager()->ShowMapMenu();
    Managers::EventManager()->OnMapLoaded();
    co_await StateWithView::Init();
    Managers::InputManager()->StopTransition();
}

void SubMapState::Clear() {
    Managers::PlayerProfile()->ForcedSave();
    ROOT_ScenesManager& scenes = *Managers::ScenesManager();
    // Init may have given up before it had a name, and then there is nothing to unload. Clear
    // starts the unloading but does not wait for it.
    if (!_subMapSceneName.empty()) scenes.Start(scenes.UnloadSceneCoroutine(_subMapSceneName));
    Managers::UIManager()->HideMenus();
}

void SubMapState::OnResume() {
    StateWithView::OnResume();
    Managers::UIManager()->ShowMapMenu();
    Managers::EventManager()->OnMapLoaded();
    Managers::UIManager()->FadeIn(CONSTANTS::FADE_DURATION);
}

void SubMapState::OnTransition() {
    // Whoever goes back to the hub stays there.
    MapReturn::CloseOnEscape(*stateManager, [] { ROOT_HubMapController::SetLastSubMap(""); });
}

}  // namespace Root
