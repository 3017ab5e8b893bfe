/*
 * Asks the player whether a resource may be spent and passes the answer on. Open fills in the
 * text, picture and toggle and stores the caller's two callbacks; a button or the Back key then
 * sends one of them through CloseWith. The toggle doesn't depend on that answer: it goes to the
 * player's profile at once, whichever button follows.
 */
#include "game/ui/popups/ROOT_SpendResourcesWarningPopup.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/Toggle.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_LangManager.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/profile/ROOT_PurchaseManager.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/popups/ROOT_ConfirmationPopup.h"

namespace Root {

DESCRIBE(ROOT_SpendResourcesWarningPopup) {
    FIELDS(popupDescriptionText, dontShowAgainToggle, yesButton, noButton, resourceImage);
}

void ROOT_SpendResourcesWarningPopup::Init() {
    ROOT_Popup::Init();
    dontShowAgainToggle->changed.Connect(this, &ROOT_SpendResourcesWarningPopup::OnDontShowAgainToggle);
    noButton->clicked.Connect(this, &ROOT_SpendResourcesWarningPopup::CloseWithNoSpendResource);
    yesButton->clicked.Connect(this, &ROOT_SpendResourcesWarningPopup::CloseWithSpendResource);
}

void ROOT_SpendResourcesWarningPopup::Open(const std::string& resourceName, Action onAccept, Action onCancel) {
    _onOKClickButton = std::move(onAccept);
    _onCancelClickButton = std::move(onCancel);
    popupDescriptionText->Set(Managers::LangManager()->Item("ui_spend_resource"));
    resourceImage->sprite =
        Managers::PurchaseManager()->GetSpriteForResource(ROOT_ResourcesIds::ResourceNameToId(resourceName));
    // Quiet, so that showing the stored choice doesn't run OnDontShowAgainToggle, which would save
    // the profile and might open the notice.
    dontShowAgainToggle->SetQuietly(Managers::PlayerProfile()->ShowSpendResourcesWarning());
    Open();
}

void ROOT_SpendResourcesWarningPopup::CloseWithSpendResource() {
    CloseWith(_onOKClickButton);
}
void ROOT_SpendResourcesWarningPopup::CloseWithNoSpendResource() {
    CloseWith(_onCancelClickButton);
}

/// Only the first answer counts: the buttons can still be clicked while it closes.
void ROOT_SpendResourcesWarningPopup::CloseWith(Action answer) {
    if (!Managers::UIManager()->IsOpened(*this)) return;
    // Closing comes first, so that whatever the answer opens isn't closed after it. The answer is
    // a copy: if it calls Open here again, the stored callbacks are replaced while the copy goes
    // on running.
    Close();
    if (answer) answer();
}

// True even when the popup is no longer open and CloseWith has dropped the answer.
bool ROOT_SpendResourcesWarningPopup::TryHandlingEscape() {
    CloseWithNoSpendResource();
    return true;
}

void ROOT_SpendResourcesWarningPopup::OnDontShowAgainToggle(bool isOn) {
    Managers::PlayerProfile()->SetShowSpendResourcesWarning(isOn);
    Managers::PlayerProfile()->Save();
    ROOT_ConfirmationPopup* notice = nullptr;
    // Only turning the question off brings up a notice. The choice is saved by then, so nothing is
    // lost when there is no notice popup.
    if (isOn || !Managers::UIManager()->TryGetUIElement(notice)) return;
    const ROOT_LangManager& texts = *Managers::LangManager();
    notice->OpenMessage(texts.Item("ui_spend_resources_change_choose_title"),
                        texts.Item("ui_spend_resources_change_choose_desc"));
}

}  // namespace Root
