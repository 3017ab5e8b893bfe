#pragma once

namespace Mechanics {

/// The heart of a genre's level, which knows whether play goes on.
class IGameplayCore {
public:
    virtual ~IGameplayCore() = default;
    virtual bool IsPaused() const = 0;
};

}  // namespace Mechanics
