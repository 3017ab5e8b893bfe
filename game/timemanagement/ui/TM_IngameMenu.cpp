/*
 * Leads from the opening view of a level into play, fits the HUD to the window's shape and sends
 * the found animal to its place. StartGameplay sets the camera first, then shows the HUD, fades
 * the picture in and announces the HUD before it queues the opening text. The two layout methods
 * let the base arrange the HUD and then turn its inventory animation. FlyCritter hands its
 * callback on to the flight, so whatever the caller wants done on arrival travels with the
 * picture.
 */
#include "game/timemanagement/ui/TM_IngameMenu.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/Report.h"
#include "game/debug/ROOT_DebugManager.h"
#include "game/level/upgrades/ROOT_UpgradesPopup.h"
#include "game/platform/ROOT_CameraConfig.h"
#include "game/platform/ROOT_CameraManager.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/ui/TM_LastCustomer.h"
#include "game/timemanagement/ui/TM_UIManager.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/level/ObjectiveSet.h"
#include "game/ui/level/ROOT_IngameMenu.h"
#include "game/ui/widgets/Image.h"

namespace TimeManagement {

using Root::Managers;

DESCRIBE(TM_IngameMenu) {
    FIELDS(critterSet, lastCustomer);
}

void TM_IngameMenu::Disabled() {
    if (lastCustomer) lastCustomer->Close();
}

/// The call to play waits for the picture.
void TM_IngameMenu::StartGameplay(bool instant) {
    Managers::CameraManager()->InitInGameCalculation(instant);
    Root::ROOT_IngameMenu* const menu = Managers::UIManager()->GameplayMenu();
    if (!menu) return Root::Report::InspectorError("Couldn't retrieve GameplayMenu from the UIManager");
    menu->SetVisibleHUD(true);
    Managers::UIManager()->SheetFadeIn(Root::CONSTANTS::FADE_DURATION);
    Managers::EventManager()->OnHUDsInitialised();
    // A reference, so that the assignment at the end clears the manager's own flag. A reload skips
    // the opening text once; the next start shows it again unless a cutscene is played standalone.
    bool& isReloading = Managers::DebugManager()->IsReloading;
    if (!isReloading && !Root::PlayedContent::Now().IsCutsceneStandalone)
        menu->Start(menu->ShowStartGameplayText([] { return !Managers::UIManager()->IsCurtainActive(); }));
    isReloading = false;
}

// The two layouts; the window may get another shape in the middle of a level

void TM_IngameMenu::ShowHudVerticalLeft() {
    BaseIngameMenu::ShowHudVerticalLeft();
    CurrentHUD()->SetInventoryAnimationOrientation(true);
}

void TM_IngameMenu::ShowHudHorizontalBottom() {
    BaseIngameMenu::ShowHudHorizontalBottom();
    CurrentHUD()->SetInventoryAnimationOrientation(false);
}

/// Upgrades are chosen before play, while the view is still the one of scenes.
void TM_IngameMenu::SetMenusCutscenesOffsets(const Root::AspectRatioSettings& settings) {
    Root::ROOT_UpgradesPopup* popup = nullptr;
    if (Managers::UIManager()->TryGetUIElement(popup))
        popup->SetPopupPositionOffset(settings.objectivesUIOffset.x, settings.objectivesUIOffset.y);
}

void TM_IngameMenu::FlyCritter(Vector2 found, std::function<void()> onArrival) {
    // Without a set or a HUD there is no flight, but the callback still runs at once, so a caller
    // that waits for the arrival goes on.
    if (!critterSet || !CurrentHUD()) return onArrival();
    // Chosen anew for each flight, because it depends on the difficulty in the profile at that
    // moment.
    if (critterSet->SkinableImage)
        critterSet->SkinableImage->sprite = TM_Managers::UIManager()->GetDifficultyCritterSprite(
            Managers::PlayerProfile()->CurrentDifficulty(), false);
    critterSet->SetStartPosition(found);
    critterSet->ActivateObjectiveSet(CurrentHUD()->CritterPosition(), std::move(onArrival));
}

}  // namespace TimeManagement
