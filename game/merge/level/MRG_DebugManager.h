#pragma once

#include "game/mechanics/IDebugManager.h"
#include "game/mechanics/MechanicComponent.h"

namespace Merge {

/// The merge genre's part of the developers' tools. In debug builds three keys help on the board while Control is
/// held: P lays it out anew, Z lets things fly in, and X stops that or lets it go on. The genre has no panel yet.
class MRG_DebugManager : public Mechanics::MechanicComponent, public Mechanics::IDebugManager {
    DESCRIBED(MRG_DebugManager, Mechanics::MechanicComponent)
public:
    void Started() override;
    void Update() override;

    /// The level counts as won, without a celebration.
    void OnForceComplete() override;
    void OnRewind() override {}
    void OnReload() override {}
    void ReloadGameplay(std::function<void()> onFinish) override;
    void GatherRewardsOnLevelDebugUnlock(const std::string& levelId) override;

    void ConnectDebugPanel(Mechanics::BaseDebugPanel&) override {}
    void ShowDebugPanel() override {}
    void FinishLevelWithCurrentState() override {}
};

}  // namespace Merge
