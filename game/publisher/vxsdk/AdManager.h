#pragma once

#include <string>

#include "game/publisher/vxsdk/Config.h"
#include "game/publisher/vxsdk/KeyValueMap.h"

namespace vxsdk {

/// The ads of the publisher's library, by the places in the game that show them.
class AdManager {
public:
    static bool isEnabled();
    static bool isAdReady(const std::string& placement);
    static bool isInterstitialAdReady(const std::string& placement);
    static bool isRewardedAdReady(const std::string& placement);

    // Each kind tells of its own end. A second ad of a kind before the first one closed takes its callback's place.
    static ResultCode showAd(const std::string& placement, const KeyValueMap& tracking, OnAdClosed closed);
    static ResultCode showInterstitialAd(const std::string& placement, const KeyValueMap& tracking,
                                         OnAdClosed closed);
    static ResultCode showRewardedAd(const std::string& placement, const KeyValueMap& tracking, OnAdClosed closed);
};

}  // namespace vxsdk
