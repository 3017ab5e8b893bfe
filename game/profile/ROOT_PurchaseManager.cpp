/*
 * Carries a collectible purchase in premium currency from the question to the result, and decodes
 * written lists of resources. PurchaseCollectible goes through the warning popup of the resources
 * manager to Purchase, which tries to spend the full price, runs the caller's callback and then
 * raises a signal. A shortage also pauses a level that is being played. The decoders stand apart
 * from this path: they split each text at the separator and sum the amounts by resource name.
 */
#include "game/profile/ROOT_PurchaseManager.h"

#include <utility>

#include "engine/base/Format.h"
#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/draw/Sprite.h"
#include "game/core/CONSTANTS.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/Report.h"
#include "game/core/genre/ILevelManager.h"
#include "game/data/ROOT_ConfigManager.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/profile/ROOT_ResourceUIData.h"
#include "game/profile/ROOT_ResourcesManager.h"
#include "game/ui/ROOT_UIConfig.h"

namespace Root {

LOCATED_AS(PurchaseManager, ROOT_PurchaseManager)
DESCRIBE(ROOT_PurchaseManager) {}

namespace {

constexpr char separator = '*';

// The resources manager answers with an empty name for a word it doesn't know; the word is then
// kept as written.
std::string CodeNameOf(std::string_view name) {
    const std::string written(name);
    const std::string& codeName = Managers::ResourcesManager()->GetProperResourceName(written);
    return codeName.empty() ? written : codeName;
}

template <class Number>
std::optional<Number> ToNumber(std::string_view text) {
    // A parsed number outside the range of Number counts as no number: 3000000000 fits
    // std::uint32_t but gives nothing for a 32-bit int.
    const auto number = engine::text::ToInteger(text);
    return number && std::in_range<Number>(*number) ? std::optional(static_cast<Number>(*number)) : std::nullopt;
}

}  // namespace

void ROOT_PurchaseManager::PurchaseCollectible(const std::string& source, const std::string& collectibleId,
                                               std::uint32_t cost, const Action& onSuccess,
                                               const Action& onFailure) {
    // Captured by copy, since the answer may come after this call has returned and the caller's
    // strings are gone.
    Managers::ResourcesManager()->OpenSpendResourceWarningPopup(
        CONSTANTS::PREMIUM_CURRENCY_RESOURCE_NAME, [this, source, collectibleId, cost, onSuccess, onFailure] {
            Purchase(source, collectibleId, cost, onSuccess, onFailure);
        });
}

void ROOT_PurchaseManager::Purchase(const std::string& source, const std::string& collectibleId, std::uint32_t cost,
                                    const Action& onSuccess, const Action& onFailure) {
    const ROOT_PlayerProfile::Together together;
    ResourceEntry price{CONSTANTS::PREMIUM_CURRENCY_RESOURCE_NAME, cost, COLLECTIBLE, collectibleId};
    // Without partial spending it is the full cost or nothing, so the cost can be reported below
    // as what was paid.
    if (!Managers::ResourcesManager()->TrySpendingResource(price, false)) {
        if (onFailure) onFailure();
        return OnNotEnoughPremiumCurrency();
    }
    if (onSuccess) onSuccess();
    OnItemPurchased(source, COLLECTIBLE, collectibleId, 1, price.ResourceName, static_cast<float>(cost));
}

void ROOT_PurchaseManager::OnNotEnoughPremiumCurrency() {
    NotEnoughPremiumCurrency.Raise();
    auto* const level = Mechanics::ILevelManager::Now();
    // Outside a level, or with no level manager, there is nothing to pause and the signal is all
    // that happens.
    if (PlayedContent::Now().IsDuringLevel() && level) level->PauseGame(false);
}

Sprite* ROOT_PurchaseManager::GetSpriteForResource(ROOT_ResourceId id) const {
    ROOT_ResourceUIData* data = nullptr;
    const bool isPremium = id == ROOT_ResourcesIds::Premium;
    const ROOT_UIConfig& looks = *Managers::ConfigManager()->UIConfig;
    // The lookup runs for the premium id alone, and data is read only after the lookup has
    // succeeded.
    return isPremium && looks.TryGetResourceUIData(CONSTANTS::PREMIUM_CURRENCY_RESOURCE_NAME, data) ? data->Icon()
                                                                                                    : nullptr;
}

OrderedMap<std::string, std::uint32_t> ROOT_PurchaseManager::DecodeUnsignedContentToString(
    const std::string& tableName, const std::vector<std::string>& texts) const {
    constexpr const char* pattern = "template: <amount>*<resource> or any_item or any_booster";
    OrderedMap<std::string, std::uint32_t> contents;
    for (const std::string& text : texts) {
        const auto parts = engine::text::Split(text, separator);
        const auto amount = ToNumber<std::uint32_t>(parts.front());
        // "5*diamonds" adds 5 to diamonds, "diamonds" adds 1, and "5*a*b" has three parts, so it
        // is reported with 2 separators. Two parts without a valid amount in front add nothing.
        if (parts.size() > 2)
            Report::SheetError(tableName, engine::Format("Text: {0} have {1} split separators! {2}", text,
                                                         parts.size() - 1, pattern));
        else if (parts.size() == 2 && amount)
            contents[CodeNameOf(parts.back())] += *amount;
        else if (parts.size() == 1 && amount)
            Report::SheetError(tableName,
                               "Text: " + text + " have set only amount but no resource name! " + pattern);
        else if (parts.size() == 1)
            contents[CodeNameOf(text)] += 1;
    }
    return contents;
}

OrderedMap<std::string, int> ROOT_PurchaseManager::DecodeContentToString(
    const std::vector<std::string>& texts) const {
    OrderedMap<std::string, int> contents;
    for (const std::string& text : texts) {
        const auto parts = engine::text::Split(text, separator);
        const auto amount = ToNumber<int>(parts.front());
        // Stricter than the unsigned decoder: a bare name adds nothing, and nothing is reported.
        if (parts.size() == 2 && amount) contents[CodeNameOf(parts.back())] += *amount;
    }
    return contents;
}

}  // namespace Root
