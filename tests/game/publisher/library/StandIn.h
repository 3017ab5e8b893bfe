#pragma once

#include <string>
#include <vector>

#include "game/publisher/vxsdk/Records.h"

/// Stands in for the publisher's library, which can't run here. Its manners are bad: it answers on threads of its
/// own, and everything twice. A page stays open until it is closed; nobody sees it.
struct StandIn {
    std::vector<std::string> calls;                         ///< "enforce 4 1 50 50 2", with the codes as numbers
    bool answers = true;                                    ///< to its start; otherwise a test may do so later
    vxsdk::ResultCode result = vxsdk::ResultCode::Success;  ///< of pages and ads

    std::vector<std::string> started;  ///< what stood in the configuration
    vxsdk::COnMessageLogged* onMessageLogged = nullptr;
    vxsdk::COnInitialized* onInitialized = nullptr;
    vxsdk::COnGlobalIdUpdated* onGlobalIdUpdated = nullptr;
    vxsdk::COnPromotionClosed* onPageClosed = nullptr;
    std::vector<vxsdk::COnAdClosed*> onAdClosed;

    static StandIn& Present();
    void FinishStart() const;
    void ClosePage() const;
};
