#pragma once

#include <string>

#include "game/publisher/vxsdk/AppEvent.h"

namespace vxsdk {

/// Tells the publisher's library what happens in the game.
class AppEventTracker {
public:
    static void trackEvent(const AppEvent& event) { trackEvent(event.name, event.parameters); }
    static void trackEvent(const std::string& name, const KeyValueMap& parameters);
};

}  // namespace vxsdk
