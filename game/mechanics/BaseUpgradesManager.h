/*
 * Answers for a genre without upgrades: counts are zero, lists are empty and the remaining
 * operations do nothing. A genre overrides what it needs.
 */
#pragma once

#include "game/core/genre/IUpgradesManager.h"
#include "game/core/genre/MechanicComponent.h"

namespace Mechanics {

/// The base of what knows a genre's upgrades. By itself there are none.
class BaseUpgradesManager : public MechanicComponent, public IUpgradesManager {
    DESCRIBED(BaseUpgradesManager, MechanicComponent)
public:
    void Started() override;

    // Started() calls this once the manager is in the model, so an override can already find it
    // there.
    void Init() override {}
    void SetUpgradesForLocation() override {}
    int GetUsageCountForItem(const std::string&) override { return 0; }
    int GetUsageCountForItem(const Object&) override { return 0; }
    std::vector<Object*> AnimateCurrentUpgradeItemsByClickedItem(Object&) override { return {}; }
    void StopAnimateCurrentUpgradeItems(const std::vector<Object*>&) override {}
    std::vector<Object*> GetUpgradeTargetItems(const std::string&) override { return {}; }
    void SetFirstSeenUpgradesNotificationForItems() override {}
    bool TryGetItemUpgradesDataByUpgradeIdForLocation(const std::string&, const std::string&,
                                                      std::vector<Root::ROOT_UpgradeData*>& upgrades) override {
        // Emptied as well, so that a caller who passes a used list doesn't keep entries of an
        // earlier call.
        upgrades.clear();
        return false;
    }
};

}  // namespace Mechanics
