#pragma once

#include <functional>

namespace Mechanics {

/// What only a genre can do when developers' tools play its level again or complete it.
class IDebugManager {
public:
    virtual ~IDebugManager() = default;
    virtual void OnForceComplete() = 0;
    virtual void OnRewind() = 0;
    virtual void OnReload() = 0;
    virtual void ReloadGameplay(std::function<void()> callback) = 0;
};

}  // namespace Mechanics
