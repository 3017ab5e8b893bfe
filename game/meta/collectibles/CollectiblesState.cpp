/*
 * Shows a scene of collectibles on top of the map and takes it away again. Init loads the scene
 * that the transition information names, finds the controller in it and fades in; pausing and
 * resuming only hide and show what is loaded. Clear saves and unloads. The scene's name and the
 * controller are kept between these calls, and both may be empty if Init gave up early.
 */
#include "game/meta/collectibles/CollectiblesState.h"

#include "engine/base/Format.h"
#include "engine/data/Describe.h"
#include "engine/scene/Search.h"
#include "engine/ui/Widget.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_EventManager.h"
#include "game/meta/collectibles/ROOT_CollectibleVariantsSelector.h"
#include "game/meta/collectibles/ROOT_CollectiblesMenu.h"
#include "game/meta/collectibles/ROOT_CollectiblesParent.h"
#include "game/meta/collectibles/ROOT_CollectiblesSceneController.h"
#include "game/meta/map/MapState.h"
#include "game/platform/ROOT_ScenesManager.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/ui/MapReturn.h"
#include "game/ui/input/ROOT_InputManager.h"

namespace Root {

DESCRIBE(CollectiblesState) {}

const engine::Type* CollectiblesState::PrevStateType() const {
    return &MapState::ClassType();
}

Routine CollectiblesState::Init() {
    // A reference to the field: the lookup writes the name straight into it, and Clear later
    // unloads the scene by that name.
    std::string& scene = _currentCollectiblesSceneName;
    if (!stateManager->TransitionInformation.TryGetStringInformation("collectiblesSceneToLaunch", scene))
        co_return MapReturn::GiveUp(*stateManager, "Couldn't initialize collectibles state");
    Managers::UIManager()->HideMenus();
    co_await Managers::ScenesManager()->LoadSceneWithoutBar(scene);
    Managers::EventManager()->OnContentLoaded(PlayedContent::Now().ContentID);
    Managers::EventManager()->OnCollectiblesLoaded();
    Managers::UIManager()->ShowMenu<ROOT_CollectiblesMenu>();
    Managers::ViewsManager()->HideViews();
    // The controller is part of the scene, so it can be looked for only after loading.
    _collectiblesSceneManager = engine::Find<ROOT_CollectiblesSceneController>();
    if (!_collectiblesSceneManager)
        co_return MapReturn::GiveUp(*stateManager, engine::Format("{0} not found on {1} scene!",
                                                                  "ROOT_CollectiblesSceneController", scene));
    // The same time is waited twice, before the fade and during it. With 0.5 the player gets the
    // input back about one second after this point.
    const float duration = _collectiblesSceneManager->fadeInDuration;
    co_await RealSeconds(duration);
    Managers::UIManager()->FadeIn(duration);
    co_await RealSeconds(duration);
    Managers::InputManager()->StopTransition();
}

// The order matters: open purchases are brought up to date before saving, and the controller is
// cleared before its scene starts to unload.
void CollectiblesState::Clear() {
    OnQuit();
    Managers::PlayerProfile()->ForcedSave();
    if (_collectiblesSceneManager) _collectiblesSceneManager->Clear();
    ROOT_ScenesManager& scenes = *Managers::ScenesManager();
    // Taking the name out leaves the field empty, so a second Clear doesn't unload the scene
    // again.
    const std::string scene = std::exchange(_currentCollectiblesSceneName, {});
    // The scenes manager runs the unloading, and this method doesn't wait for it.
    if (!scene.empty()) scenes.Start(scenes.UnloadSceneCoroutine(scene));
    Managers::UIManager()->HideMenus();
}

/// What was bought last may still be on its way.
void CollectiblesState::OnQuit() {
    if (auto* const things = ROOT_CollectiblesMenu::CollectiblesParent()) things->RefreshAndUpdate();
}

void CollectiblesState::OnPause() {
    if (_collectiblesSceneManager) _collectiblesSceneManager->Hide();
}

// Nothing is loaded again here, yet the event is sent once more, so its listeners must cope with
// hearing it repeatedly.
void CollectiblesState::OnResume() {
    if (_collectiblesSceneManager) _collectiblesSceneManager->Show();
    Managers::UIManager()->FadeIn(CONSTANTS::FADE_DURATION);
    Managers::UIManager()->ShowMenu<ROOT_CollectiblesMenu>();
    Managers::EventManager()->OnCollectiblesLoaded();
}

/// A look that is only tried on comes off first.
void CollectiblesState::OnTransition() {
    const auto* const looks = engine::Find<ROOT_CollectibleVariantsSelector>();
    // The early return uses up the escape: it cancels the look and leaves the state open.
    if (looks && stateManager->TransitionInformation.Has("escapeClicked")) return looks->cancelButton->Click();
    MapReturn::CloseOnEscape(*stateManager);
}

}  // namespace Root
