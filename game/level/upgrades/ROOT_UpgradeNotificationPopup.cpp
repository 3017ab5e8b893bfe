/*
 * Presents one earned stage and, on its button, switches the thing over to what the player has
 * reached. Open remembers the upgrade, fills in the texts and pictures and notes in the profile
 * that it was shown. The button handler then works from the remembered upgrade.
 */
#include "game/level/upgrades/ROOT_UpgradeNotificationPopup.h"

#include "engine/data/Describe.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_LangManager.h"
#include "game/data/sheets/ROOT_UpgradesSheet.h"
#include "game/level/upgrades/BaseUpgradesConfig.h"
#include "game/level/upgrades/ROOT_UpgradeData.h"
#include "game/level/upgrades/ROOT_UpgradesManager.h"
#include "game/profile/ROOT_PlayerProfile.h"

namespace Root {

DESCRIBE(ROOT_UpgradeNotificationPopup) {
    NEEDS(useButton, upgradeImage);
    FIELDS(upgradeNameText, upgradeTypeText, upgradeTypeImage);
}

void ROOT_UpgradeNotificationPopup::Init() {
    ROOT_Popup::Init();
    useButton->clicked.Connect(this, &ROOT_UpgradeNotificationPopup::OnUseButtonClick);
}

void ROOT_UpgradeNotificationPopup::Open(ROOT_UpgradeData& upgrade) {
    ROOT_Popup::Open();
    shown = &upgrade;
    const ROOT_LangManager& texts = *Managers::LangManager();
    const std::string category = ROOT_UpgradesManager::GetItemCategoryByUpgradeId(upgrade.UpgradeIdWithoutStage());
    if (upgradeNameText) upgradeNameText->Set(texts[category]);
    upgradeImage->sprite = upgrade.visibleSprite;
    // Without a row in the sheet the type is unknown, so its text and icon keep what they had; the
    // name and the picture do not depend on it.
    if (const auto* const row = ROOT_UpgradesManager::GetItemUpgradesSheetDataByUpgradeId(upgrade.upgradeId)) {
        if (upgradeTypeText) upgradeTypeText->Set(texts[row->upgradeType]);
        const Mechanics::UpgradeTypeIcons* icon = nullptr;
        const auto* const config = ROOT_UpgradesManager::CurrentMechanicUpgradesConfig();
        if (upgradeTypeImage && config && config->TryGetUpgradeTypeIcon(row->upgradeType, icon))
            upgradeTypeImage->sprite = icon->icon;
    }
    RefreshButtons();
    // Noted on opening, so the popup counts as shown even if the player closes it without using
    // the button.
    Managers::PlayerProfile()->AddUpgradePopupShown(upgrade.upgradeId);
}

void ROOT_UpgradeNotificationPopup::OnUseButtonClick() {
    if (!shown) return;
    std::vector<std::string> names;
    for (const ItemUpgradeData& look : shown->itemUpgradeData) names.push_back(look.itemName);
    const std::string id = shown->UpgradeIdWithoutStage();
    // The stage taken is the highest one available now, not necessarily the one on display: if
    // stage 2 is shown while the uses already suffice for 3, stage 3 is chosen.
    ROOT_UpgradesManager::ChooseStage(id, ROOT_UpgradesManager::GetMaxAvailableLevel(id), names, shown->upgradeId);
    Managers::UpgradesManager()->MarkAsSeen(id, names);
    Close();
}

}  // namespace Root
