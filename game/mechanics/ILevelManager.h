#pragma once

#include <memory>

#include "game/data/BalanceParameterModifier.h"

namespace Mechanics {

/// Drives a genre's level from its preparation to its end.
class ILevelManager {
public:
    virtual ~ILevelManager() = default;
    virtual void ClearGameplays() = 0;
    virtual bool IsDuringGameplay() const = 0;
    /// Stops the level, or lets it go on.
    virtual void PauseGame(bool unpause) = 0;
    /// Whether the level ended won.
    virtual bool IsLevelCompleted() const = 0;
    /// How the level changes the balance; none for no change.
    virtual std::shared_ptr<const Root::ParametersModifiers> LevelModifiers() const = 0;
};

}  // namespace Mechanics
