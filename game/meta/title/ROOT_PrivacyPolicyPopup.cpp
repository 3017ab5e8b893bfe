/*
 * Holds the title until the player accepts the privacy policy. It tries to open when created and
 * again whenever a menu is shown, with one link button for each entry from the publisher. Accept
 * stores the consent, starts the publisher and announces it, in that order, and the main menu is
 * refreshed when the popup's animation has finished.
 */
#include "game/meta/title/ROOT_PrivacyPolicyPopup.h"

#include "engine/app/App.h"
#include "engine/base/Log.h"
#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"
#include "game/core/CONSTANTS.h"
#include "game/core/IPublishingManager.h"
#include "game/core/ROOT_EventManager.h"
#include "game/data/ROOT_ConfigManager.h"
#include "game/meta/title/ROOT_MainMenu.h"
#include "game/ui/ROOT_UIManager.h"

namespace Root {

DESCRIBE(ROOT_PrivacyPolicyPopup) {
    NEEDS(acceptButton);
    FIELDS(message, disclaimer, linkButton, linkButtonsParent);
}

void ROOT_PrivacyPolicyPopup::Created() {
    ROOT_Popup::Created();
    Managers::EventManager()->MenuShown.Connect(this, [this](const auto&) { OpenWithTitle(); });
    OpenWithTitle();
}

void ROOT_PrivacyPolicyPopup::OpenWithTitle() {
    // MenuShown also fires for other menus, and after acceptance, so both are checked here on each
    // call.
    if (CONSTANTS::PRIVACY_POLICY_ACCEPTED() || !Managers::UIManager()->IsCurrentMainMenu()) return;
    const IPublishingManager* const publisher = Managers::ConfigManager()->PublishingManager;
    if (publisher) Open(publisher->GetPrivacyPolicyPopupParams());
}

void ROOT_PrivacyPolicyPopup::Started() {
    ROOT_Popup::Started();
    if (!acceptButton) return engine::Log::Error("Accept button for Privacy Policy Popup is not set");
    acceptButton->clicked.Connect(this, &ROOT_PrivacyPolicyPopup::Accept);
}

void ROOT_PrivacyPolicyPopup::Open(const std::vector<LinkButtonParams>& links) {
    // The popup can be opened more than once, so the buttons of the last time are removed first;
    // otherwise the links would pile up.
    for (const Ref<Object>& button : std::exchange(linkButtons, {}))
        if (button) button->Destroy();
    for (const LinkButtonParams& link : links) CreateLinkButton(link);
    Open();
}

void ROOT_PrivacyPolicyPopup::CreateLinkButton(const LinkButtonParams& link) {
    Object* const made = linkButton.Copy(linkButtonsParent);
    if (!made) return;
    linkButtons.emplace_back(made);
    if (auto* const caption = made->GetBelow<engine::Text>()) caption->Set(link.text);
    // The handler keeps its own copy of the address, because the list of links may be gone by the
    // time of the click.
    if (auto* const button = made->Get<engine::Button>())
        button->clicked.Connect(this, [address = link.link] { engine::App::OpenAddress(address); });
}

void ROOT_PrivacyPolicyPopup::Accept() {
    // A second click finds the consent already stored and just closes, so the publisher is not
    // started twice.
    if (!CONSTANTS::PRIVACY_POLICY_ACCEPTED()) {
        // The consent has to be stored before the event goes out: the menu's HandleProfilePopup
        // listens to it and returns at once while the policy counts as not accepted.
        CONSTANTS::SET_PRIVACY_POLICY_ACCEPTED(true);
        Managers::ConfigManager()->PublishingManager->Init();
        Managers::EventManager()->OnAllPoliciesAccepted();
    }
    Close();
}

void ROOT_PrivacyPolicyPopup::OnAnimationFinish() {
    // Read before the base class runs, as that may change IsOpen.
    const bool wasOpen = IsOpen;
    ROOT_Popup::OnAnimationFinish();
    ROOT_MainMenu* menu = nullptr;
    // The animation that brings the popup in ends here too; the consent is still missing then, so
    // the menu is not refreshed.
    if (wasOpen && CONSTANTS::PRIVACY_POLICY_ACCEPTED() && Managers::UIManager()->TryGetUIElement(menu) &&
        menu->IsActive())
        menu->RefreshWithFade();
}

}  // namespace Root
