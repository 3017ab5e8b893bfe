/*
 * Pure interface for a genre's upgrades: applying them, counting uses, and finding or animating
 * the items that they concern.
 */
#pragma once

#include <string>
#include <vector>

#include "game/Forward.h"

namespace Root {
class ROOT_UpgradeData;
}  // namespace Root

namespace Mechanics {

/// Knows what a genre's upgrades do.
class IUpgradesManager {
public:
    virtual ~IUpgradesManager() = default;
    virtual void Init() = 0;
    /// Applies those that were bought for the present location.
    virtual void SetUpgradesForLocation() = 0;
    // Overloaded for a name and for an object in the scene; a class that overrides just one of
    // them hides the other from callers that use the class directly.
    virtual int GetUsageCountForItem(const std::string& itemName) = 0;
    virtual int GetUsageCountForItem(const Object& item) = 0;
    // The returned list has the form that StopAnimateCurrentUpgradeItems takes, so a caller can
    // keep it and hand it back.
    virtual std::vector<Object*> AnimateCurrentUpgradeItemsByClickedItem(Object& clicked) = 0;
    virtual void StopAnimateCurrentUpgradeItems(const std::vector<Object*>& items) = 0;
    virtual std::vector<Object*> GetUpgradeTargetItems(const std::string& upgradeId) = 0;
    virtual void SetFirstSeenUpgradesNotificationForItems() = 0;
    // Answers in two ways: the bool tells whether data was found, and the rows go into the
    // caller's vector.
    virtual bool TryGetItemUpgradesDataByUpgradeIdForLocation(const std::string& location,
                                                              const std::string& upgradeId,
                                                              std::vector<Root::ROOT_UpgradeData*>& upgrades) = 0;
};

}  // namespace Mechanics
