#pragma once

#include "game/mechanics/BaseGameplayCore.h"
#include "game/mechanics/GenreLevelManager.h"

namespace Mechanics {

/// The base of a genre's level manager, by the class of the genre's gameplay core. What it can do stands in
/// GenreLevelManager, and what a genre has to add in ILevelManager and in the operations named ...MechanicGameplay.
template <class TGameplayCore>
class BaseLevelManager : public GenreLevelManager {
public:
    /// None until the managers are there.
    TGameplayCore* GameplayCore() const { return static_cast<TGameplayCore*>(Core()); }

protected:
    bool IsOwnCore(const BaseGameplayCore& core) const override {
        return dynamic_cast<const TGameplayCore*>(&core);
    }
};

}  // namespace Mechanics
