/*
 * Fills the confirmation popup with a collectible's price, picture, name and description. The
 * confirm button's label comes from ConfirmLabelFor, and the button works only if the collectible
 * can be purchased.
 */
#include "game/meta/collectibles/ROOT_PurchasePopup.h"

#include "engine/data/Describe.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_LangManager.h"
#include "game/data/StoryOrder.h"
#include "game/meta/collectibles/ROOT_Collectible.h"
#include "game/ui/UIElements.h"

namespace Root {

/// Other questions keep their own popup.
const ForbidBaseInstanceReplacement purchasePopup(ROOT_PurchasePopup::ClassType());

DESCRIBE(ROOT_PurchasePopup) {
    NEEDS(costLabel, image);
}

void ROOT_PurchasePopup::Open(const ROOT_Collectible& collectible, std::function<void()> onConfirm,
                              std::function<void()> onDecline, bool setOnTop) {
    costLabel->Set(std::to_string(collectible.Price));
    image->sprite = collectible.purchaseImage;
    Open({.title = collectible.collectibleName,
          .message = collectible.collectibleDescription,
          .confirmLabel = ConfirmLabelFor(collectible),
          .confirm = std::move(onConfirm),
          .decline = std::move(onDecline),
          .setOnTop = setOnTop,
          .setLast = false});
    // What can't be bought yet can still be looked at: the popup opens, but its confirm button
    // doesn't react.
    confirmButton->SetInteractable(collectible.CanBePurchased());
}

/// "Buy", or which level comes before: "After level 12".
std::string ROOT_PurchasePopup::ConfirmLabelFor(const ROOT_Collectible& collectible) {
    constexpr std::string_view placeholder = " levelName";
    std::string locked = Managers::LangManager()->Item("ui_collectibles_levelLocked");
    // A translation that doesn't end in the placeholder has no place for the number, so "Buy" is
    // shown instead.
    if (collectible.RequiredLevelComplete() || !locked.ends_with(placeholder))
        return Managers::LangManager()->Item("ui_purchase");
    // Cuts off the placeholder with its leading space, then adds a space and the number: "After
    // level levelName" becomes "After level" and then "After level 12".
    locked.resize(locked.size() - placeholder.size());
    return locked + " " + StoryOrder::GetLevelVisibleNumber(collectible.RequiredLevel);
}

}  // namespace Root
