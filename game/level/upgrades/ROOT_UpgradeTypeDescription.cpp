/*
 * Shows the localized text and the icon for a type of upgrade. Both parts are optional, and each
 * is filled only if it is attached.
 */
#include "game/level/upgrades/ROOT_UpgradeTypeDescription.h"

#include "engine/data/Describe.h"
#include "engine/ui/Image.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_LangManager.h"
#include "game/level/upgrades/BaseUpgradesConfig.h"
#include "game/level/upgrades/ROOT_UpgradesManager.h"
#include "game/ui/widgets/Panel.h"
#include "game/ui/widgets/Text.h"

namespace Root {

DESCRIBE(ROOT_UpgradeTypeDescription) {
    FIELDS(upgradeTypeIcon, skinablePanel);
}

void ROOT_UpgradeTypeDescription::Show(const std::string& upgradeType) {
    if (skinablePanel && skinablePanel->text) skinablePanel->text->Set(Managers::LangManager()->Item(upgradeType));
    const Mechanics::UpgradeTypeIcons* icon = nullptr;
    const auto* const config = ROOT_UpgradesManager::CurrentMechanicUpgradesConfig();
    // The icon comes from the configuration of the current mechanic; if there is none for this
    // type, the picture is left as it was.
    if (config && config->TryGetUpgradeTypeIcon(upgradeType, icon)) SetUpgradeTypeIcon(icon->icon);
}

void ROOT_UpgradeTypeDescription::SetUpgradeTypeIcon(Sprite* icon) {
    if (upgradeTypeIcon) upgradeTypeIcon->sprite = icon;
}

}  // namespace Root
