/*
 * Lets the player try the looks of a bought collectible and keep one. Show builds a button for
 * each look, and a click previews that look on the collectible itself. OK pays if needed, selects
 * the look and saves, while Cancel returns to the look before. Two indexes carry this:
 * originalVariant is the look to fall back to, selectedVariant the one on display, and when they
 * are equal there is nothing to confirm or undo.
 */
#include "game/meta/collectibles/ROOT_CollectibleVariantsSelector.h"

#include "engine/data/Describe.h"
#include "engine/ui/Widget.h"
#include "game/core/CONSTANTS.h"
#include "game/core/Extensions.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/data/ROOT_LangManager.h"
#include "game/meta/collectibles/ROOT_Collectible.h"
#include "game/meta/collectibles/ROOT_CollectibleVariant.h"
#include "game/meta/collectibles/ROOT_CollectibleVariantButton.h"
#include "game/profile/ROOT_CollectiblesSlotData.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/profile/ROOT_ResourcesManager.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/popups/ROOT_ConfirmationPopup.h"
#include "game/ui/selection/SelectableObject.h"

namespace Root {

DESCRIBE(ROOT_CollectibleVariantsSelector) {
    NEEDS(variantButton, variantsPreviewParent, okButton, cancelButton);
}

void ROOT_CollectibleVariantsSelector::Init(ROOT_Collectible& owner) {
    // Connects the two buttons on the first Init only; later calls just set the owner and the
    // indexes.
    if (!collectible) {
        okButton->clicked.Connect(this, &ROOT_CollectibleVariantsSelector::OnOkButtonClicked);
        cancelButton->clicked.Connect(this, &ROOT_CollectibleVariantsSelector::OnCancelButtonClicked);
    }
    collectible = &owner;
    originalVariant = selectedVariant = owner.CurrentShownVariant();
}

void ROOT_CollectibleVariantsSelector::Show() {
    // Read afresh at each opening, as the look may have changed since Init.
    originalVariant = selectedVariant = collectible->CurrentShownVariant();
    // The buttons must exist before the input view collects what can be selected and before the
    // current one is looked up.
    MakeButtons();
    object->SetActive(true);
    Managers::EventManager()->OnCollectibleVariantsMenuShow();
    if (InputView* const view = Managers::InputManager()->CurrentView()) {
        view->AddSlotsToView(object->GetAllBelow<SelectableObject>());
        Managers::InputManager()->SetSelectableObject(
            variantButtons[selectedVariant]->object->Get<SelectableObject>());
    }
}

void ROOT_CollectibleVariantsSelector::MakeButtons() {
    Extensions::ClearAllChildrens(*variantsPreviewParent);
    // Sized like the list of looks, so that one index serves both. A gap in the list leaves a null
    // here and gets no button.
    variantButtons.assign(collectible->variants.size(), nullptr);
    for (int i = 0; i < static_cast<int>(collectible->variants.size()); ++i) {
        if (!collectible->variants[i]) continue;
        const ROOT_CollectibleVariant& variant = *collectible->variants[i];
        ROOT_CollectibleVariantButton& choice = *variantButton.Copy(variantsPreviewParent);
        // The index is captured by value, so each button keeps its own.
        choice.Init([this, i] { ShowCollectibleVariant(i); }, variant.collectibleVariantImage,
                    variant.variantPrice);
        choice.ToggleSelected(i == selectedVariant);
        // Overrules the tag set by Init. With looks priced 0, 50 and 80, the last one in use and
        // none bought, only the 50 is shown.
        choice.TogglePriceTag(i != selectedVariant && variant.variantPrice > 0 && HasToBePaid(variant));
        variantButtons[i] = choice;
    }
}

void ROOT_CollectibleVariantsSelector::ShowCollectibleVariant(int index) {
    // The frame has to leave the old button before the index moves on. Nothing is paid or saved by
    // a preview.
    variantButtons[selectedVariant]->ToggleSelected(false);
    selectedVariant = index;
    collectible->PreviewVariant(index, false);
    variantButtons[index]->ToggleSelected(true);
}

void ROOT_CollectibleVariantsSelector::OnOkButtonClicked() {
    const ROOT_PlayerProfile::Together together;
    if (selectedVariant != originalVariant) {
        const ROOT_CollectibleVariant& chosen = *collectible->variants[selectedVariant];
        // When the payment fails the window stays open with the preview still showing, so the
        // player can choose another look or cancel.
        if (HasToBePaid(chosen) && !TryPaying(chosen)) return;
        // From here the new look is the one to fall back to, and a later CheckVariant finds
        // nothing to undo.
        originalVariant = selectedVariant;
        collectible->SelectVariant(selectedVariant, false);
        Managers::PlayerProfile()->ForcedSave();
    }
    Hide();
}

void ROOT_CollectibleVariantsSelector::OnCancelButtonClicked() {
    CheckVariant(false);
    Hide();
}

bool ROOT_CollectibleVariantsSelector::HasToBePaid(const ROOT_CollectibleVariant& variant) const {
    const ROOT_CollectiblesSlotData* const bought = collectible->SlotData();
    // Without the player's data for the scene a look counts as not bought. If looks don't require
    // purchase at all, the data doesn't matter.
    return CONSTANTS::IF_VARIANTS_REQUIRE_PURCHASE && !(bought && bought->IsVariantPurchased(variant.VariantId()));
}

bool ROOT_CollectibleVariantsSelector::TryPaying(const ROOT_CollectibleVariant& variant) const {
    const std::string& id = variant.VariantId();
    ResourceEntry price{CONSTANTS::VIRTUAL_CURRENCY_RESOURCE_NAME, variant.variantPrice, "CollectibleVariant", id};
    // Spending comes first: the look is entered as bought and the event sent only after it has
    // succeeded.
    if (!Managers::ResourcesManager()->TrySpendingResource(price, false)) {
        const std::string message = Managers::LangManager()->Item("ui_notEnoughVirtualCurrencyHeader");
        ROOT_ConfirmationPopup::Tell({.title = message, .message = message, .setLast = false});
        return false;
    }
    if (ROOT_CollectiblesSlotData* const bought = collectible->SlotData()) bought->SetVariantAsPurchased(id);
    Managers::EventManager()->OnCollectibleVariantPurchased(collectible.Get(), id, variant.variantPrice);
    return true;
}

void ROOT_CollectibleVariantsSelector::CheckVariant(bool instant) {
    // Does nothing unless another look is being previewed. With original 0 and selected 2, the
    // collectible goes back to 0, by animation after Cancel and at once when the sign's
    // ToggleButton closes the window.
    if (selectedVariant == originalVariant) return;
    selectedVariant = originalVariant;
    collectible->SelectVariant(originalVariant, instant);
}

void ROOT_CollectibleVariantsSelector::Hide() {
    object->SetActive(false);
    Managers::EventManager()->OnCollectibleVariantsMenuHide();
    // Gives the selection back to the collectible, since the buttons that held it are now hidden.
    Managers::InputManager()->SetSelectableObject(collectible->object->Get<SelectableObject>());
}

}  // namespace Root
