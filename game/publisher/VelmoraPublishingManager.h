#pragma once

#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/core/IPublishingManager.h"
#include "game/publisher/AttributionReports.h"
#include "game/publisher/Crosspromotion.h"
#include "game/publisher/RatingPrompt.h"
#include "game/publisher/vxsdk/Promotion.h"

namespace Root {

/// The game with a publisher behind it. As soon as the player has accepted the publisher's policy it starts the
/// publisher's library, and when that one is ready everything that reports and promotes; nothing is sent before.
/// The library may be missing, or never answer: then the game is played without all this.
class VelmoraPublishingManager : public Component, public IPublishingManager {
    DESCRIBED(VelmoraPublishingManager, Component)
public:
    // Settings of the build
    bool VXADS = false;  ///< the networks that ads come from hear whether the player agrees
    bool detailedLogging = false;
    std::string androidInterstitialAdId;
    std::string androidRewardedAdId;
    std::string iosInterstitialAdId;
    std::string iosRewardedAdId;
    std::string rsaKeyValue;
    bool sendTestCrashEventsOnInit = false;  ///< to see whether crash reports arrive
    std::vector<LinkButtonParams> privacyPolicyParams;
    std::string FACEBOOK_URL;
    std::string hubPackageName;  ///< of the publisher's own application
    float longestWait = 5;       ///< seconds in which the player waits for the library
    int levelsPerEpisode = 10;   ///< as the publisher counts
    Template<SkinableButton> crosspromotionButton;
    std::vector<CrosspromotionData> crosspromotionDatas;
    std::vector<std::string> rateLevels;  ///< by id, or by the number that players see
    float coinBonusMultiplier = 2;        ///< what a level's coins become in its summary

    bool IsShowingExternalPopup() const override { return false; }
    bool ShowServicesButton() const override { return true; }
    void HandleServicesButtonClick() override;
    bool IfRequirePrivacyPolicy() const override { return true; }
    bool ShowSupportButton() const override;
    bool AllowLanguageButton() const override { return true; }
    std::vector<LinkButtonParams> GetPrivacyPolicyPopupParams() const override { return privacyPolicyParams; }
    void Init() override;
    void OpenSupport() override;
    bool ShowFacebookButton() const override { return true; }
    void CloseWebView() override;
    bool IsOpenedWebView() const override { return _isOpenedWebView; }
    void OpenFacebook() override;

    /// One of the publisher's pages that the player has asked for. Who can't have it is told so.
    vxsdk::ResultCode OpenPage(const vxsdk::PromotionEvent& page);
    static void ShowOfflinePopup(bool onTop);

private:
    void StartAttribution() const;
    void InitializeVXSDK();
    vxsdk::Config PrepareVXSDKConfig();
    Routine WaitForLibrary();
    void StopWaiting();
    void OnInitialized();
    void AcceptPartnerNetworksGDPR() const;
    void SubscribeToEvents();
    void StartCrashReporter();
    Routine PerformCrashActions();
    Routine TryOpenVXTLApp();
    void PrepareViewForSummaryPopup(const std::string& levelId);

    AttributionReports reports;
    Crosspromotion crosspromotion;
    RatingPrompt ratingPrompt;
    bool _isInitializing = false;
    bool isWaiting = false;
    bool _isOpenedWebView = false;
};

}  // namespace Root
