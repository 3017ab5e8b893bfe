#pragma once

namespace Mechanics {

/// Knows what a genre's upgrades do.
class IUpgradesManager {
public:
    virtual ~IUpgradesManager() = default;
    /// Applies those that were bought for the present location.
    virtual void SetUpgradesForLocation() = 0;
};

}  // namespace Mechanics
