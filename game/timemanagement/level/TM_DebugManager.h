#pragma once

#include "game/debug/BaseDebugManager.h"
#include "game/timemanagement/level/TM_DebugPanel.h"

namespace TimeManagement {

class TM_Customer;

/// The developers' tools in a level in which guests are served. The log viewer also tells why somebody has left.
class TM_DebugManager : public Mechanics::BaseDebugManager<TM_DebugPanel> {
    DESCRIBED(TM_DebugManager, Mechanics::BaseDebugManager<TM_DebugPanel>)
public:
    void Started() override;

    /// With all stars and all that there is to find.
    void OnForceComplete() override;
    void OnRewind() override;
    void OnReload() override;
    void ReloadGameplay(std::function<void()> onFinish) override;
    void GatherRewardsOnLevelDebugUnlock(const std::string& levelId) override;

protected:
    void ApplyCurrentLevelDebugState() override;

private:
    static void GetBonuses();
    static void TellWhyGuestLeft(const TM_Customer* guest);
};

}  // namespace TimeManagement
