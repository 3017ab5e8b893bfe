/*
 * Binds the library's C entry points and wraps them in calls that take the game's own types.
 * Callbacks wait in static slots of LibWrapperHelper, while the library gets plain functions that
 * lead back to those slots. Initialization sets up the Dispatcher and the slots first and starts
 * the library last, since the library calls back on threads of its own. Later calls that expect an
 * answer keep the same order: slot first, then the library.
 */
#include "game/publisher/vxsdk/VelmoraSDK.h"

#include "engine/base/Log.h"
#include "engine/scene/Object.h"
#include "game/publisher/vxsdk/Dispatcher.h"
#include "game/publisher/vxsdk/EntryPoint.h"
#include "game/publisher/vxsdk/LibWrapperHelper.h"

namespace vxsdk {
namespace {

using Helper = LibWrapperHelper;

EntryPoint<void(const CConfig*)> startLibrary("VelmoraSDK_initialize");
EntryPoint<bool()> isFormRequired("VelmoraSDK_isPrivacyOptionsFormRequired");
EntryPoint<void(COnPrivacyOptionsFormDismissed*)> showForm("VelmoraSDK_showPrivacyOptionsForm");
EntryPoint<bool()> closeWebView("VelmoraSDK_closeActiveWebView");
EntryPoint<void(COnLogInFlowFinished*)> logIn("VelmoraSDK_startLogInFlow");
EntryPoint<void()> logOutAccount("VelmoraSDK_logOut");
EntryPoint<bool()> isAccountLoggedIn("VelmoraSDK_isLoggedIn");
EntryPoint<const CAccountInfo*()> accountInfo("VelmoraSDK_getAccountInfo");

// The values are matched to CAdConfig by position, so their order must follow that struct's
// fields. The record borrows its texts from ads and its list from testDevices, so both must
// outlive its use.
CAdConfig ToRecord(const AdConfig& ads, const std::vector<const char*>& testDevices) {
    return {ads.enabled,
            ads.interstitialFallbackEnabled,
            ads.canPlayWithNoFill,
            ads.canPlayWithCapReached,
            ads.loadRetryIntervalInSeconds,
            ads.maxNotLoadedYetErrorsInARow,
            ads.androidInterstitialAdUnit.c_str(),
            ads.androidRewardedAdUnit.c_str(),
            ads.iosInterstitialAdUnit.c_str(),
            ads.iosRewardedAdUnit.c_str(),
            PlaceOf(testDevices),
            SizeOf(testDevices)};
}

}  // namespace

void VelmoraSDK::initialize(const Config& configuration) {
    // A Dispatcher that is already there is kept, so a repeated call does not add a second.
    if (!engine::Find<Dispatcher>()) engine::Object::Create("VelmoraSDK").Add<Dispatcher>();
    Helper::_externalOnMessageLogged.Set(configuration.onMessageLogged);
    Helper::_externalOnConsentFlowFinished.Set(configuration.onConsentFlowFinished);
    Helper::_externalOnInitialized.Set(configuration.onInitialized);
    Helper::_externalOnGlobalIdUpdated.Set(configuration.onGlobalIdUpdated);

    // These arrays and the records below point into one another and into the configuration's
    // strings. They have to stay in scope until startLibrary returns.
    const std::vector<const char*> iosTexts = Helper::ToArray(configuration.ios.texts);
    const std::vector<const char*> testDevices = Helper::ToArray(configuration.ads.testDevicesIdList);
    const CAndroidConfig android{configuration.android.base64EncodedPublicKey.c_str()};
    const CIOSConfig ios{nullptr, PlaceOf(iosTexts), SizeOf(iosTexts)};
    const CAdConfig ads = ToRecord(configuration.ads, testDevices);
    // Fields not named here start as null, the callbacks among them.
    CConfig record{.android = &android,
                   .ios = &ios,
                   .ads = &ads,
                   .consentFlowEnabled = configuration.consentFlowEnabled,
                   .debugMode = configuration.debugMode,
                   .logLevel = configuration.logLevel,
                   .crashReporterLogLevel = configuration.crashReporterLogLevel};
    // The library gets a function only for a callback that the configuration sets; otherwise the
    // field stays null.
    if (configuration.onMessageLogged) record.onMessageLogged = &Helper::Tell<Helper::_externalOnMessageLogged>;
    if (configuration.onConsentFlowFinished)
        record.onConsentFlowFinished = &Helper::Answer<Helper::_externalOnConsentFlowFinished>;
    if (configuration.onInitialized) record.onInitialized = &Helper::Answer<Helper::_externalOnInitialized>;
    if (configuration.onGlobalIdUpdated)
        record.onGlobalIdUpdated = &Helper::Tell<Helper::_externalOnGlobalIdUpdated>;
    startLibrary(&record);
}

bool VelmoraSDK::isPrivacyOptionsFormRequired() {
    return isFormRequired();
}

void VelmoraSDK::showPrivacyOptionsForm(OnPrivacyOptionsFormDismissed dismissed) {
    // The slot is filled before the form is requested, so an early answer already finds its
    // callback.
    Helper::_externalOnPrivacyOptionsFormDismissed.Set(std::move(dismissed));
    showForm(&Helper::Answer<Helper::_externalOnPrivacyOptionsFormDismissed>);
}

bool VelmoraSDK::closeActiveWebView() {
    return closeWebView();
}

void VelmoraSDK::startLogInFlow(OnLogInFlowFinished finished) {
    Helper::_externalOnLogInFlowFinished.Set(std::move(finished));
    logIn(&Helper::Answer<Helper::_externalOnLogInFlowFinished>);
}

void VelmoraSDK::logOut() {
    logOutAccount();
}

bool VelmoraSDK::isLoggedIn() {
    return isAccountLoggedIn();
}

AccountInfo VelmoraSDK::getAccountInfo() {
    // The record belongs to the library, so its contents are read into an AccountInfo that is
    // returned by value.
    return Helper::Read(accountInfo());
}

void VelmoraSDK::getVersion(int& major, int& minor, int& patch, int& build) {
    major = kVersionMajor;
    minor = kVersionMinor;
    patch = kVersionPatch;
    build = kVersionBuild;
}

void VelmoraSDK::dispatch(std::function<void()> action) {
    // When the action is not accepted it is dropped with a warning, not run on the calling thread.
    if (Dispatcher::enqueueAction(std::move(action))) return;
    engine::Log::Warning(
        "VXSDK: [velmorasdk] Dispatcher instance is null. This action will not be dispatched. Ensure "
        "'VelmoraSDK.initialize()' method is called first");
}

}  // namespace vxsdk
