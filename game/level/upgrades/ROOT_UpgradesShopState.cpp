/*
 * Runs the shop as a state above the screen it was opened from. Init needs the shop's view and
 * ends the transition once the base class is ready; Clear passes on to the genre what was bought.
 */
#include "game/level/upgrades/ROOT_UpgradesShopState.h"

#include "engine/data/Describe.h"
#include "game/core/genre/IUpgradesManager.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/level/upgrades/ROOT_UpgradesManager.h"
#include "game/ui/MapReturn.h"
#include "game/ui/input/ROOT_InputManager.h"

namespace Root {

DESCRIBE(ROOT_UpgradesShopState) {}

Routine ROOT_UpgradesShopState::Init() {
    // Checked before the menus are hidden, so giving up leaves them as they were.
    if (ROOT_UpgradesShopView* view = nullptr; !Managers::ViewsManager()->TryGetView(view))
        co_return MapReturn::GiveUp(*stateManager, "There is no ROOT_UpgradesShopView!");
    Managers::UIManager()->HideMenus();
    co_await StateWithView::Init();
    Managers::InputManager()->StopTransition();
}

// Without a genre there is nothing to update. A genre without an upgrades part still gets its
// badges cleared.
void ROOT_UpgradesShopState::Clear() {
    const auto* const genre = MechanicsConnector::CurrentMechanicsModel();
    if (!genre) return;
    if (genre->UpgradesManager) genre->UpgradesManager->SetUpgradesForLocation();
    if (ROOT_UpgradesManager* const upgrades = Managers::UpgradesManager()) upgrades->ClearUpgradeNotifications();
}

void ROOT_UpgradesShopState::OnTransition() {
    MapReturn::CloseOnEscape(*stateManager);
}

}  // namespace Root
