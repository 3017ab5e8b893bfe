#pragma once

#include <string>
#include <vector>

#include "engine/data/Asset.h"
#include "game/Forward.h"
#include "game/ui/ROOT_ButtonAction.h"

namespace Root {

/// What something costs.
class ROOT_BuyingDataSO : public engine::DataAsset {
    DESCRIBED(ROOT_BuyingDataSO, engine::DataAsset)
public:
    std::string resource;  ///< to pay with
    int price = 0;
};

/// Marks what can be bought. Games derive what they sell.
class ROOT_PurchasableSO : public engine::DataAsset {
    DESCRIBED(ROOT_PurchasableSO, engine::DataAsset)
};

/// A thing on a shop's page, which knows what it sells and for how much. Selling it is the game's own matter: it
/// derives its buttons from this one.
class ROOT_ShopElementButton : public ROOT_ButtonAction {
    DESCRIBED(ROOT_ShopElementButton, ROOT_ButtonAction)
public:
    Ref<ROOT_BuyingDataSO> buyingData;
    std::vector<Ref<ROOT_PurchasableSO>> purchasables;

    void OnClick() override {}
};

}  // namespace Root
