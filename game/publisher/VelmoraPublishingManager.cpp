/*
 * Starts the publisher's library once and ties the game's events to it. Init starts attribution
 * and then the library, while a loading dim covers the game for a limited time; the library's
 * callback leads to OnInitialized, which ends the wait and then passes on consent, connects the
 * event handlers and starts the crash reporter. Pages that the player asks for go through
 * OpenPage, which keeps _isOpenedWebView in step with the page and falls back to the offline
 * popup. A late answer from the library still connects everything, only without the dim.
 */
#include "game/publisher/VelmoraPublishingManager.h"

#include <stdexcept>

#include "engine/app/App.h"
#include "engine/data/Describe.h"
#include "engine/services/AdPartners.h"
#include "engine/services/Applications.h"
#include "engine/services/Attribution.h"
#include "engine/services/CrashReporter.h"
#include "game/core/CONSTANTS.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/Report.h"
#include "game/data/ROOT_LangManager.h"
#include "game/level/briefing/ROOT_BriefingPopup.h"
#include "game/level/summary/ROOT_SummaryManager.h"
#include "game/level/summary/ROOT_SummaryPopup.h"
#include "game/platform/ROOT_DownloadManager.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/publisher/AttributionObject.h"
#include "game/publisher/vxsdk/VelmoraSDK.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/SetShown.h"
#include "game/ui/popups/ROOT_ConfirmationPopup.h"
#include "game/ui/skins/SkinableWidgets.h"

namespace Root {

using vxsdk::Promotion;
using vxsdk::PromotionEvent;
using vxsdk::ResultCode;

DESCRIBE(AttributionObject) {
    FIELDS(developerKey);
}
DESCRIBE(VelmoraPublishingManager) {
    FIELDS(VXADS, detailedLogging, androidInterstitialAdId, androidRewardedAdId, iosInterstitialAdId,
           iosRewardedAdId, rsaKeyValue, sendTestCrashEventsOnInit, privacyPolicyParams, FACEBOOK_URL,
           hubPackageName, longestWait, levelsPerEpisode, crosspromotionButton, crosspromotionDatas, rateLevels,
           coinBonusMultiplier);
}

namespace {

/// The library knows the publisher's own pages as the ends of a level that no game has.
constexpr vxsdk::Level pages{50, 50, vxsdk::LevelType::Bonus};

}  // namespace

// The start

void VelmoraPublishingManager::Init() {
    // The exchange sets the flag and gives back its old value, so the first call goes on and a
    // later one returns here. The flag isn't cleared after a failed start, so calling Init again
    // doesn't retry.
    if (std::exchange(_isInitializing, true)) return;
    StartAttribution();
    InitializeVXSDK();
}

void VelmoraPublishingManager::StartAttribution() const {
    // Without an AttributionObject there is no developer key, and attribution is left unstarted.
    if (const auto* const settings = engine::Find<AttributionObject>())
        engine::Attribution::Present().Start(settings->developerKey);
}

void VelmoraPublishingManager::InitializeVXSDK() {
    // The wait is started ahead of the library, and three things can end it: the library's
    // callback, the timer, or the catch below.
    Start(WaitForLibrary());
    try {
        vxsdk::VelmoraSDK::initialize(PrepareVXSDKConfig());
    } catch (const std::exception& error) {
        // A library that isn't there shows up as an exception from the first call into it. Ending
        // the wait here spares the player the rest of longestWait.
        Report::Error("The publisher's services don't start: {0}", error.what());
        StopWaiting();
    }
}

vxsdk::Config VelmoraPublishingManager::PrepareVXSDKConfig() {
    // What isn't set here keeps the defaults of Config, such as the consent flow that the library
    // runs while it starts.
    vxsdk::Config config;
    config.android.base64EncodedPublicKey = rsaKeyValue;
    config.ads.enabled = true;
    config.ads.androidInterstitialAdUnit = androidInterstitialAdId;
    config.ads.androidRewardedAdUnit = androidRewardedAdId;
    config.ads.iosInterstitialAdUnit = iosInterstitialAdId;
    config.ads.iosRewardedAdUnit = iosRewardedAdId;
    // The callback can come long after this method has returned, even after the timer has ended
    // the wait.
    config.onInitialized = [self = Ref(this)] { self->OnInitialized(); };
    if (detailedLogging) {
        config.logLevel = vxsdk::LogLevel::All;
        config.debugMode = true;
    }
    return config;
}

/// The library may take as long as it likes, or for ever; the player doesn't wait for it that long.
Routine VelmoraPublishingManager::WaitForLibrary() {
    // The flag records that the dim is up, so that StopWaiting knows there is one to take down.
    isWaiting = true;
    Managers::UIManager()->ShowLoadingDimOnTop();
    co_await RealSeconds(longestWait);
    StopWaiting();
}

void VelmoraPublishingManager::StopWaiting() {
    // Whoever comes first hides the dim, and the other finds the flag down. With a wait of 5
    // seconds, an answer after 2 hides it and the timer does nothing at 5; with an answer after 8,
    // the timer has already hidden it.
    if (std::exchange(isWaiting, false)) Managers::UIManager()->HideLoadingDim();
}

void VelmoraPublishingManager::OnInitialized() {
    engine::Log::Info("VXSDK initialized callback.");
    // Does nothing if the timer was faster; the steps below run all the same.
    StopWaiting();
    AcceptPartnerNetworksGDPR();
    SubscribeToEvents();
    StartCrashReporter();
    AttributionReports::Send("app_opened");
}

/// They hear what the player has answered, and nothing without an answer.
void VelmoraPublishingManager::AcceptPartnerNetworksGDPR() const {
    engine::AdPartners& partners = engine::AdPartners::Present();
    const std::optional<bool> consent = partners.PlayersConsent();
    // An empty optional means that the player hasn't answered, which differs from a refusal: a
    // refusal is passed on as "false".
    if (!VXADS || !consent) return;
    const std::string answer = *consent ? "true" : "false";
    // The partners don't share one set of keys: 1, 2 and 4 get "gdpr.consent", 3 gets "consent",
    // so each needs its own list.
    partners.PassConsent(1, {{"gdpr.consent", answer}, {"privacy.consent", answer}});
    partners.PassConsent(2, {{"gdpr.consent", answer}, {"version", "1.0.0"}});
    partners.PassConsent(3, {{"consent", answer}, {"do_not_sell", "true"}});
    // After a refusal this holds "gdpr.consent" with "false" and nothing else.
    engine::AdPartners::Flags last{{"gdpr.consent", answer}};
    if (*consent) {  // these texts say yes
        last["gdpr.text"] = "yfORMVWcxayewPjlwek";
        last["ccpa.text"] = "ejVRJKKciunwoKdlubp";
    }
    partners.PassConsent(4, last);
}

void VelmoraPublishingManager::SubscribeToEvents() {
    // The handlers are connected only once the library has answered, so events before that moment
    // promote nothing. The results of these promotions are ignored: unlike in OpenPage, the player
    // didn't ask for them and gets no offline popup.
    ROOT_EventManager& events = *Managers::EventManager();
    events.MainMenuLoaded.Connect(this, [] { Promotion::enforce(PromotionEvent::MainMenu()); });
    // Credits that are opened on their own don't mark the end of the game, so they bring no
    // promotion before or after.
    events.CreditsStarted.Connect(this, [](bool, bool isStandalone) {
        if (!isStandalone) Promotion::enforce(PromotionEvent::GameEndPreCredits());
    });
    events.CreditsFinished.Connect(this, [](bool isStandalone) {
        if (!isStandalone) Promotion::enforce(PromotionEvent::GameEndPostCredits());
    });
    events.SummaryPopupOpen.Connect(this, &VelmoraPublishingManager::PrepareViewForSummaryPopup);
    reports.Subscribe(levelsPerEpisode);
    crosspromotion.Subscribe(*this);
    ratingPrompt.Subscribe(rateLevels);
}

// Crash reports

void VelmoraPublishingManager::StartCrashReporter() {
    // The check answers through a callback, so the setting is read when the status arrives and not
    // when the check begins.
    engine::CrashReporter::Present().CheckDependencies([self = Ref(this)](int status) {
        if (status == engine::CrashReporter::Available && self->sendTestCrashEventsOnInit)
            self->Start(self->PerformCrashActions());
    });
}

/// One of everything that a report can hold. The last error is nobody's, and the game goes on.
Routine VelmoraPublishingManager::PerformCrashActions() {
    engine::CrashReporter& reporter = engine::CrashReporter::Present();
    reporter.WriteLog("This is a log message.");
    reporter.SetCustomKey("MyKey", "TheValue");
    reporter.SetUserID("SomeUserId");
    reporter.ReportCaught(std::runtime_error("This exception should be caught"));
    throw std::runtime_error("Uncaught exception created from UI.");
    // Never reached, but it makes this function a coroutine. Without it the error would be thrown
    // straight at the caller, inside the status callback, and not within the routine.
    co_return;
}

// Pages

ResultCode VelmoraPublishingManager::OpenPage(const PromotionEvent& page) {
    // Stays as it is when enforce throws, so an exception is handled below like a library that
    // hasn't started.
    ResultCode result = ResultCode::NotInitialized;
    // Set before the call, because the callback clears it. Set afterwards, it could overwrite a
    // close that was reported before enforce returned, and the page would count as open for good.
    _isOpenedWebView = true;
    try {
        result = Promotion::enforce(page, [self = Ref(this)] { self->_isOpenedWebView = false; });
    } catch (const std::exception& error) {
        Report::Error("The publisher's page doesn't open: {0}", error.what());
    }
    // With these results no page has opened, so no close will be reported and the flag has to be
    // cleared here. After Success it stays up until the callback or CloseWebView.
    if (result == ResultCode::NotInitialized || result == ResultCode::NetworkError ||
        result == ResultCode::PromotionNotAvailable) {
        _isOpenedWebView = false;
        ShowOfflinePopup(true);
    }
    return result;
}

void VelmoraPublishingManager::CloseWebView() {
    // Cleared at once, without waiting for the library to report the close.
    _isOpenedWebView = false;
    vxsdk::VelmoraSDK::closeActiveWebView();
}

bool VelmoraPublishingManager::ShowSupportButton() const {
    return CONSTANTS::PRIVACY_POLICY_ACCEPTED();
}

void VelmoraPublishingManager::OpenSupport() {
    if (!ROOT_DownloadManager::NoConnectionDetected()) {
        // The lost end of the made-up level stands for support; the won end, in TryOpenVXTLApp,
        // stands for the page about the publisher's application.
        OpenPage(PromotionEvent::LevelEndLost(pages));
        return;
    }
    if (auto* const briefing = engine::Find<ROOT_BriefingPopup>()) briefing->Close();
    ShowOfflinePopup(true);
}

void VelmoraPublishingManager::HandleServicesButtonClick() {
    // Without a connection the click isn't reported and the application isn't launched, even if it
    // is installed.
    if (ROOT_DownloadManager::NoConnectionDetected()) return ShowOfflinePopup(false);
    Start(TryOpenVXTLApp());
    AttributionReports::Send("vxtl_app_clicked");
}

/// The publisher's own application, or else the page that tells of it.
Routine VelmoraPublishingManager::TryOpenVXTLApp() {
    // The result is kept over the frame that follows, and the page opens only if the launch
    // failed.
    const bool isOpen = engine::Applications::Present().Launch(hubPackageName);
    co_await NextFrame();
    if (!isOpen) OpenPage(PromotionEvent::LevelEndWon(pages));
}

void VelmoraPublishingManager::OpenFacebook() {
    engine::App::OpenAddress(FACEBOOK_URL);
}

void VelmoraPublishingManager::ShowOfflinePopup(bool onTop) {
    ROOT_ConfirmationPopup* popup = nullptr;
    // Without the popup in the UI the message is dropped silently.
    if (!Managers::UIManager()->TryGetUIElement(popup)) return;
    const ROOT_LangManager& texts = *Managers::LangManager();
    popup->OpenSingle({.title = texts.Item("ui_download_error_header"),
                       .message = texts.Item("ui_download_error_noconnection"),
                       .setOnTop = onTop,
                       .setLast = onTop});
}

// The summary

/// The bonus is there without an ad.
void VelmoraPublishingManager::PrepareViewForSummaryPopup(const std::string&) {
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    ROOT_SummaryPopup* popup = nullptr;
    // Without upgrades in this profile, or without the popup, the summary keeps its usual look and
    // its coins.
    if (!profile.UseUpgrades() || !Managers::UIManager()->TryGetUIElement(popup)) return;
    // The button offers the bonus for an ad; here the bonus is given anyway, so the offer is
    // hidden.
    SetShown(popup->rewardBonusButton, false);
    reports.ExpectBonus(ROOT_ResourcesIds::Virtual);
    // An empty id means no condition. Otherwise the line about more coins appears only once that
    // level is completed, while the multiplier below is set in both cases.
    const std::string& required = CONSTANTS::COINS_BONUS_REQUIRED_LEVEL;
    if (required.empty() || profile.IsLevelCompleted(required))
        popup->SetTextUnderLevelComplete(Managers::LangManager()->Item("ui_subs_get_more_coins"));
    Managers::SummaryManager()->SetCoinBonus(coinBonusMultiplier, false);
}

}  // namespace Root
