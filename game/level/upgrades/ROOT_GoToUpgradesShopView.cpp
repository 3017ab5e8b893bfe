/*
 * Shows or hides the way into an upgrades shop and opens it on demand. Visibility depends on one
 * required level and is worked out anew when the component is enabled and when another player
 * profile is selected. Opening has a check of its own, made at the moment of the call: the
 * location must be in the tables and the current map page must be unlocked.
 */
#include "game/level/upgrades/ROOT_GoToUpgradesShopView.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/CONSTANTS.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/Report.h"
#include "game/data/ROOT_LangManager.h"
#include "game/data/Tables.h"
#include "game/data/sheets/LocationsSheet.h"
#include "game/data/sheets/ROOT_MainSpreadSheet.h"
#include "game/level/upgrades/ROOT_UpgradesShopView.h"
#include "game/meta/map/ROOT_MapController.h"
#include "game/meta/map/ROOT_MapPage.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/popups/ROOT_ConfirmationPopup.h"

namespace Root {

DESCRIBE(ROOT_GoToUpgradesShopView) {
    FIELDS(locationName);
    CALLS(ShowLocationUpgradesShop);
}

/// While it is hidden from one player, it isn't enabled for the next.
void ROOT_GoToUpgradesShopView::Created() {
    Managers::EventManager()->PlayerProfileSelected.Connect(this, &ROOT_GoToUpgradesShopView::Enabled);
}

void ROOT_GoToUpgradesShopView::Enabled() {
    // An empty requirement means that the button is there for everyone, and the profile isn't
    // asked.
    const std::string& required = CONSTANTS::UPRADES_SHOP_BUTTON_MAP_REQUIRED_LEVEL;
    object->SetActive(required.empty() || Managers::PlayerProfile()->IsLevelUnlocked(required));
}

bool ROOT_GoToUpgradesShopView::DoesLocationExist() const {
    // Tables or a sheet that aren't there count as an unknown location, so the shop stays shut.
    return tables::Main() && tables::Main()->locationsSheet &&
           tables::Main()->locationsSheet->Rows.Contains(locationName);
}

void ROOT_GoToUpgradesShopView::ShowLocationUpgradesShop() {
    if (!DoesLocationExist()) return Report::Error("Location {0} does not exist in the game", locationName);
    const ROOT_MapController* const map = Managers::UIManager()->MapController();
    const MapPageData* const page = map ? map->GetCurrentMapPageData() : nullptr;
    // The first level of the page stands for the whole page. No map, no page or a page without
    // levels ends in the same "locked" message as a locked level.
    if (page && !page->Levels.empty() && Managers::PlayerProfile()->IsLevelUnlocked(page->Levels.front()))
        return ROOT_UpgradesShopView::OpenFor(locationName);
    const ROOT_LangManager& texts = *Managers::LangManager();
    ROOT_ConfirmationPopup::Tell({.title = texts["ui_navbar_locked_header"], .message = texts["ui_navbar_locked"]});
}

}  // namespace Root
