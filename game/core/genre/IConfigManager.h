#pragma once

namespace Mechanics {

class BaseBalanceConfig;
class BaseUpgradesConfig;

/// Hands out a genre's configuration objects. The first of each kind that is set stays.
class IConfigManager {
public:
    virtual ~IConfigManager() = default;
    virtual BaseBalanceConfig* BalanceConfig() const = 0;
    virtual void SetBalanceConfig(BaseBalanceConfig* config) = 0;
    /// None for a genre without upgrades.
    virtual BaseUpgradesConfig* UpgradesConfig() const = 0;
    virtual void SetUpgradesConfig(BaseUpgradesConfig* config) = 0;
};

}  // namespace Mechanics
