#pragma once

#include "game/core/genre/IPlayerInventoryManager.h"
#include "game/core/genre/MechanicComponent.h"

namespace Mechanics {

/// The base of what a genre knows of the items that a character carries.
class BasePlayerInventoryManager : public MechanicComponent, public IPlayerInventoryManager {
    DESCRIBED(BasePlayerInventoryManager, MechanicComponent)
public:
    void Started() override;
};

}  // namespace Mechanics
