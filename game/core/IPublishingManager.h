#pragma once

#include <vector>

#include "game/core/LinkButtonParams.h"

namespace Root {

/// What the game asks of whoever publishes it. The component with the answers stands beside the main
/// configuration.
class IPublishingManager {
public:
    virtual ~IPublishingManager() = default;
    /// A page or popup of the publisher's own is open: the Back key is for that one.
    virtual bool IsShowingExternalPopup() const = 0;
    virtual bool ShowServicesButton() const = 0;
    virtual void HandleServicesButtonClick() = 0;
    /// Players have to accept the policy before anything else.
    virtual bool IfRequirePrivacyPolicy() const = 0;
    virtual bool ShowSupportButton() const = 0;
    virtual bool AllowLanguageButton() const = 0;
    virtual std::vector<LinkButtonParams> GetPrivacyPolicyPopupParams() const = 0;
    /// Once in a run, as soon as the policy allows it.
    virtual void Init() = 0;
    virtual void OpenSupport() = 0;
    virtual bool ShowFacebookButton() const = 0;
    virtual void CloseWebView() = 0;
    virtual bool IsOpenedWebView() const = 0;
    virtual void OpenFacebook() = 0;
};

}  // namespace Root
