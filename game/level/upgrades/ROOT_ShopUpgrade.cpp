/*
 * Fills one entry of the upgrades shop and passes clicks on to the shop popup. Ids, price and
 * bought state are set by separate calls, and the popup receives the entry itself, so these have
 * to be filled in before a click can mean anything.
 */
#include "game/level/upgrades/ROOT_ShopUpgrade.h"

#include "engine/data/Describe.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"
#include "game/core/Managers.h"
#include "game/level/upgrades/ROOT_UpgradesShopPopup.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/SetShown.h"

namespace Root {

DESCRIBE(ROOT_ShopUpgrade) {
    NEEDS(itemImage, itemCost, item);
    FIELDS(pricePlate, itemBoughtTick, UpgradeId, LocationId, Price);
}

void ROOT_ShopUpgrade::Created() {
    item->clicked.Connect(this, &ROOT_ShopUpgrade::OnClick);
}

void ROOT_ShopUpgrade::Init(const std::string& upgradeId, const std::string& locationId) {
    UpgradeId = upgradeId;
    LocationId = locationId;
}

void ROOT_ShopUpgrade::SetUpUpgrade(Sprite* picture, std::uint32_t cost) {
    Price = cost;
    itemImage->sprite = picture;
    itemCost->Set(std::to_string(cost));
    object->SetActive(true);
}

void ROOT_ShopUpgrade::SetAsBought(bool isBought) {
    SetShown(itemCost, !isBought);
    SetShown(pricePlate, !isBought);
    SetShown(itemBoughtTick, isBought);
}

void ROOT_ShopUpgrade::Clear() {
    // The order matters here: SetUpUpgrade writes a "0" as the cost and switches the object on, so
    // the text is emptied and the object switched off only afterwards.
    Init("", "");
    SetUpUpgrade(nullptr, 0);
    itemCost->Set("");
    SetAsBought(false);
    object->SetActive(false);
}

void ROOT_ShopUpgrade::OnClick() {
    if (ROOT_UpgradesShopPopup* popup = nullptr; Managers::UIManager()->TryGetUIElement(popup)) popup->Open(*this);
}

}  // namespace Root
