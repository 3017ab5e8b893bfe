#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "engine/base/Signal.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/core/ROOT_ResourcesIds.h"

namespace Root {

/// Buys things for the premium currency, and tells whoever listens how it went. It also reads what a purchase
/// consists of, which tables write as "5*diamonds".
class ROOT_PurchaseManager : public Component {
    DESCRIBED(ROOT_PurchaseManager, Component)
public:
    using Action = std::function<void()>;
    static constexpr const char* COLLECTIBLE = "Collectible";

    Signal<> NotEnoughPremiumCurrency;
    /// What led to it, the kind of item, the item, how many, the currency and the price.
    Signal<std::string, std::string, std::string, std::uint32_t, std::string, float> ItemPurchased;

    /// Asks first. A player who thinks better of it hears nothing more.
    void PurchaseCollectible(const std::string& source, const std::string& collectibleId, std::uint32_t cost,
                             const Action& onSuccess = {}, const Action& onFailure = {});
    void OnItemPurchased(const std::string& source, const std::string& itemType, const std::string& itemId,
                         std::uint32_t amount, const std::string& currency, float price) {
        ItemPurchased.Raise(source, itemType, itemId, amount, currency, price);
    }
    /// A level waits meanwhile.
    virtual void OnNotEnoughPremiumCurrency();
    /// None but for the premium currency.
    virtual Sprite* GetSpriteForResource(ROOT_ResourceId id) const;

    /// By code name where there is one. A bare name is one of it; a resource that comes twice is added up.
    OrderedMap<std::string, std::uint32_t> DecodeUnsignedContentToString(
        const std::string& tableName, const std::vector<std::string>& texts) const;
    OrderedMap<std::string, int> DecodeContentToString(const std::vector<std::string>& texts) const;

private:
    void Purchase(const std::string& source, const std::string& collectibleId, std::uint32_t cost,
                  const Action& onSuccess, const Action& onFailure);
};

}  // namespace Root
