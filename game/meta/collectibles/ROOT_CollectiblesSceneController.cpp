/*
 * Ties a decorated scene to its record in the profile and shows or hides it together with the
 * menu's back button. Created sets the scene's name and adds the record under it, which others
 * then look up through SceneName.
 */
#include "game/meta/collectibles/ROOT_CollectiblesSceneController.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/ui/Widget.h"
#include "game/core/Extensions.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/Report.h"
#include "game/meta/collectibles/ROOT_CollectiblesMenu.h"
#include "game/platform/ROOT_CameraConfig.h"
#include "game/profile/ROOT_CollectiblesSlotData.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/SetShown.h"

namespace Root {

DESCRIBE(ROOT_CollectiblesSceneController) {
    FIELDS(fadeInDuration);
    CALLS(ActivateCollectiblesButtonsBlocker, DeactivateCollectiblesButtonsBlocker);
}

void ROOT_CollectiblesSceneController::Created() {
    ROOT_CollectiblesMenu* menu = nullptr;
    // Only reported: the record is made all the same.
    if (!Managers::UIManager()->TryGetUIElement(menu)) Report::InspectorError("No collectibles menu available");
    sceneName = Extensions::GetSceneName(object);
    // Needs sceneName from the line above, as the record is kept under it.
    Managers::PlayerProfile()->AddCollectibleData(sceneName);
    Managers::EventManager()->CollectibleVariantsMenuHide.Connect(this,
                                                                  [this] { VariantSelectWindowIsActive = false; });
}

void ROOT_CollectiblesSceneController::Show() {
    Toggle(true);
    // A block that was set before the scene was hidden must not outlast its return.
    CollectiblesButtonsBlocker = false;
}

void ROOT_CollectiblesSceneController::Hide() {
    Toggle(false);
}

void ROOT_CollectiblesSceneController::Toggle(bool on) const {
    object->SetActive(on);
    ROOT_CollectiblesMenu* menu = nullptr;
    if (Managers::UIManager()->TryGetUIElement(menu)) SetShown(menu->backButton, on);
}

void ROOT_CollectiblesSceneController::Clear() {
    // Only an object with its own camera config is switched off, and the back button isn't
    // touched, unlike in Hide.
    if (object->Get<ROOT_LocationCameraConfig>()) object->SetActive(false);
}

}  // namespace Root
