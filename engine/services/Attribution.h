#pragma once

#include <string>

#include "engine/base/OrderedMap.h"
#include "engine/services/Service.h"

namespace engine {

/// The service that tells a publisher where players came from, and what they did in the game.
class Attribution : public Service<Attribution> {
public:
    using Parameters = OrderedMap<std::string, std::string>;

    virtual void Start(const std::string& /*developerKey*/) {}
    /// What comes before the start waits for it.
    virtual void Send(const std::string& /*event*/, const Parameters& /*parameters*/) {}
};

}  // namespace engine
