#pragma once

#include "engine/scene/Component.h"

namespace Mechanics {

class BaseBalanceConfig;

/// Hands out a genre's configuration objects.
class IConfigManager {
public:
    virtual ~IConfigManager() = default;
    virtual BaseBalanceConfig* BalanceConfig() const = 0;
    /// None for a genre without upgrades.
    virtual engine::Component* UpgradesConfig() const = 0;
};

}  // namespace Mechanics
