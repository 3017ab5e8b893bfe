#pragma once

namespace Root {

/// What the game asks of whoever publishes it. The component with the answers stands beside the main
/// configuration.
class IPublishingManager {
public:
    virtual ~IPublishingManager() = default;
    virtual bool IfRequirePrivacyPolicy() const = 0;
    virtual bool IsOpenedWebView() const = 0;
    virtual void CloseWebView() = 0;
    virtual bool IsShowingExternalPopup() const = 0;
};

}  // namespace Root
