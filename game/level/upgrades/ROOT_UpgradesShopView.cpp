/*
 * Fills the shop of a place with its upgrades and shows the player's resources beside them.
 * OpenFor is the way in: it loads the place's rows, lets SetUpUpgrades fill the entries from
 * configuration, table and profile, and then loads the state's scene. OnShow and OnHide lend the
 * shared resource counters to this view and give them back.
 */
#include "game/level/upgrades/ROOT_UpgradesShopView.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"
#include "game/core/GameFlow.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/data/ROOT_LangManager.h"
#include "game/data/sheets/ROOT_UpgradesSheet.h"
#include "game/level/upgrades/ROOT_ShopUpgrade.h"
#include "game/level/upgrades/ROOT_UpgradeData.h"
#include "game/level/upgrades/ROOT_UpgradesManager.h"
#include "game/level/upgrades/ROOT_UpgradesShopState.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/ROOT_ViewsManager.h"
#include "game/ui/counters/ROOT_ResourcesCountersController.h"

namespace Root {

// The close button and the entries are used unchecked; the image, the counters' container and the
// name may be left out.
DESCRIBE(ROOT_UpgradesShopView) {
    NEEDS(closeButton, shopUpgrades);
    FIELDS(locationImage, resourcesCountersContainer, showPremiumCurrencyCounter, shopNameText);
}

void ROOT_UpgradesShopView::Created() {
    if (resourcesCountersContainer) {
        ROOT_ResourcesIdsBitMap::Ids shown{ROOT_ResourcesIds::Virtual};
        // Put in front, so the order is premium, then virtual. Without the flag, virtual stands
        // alone.
        if (showPremiumCurrencyCounter) shown.insert(shown.begin(), ROOT_ResourcesIds::Premium);
        counters = {resourcesCountersContainer, ROOT_ResourcesIdsBitMap(shown)};
    }
    ROOT_View::Created();
}

void ROOT_UpgradesShopView::InnerInit() {
    // Calls through a lambda to the virtual OnCloseClick, so a derived shop can close in its own
    // way.
    closeButton->clicked.Connect(this, [this] { OnCloseClick(); });
}

void ROOT_UpgradesShopView::OnShow() {
    if (shopNameText) shopNameText->Set(Managers::LangManager()->Item("ui_shop"));
    ROOT_ResourcesCountersController* controller = nullptr;
    if (Managers::UIManager()->TryGetResourcesCountersController(controller)) controller->ShowResourcesIn(counters);
}

void ROOT_UpgradesShopView::OnHide() {
    ROOT_ResourcesCountersController* controller = nullptr;
    if (!Managers::UIManager()->TryGetResourcesCountersController(controller)) return;
    ClearUpgrades();
    controller->StopShowingResourcesIn(counters);
}

// The rows must be loaded first, because SetUpUpgrades looks up each price among them. The view is
// filled before the scene is asked for.
void ROOT_UpgradesShopView::OpenFor(const std::string& location) {
    Managers::UpgradesManager()->LoadLocationUpgradeDataByLocationId(location);
    if (ROOT_UpgradesShopView* view = nullptr; Managers::ViewsManager()->TryGetView(view))
        view->SetUpUpgrades(location);
    Managers::Flow()->LoadAdditionalScene<ROOT_UpgradesShopState>({}, {}, false, 0.5F);
}

void ROOT_UpgradesShopView::SetUpUpgrades(const std::string& location) {
    ROOT_UpgradesManager::Upgrades upgrades;
    if (!ROOT_UpgradesManager::TryGetShopUpgradesDataListByLocationId(location, upgrades)) return;
    Sprite* background = nullptr;
    if (locationImage && ROOT_UpgradesManager::TryGetBackgroundForLocation(location, background))
        locationImage->sprite = background;

    // The smallest of the three limits holds: 10 upgrades and 9 entries give 8, and the report
    // below says 8 of 10. The upgrades at the end of the list are left out.
    const std::size_t count =
        std::min({upgrades.size(), shopUpgrades.size(), std::size_t{MAX_UPGRADES_PER_LOCATION}});
    if (count < upgrades.size())
        Report::InspectorError("The shop has room for {0} of {1} upgrades", count, upgrades.size());
    for (std::size_t i = 0; i < count; ++i) {
        ROOT_ShopUpgrade& entry = *shopUpgrades[i];
        const std::string& id = upgrades[i]->upgradeId;
        // Comes before the row is looked up, so an entry without a row still knows its id and
        // place, but gets no picture, price or bought mark.
        entry.Init(id, location);
        const ROOT_UpgradesSheetData* const row = Managers::UpgradesManager()->FindLocationRow(id);
        if (!row) continue;
        entry.SetUpUpgrade(upgrades[i]->visibleSprite, static_cast<std::uint32_t>(row->cost));
        entry.SetAsBought(Managers::PlayerProfile()->IsLocationUpgradeBought(id));
    }
}

// Goes over all entries, also those that SetUpUpgrades did not fill.
void ROOT_UpgradesShopView::ClearUpgrades() {
    for (const Ref<ROOT_ShopUpgrade>& upgrade : shopUpgrades) upgrade->Clear();
}

void ROOT_UpgradesShopView::OnCloseClick() {
    Managers::Flow()->PopWithFadeOut(0.5F);
}

}  // namespace Root
