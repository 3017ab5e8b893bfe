#pragma once

#include <string>

#include "engine/scene/Object.h"
#include "game/mechanics/BaseUpgradesManager.h"

namespace TimeManagement {

/// Counts how often each good is used, since that makes its next stage available, and shows in the scene which
/// stages and which decorations the player has.
class TM_UpgradesManager : public Mechanics::BaseUpgradesManager {
    DESCRIBED(TM_UpgradesManager, Mechanics::BaseUpgradesManager)
public:
    void Init() override;
    void SetUpgradesForLocation() override;
    /// With that of everything that is upgraded together with it.
    int GetUsageCountForItem(const std::string& itemName) override;
    int GetUsageCountForItem(const Object& item) override { return GetUsageCountForItem(item.Name()); }
    std::vector<Object*> GetUpgradeTargetItems(const std::string& upgradeId) override;

private:
    void InitUpgradesForCurrentLevel();
    void OnChangeUpgradeStage(int oldStage, int newStage, const std::string& itemName, const std::string&);
};

}  // namespace TimeManagement
