#pragma once

#include "game/mechanics/IDebugManager.h"
#include "game/mechanics/MechanicComponent.h"

namespace Match3 {

/// The genre's part of the developers' tools.
class M3_DebugManager : public Mechanics::MechanicComponent, public Mechanics::IDebugManager {
    DESCRIBED(M3_DebugManager, Mechanics::MechanicComponent)
public:
    void Started() override;

    void OnForceComplete() override;
    void OnRewind() override {}
    void OnReload() override {}
    void ReloadGameplay(std::function<void()> onFinish) override;
    void GatherRewardsOnLevelDebugUnlock(const std::string& levelId) override;

    void ConnectDebugPanel(Mechanics::BaseDebugPanel&) override {}
    void ShowDebugPanel() override {}
    void FinishLevelWithCurrentState() override {}
};

}  // namespace Match3
