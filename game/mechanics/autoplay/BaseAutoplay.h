#pragma once

#include "game/core/genre/IAutoplay.h"
#include "game/core/genre/MechanicComponent.h"

namespace Mechanics {

/// The base of what plays a genre's levels by itself.
class BaseAutoplay : public MechanicComponent, public IAutoplay {
    DESCRIBED(BaseAutoplay, MechanicComponent)
public:
    void Started() override;
};

}  // namespace Mechanics
