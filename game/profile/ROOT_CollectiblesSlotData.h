#pragma once

#include <cstdint>
#include <string>

#include "engine/base/OrderedMap.h"
#include "engine/base/OrderedSet.h"
#include "engine/data/Described.h"
#include "engine/data/Json.h"
#include "game/Forward.h"

namespace Root {

/// What a player has bought, seen and chosen in one collectibles scene.
class ROOT_CollectiblesSlotData {
public:
    RECORD(ROOT_CollectiblesSlotData)
    using Names = OrderedSet<std::string>;

    std::uint32_t CheapestPrice = 0;  ///< of what can still be unlocked; the scene keeps it up to date

    int PurchasedCollectiblesCount() const { return static_cast<int>(_purchasedCollectibles.Count()); }
    const Names& NotifiedAndSeenCollectibles() const { return _notifiedAndSeenCollectibles; }

    void MarkCollectibleAsSeen(const std::string& name) { _notifiedAndSeenCollectibles.Add(name); }
    void SetCollectibleAsPurchased(const std::string& name) { _purchasedCollectibles.Add(name); }
    void SetVariantAsPurchased(const std::string& variantName) { _purchasedVariants.Add(variantName); }
    bool IsCollectiblePurchased(const std::string& name) const { return _purchasedCollectibles.Contains(name); }
    bool IsVariantPurchased(const std::string& variantName) const {
        return _purchasedVariants.Contains(variantName);
    }

    bool IsCollectibleVariantSet(const std::string& name) const { return _collectiblesVariants.Contains(name); }
    void ChangeCollectibleVariant(const std::string& name, int index) { _collectiblesVariants[name] = index; }
    /// For one that has none yet; anything else is the caller's mistake, and changes nothing.
    void AddCollectibleVariant(const std::string& name, int index);
    /// Only of a collectible that is bought.
    bool TryGetCollectibleVariant(const std::string& name, int& index) const;

    void Clear();

private:
    Names _notifiedAndSeenCollectibles;
    Names _purchasedCollectibles;
    Names _purchasedVariants;
    OrderedMap<std::string, int> _collectiblesVariants;
    engine::Json others;
};

}  // namespace Root
