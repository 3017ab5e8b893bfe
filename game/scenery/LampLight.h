#pragma once

#include "engine/base/Vector.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// Light from a lamp, a window or a fire, which brightens the Dusk around its object. Its animator may let it grow.
class LampLight : public Component {
    DESCRIBED(LampLight, Component)
public:
    Vector2 reach{300, 210};  ///< to the sides, and up and down the ground
    float strength = 1;       ///< from 0 to 1; a weak light reaches less far
};

}  // namespace Root
