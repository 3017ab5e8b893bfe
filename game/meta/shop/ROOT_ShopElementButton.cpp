/*
 * Registers the fields of a price and of the shop button that refers to it.
 */
#include "game/meta/shop/ROOT_ShopElementButton.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(ROOT_BuyingDataSO) {
    FIELDS(resource, price);
}
DESCRIBE(ROOT_PurchasableSO) {}
DESCRIBE(ROOT_ShopElementButton) {
    FIELDS(buyingData, purchasables);
}

}  // namespace Root
