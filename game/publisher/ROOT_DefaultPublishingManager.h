#pragma once

#include <string>

#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/core/IPublishingManager.h"

namespace Root {

/// A level after which players may be asked for a rating.
struct RateUsLevel {
    RECORD(RateUsLevel)
    std::string levelId;
    int requiredStars = 0;  ///< the star that must have been earned, from 1 on; 0 for none
};

/// The game on its own: no policy to accept, no services, at most a button for the language and one for the
/// social page. It counts the moments at which it could have asked for a rating.
class ROOT_DefaultPublishingManager : public Component, public IPublishingManager {
    DESCRIBED(ROOT_DefaultPublishingManager, Component)
public:
    bool showFacebookButton = false;
    bool showLanguageButton = false;
    std::vector<RateUsLevel> rateUsAfterLevels;
    std::vector<LinkButtonParams> privacyPolicyParams;
    std::string FACEBOOK_URL;

    bool IsShowingExternalPopup() const override { return false; }
    bool ShowServicesButton() const override { return false; }
    void HandleServicesButtonClick() override {}
    bool IfRequirePrivacyPolicy() const override { return false; }
    bool ShowSupportButton() const override { return false; }
    bool AllowLanguageButton() const override { return showLanguageButton; }
    std::vector<LinkButtonParams> GetPrivacyPolicyPopupParams() const override { return privacyPolicyParams; }
    void Init() override;
    void OpenSupport() override {}
    bool ShowFacebookButton() const override { return showFacebookButton; }
    void CloseWebView() override {}
    bool IsOpenedWebView() const override { return false; }
    void OpenFacebook() override;

    bool ShouldShowRateUs(const std::string& levelId) const;

protected:
    virtual void SubscribeToEvents();
    virtual void OnMainMapLoaded();
};

/// The same on phones.
class DefaultMobilePublishingManager : public ROOT_DefaultPublishingManager {
    DESCRIBED(DefaultMobilePublishingManager, ROOT_DefaultPublishingManager)
};

}  // namespace Root
