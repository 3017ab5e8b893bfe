#pragma once

#include <string>
#include <vector>

#include "game/publisher/vxsdk/CallbackSlot.h"
#include "game/publisher/vxsdk/KeyValueMap.h"
#include "game/publisher/vxsdk/Records.h"

namespace vxsdk {

/// Turns the game's texts, lists and callbacks into what the publisher's library takes, and back.
class LibWrapperHelper {
public:
    // The game's callbacks. Whoever asks the library for something stores one here first.
    static inline CallbackSlot<LogLevel, std::string, std::string> _externalOnMessageLogged;
    static inline CallbackSlot<ResultCode> _externalOnConsentFlowFinished;
    static inline CallbackSlot<> _externalOnInitialized;
    static inline CallbackSlot<std::string> _externalOnGlobalIdUpdated;
    static inline CallbackSlot<ResultCode> _externalOnPrivacyOptionsFormDismissed;
    static inline CallbackSlot<ResultCode, AccountInfo> _externalOnLogInFlowFinished;
    static inline CallbackSlot<AdPresentationState> _externalOnAdClosed_showAd;
    static inline CallbackSlot<AdPresentationState> _externalOnAdClosed_showInterstitialAd;
    static inline CallbackSlot<AdPresentationState> _externalOnAdClosed_showRewardedAd;
    static inline CallbackSlot<> _externalOnPromotionClosed;

    /// What the library gets to call for a slot: `&Answer<_externalOnInitialized>`. It runs on the library's
    /// thread, and nothing that it was given is there any longer when it returns.
    template <auto& slot, class... Args>
    static void Answer(Args... args) {
        slot.Answer(Read(args)...);
    }
    template <auto& slot, class... Args>
    static void Tell(Args... args) {
        slot.Tell(Read(args)...);
    }

    static std::string Read(const char* text) { return text ? text : ""; }
    static AccountInfo Read(const CAccountInfo* account);
    template <class Code>
    static Code Read(Code code) {
        return code;
    }

    // Views of what they are made from
    static std::vector<const char*> ToArray(const std::vector<std::string>& texts);
    static std::vector<CKeyValueParam> ToArray(const KeyValueMap& map);
};

/// Its place and its length, as the library takes them.
template <class T>
const T* PlaceOf(const std::vector<T>& list) {
    return list.empty() ? nullptr : list.data();
}
template <class T>
std::uint32_t SizeOf(const std::vector<T>& list) {
    return static_cast<std::uint32_t>(list.size());
}

}  // namespace vxsdk
