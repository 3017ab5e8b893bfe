/*
 * Adds a shop button to the screen before a level. Init wires the button, and Enabled decides anew
 * each time whether the player has come far enough to see it. A click leads to the shop of the
 * location that the current level belongs to.
 */
#include "game/level/upgrades/ROOT_UpgradeHUD.h"

#include "engine/data/Describe.h"
#include "engine/ui/Widget.h"
#include "game/core/CONSTANTS.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/Report.h"
#include "game/data/LevelIds.h"
#include "game/level/upgrades/ROOT_UpgradesPopup.h"
#include "game/level/upgrades/ROOT_UpgradesShopView.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/SetShown.h"

namespace Root {

DESCRIBE(ROOT_UpgradeHUD) {
    FIELDS(shopButton);
}

void ROOT_UpgradeHUD::Init() {
    ROOT_PreIntroHUD::Init();
    if (!shopButton) return Report::InspectorError("No shop button attached to the UI");
    shopButton->clicked.Disconnect(this, &ROOT_UpgradeHUD::OnShopButtonClick);  // it may be made ready again
    shopButton->clicked.Connect(this, &ROOT_UpgradeHUD::OnShopButtonClick);
}

void ROOT_UpgradeHUD::Enabled() {
    ROOT_PreIntroHUD::Enabled();
    const std::string& required = CONSTANTS::UPGRADES_SHOP_BUTTON_PREINTRO_REQUIRED_LEVEL;
    // One of three reasons is enough: no level is required, the required one is completed, or it
    // comes before the current one in the story order.
    SetShown(shopButton, required.empty() || Managers::PlayerProfile()->IsLevelCompleted(required) ||
                             StoryOrder::IsLevelBeforeLevel(required, PlayedContent::Now().LevelID, false));
}

void ROOT_UpgradeHUD::OnShopButtonClick() {
    ROOT_UpgradesPopup* stages = nullptr;
    // The popup with the stages is closed first, so that it does not stay open together with the
    // shop.
    if (Managers::UIManager()->TryGetUIElement(stages) && stages->IsOpen) stages->Close();
    ROOT_UpgradesShopView::OpenFor(LevelIds::GetSceneForContent(PlayedContent::Now().LevelID));
}

}  // namespace Root
