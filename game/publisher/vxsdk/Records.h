#pragma once

#include <cstddef>
#include <cstdint>

#include "game/publisher/vxsdk/Codes.h"

/// What goes between the game and the publisher's library, laid out as the library reads and writes it on devices
/// with 64 bits. Texts are UTF-8 and end with a zero; a list is the place of its first element, none for an empty
/// one. Whatever is handed over belongs to who made it, and is good for the length of the call.
namespace vxsdk {

using CTexts = const char* const*;

struct CKeyValueParam {
    const char* key;
    const char* value;
};

struct CAccountInfo {
    const char* id;
    const char* accessToken;
    const char* refreshToken;
    const char* email;
    bool emailValidated;
    std::uint8_t reserved[3];
    const char* name;
};

// What the library calls, on threads of its own
using COnMessageLogged = void(LogLevel level, const char* tag, const char* message);
using COnConsentFlowFinished = void(ResultCode);
using COnPrivacyOptionsFormDismissed = void(ResultCode);
using COnInitialized = void();
using COnGlobalIdUpdated = void(const char* id);
using COnAdClosed = void(AdPresentationState);
using COnPromotionClosed = void();
using COnLogInFlowFinished = void(ResultCode, const CAccountInfo*);

struct CAndroidConfig {
    const char* base64EncodedPublicKey;
};

struct CIOSConfig {
    void* displayLink;
    CTexts texts;
    std::uint32_t textsSize;
};

struct CAdConfig {
    bool enabled;
    bool interstitialFallbackEnabled;
    bool canPlayWithNoFill;
    bool canPlayWithCapReached;
    std::uint32_t loadRetryIntervalInSeconds;
    std::int32_t maxNotLoadedYetErrorsInARow;
    const char* androidInterstitialAdUnit;
    const char* androidRewardedAdUnit;
    const char* iosInterstitialAdUnit;
    const char* iosRewardedAdUnit;
    CTexts testDevicesIdList;
    std::uint32_t testDevicesIdListSize;
};

struct CConfig {
    const CAndroidConfig* android;
    const CIOSConfig* ios;
    const CAdConfig* ads;
    bool consentFlowEnabled;
    bool debugMode;
    LogLevel logLevel;
    LogLevel crashReporterLogLevel;
    COnMessageLogged* onMessageLogged;
    COnConsentFlowFinished* onConsentFlowFinished;
    COnInitialized* onInitialized;
    COnGlobalIdUpdated* onGlobalIdUpdated;
    void* unused;
};

#pragma pack(push, 1)
struct CLevel {
    std::uint32_t chapter;
    std::uint32_t number;
    LevelType type;
};
struct CPromotionEvent {
    PromotionEventType type;
    LevelStatus status;
    CLevel level;
};
#pragma pack(pop)

static_assert(sizeof(CKeyValueParam) == 16 && sizeof(CAndroidConfig) == 8);
static_assert(sizeof(CAccountInfo) == 48 && offsetof(CAccountInfo, name) == 40);
static_assert(sizeof(CIOSConfig) == 24 && offsetof(CIOSConfig, textsSize) == 16);
static_assert(sizeof(CAdConfig) == 64 && offsetof(CAdConfig, loadRetryIntervalInSeconds) == 4);
static_assert(offsetof(CAdConfig, androidInterstitialAdUnit) == 16 && offsetof(CAdConfig, testDevicesIdList) == 48);
static_assert(sizeof(CConfig) == 72 && offsetof(CConfig, logLevel) == 26 && offsetof(CConfig, onInitialized) == 48);
static_assert(sizeof(CPromotionEvent) == 11 && offsetof(CPromotionEvent, level) == 2 && sizeof(CLevel) == 9);

// The library's functions come in tables, one for each of its services.
struct CAdManagerFuncs {
    using IsReady = bool(const char* placement);
    using Show = ResultCode(const char* placement, const CKeyValueParam*, std::uint32_t count, COnAdClosed*);

    bool (*isEnabled)();
    IsReady* isAdReady;
    IsReady* isInterstitialAdReady;
    IsReady* isRewardedAdReady;
    Show* showAd;
    Show* showInterstitialAd;
    Show* showRewardedAd;
};
struct CPromotionFuncs {
    ResultCode (*enforce)(const CPromotionEvent*, COnPromotionClosed*);
};
struct CAppEventTrackerFuncs {
    void (*trackEvent)(const char* name, const CKeyValueParam*, std::uint32_t count);
};
struct CRemoteConfigFuncs {
    std::int64_t (*getLongValue)(const char* key, std::int64_t otherwise);
    double (*getDoubleValue)(const char* key, double otherwise);
    const char* (*getStringValue)(const char* key, const char* otherwise);
    bool (*getBooleanValue)(const char* key, bool otherwise);
};

}  // namespace vxsdk
