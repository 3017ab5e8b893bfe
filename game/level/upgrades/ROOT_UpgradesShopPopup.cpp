/*
 * Shows one entry of the shop with its price and sells it for coins. Open keeps a reference to the
 * entry and fills the texts from it; CheckPurchaseEligibility then decides which widgets show.
 * Purchase changes the slot, the coins and the entry, announces the sale, saves and closes. Once
 * OnPopupClosed has dropped the reference, the check and the purchase both do nothing.
 */
#include "game/level/upgrades/ROOT_UpgradesShopPopup.h"

#include "engine/data/Describe.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"
#include "game/core/CONSTANTS.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/Report.h"
#include "game/data/ROOT_LangManager.h"
#include "game/level/upgrades/ROOT_ShopUpgrade.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/profile/ROOT_ResourcesManager.h"
#include "game/profile/ROOT_Slot.h"
#include "game/ui/SetShown.h"

namespace Root {

DESCRIBE(ROOT_UpgradesShopPopup) {
    NEEDS(titleText, descriptionText, upgradeSprite, priceText, purchaseButton);
    FIELDS(pricePlate, itemPurchasedTick, notEnoughMoneyDescriptionText);
}

namespace {

constexpr const char* coins = CONSTANTS::VIRTUAL_CURRENCY_RESOURCE_NAME;

}  // namespace

void ROOT_UpgradesShopPopup::Started() {
    ROOT_Popup::Started();
    // Connected here and not in Open, which runs for each entry and would add another connection
    // each time.
    purchaseButton->clicked.Connect(this, &ROOT_UpgradesShopPopup::Purchase);
}

// The picture and the price come from the shop's entry, so that must be set up before. The
// description's text key is the id with "_description" behind it.
void ROOT_UpgradesShopPopup::Open(ROOT_ShopUpgrade& upgrade) {
    ROOT_Popup::Open();
    upgradeReference = &upgrade;
    titleText->Set(Managers::LangManager()->Item(upgrade.UpgradeId));
    descriptionText->Set(Managers::LangManager()->Item(upgrade.UpgradeId + "_description"));
    upgradeSprite->sprite = upgrade.itemImage->sprite;
    priceText->Set(std::to_string(upgrade.Price));
    CheckPurchaseEligibility();
    RefreshButtons();
}

// One of three states results. A bought thing shows the tick alone; one within reach shows price,
// plate and button; one too dear shows price, plate and the note about money.
void ROOT_UpgradesShopPopup::CheckPurchaseEligibility() {
    if (!upgradeReference) return;
    const bool isBought = Managers::PlayerProfile()->IsLocationUpgradeBought(upgradeReference->UpgradeId);
    const bool isAffordable = Managers::ResourcesManager()->CanSpendResource(coins, upgradeReference->Price);
    SetShown(priceText, !isBought);
    SetShown(pricePlate, !isBought);
    SetShown(itemPurchasedTick, isBought);
    SetShown(purchaseButton, !isBought && isAffordable);
    SetShown(notEnoughMoneyDescriptionText, !isBought && !isAffordable);
}

/// What was bought stands in the slot before the coins go, so that one save holds both.
void ROOT_UpgradesShopPopup::Purchase() {
    if (!upgradeReference) return;
    ROOT_ShopUpgrade& upgrade = *upgradeReference;
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    OrderedSet<std::string>& bought = profile.SelectedSlot().locationUpgrades;
    // Add returns false for an id that is already in the set, so nothing is paid twice.
    if (!bought.Add(upgrade.UpgradeId)) return;  // a second press on the way out
    if (!Managers::ResourcesManager()->TrySpendingResource(coins, upgrade.Price, false)) {
        // Takes back the entry made above, or the player would own a thing that was not paid for.
        bought.Remove(upgrade.UpgradeId);
        return Report::Log("Unable to spend virtual_currency");
    }
    upgrade.SetAsBought(true);
    // Sent after the spending, so the last value is what remains: of 500 coins and a price of 120,
    // it is 380.
    Managers::EventManager()->OnShopUpgradePurchase(upgrade.LocationId, upgrade.UpgradeId, upgrade.Price,
                                                    Managers::ResourcesManager()->GetResourceValueByName(coins));
    profile.ForcedSave();
    Close();
}

void ROOT_UpgradesShopPopup::OnPopupClosed() {
    ROOT_Popup::OnPopupClosed();
    upgradeReference = nullptr;
    titleText->Set("");
    priceText->Set("");
}

}  // namespace Root
