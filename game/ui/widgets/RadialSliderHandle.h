#pragma once

#include "engine/scene/Component.h"

namespace engine {
class Slider;
}

namespace Root {

/// The hand of a round slider: it turns by the clock, once around from the least to the most.
class RadialSliderHandle : public engine::Component {
    DESCRIBED(RadialSliderHandle, engine::Component)
public:
    engine::Ref<engine::Slider> slider;

    void Created() override;
};

}  // namespace Root
