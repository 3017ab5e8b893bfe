/*
 * Remembers by name what was bought, seen and chosen in one collectibles scene, and describes it
 * for saving.
 */
#include "game/profile/ROOT_CollectiblesSlotData.h"

#include "engine/data/Describe.h"
#include "game/core/CONSTANTS.h"

namespace Root {

DESCRIBE(ROOT_CollectiblesSlotData) {
    FIELDS(_notifiedAndSeenCollectibles, _purchasedCollectibles, _purchasedVariants, _collectiblesVariants,
           CheapestPrice);
    fields.AddAnswer<&Self::PurchasedCollectiblesCount>("PurchasedCollectiblesCount");
    fields.AddAnswer<&Self::NotifiedAndSeenCollectibles>("NotifiedAndSeenCollectibles");
    fields.KeepOthers(&Self::others);
}

void ROOT_CollectiblesSlotData::AddCollectibleVariant(const std::string& name, int index) {
    if (!IsCollectibleVariantSet(name)) ChangeCollectibleVariant(name, index);
}

// A choice stored for a collectible that isn't bought stays hidden: index becomes 0 and the result
// is false. Only the result tells this from a chosen variant 0.
bool ROOT_CollectiblesSlotData::TryGetCollectibleVariant(const std::string& name, int& index) const {
    const int* const chosen = IsCollectiblePurchased(name) ? _collectiblesVariants.Find(name) : nullptr;
    index = chosen ? *chosen : 0;
    return chosen;
}

void ROOT_CollectiblesSlotData::Clear() {
    *this = {};
    // The fresh record has a price of 0, so the maximum has to be set after the assignment.
    CheapestPrice = CONSTANTS::COLLECTIBLES_MAX_VALUE;
}

}  // namespace Root
