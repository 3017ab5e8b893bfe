#pragma once

#include <vector>

#include "engine/scene/Template.h"
#include "game/Forward.h"
#include "game/core/LinkButtonParams.h"
#include "game/ui/popups/ROOT_Popup.h"

namespace Root {

/// Asks the player to accept the publisher's policy. It comes up with the title until that has happened, and goes
/// no other way: only then can the game be played, and the publisher's services begin.
class ROOT_PrivacyPolicyPopup : public ROOT_Popup {
    DESCRIBED(ROOT_PrivacyPolicyPopup, ROOT_Popup)
public:
    Ref<engine::Text> message;
    Ref<engine::Text> disclaimer;
    Template<Object> linkButton;  ///< with a text below it
    Ref<Object> linkButtonsParent;
    Ref<engine::Button> acceptButton;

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

    std::vector<Ref<Object>> linkButtons;
};

}  // namespace Root
