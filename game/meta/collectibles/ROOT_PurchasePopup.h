#pragma once

#include "game/ui/popups/ROOT_ConfirmationPopup.h"

namespace Root {

class ROOT_Collectible;

/// Shows a collectible from near, and asks whether the player wants to have it for its price.
class ROOT_PurchasePopup : public ROOT_ConfirmationPopup {
    DESCRIBED(ROOT_PurchasePopup, ROOT_ConfirmationPopup)
public:
    Ref<engine::Text> costLabel;
    Ref<engine::Image> image;

    using ROOT_ConfirmationPopup::Open;
    void Open(const ROOT_Collectible& collectible, std::function<void()> onConfirm, std::function<void()> onDecline,
              bool setOnTop = false);

private:
    static std::string ConfirmLabelFor(const ROOT_Collectible& collectible);
};

}  // namespace Root
