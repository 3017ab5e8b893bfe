#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

#include "game/publisher/vxsdk/Codes.h"

/// What the game tells the publisher's library when it starts it.
namespace vxsdk {

struct AccountInfo {
    std::string id;
    std::string accessToken;
    std::string refreshToken;
    std::string email;
    bool emailValidated = false;
    std::string name;
};

// What the game hears of the library, always on the main thread
using OnMessageLogged = std::function<void(LogLevel level, std::string tag, std::string message)>;
using OnConsentFlowFinished = std::function<void(ResultCode)>;
using OnPrivacyOptionsFormDismissed = std::function<void(ResultCode)>;
using OnInitialized = std::function<void()>;
using OnGlobalIdUpdated = std::function<void(std::string id)>;
using OnAdClosed = std::function<void(AdPresentationState)>;
using OnPromotionClosed = std::function<void()>;
using OnLogInFlowFinished = std::function<void(ResultCode, AccountInfo)>;

struct AndroidConfig {
    std::string base64EncodedPublicKey;
};

struct iOSConfig {
    std::vector<std::string> texts;
};

struct AdConfig {
    bool enabled = false;
    bool interstitialFallbackEnabled = true;
    bool canPlayWithNoFill = true;
    bool canPlayWithCapReached = true;
    std::uint32_t loadRetryIntervalInSeconds = 10;
    std::int32_t maxNotLoadedYetErrorsInARow = 2;
    std::string androidInterstitialAdUnit;
    std::string androidRewardedAdUnit;
    std::string iosInterstitialAdUnit;
    std::string iosRewardedAdUnit;
    std::vector<std::string> testDevicesIdList;
};

struct Config {
    AndroidConfig android;
    iOSConfig ios;
    AdConfig ads;
    bool consentFlowEnabled = true;  ///< the library asks the player while it starts
    bool debugMode = false;
    LogLevel logLevel = LogLevel::Fatal;
    LogLevel crashReporterLogLevel = LogLevel::Warn;  ///< of the lines that go with a crash report
    OnMessageLogged onMessageLogged;
    OnConsentFlowFinished onConsentFlowFinished;
    OnInitialized onInitialized;
    OnGlobalIdUpdated onGlobalIdUpdated;
};

}  // namespace vxsdk
