/*
 * Passes each step of a level's start on to both HUD layouts, so that either can be shown later
 * without further preparation. Either layout may be missing and is then skipped. When the layout
 * changes, the board's borders are switched along with it.
 */
#include "game/merge/ui/MRG_IngameMenu.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/debug/ROOT_DebugManager.h"
#include "game/mechanics/board/BoardBordersController.h"
#include "game/merge/board/MRG_BoardManager.h"
#include "game/merge/board/MRG_ClickableNode.h"
#include "game/merge/core/MRG_Managers.h"
#include "game/merge/goals/MRG_ObjectivesManager.h"

namespace Merge {

DESCRIBE(MRG_IngameMenu) {}

void MRG_IngameMenu::InitStartUI() {
    for (const Ref<MRG_HUD>& hud : Huds())
        if (hud) hud->InitStartUI();
}

void MRG_IngameMenu::StartGameplay(bool instant) {
    BaseIngameMenu::StartGameplay(instant);
    for (const Ref<MRG_HUD>& hud : Huds()) {
        if (!hud) continue;
        // The goals are hidden before the ObjectivesManager prepares them below; the other way
        // round, this would hide what it had just shown.
        hud->HideAllObjectives();
        hud->UpdateHudOnGameplayStart();
    }
    MRG_Managers::ObjectivesManager()->PrepareObjectivesForGameplay();
    // Cleared last, when the HUDs and the goals have been set up.
    Root::Managers::DebugManager()->IsReloading = false;
}

void MRG_IngameMenu::HandleDiaryButtonNotification(bool isActive) {
    for (const Ref<MRG_HUD>& hud : Huds())
        if (hud) hud->HandleDiaryButtonNotification(isActive);
}

void MRG_IngameMenu::ShowHudVerticalLeft() {
    BaseIngameMenu::ShowHudVerticalLeft();
    // The borders have a shape for each layout, so they have to follow the HUD.
    MRG_Managers::BoardManager()->BoardBordersController()->SetCurrentBoard(Mechanics::BoardType::VERTICAL);
}

void MRG_IngameMenu::ShowHudHorizontalBottom() {
    BaseIngameMenu::ShowHudHorizontalBottom();
    MRG_Managers::BoardManager()->BoardBordersController()->SetCurrentBoard(Mechanics::BoardType::HORIZONTAL);
}

}  // namespace Merge
