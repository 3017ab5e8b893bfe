/*
 * Shows the price sign of a collectible and turns a click into the purchase question or the choice
 * of looks, depending on the collectible's state. Init has to come first, since it sets the
 * collectible and the scene that the other methods use without a test. Asking hides the sign and
 * either answer brings it back. A confirmed purchase goes through the purchase manager, whose
 * callback moves the collectible on and then refreshes the sign.
 */
#include "game/meta/collectibles/ROOT_CollectibleButton.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/meta/collectibles/ROOT_Collectible.h"
#include "game/meta/collectibles/ROOT_CollectibleVariant.h"
#include "game/meta/collectibles/ROOT_CollectibleVariantsSelector.h"
#include "game/meta/collectibles/ROOT_CollectiblesSceneController.h"
#include "game/meta/collectibles/ROOT_PurchasePopup.h"
#include "game/profile/ROOT_PurchaseManager.h"
#include "game/ui/SetShown.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/selection/SelectableObject.h"
#include "game/ui/skins/SkinableWidgets.h"

namespace Root {

DESCRIBE(ROOT_CollectibleButton) {
    NEEDS(button, variantSelectWindow);
    FIELDS(buttonImage, lockIcon, priceLabel, priceLabelBackground);
}

void ROOT_CollectibleButton::Init(ROOT_Collectible& owner, ROOT_CollectiblesSceneController& controller) {
    // An empty collectible marks the first call, so this test must stand before the assignment
    // below; a repeated Init then connects no second handler.
    if (!collectible) button->clicked.Connect(this, &ROOT_CollectibleButton::OnClick);
    collectible = &owner;
    scene = &controller;
    variantSelectWindow->Init(owner);
    UpdateState(true);
}

void ROOT_CollectibleButton::UpdateState(bool instant) {
    const bool isForSale = collectible->CurrentState() == ROOT_Collectible::State::Unlocked;
    const bool isChosen = collectible->CurrentState() == ROOT_Collectible::State::Purchased;
    if (buttonImage && (isForSale || isChosen))
        buttonImage->SetSkin(isForSale ? ImageSkinType::CounterDiamond : ImageSkinType::QuestionMarkIcon);
    // This outlasts the call: the flag stays set until ToggleButton switches the sign on again.
    if (isChosen && collectible->UseVariants()) isForcedToHide = true;
    AnimateShown(*object, isForSale && !isForcedToHide, instant);
    // While the collectible is locked the sign is hidden, so its skin and price are left as they
    // were.
    if (isForSale || isChosen) UpdatePriceLabel();
}

void ROOT_CollectibleButton::UpdatePriceLabel() {
    const bool isOpen = collectible->RequiredLevelComplete();
    SetShown(lockIcon, !isOpen);
    SetShown(priceLabel, isOpen);
    SetShown(priceLabelBackground, !collectible->Purchased());
    if (priceLabel) {
        priceLabel->Set(std::to_string(collectible->Price));
        // The text follows affordability alone, the background below also the level. With enough
        // diamonds but the level still to be played, the text gets its "can" skin and the
        // background its "cannot" skin.
        priceLabel->SetSkin(collectible->IsAffordable() ? TextSkinType::CollectibleSignPriceCanPurchase
                                                        : TextSkinType::CollectibleSignPriceCannotPurchase);
    }
    if (priceLabelBackground)
        priceLabelBackground->SetSkin(collectible->CanBePurchased()
                                          ? ImageSkinType::CollectiblesCostBackgroundCanPurchase
                                          : ImageSkinType::CollectiblesCostBackgroundCannotPurchase);
}

void ROOT_CollectibleButton::ToggleButton(bool on, bool hideVariantSelector, bool instant) {
    isForcedToHide = !on;
    if (hideVariantSelector) {
        // The preview is taken back before the window goes, and at once. The window's own Hide is
        // bypassed, so its hide event and its change of selection don't happen here.
        variantSelectWindow->CheckVariant(true);
        variantSelectWindow->object->SetActive(false);
        scene->VariantSelectWindowIsActive = false;
    }
    // Switching on isn't enough to show the sign; a locked or purchased collectible keeps it
    // hidden.
    AnimateShown(*object, on && collectible->CurrentState() == ROOT_Collectible::State::Unlocked, instant);
}

void ROOT_CollectibleButton::Click() {
    // Raises the same signal as a real press, so it reaches OnClick even while the sign is hidden.
    button->clicked.Raise();
}

void ROOT_CollectibleButton::OnClick() {
    switch (collectible->CurrentState()) {
        case ROOT_Collectible::State::Locked: return;
        case ROOT_Collectible::State::Unlocked: return OpenPurchasePopup();
        case ROOT_Collectible::State::Purchased:
            if (collectible->UseVariants()) variantSelectWindow->Show();
    }
}

void ROOT_CollectibleButton::OpenPurchasePopup() {
    ROOT_PurchasePopup* popup = nullptr;
    if (scene->CollectiblesButtonsBlocker || !Managers::UIManager()->TryGetUIElement(popup)) return;
    ToggleButton(false, false, true);
    const auto showAgain = [this] {
        ToggleButton(true, false, true);
        Start(SelectUnlessBought());
    };
    // On a yes the sign comes back before the payment, so it is there if the purchase callback
    // doesn't run. If it does run, UpdateState hides the sign again.
    popup->Open(
        *collectible,
        [this, showAgain] {
            showAgain();  // the player may still think better of spending diamonds
            Purchase();
        },
        showAgain);
}

/// Who plays by keys and buys nothing stays there, and isn't led to the way out.
Routine ROOT_CollectibleButton::SelectUnlessBought() {
    const auto isForSale = [this] { return collectible->CurrentState() == ROOT_Collectible::State::Unlocked; };
    co_await Until([this, isForSale] {
        // The second half ends the wait for a collectible that was bought meanwhile, whose sign
        // may never become active again.
        return !Managers::UIManager()->AnyInteractivePopupsOpened() && (button->object->IsActive() || !isForSale());
    });
    if (isForSale()) Managers::InputManager()->SetSelectableObject(button->object->Get<SelectableObject>());
}

void ROOT_CollectibleButton::Purchase() {
    Managers::PurchaseManager()->PurchaseCollectible(ROOT_PurchaseManager::COLLECTIBLE, collectible->object->Name(),
                                                     collectible->Price, [this] {
                                                         // The collectible has to change first, because
                                                         // UpdateState reads its state.
                                                         collectible->Purchase();
                                                         UpdateState(false);
                                                     });
}

}  // namespace Root
