#pragma once

namespace Mechanics {

/// Plays a genre's levels by itself.
class IAutoplay {
public:
    virtual ~IAutoplay() = default;
    virtual void OnUpdate() = 0;
    virtual void OnPreLevelIntroState() = 0;
    virtual void OnGameplayStarted() = 0;
};

}  // namespace Mechanics
