/*
 * Shows the level and the premium currency of one save: Init puts the currency's icon in place,
 * and Set writes the two numbers and can be called again for another save.
 */
#include "game/meta/players/ROOT_SaveInfoPanel.h"

#include <string>

#include "engine/data/Describe.h"
#include "engine/ui/Text.h"
#include "game/core/CONSTANTS.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_ConfigManager.h"
#include "game/data/ROOT_LangManager.h"
#include "game/profile/ROOT_ResourceUIData.h"
#include "game/ui/ROOT_UIConfig.h"

namespace Root {

DESCRIBE(ROOT_SaveInfoPanel) {
    FIELDS(levelText, premiumCurrencyImage, premiumCurrencyText);
}

void ROOT_SaveInfoPanel::Init() {
    const ROOT_UIConfig* const looks = Managers::ConfigManager()->UIConfig;
    ROOT_ResourceUIData* look = nullptr;
    // The image keeps the sprite it already has when there is no UI config or no entry for the
    // currency.
    if (looks && looks->TryGetResourceUIData(CONSTANTS::PREMIUM_CURRENCY_RESOURCE_NAME, look))
        premiumCurrencyImage->sprite = look->Icon();
}

void ROOT_SaveInfoPanel::Set(int levelNumber, std::uint32_t premiumCurrency) {
    // The word comes from the language table at this moment, so a text already set does not follow
    // a later change of language.
    levelText->Set(Managers::LangManager()->Item("level") + " " + std::to_string(levelNumber));
    premiumCurrencyText->Set(std::to_string(premiumCurrency));
}

}  // namespace Root
