#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace engine {
class Slider;
}  // namespace engine

namespace Root {

/// The hand of a round slider: it turns by the clock, once around from the least to the most.
class RadialSliderHandle : public Component {
    DESCRIBED(RadialSliderHandle, Component)
public:
    Ref<engine::Slider> slider;

    void Created() override;
};

}  // namespace Root
