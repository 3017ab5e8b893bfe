/*
 * Implements the C functions of the publisher's library without any service behind them. Calls are
 * written as text lines into the one StandIn, and results come from its fields. Callbacks for the
 * start, pages and ads are stored, so that a test can decide when they are answered. Answers run
 * on a separate thread that is joined before the function returns, which keeps the order of events
 * the same in every run.
 */
#include "tests/game/publisher/library/StandIn.h"

#include <thread>

using namespace vxsdk;

namespace {

// Makes the game cope with answers that come from a foreign thread and come twice. The caller
// waits for the join, so a lock that it holds and the callback needs would block both forever.
template <class Callback, class... Args>
void CallTwice(Callback* callback, Args... args) {
    if (!callback) return;
    std::thread([=] {
        callback(args...);
        callback(args...);
    }).join();
}

template <class Code>
std::string Number(Code code) {
    return std::to_string(static_cast<int>(code));
}

// With count 0 the parameters may be null, as they are then never read.
void Note(std::string call, const CKeyValueParam* parameters = nullptr, std::uint32_t count = 0) {
    for (std::uint32_t i = 0; i < count; ++i)
        call += std::string(" ") + parameters[i].key + "=" + parameters[i].value;
    StandIn::Present().calls.push_back(std::move(call));
}

// The kind tells the three functions in the table apart. A lone "-" marks null parameters, which
// an empty list wouldn't show.
template <int kind>
ResultCode ShowAd(const char* placement, const CKeyValueParam* parameters, std::uint32_t count,
                  COnAdClosed* closed) {
    Note("ad " + std::to_string(kind) + " " + placement + (parameters ? "" : " -"), parameters, count);
    StandIn::Present().onAdClosed.push_back(closed);
    return StandIn::Present().result;
}

bool IsReady(const char* placement) {
    return std::string(placement) == "lantern";
}

// Keeps only the latest callback, even when the result is a failure.
ResultCode Enforce(const CPromotionEvent* event, COnPromotionClosed* closed) {
    const CLevel level = event->level;
    Note("enforce " + Number(event->type) + " " + Number(event->status) + " " + std::to_string(level.chapter) +
         " " + std::to_string(level.number) + " " + Number(level.type));
    StandIn::Present().onPageClosed = closed;
    return StandIn::Present().result;
}

}  // namespace

// Created at first use and shared by the whole process, so its contents outlast a single test.
StandIn& StandIn::Present() {
    static StandIn present;
    return present;
}

void StandIn::FinishStart() const {
    CallTwice(onInitialized);
}

// The callback stays stored, so another call answers the same page again.
void StandIn::ClosePage() const {
    CallTwice(onPageClosed);
}

extern "C" {

void VelmoraSDK_initialize(const CConfig* config) {
    StandIn& self = StandIn::Present();
    const CAdConfig& ads = *config->ads;
    // Copies the texts, so the configuration needn't outlive the call. None of them may be null,
    // since a std::string is made from each.
    self.started = {config->android->base64EncodedPublicKey,
                    ads.androidInterstitialAdUnit,
                    ads.androidRewardedAdUnit,
                    ads.iosInterstitialAdUnit,
                    ads.iosRewardedAdUnit,
                    Number(config->logLevel),
                    Number(config->debugMode),
                    Number(ads.enabled)};
    for (std::uint32_t i = 0; i < ads.testDevicesIdListSize; ++i)
        self.started.emplace_back(ads.testDevicesIdList[i]);
    self.onMessageLogged = config->onMessageLogged;
    self.onInitialized = config->onInitialized;
    self.onGlobalIdUpdated = config->onGlobalIdUpdated;
    // Comes last because FinishStart uses the callback stored above.
    if (self.answers) self.FinishStart();
}

bool VelmoraSDK_isPrivacyOptionsFormRequired() {
    return true;
}
void VelmoraSDK_showPrivacyOptionsForm(COnPrivacyOptionsFormDismissed* dismissed) {
    CallTwice(dismissed, ResultCode::ConsentDialogError);
}

bool VelmoraSDK_closeActiveWebView() {
    Note("close");
    StandIn::Present().ClosePage();
    return true;
}

const CAccountInfo* VelmoraSDK_getAccountInfo() {
    static const CAccountInfo account{"7", "access", "refresh", nullptr, true, {}, "Marina"};
    return &account;
}
void VelmoraSDK_startLogInFlow(COnLogInFlowFinished* finished) {
    std::thread([=] {
        // The account lives only during the callback and is emptied right after it, so a receiver
        // has to copy what it wants to keep.
        CAccountInfo account = *VelmoraSDK_getAccountInfo();
        finished(ResultCode::Success, &account);
        account = {};
    }).join();
}
void VelmoraSDK_logOut() {
    Note("log out");
}
bool VelmoraSDK_isLoggedIn() {
    return true;
}

// Only NoFill has a text; for other codes the caller must cope with null.
const char* Types_toHumanReadableResultCode(ResultCode code) {
    return code == ResultCode::NoFill ? "There is no ad." : nullptr;
}

const CAdManagerFuncs* AdManager_Functions() {
    static const CAdManagerFuncs functions{[] { return true; }, IsReady,   IsReady,  IsReady,
                                           ShowAd<1>,           ShowAd<2>, ShowAd<3>};
    return &functions;
}
const CPromotionFuncs* Promotion_Functions() {
    static const CPromotionFuncs functions{Enforce};
    return &functions;
}
const CAppEventTrackerFuncs* AppEventTracker_Functions() {
    static const CAppEventTrackerFuncs functions{
        [](const char* name, const CKeyValueParam* parameters, std::uint32_t count) {
            Note(std::string(name) + (parameters ? "" : " -"), parameters, count);
        }};
    return &functions;
}
// Answers differ from the given default, which shows that a value really came from here: 5 becomes
// 6, 3.0 becomes 1.5 and true becomes false. Texts other than "motto" return the default itself.
const CRemoteConfigFuncs* RemoteConfig_Functions() {
    static const CRemoteConfigFuncs functions{
        [](const char*, std::int64_t otherwise) { return otherwise + 1; },
        [](const char*, double otherwise) { return otherwise / 2; },
        [](const char* key, const char* otherwise) { return std::string(key) == "motto" ? "Ahoy!" : otherwise; },
        [](const char*, bool otherwise) { return !otherwise; }};
    return &functions;
}
}
