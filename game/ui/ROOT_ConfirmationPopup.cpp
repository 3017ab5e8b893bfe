/*
 * One popup that serves for questions and messages alike. Each way to open it picks the buttons
 * and goes through Ask, which sets the texts, stores the callbacks, opens the popup and gives it
 * the input. A click runs the stored answer and hands the input back. Close resets the dim, plans
 * the return to the first parent and runs the closing callback.
 */
#include "game/ui/ROOT_ConfirmationPopup.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"
#include "game/core/FUNCTIONS.h"
#include "game/core/PersistentReferences.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/ROOT_MainManager.h"
#include "game/data/ROOT_LangManager.h"
#include "game/platform/ROOT_InputManager.h"
#include "game/ui/ROOT_UIManager.h"

namespace Root {
namespace {

// Only the fallback is a text id. A label that is given is shown as it stands, so it must be
// translated already.
std::string LabelOr(const std::string& label, const char* textId) {
    return label.empty() ? Managers::LangManager()->Item(textId) : label;
}

void Run(std::function<void()>& callback) {
    // Emptied before the call: the callback may ask the next question, which stores its own
    // callback here, and clearing afterwards would wipe that out.
    if (const auto once = std::exchange(callback, nullptr)) once();
}

}  // namespace

DESCRIBE(ROOT_ConfirmationPopup) {
    FIELDS(titleText, descriptionText, okText, cancelText, confirmButton, declineButton);
}

void ROOT_ConfirmationPopup::Started() {
    ROOT_Popup::Started();  // first: a click closes it before it answers, and the answer may ask the next question
    confirmButton->clicked.Connect(this, &ROOT_ConfirmationPopup::OnConfirm);
    declineButton->clicked.Connect(this, &ROOT_ConfirmationPopup::OnDecline);
    // MoveOnTop may take the popup to another canvas; Close brings it back to this one.
    originalParent = object->Parent();
}

void ROOT_ConfirmationPopup::Open(const ConfirmationQuestion& question) {
    if (question.setOnTop) Managers::EventManager()->OnConfirmationPopupSetTop(question.setLast);
    Ask(question, true, true, false);
}

void ROOT_ConfirmationPopup::OpenSingle(const ConfirmationQuestion& question, bool showCloseButton) {
    Ask(question, true, false, showCloseButton);
}

void ROOT_ConfirmationPopup::OpenDecline(const ConfirmationQuestion& question, bool showCloseButton) {
    Ask(question, false, true, showCloseButton);
}

void ROOT_ConfirmationPopup::OpenMessage(const std::string& title, const std::string& message,
                                         std::function<void()> onClose) {
    // With neither answer to click, what should follow can only hang on the closing.
    Ask({.title = title, .message = message, .onClose = std::move(onClose), .setLast = false}, false, false, true);
}

void ROOT_ConfirmationPopup::Ask(const ConfirmationQuestion& question, bool canConfirm, bool canDecline,
                                 bool canReturn) {
    titleText->Set(question.title);
    descriptionText->Set(question.message);
    okText->Set(LabelOr(question.confirmLabel, "ui_ok"));
    cancelText->Set(LabelOr(question.cancelLabel, "ui_cancel"));
    // All three are replaced, even by empty ones, so that no answer to an earlier question is left
    // over.
    confirmCallback = question.confirm;
    declineCallback = question.decline;
    closeCallback = question.onClose;
    confirmButton->object->SetActive(canConfirm);
    declineButton->object->SetActive(canDecline);
    if (returnButton) returnButton->object->SetActive(canReturn);
    Open();
    if (question.setOnTop) MoveOnTop(question.setLast);
    Managers::InputManager()->SetView(*this);
}

// Brings popup and dim to the top canvas, with the dim right below the popup. If X is there
// already, setLast gives X, dim, popup, and otherwise it is dim, popup, X.
void ROOT_ConfirmationPopup::MoveOnTop(bool setLast) {
    SetOnTop();
    engine::Object* const top = PersistentReferences::Canvases()->onTopCanvas;
    engine::Object* const dim = Managers::UIManager()->PopupDim();
    // The dim goes first: with setLast each one moves to the front, and the popup must end above
    // it.
    for (engine::Object* const one : {dim, object}) {
        if (!one) continue;
        one->SetParent(top, engine::Keep::Local);
        if (setLast) one->MoveToFront();
    }
    if (setLast) return;
    // Here the popup goes first, as the dim that follows it to the back then lies beneath it.
    object->MoveToBack();
    if (dim) dim->MoveToBack();
}

void ROOT_ConfirmationPopup::OnConfirm() {
    Managers::InputManager()->DeselectSelectedObjects();
    Run(confirmCallback);
    // The answer may have begun to load a scene; the view behind the popup doesn't get the input
    // back then.
    if (!Managers::MainManager()->IsLoadingScene) Managers::InputManager()->ReturnToPreviousView(*this);
}

void ROOT_ConfirmationPopup::OnDecline() {
    Managers::InputManager()->DeselectSelectedObjects();
    Run(declineCallback);
    Managers::InputManager()->ReturnToPreviousView(*this);
}

// Escape clicks the first visible button, decline before confirm. So a question with both is
// declined, one with only the confirm button is confirmed, and a message is left to the base
// class.
bool ROOT_ConfirmationPopup::TryHandlingEscape() {
    for (const engine::Ref<engine::Button>& button : {declineButton, confirmButton}) {
        if (!button->object->IsActive()) continue;
        button->Click();
        return true;
    }
    return ROOT_Popup::TryHandlingEscape();
}

void ROOT_ConfirmationPopup::Close() {
    ROOT_Popup::Close();
    Managers::UIManager()->ResetPopupDim();
    Managers::EventManager()->OnConfirmationPopupClose();
    const auto goHome = [popup = engine::Ref(*this)] {
        // After the delay the popup may be gone, or open again with a new question, and then it
        // must stay where it is.
        if (popup && !popup->IsOpen) popup->object->SetParent(popup->originalParent, engine::Keep::Local);
    };
    FUNCTIONS::DoActionWithDelay(goHome, 0.25F);
    // Last, so that a callback that opens something new finds the dim reset and the closing
    // announced.
    Run(closeCallback);
}

}  // namespace Root
