#pragma once

#include "game/Forward.h"
#include "game/ui/popups/ROOT_Popup.h"

namespace engine {
class Image;
}

namespace Root {

class ROOT_ShopUpgrade;

/// Shows one thing of the upgrades shop from near, and sells it. The price, what was bought and the save go
/// together.
class ROOT_UpgradesShopPopup : public ROOT_Popup {
    DESCRIBED(ROOT_UpgradesShopPopup, ROOT_Popup)
public:
    Ref<engine::Text> titleText;
    Ref<engine::Text> descriptionText;
    Ref<engine::Image> upgradeSprite;
    Ref<engine::Text> priceText;
    Ref<Object> pricePlate;  ///< what the price stands on
    Ref<Object> itemPurchasedTick;
    Ref<engine::Button> purchaseButton;
    Ref<engine::Text> notEnoughMoneyDescriptionText;

    void Started() override;
    using ROOT_Popup::Open;
    void Open(ROOT_ShopUpgrade& upgrade);
    void OnPopupClosed() override;
    /// Also after a purchase, or when the purse has changed.
    void CheckPurchaseEligibility();

private:
    void Purchase();

    Ref<ROOT_ShopUpgrade> upgradeReference;
};

}  // namespace Root
