/*
 * Pure interface through which the developers' tools reach into a genre: its panel, and commands
 * that end, rewind or reload a level.
 */
#pragma once

#include <functional>
#include <string>

namespace Mechanics {

class BaseDebugPanel;

/// A genre's part of the developers' tools.
class IDebugManager {
public:
    virtual ~IDebugManager() = default;
    virtual void ConnectDebugPanel(BaseDebugPanel& panel) = 0;
    virtual void ShowDebugPanel() = 0;
    virtual void OnForceComplete() = 0;
    virtual void OnRewind() = 0;
    virtual void OnReload() = 0;
    // The callback is taken by value, so an implementation can keep it after this call has
    // returned.
    virtual void ReloadGameplay(std::function<void()> onFinish) = 0;
    virtual void GatherRewardsOnLevelDebugUnlock(const std::string& levelId) = 0;
    virtual void FinishLevelWithCurrentState() = 0;
};

}  // namespace Mechanics
