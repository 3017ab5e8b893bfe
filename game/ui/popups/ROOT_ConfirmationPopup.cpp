/*
 * Puts one question or piece of news at a time before the player and runs the callback that
 * belongs to the answer. The public ways of opening differ in which buttons they allow, and they
 * meet in Ask, which overwrites the texts, looks and main callbacks before it opens the popup. A
 * click goes through Answer, which closes first and calls back last. While open, the popup may sit
 * on the top canvas together with the shared dim; it returns to its original parent when it has
 * finished closing.
 */
#include "game/ui/popups/ROOT_ConfirmationPopup.h"

#include "engine/app/App.h"
#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"
#include "game/core/PersistentReferences.h"
#include "game/core/ROOT_EventManager.h"
#include "game/data/ROOT_LangManager.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/SetShown.h"
#include "game/ui/input/InputHold.h"
#include "game/ui/selection/SelectableObject.h"
#include "game/ui/skins/SkinableWidgets.h"

namespace Root {
namespace {

std::string LabelOr(const std::string& label, const char* textId) {
    return label.empty() ? Managers::LangManager()->Item(textId) : label;
}

// Calling an empty std::function throws, and questions may leave their callbacks out.
void Run(const std::function<void()>& callback) {
    if (callback) callback();
}

void SetSkin(const engine::Button& button, ButtonSkinType skin) {
    auto* const skinable = button.object->Get<SkinableButton>();
    if (skinable && skinable->SkinType() != skin) skinable->SetSkin(skin);
}

}  // namespace

DESCRIBE(ROOT_ConfirmationPopup) {
    NEEDS(descriptionText, confirmButton, declineButton);
    FIELDS(titleText, reasonText, okText, cancelText, optionalYesImage, optionalNoImage, yesSprite, noSprite,
           cloudSaveButtonsParent, facebookButton, appleButton, optionalImageXAnchor,
           optionalImageXAnchorNewSprite);
}

void ROOT_ConfirmationPopup::Created() {
    // Needed before the first opening: the base Open begins with Close(true), which already
    // reaches OnAnimationFinish and its return to this parent.
    originalParent = object->Parent();
    ROOT_Popup::Created();
}

void ROOT_ConfirmationPopup::Started() {
    // Takes the callback member by reference, so a click finds whatever the latest question has
    // stored there, although the buttons are connected only once.
    const auto connect = [this](const Ref<engine::Button>& button, std::function<void()>& answer) {
        if (!button) return;
        std::erase(closeButtons, button);  // an answer closes it by itself
        button->clicked.Connect(this, [this, &answer] { Answer(answer); });
    };
    connect(confirmButton, confirmCallback);
    connect(declineButton, declineCallback);
    connect(facebookButton, facebookCallback);
    connect(appleButton, appleCallback);
    // Has to come last: the base connects Close to everything still in closeButtons, and the
    // answer buttons have just been taken out of that list.
    ROOT_Popup::Started();
}

/// Both the end of this question and the answer may ask the next one, which this click doesn't answer.
void ROOT_ConfirmationPopup::Answer(std::function<void()>& answer) {
    // Close runs closeCallback, so a question with both callbacks gets onClose first and the
    // answer second. Emptying the member also means that one question can't be answered twice with
    // the same button.
    const auto given = std::exchange(answer, nullptr);
    Close();
    Run(given);
}

void ROOT_ConfirmationPopup::AskYesOrNo(ConfirmationQuestion question) {
    ROOT_ConfirmationPopup* popup = nullptr;
    if (!Managers::UIManager()->TryGetUIElement(popup)) return;
    // Filled in here so that Ask finds the labels taken and doesn't fall back to its own "ui_ok"
    // and "ui_cancel".
    question.confirmLabel = LabelOr(question.confirmLabel, "ui_yes");
    question.cancelLabel = LabelOr(question.cancelLabel, "ui_no");
    popup->Open(question);
}

void ROOT_ConfirmationPopup::AskToLeave() {
    const ROOT_LangManager& texts = *Managers::LangManager();
    AskYesOrNo({.title = texts["escape_main_title"],
                .message = texts["escape_main_message"],
                .confirm = [] { engine::App::Quit(); },
                .startsWithCancel = true});
}

void ROOT_ConfirmationPopup::Tell(const ConfirmationQuestion& news) {
    if (ROOT_ConfirmationPopup* popup = nullptr; Managers::UIManager()->TryGetUIElement(popup))
        popup->OpenSingle(news);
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
                                         std::function<void()> onClose, ControlType controlType) {
    Ask({.title = title,
         .message = message,
         .onClose = std::move(onClose),
         .setLast = false,
         .controlType = controlType},
        false, false, true);
}

void ROOT_ConfirmationPopup::OpenWithCloudButtons(const std::string& title, const std::string& message,
                                                  std::function<void()> facebook, std::function<void()> apple,
                                                  ControlType controlType) {
    Ask({.title = title, .message = message, .setLast = false, .controlType = controlType}, false, false, true);
    // Only after Ask, which switches these buttons off for every question.
    if (cloudSaveButtonsParent) cloudSaveButtonsParent->SetActive(true);
    facebookCallback = std::move(facebook);
    appleCallback = std::move(apple);
}

// All ways of opening end here. The three flags choose the visible buttons; nothing may be left
// over from the question before, so even empty callbacks and texts are written.
void ROOT_ConfirmationPopup::Ask(const ConfirmationQuestion& question, bool canConfirm, bool canDecline,
                                 bool canReturn) {
    titleText->Set(question.title);
    descriptionText->Set(question.message);
    SetShown(reasonText, !question.reason.empty());
    if (reasonText) reasonText->Set(question.reason);
    okText->Set(LabelOr(question.confirmLabel, "ui_ok"));
    cancelText->Set(LabelOr(question.cancelLabel, "ui_cancel"));
    confirmCallback = question.confirm;
    declineCallback = question.decline;
    closeCallback = question.onClose;
    confirmButton->object->SetActive(canConfirm);
    declineButton->object->SetActive(canDecline);
    if (returnButton) returnButton->object->SetActive(canReturn);
    if (cloudSaveButtonsParent) cloudSaveButtonsParent->SetActive(false);
    SetSkin(*confirmButton, question.confirmSkin);
    SetSkin(*declineButton, question.cancelSkin);
    const bool isChoice = canConfirm && canDecline;
    // The usual pictures serve only a real choice. With both buttons, a missing confirmSprite
    // gives yesSprite; with one button it gives null, and the image is hidden.
    const auto picture = [isChoice](const Ref<Sprite>& own, const Ref<Sprite>& usual) {
        return own || !isChoice ? own.Get() : usual.Get();
    };
    SetOptionalImage(*okText, optionalYesImage, picture(question.confirmSprite, yesSprite));
    SetOptionalImage(*cancelText, optionalNoImage, picture(question.cancelSprite, noSprite));
    Control = question.controlType;
    const engine::Button& first = question.startsWithCancel ? *declineButton : *confirmButton;
    // Chosen before Open, which resets the selection and hands this view to the input manager.
    startSlot = first.object->Get<SelectableObject>();
    // The base begins with Close(true), which bypasses the Close() below, so the closeCallback
    // stored above isn't spent on the question being replaced.
    Open();
    // Must follow Open, whose Close(true) puts the object back under originalParent and would undo
    // the move.
    if (question.setOnTop) MoveOnTop(question.setLast);
}

void ROOT_ConfirmationPopup::SetOptionalImage(engine::Text& caption, engine::Image* image, Sprite* sprite) const {
    // Without an image the caption keeps the anchors it was laid out with.
    if (!image) return;
    image->sprite = sprite;
    image->object->SetActive(sprite);
    engine::Transform& place = caption.object->transform;
    // Only the right edge moves: by default to 0.8 of the width beside a picture and to 0.9
    // without one.
    place.SetAnchors(place.AnchorMin(),
                     {sprite ? optionalImageXAnchorNewSprite : optionalImageXAnchor, place.AnchorMax().y});
}

/// A lesson's sheet lies there too, and nobody could answer below it.
void ROOT_ConfirmationPopup::MoveOnTop(bool setLast) {
    if (InputHold::ForLesson()) setLast = true;
    SetOnTop();
    Object* const top = PersistentReferences::Canvases()->onTopCanvas;
    Object* const dim = Managers::UIManager()->PopupDim();
    // The dim goes first so that the popup ends in front of it. With A already on the canvas, the
    // order from back to front becomes A, dim, popup.
    for (Object* const one : {dim, object}) {
        if (!one) continue;
        one->SetParent(top, engine::Keep::Local);
        if (setLast) one->MoveToFront();
    }
    if (setLast) return;
    // Here the popup goes first and the dim after it, so that the dim ends up behind: dim, popup,
    // A.
    object->MoveToBack();
    if (dim) dim->MoveToBack();
}

bool ROOT_ConfirmationPopup::TryHandlingEscape() {
    // Clicking the button, rather than closing, makes the key take the same path through Answer.
    // When neither button is active, as after OpenMessage, the base closes the popup and only
    // closeCallback runs.
    for (const Ref<engine::Button>& button : {declineButton, confirmButton}) {
        if (!button->object->IsActive()) continue;
        button->Click();
        return true;
    }
    return ROOT_Popup::TryHandlingEscape();
}

void ROOT_ConfirmationPopup::Close() {
    if (!Managers::UIManager()->IsOpened(*this)) return;  // on its way out already
    ROOT_Popup::Close();
    // MoveOnTop may have taken the shared dim along to the top canvas, so it is reset before it is
    // updated for the popups that remain.
    Managers::UIManager()->ResetPopupDim();
    Managers::UIManager()->UpdatePopupDim();
    Managers::EventManager()->OnConfirmationPopupClose();
    // Last, and taken out first, because the callback may ask the next question and store a new
    // closeCallback.
    Run(std::exchange(closeCallback, nullptr));
}

void ROOT_ConfirmationPopup::OnAnimationFinish() {
    ROOT_Popup::OnAnimationFinish();
    // Not done in Close, so the popup stays on the top canvas while its closing animation plays.
    object->SetParent(originalParent, engine::Keep::Local);
}

}  // namespace Root
