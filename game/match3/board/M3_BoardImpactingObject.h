#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Search.h"
#include "game/Forward.h"

namespace Match3 {

/// Stands on what acts on the board while it is there, such as the beam of a power-up: the board counts as moving
/// until the last one is gone.
class M3_BoardImpactingObject : public Component {
    DESCRIBED(M3_BoardImpactingObject, Component)
public:
    static bool AnyBoardImpactingObjectActive() { return engine::Find<M3_BoardImpactingObject>(); }
};

}  // namespace Match3
