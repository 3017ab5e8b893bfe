/*
 * Sets up the screen before the intro: the menu shows its pre-intro parts in place of the usual
 * ones, control is off, the camera is prepared and the picture fades in. Clear raises the event
 * that matches the one at the end of Init.
 */
#include "game/level/states/PreLevelIntroState.h"

#include "engine/data/Describe.h"
#include "game/core/CONSTANTS.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/platform/ROOT_CameraManager.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/level/ROOT_IngameMenu.h"

namespace Root {

DESCRIBE(PreLevelIntroState) {}

Routine PreLevelIntroState::Init() {
    // Only the menu's part is left out when there is none; the camera, the fade and the event
    // still follow.
    if (const Ref<ROOT_IngameMenu> menu = Managers::UIManager()->GameplayMenu()) {
        menu->SetVisiblePreIntroHUD(true);
        menu->SetVisibleHUD(false);
        menu->HideTimelineButtons();
        menu->ToggleSideObjectives(false);
        menu->ShowMenuButton();
        menu->SelectAnew();
    }
    Managers::InputManager()->ControlAllowed = false;  // what stands there is looked at, not used
    Managers::CameraManager()->InitPreCutsceneCalculation(true);
    Managers::UIManager()->FadeIn(CONSTANTS::FADE_DURATION);
    Managers::EventManager()->OnPreIntroLoaded();
    co_return;
}

void PreLevelIntroState::Clear() {
    Managers::EventManager()->OnPreIntroCleared();
}

}  // namespace Root
