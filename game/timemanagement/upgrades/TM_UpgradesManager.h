#pragma once

#include <string>

#include "engine/scene/Object.h"
#include "game/mechanics/BaseUpgradesManager.h"

namespace Root {
struct ROOT_InputData;
class ROOT_Timeline;
}  // namespace Root

namespace TimeManagement {

/// Counts how often each good is used, since that makes its next stage available, and shows in the scene which
/// stages and which decorations the player has. Before a level a station that is tapped, or chosen by keys, shows
/// what it can become.
class TM_UpgradesManager : public Mechanics::BaseUpgradesManager {
    DESCRIBED(TM_UpgradesManager, Mechanics::BaseUpgradesManager)
public:
    void Init() override;
    void SetUpgradesForLocation() override;
    /// With that of everything that is upgraded together with it.
    int GetUsageCountForItem(const std::string& itemName) override;
    int GetUsageCountForItem(const Object& item) override;
    std::vector<Object*> GetUpgradeTargetItems(const std::string& upgradeId) override;
    bool TryGetItemUpgradesDataByUpgradeIdForLocation(const std::string& location, const std::string& upgradeId,
                                                      std::vector<Root::ROOT_UpgradeData*>& upgrades) override;
    void SetFirstSeenUpgradesNotificationForItems() override;
    std::vector<Object*> AnimateCurrentUpgradeItemsByClickedItem(Object& clicked) override;
    void StopAnimateCurrentUpgradeItems(const std::vector<Object*>& items) override;

private:
    void HandleUpgradesPopup(const Root::ROOT_InputData& input, Object* tapped);
    void InitUpgradesForCurrentLevel();
    void FurnishEnding(const Root::ROOT_Timeline* script);
    static bool HasStages(const Object& thing);
    /// To who plays by keys or gamepad, beside the buttons of that screen.
    static void OfferStations(bool on);
    void OnChangeUpgradeStage(int oldStage, int newStage, const std::string& itemName, const std::string&);
};

}  // namespace TimeManagement
