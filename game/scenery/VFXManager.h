#pragma once

#include "engine/base/Vector.h"
#include "game/Forward.h"

namespace Root {

/// Effects for any object. Some have another one pulse in their place.
class VFXManager {
public:
    /// A short blow to its scale.
    static void DoPulse(Object* object, float time = 0.75F, int vibration = 10);
    /// Makes it larger by these shares and small again.
    static void DoPulse(Object* object, float time, Vector2 pulse);
};

}  // namespace Root
