#pragma once

namespace Mechanics {

/// Drives a genre's level from its preparation to its end.
class ILevelManager {
public:
    virtual ~ILevelManager() = default;
    virtual void ClearGameplays() = 0;
    virtual bool IsDuringGameplay() const = 0;
    /// Whether the level ended won.
    virtual bool IsLevelCompleted() const = 0;
};

}  // namespace Mechanics
