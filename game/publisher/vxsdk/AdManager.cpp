/*
 * Passes the game's questions about ads, and its requests to show them, to the library's table of
 * functions. The three ways to show an ad share one template and differ in the table entry they
 * call and the slot that keeps their callback.
 */
#include "game/publisher/vxsdk/AdManager.h"

#include "game/publisher/vxsdk/EntryPoint.h"
#include "game/publisher/vxsdk/LibWrapperHelper.h"

namespace vxsdk {
namespace {

using Helper = LibWrapperHelper;

// Filled on the first use of the arrow, which throws if the library or the function is missing.
// The show methods read the table before they call Show, so such a failure leaves the callback
// slot untouched.
FunctionTable<CAdManagerFuncs> adFunctions("AdManager_Functions");

// The slot is a template argument so that Answer<slot> is a plain function, which the library can
// call without being told whom it is for.
template <auto& slot>
ResultCode Show(CAdManagerFuncs::Show* show, const std::string& placement, const KeyValueMap& tracking,
                OnAdClosed closed) {
    // Stored before the ad is shown, as the library may report the end from another thread before
    // show returns.
    slot.Set(std::move(closed));
    // These entries point into the texts of tracking, so both have to live until show returns.
    const std::vector<CKeyValueParam> parameters = Helper::ToArray(tracking);
    return show(placement.c_str(), PlaceOf(parameters), SizeOf(parameters), &Helper::Answer<slot>);
}

}  // namespace

bool AdManager::isEnabled() {
    return adFunctions->isEnabled();
}
bool AdManager::isAdReady(const std::string& placement) {
    return adFunctions->isAdReady(placement.c_str());
}
bool AdManager::isInterstitialAdReady(const std::string& placement) {
    return adFunctions->isInterstitialAdReady(placement.c_str());
}
bool AdManager::isRewardedAdReady(const std::string& placement) {
    return adFunctions->isRewardedAdReady(placement.c_str());
}

ResultCode AdManager::showAd(const std::string& placement, const KeyValueMap& tracking, OnAdClosed closed) {
    return Show<Helper::_externalOnAdClosed_showAd>(adFunctions->showAd, placement, tracking, std::move(closed));
}
ResultCode AdManager::showInterstitialAd(const std::string& placement, const KeyValueMap& tracking,
                                         OnAdClosed closed) {
    return Show<Helper::_externalOnAdClosed_showInterstitialAd>(adFunctions->showInterstitialAd, placement,
                                                                tracking, std::move(closed));
}
ResultCode AdManager::showRewardedAd(const std::string& placement, const KeyValueMap& tracking, OnAdClosed closed) {
    return Show<Helper::_externalOnAdClosed_showRewardedAd>(adFunctions->showRewardedAd, placement, tracking,
                                                            std::move(closed));
}

}  // namespace vxsdk
