#pragma once

#include <string>

namespace Mechanics {

/// Plays a genre's levels by itself.
class IAutoplay {
public:
    virtual ~IAutoplay() = default;
    /// In every frame of play.
    virtual void OnUpdate() = 0;
    /// The player looks at the room before the level.
    virtual void OnPreLevelIntroState() = 0;
    virtual void OnGameplayStarted() = 0;
    /// What is worth knowing of the play that has just ended: who rested, who was lost, and why.
    virtual std::string Remarks() const = 0;
};

}  // namespace Mechanics
