#pragma once

#include "engine/base/Vector.h"
#include "game/Forward.h"

namespace Root {

/// Effects for any object.
class VFXManager {
public:
    /// Makes it larger by these shares and small again, or the object that takes its pulses.
    static void DoPulse(Object* object, float time, Vector2 pulse);
};

}  // namespace Root
