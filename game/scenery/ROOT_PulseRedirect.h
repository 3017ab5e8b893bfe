#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// Has another object pulse in place of its own: the cup in place of the whole machine.
class ROOT_PulseRedirect : public Component {
    DESCRIBED(ROOT_PulseRedirect, Component)
public:
    Ref<Object> target;

    void DoPulse(float time, int vibration);
    void DoPulse() { DoPulse(0.75F, 10); }  ///< for buttons and clips
};

}  // namespace Root
