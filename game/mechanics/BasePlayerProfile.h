#pragma once

#include "game/mechanics/IPlayerProfile.h"
#include "game/mechanics/MechanicObject.h"

namespace Mechanics {

/// The base of a genre's own part of the player's profile. The genre's main manager makes it.
class BasePlayerProfile : public MechanicObject, public IPlayerProfile {
    DESCRIBED(BasePlayerProfile, MechanicObject)
};

}  // namespace Mechanics
