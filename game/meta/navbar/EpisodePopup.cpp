/*
 * Keeps the popup and the map behind it on the same page, and puts the selection on a level of
 * that page.
 */
#include "game/meta/navbar/EpisodePopup.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/meta/map/ROOT_LevelButton.h"
#include "game/meta/map/ROOT_MapController.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/selection/SelectableObject.h"

namespace Root {

DESCRIBE(EpisodePopup) {}

/// Also beyond what the player has reached: the map may be there.
void EpisodePopup::Open() {
    const int page = Managers::PlayerProfile()->CurrentMapData.Page;
    OpenAt(page < 0 ? ReachedPage() : page);
}

void EpisodePopup::TurnPages(int by) {
    ROOT_NavbarPopup::TurnPages(by);
    // Comes last because turning to a page may choose another start slot through StartAt.
    Managers::InputManager()->SetSelectableObject(startSlot);
}

void EpisodePopup::OnPageChanged(int page) {
    // The map turns by the difference from the remembered page, so this must come before the base
    // stores the new one. From page 2 to page 4 the map turns by 2; afterwards the difference
    // would be 0.
    if (ROOT_MapController* const map = Managers::UIManager()->MapController())
        map->TurnPages(page - Managers::PlayerProfile()->CurrentMapData.Page);
    ROOT_NavbarPopup::OnPageChanged(page);
}

void EpisodePopup::StartAt(const std::string& level) {
    const ROOT_LevelButton* const button = GetLevelButton(level);
    // A level without a button here leaves the start slot as it was.
    if (button) OverrideStartSlot(button->object->Get<SelectableObject>());
}

}  // namespace Root
