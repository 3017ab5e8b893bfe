/*
 * Draws one stage in the upgrades popup on top of the skinned button that sits on the same object.
 * Created fetches that button, and Show and SetAsCurrent use it, so they must not run earlier. The
 * lock, the use count and the type icon are separate parts, switched on and off through the Toggle
 * helpers.
 */
#include "game/level/upgrades/ROOT_UpgradeButton.h"

#include "engine/data/Describe.h"
#include "engine/motion/Tween.h"
#include "game/core/Report.h"
#include "game/level/upgrades/BaseUpgradesConfig.h"
#include "game/level/upgrades/ROOT_UpgradesManager.h"
#include "game/ui/SetShown.h"
#include "game/ui/skins/SkinableWidgets.h"

namespace Root {

DESCRIBE(ROOT_UpgradeButton) {
    FIELDS(lockIcon, useUpgradeTypeIcon, upgradeTypeIcon, usageCountText);
}

void ROOT_UpgradeButton::Created() {
    UpgradeButton = object->Get<SkinableButton>();
}

void ROOT_UpgradeButton::Show(Sprite* picture, const std::string& name) {
    if (UpgradeButton->icon) UpgradeButton->icon->sprite = picture;
    if (UpgradeButton->text) UpgradeButton->text->Set(name);
}

void ROOT_UpgradeButton::ShowUses(int uses, int needed) {
    // Reaching the needed number is enough: 3 uses of 5 show the lock and "3/5", while 5 of 5 hide
    // both.
    const bool isLocked = uses < needed;
    ToggleLockIcon(isLocked);
    ToggleUsageCountText(isLocked);
    if (isLocked && usageCountText) usageCountText->Set(engine::Format("{0}/{1}", uses, needed));
}

void ROOT_UpgradeButton::SetAsCurrent(bool isCurrent) {
    UpgradeButton->SetSkin(isCurrent ? ButtonSkinType::ItemUpgradePopupCurrentButton
                                     : ButtonSkinType::ItemUpgradePopupAnyButton);
}

void ROOT_UpgradeButton::SetUpgradeTypeIcon(const std::string& upgradeType) {
    // A button set up without type icons leaves quietly, whereas one that wants them but has no
    // image is reported.
    if (!useUpgradeTypeIcon) return;
    if (!upgradeTypeIcon)
        return Report::InspectorError("{0}: upgradeTypeIcon reference is not set up", object->Name());
    const Mechanics::UpgradeTypeIcons* icon = nullptr;
    const auto* const config = ROOT_UpgradesManager::CurrentMechanicUpgradesConfig();
    const bool isKnown = config && config->TryGetUpgradeTypeIcon(upgradeType, icon);
    // An unknown type hides the image, so a button that is used again does not keep the icon of
    // the stage it showed before.
    ToggleUpgradeTypeIcon(isKnown);
    if (isKnown)
        upgradeTypeIcon->sprite = icon->icon;
    else
        Report::InspectorError("{0}: null was passed as upgrade type icon", object->Name());
}

void ROOT_UpgradeButton::ShakeButton() {
    constexpr float strength = 2;
    constexpr float seconds = 3;
    engine::Shake(*object, strength, seconds);
}

void ROOT_UpgradeButton::ToggleUsageCountText(bool show) {
    SetShown(usageCountText, show);
}
void ROOT_UpgradeButton::ToggleLockIcon(bool show) {
    SetShown(lockIcon, show);
}
void ROOT_UpgradeButton::ToggleUpgradeTypeIcon(bool show) {
    SetShown(upgradeTypeIcon, show);
}

}  // namespace Root
