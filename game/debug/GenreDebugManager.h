#pragma once

#include "game/core/genre/IDebugManager.h"
#include "game/core/genre/MechanicComponent.h"

namespace Mechanics {

/// What the genres' parts of the developers' tools share: a level can be played again, ended as it stands, and
/// given to a player who hasn't played it. A genre derives BaseDebugManager, which also knows the class of its
/// panel.
class GenreDebugManager : public MechanicComponent, public IDebugManager {
    DESCRIBED(GenreDebugManager, MechanicComponent)
public:
    void Started() override;

    /// Another genre's is ignored.
    void ConnectDebugPanel(BaseDebugPanel& panel) final;
    void ShowDebugPanel() final;
    void OnRewind() override {}
    void OnReload() override {}
    void ReloadGameplay(std::function<void()> onFinish) override;
    void GatherRewardsOnLevelDebugUnlock(const std::string& levelId) override;
    /// During the intro it is skipped first.
    void FinishLevelWithCurrentState() final;

protected:
    virtual bool IsOwnPanel(const BaseDebugPanel& panel) const = 0;
    /// How the level stands counts as its result.
    virtual void ApplyCurrentLevelDebugState() {}
    BaseDebugPanel* Panel() const { return debugPanel; }

private:
    Routine LeaveOncePlaying();

    Ref<BaseDebugPanel> debugPanel;
};

}  // namespace Mechanics
