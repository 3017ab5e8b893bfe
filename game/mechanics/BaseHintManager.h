#pragma once

#include "game/core/genre/IHintManager.h"
#include "game/core/genre/MechanicComponent.h"

namespace Mechanics {

/// The base of what shows a resting player of a genre what could be done.
class BaseHintManager : public MechanicComponent, public IHintManager {
    DESCRIBED(BaseHintManager, MechanicComponent)
public:
    void Started() override;
};

}  // namespace Mechanics
