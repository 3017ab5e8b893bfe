#pragma once

#include <string>

#include "engine/services/Service.h"

namespace engine {

/// The other applications on the device, by the names of their packages.
class Applications : public Service<Applications> {
public:
    /// What the device would start it with, in the device's own words; empty when it isn't installed.
    virtual std::string LaunchIntent(const std::string& /*package*/) const { return {}; }
    /// Beside the game. False when it didn't start.
    virtual bool Launch(const std::string& /*package*/) { return false; }
};

}  // namespace engine
