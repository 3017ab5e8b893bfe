/*
 * Fills one popup with a question about a payment or an exchange and keeps the callbacks of its
 * two buttons. The openings share a path: they set their own texts, then SetButtons dresses the
 * buttons and stores the callbacks, then Present shows the popup on top. Since the same popup is
 * used for each question, what one opening shows another has to hide. Confirming leaves the popup
 * open, while declining closes it.
 */
#include "game/ui/popups/ROOT_COMMON_PaymentPopup.h"

#include "engine/data/Describe.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"
#include "game/ui/SetShown.h"

namespace Root {

DESCRIBE(ROOT_COMMON_PaymentPopup) {
    NEEDS(titleText, descriptionText, confirmButton, confirmText, confirmImage, cancelButton, cancelText,
          cancelImage, infoPanel, infoPanelText, infoPanelImage, exchangePanel, firstHeader, secondHeader,
          firstCurrencyImage, firstCurrencyAmountText);
}

namespace {

/// A caption makes room for the picture beside it.
void Dress(engine::Text& caption, engine::Image& icon, const ROOT_COMMON_PaymentPopup::PaymentButtonData& data) {
    icon.sprite = data.sprite;
    icon.object->SetActive(data.sprite);
    // The caption moves left by half the icon's width: an icon 40 wide moves it by 20. Without an
    // icon it returns to the middle, which also undoes the shift of an earlier question.
    const float aside = data.sprite ? icon.object->transform.Size().x / 2 : 0;
    caption.object->transform.SetAnchoredPosition({-aside, 0});
    // "Buy" with a price of 5 becomes "Buy   5". A price of 0 or 1 shows no number and adds one
    // space if there is an icon, nothing otherwise.
    const std::string price = data.price > 1 ? "   " + std::to_string(data.price) : data.sprite ? " " : "";
    caption.Set(data.message + price);
}

}  // namespace

void ROOT_COMMON_PaymentPopup::Started() {
    ROOT_Popup::Started();
    confirmButton->clicked.Connect(this, &ROOT_COMMON_PaymentPopup::OnConfirm);
    cancelButton->clicked.Connect(this, &ROOT_COMMON_PaymentPopup::OnDecline);
}

void ROOT_COMMON_PaymentPopup::Open(const std::string& title, const std::string& message,
                                    const PaymentButtonData& cancel, const ConfirmData& confirm) {
    titleText->Set(title);
    descriptionText->Set(message);
    // An exchange opened earlier may have hidden the description and left its own panel on.
    descriptionText->object->SetActive(true);
    exchangePanel->SetActive(false);
    SetButtons(cancel, confirm);
    Present();
}

void ROOT_COMMON_PaymentPopup::Open(const std::string& title, const std::string& message,
                                    const PaymentButtonData& cancel, const ConfirmData& confirm,
                                    const std::string& information, Sprite* picture, const Goals&) {
    Open(title, message, cancel, confirm);
    // Has to follow the call above, because Present hides the panel. The goals aren't used here;
    // they are for overrides.
    infoPanel->SetActive(true);
    infoPanelText->Set(information);
    infoPanelImage->sprite = picture;
    infoPanelImage->object->SetActive(picture);
}

void ROOT_COMMON_PaymentPopup::OpenExchangeOperation(const std::string& title, const std::string& from,
                                                     const std::string& to, Sprite* currency, std::uint32_t amount,
                                                     const PaymentButtonData& cancel, const ConfirmData& confirm) {
    titleText->Set(title);
    descriptionText->object->SetActive(false);
    exchangePanel->SetActive(true);
    firstHeader->Set(from);
    secondHeader->Set(to);
    firstCurrencyImage->sprite = currency;
    firstCurrencyAmountText->Set(std::to_string(amount));
    SetButtons(cancel, confirm);
    Present();
}

void ROOT_COMMON_PaymentPopup::SetButtons(const PaymentButtonData& cancel, const ConfirmData& confirm) {
    // Without confirm data the old caption and icon stay, but the button is hidden below and its
    // callback is cleared.
    if (confirm) Dress(*confirmText, *confirmImage, *confirm);
    _onConfirm = confirm ? confirm->onClick : nullptr;
    Dress(*cancelText, *cancelImage, cancel);
    _onDecline = cancel.onClick;
    SetShown(confirmButton, confirm.has_value());
    SetShown(cancelButton, true);
    SetShown(returnButton, false);
}

void ROOT_COMMON_PaymentPopup::Present() {
    // Off by default, so that information from an earlier question doesn't show beside this one.
    infoPanel->SetActive(false);
    confirmButton->SetInteractable(true);
    cancelButton->SetInteractable(true);
    ROOT_Popup::Open();
    SetOnTop();
}

// Call it after opening: SetButtons dresses the cancel button anew and brings back its icon and
// shift.
void ROOT_COMMON_PaymentPopup::SetCancelButtonForTutorial() const {
    cancelImage->object->SetActive(false);
    cancelText->object->transform.SetAnchoredPosition({});
}

void ROOT_COMMON_PaymentPopup::OnConfirm() {
    // Opening again from inside the callback overwrites _onConfirm; without the copy this would
    // destroy the function while it runs.
    const auto confirm = _onConfirm;  // it may ask the next question
    if (confirm) confirm();
}

void ROOT_COMMON_PaymentPopup::OnDecline() {
    // Taken out of the member before it is called, so declining a second time can't run it twice.
    // The popup closes after the callback, even if there is none.
    if (const auto decline = std::exchange(_onDecline, nullptr)) decline();
    Close();
}

bool ROOT_COMMON_PaymentPopup::TryHandlingEscape() {
    // Escape counts as declining, with its callback, and is always taken as handled.
    OnDecline();
    return true;
}

void ROOT_COMMON_PaymentPopup::OnClose() {
    // A confirm that arrives after closing then finds nothing to call, and what the callback
    // captured is released.
    _onConfirm = nullptr;
}

}  // namespace Root
