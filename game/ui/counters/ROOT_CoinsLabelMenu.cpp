/*
 * Puts the saved amount of the premium currency, or an amount the caller gives, into the menu's
 * label; it follows no later changes, so callers must update it again.
 */
#include "game/ui/counters/ROOT_CoinsLabelMenu.h"

#include "engine/data/Describe.h"
#include "engine/ui/Text.h"
#include "game/core/CONSTANTS.h"
#include "game/core/Managers.h"
#include "game/core/StringExtension.h"
#include "game/profile/ROOT_ResourcesManager.h"

namespace Root {

DESCRIBE(ROOT_CoinsLabelMenu) {
    FIELDS(coinsCount);
}

void ROOT_CoinsLabelMenu::UpdateCoinsCountFromSave() {
    UpdateCoinsCount(
        Managers::ResourcesManager()->GetResourceValueByName(CONSTANTS::PREMIUM_CURRENCY_RESOURCE_NAME));
}

void ROOT_CoinsLabelMenu::UpdateCoinsCount(std::uint32_t count) {
    if (coinsCount) coinsCount->Set(StringExtension::FromAmount(count));
}

// BackActionFinished comes as soon as the base call returns; it does not wait for onFinish.
void ROOT_CoinsLabelMenu::Disable(const std::function<void()>& onFinish) {
    ROOT_BackButtonMenu::Disable(onFinish);
    BackActionFinished();
}

}  // namespace Root
