#pragma once

#include <vector>

#include "engine/scene/Template.h"
#include "game/ui/LinkButtonParams.h"
#include "game/ui/ROOT_Popup.h"

namespace Root {

/// Asks the player to accept the publisher's policy. It comes up with the title until that has happened, and goes
/// no other way: only then can the game be played, and the publisher's services begin.
class ROOT_PrivacyPolicyPopup : public ROOT_Popup {
    DESCRIBED(ROOT_PrivacyPolicyPopup, ROOT_Popup)
public:
    engine::Ref<engine::Text> message;
    engine::Ref<engine::Text> disclaimer;
    engine::Template<engine::Object> linkButton;  ///< with a text below it
    engine::Ref<engine::Object> linkButtonsParent;
    engine::Ref<engine::Button> acceptButton;

    void Created() override;
    void Started() override;
    using ROOT_Popup::Open;
    void Open(const std::vector<LinkButtonParams>& links);
    bool TryHandlingEscape() override { return false; }
    void OnAnimationFinish() override;

private:
    void OpenWithTitle();
    void CreateLinkButton(const LinkButtonParams& link);
    void Accept();

    std::vector<engine::Ref<engine::Object>> linkButtons;
};

}  // namespace Root
