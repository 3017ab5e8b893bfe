/*
 * One exact-match check guards an action: Open stores the expected text and both callbacks, and
 * Confirm compares the field with it, leaving the popup open on a mismatch so that the player can
 * correct the entry.
 */
#include "game/ui/popups/ROOT_CodePopup.h"

#include "engine/data/Describe.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextField.h"

namespace Root {

DESCRIBE(ROOT_CodePopup) {
    NEEDS(inputField, confirmButton, cancelButton);
    FIELDS(headerText, messageText);
}

void ROOT_CodePopup::Started() {
    ROOT_Popup::Started();
    confirmButton->clicked.Connect(this, &ROOT_CodePopup::Confirm);
    cancelButton->clicked.Connect(this, [this] {
        if (cancelCallback) cancelCallback();
    });
}

void ROOT_CodePopup::Open(const std::string& translatedHeader, const std::string& translatedMessage,
                          std::string expected, std::function<void()> onSuccessfulConfirm,
                          std::function<void()> onCancel) {
    Open();
    headerText->Set(translatedHeader);
    messageText->Set(translatedMessage);
    inputField->SetQuietly("");
    code = std::move(expected);
    successCallback = std::move(onSuccessfulConfirm);
    cancelCallback = std::move(onCancel);
    inputField->Focus();
}

void ROOT_CodePopup::Confirm() {
    if (inputField->Get() != code) return;
    // Copied before closing, because the popup may be opened again from Close or from the callback
    // itself, and that replaces successCallback while it is still needed.
    const auto success = successCallback;
    Close();
    if (success) success();
}

}  // namespace Root
