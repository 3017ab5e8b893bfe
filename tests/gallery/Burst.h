#pragma once

#include "engine/scene/Template.h"

namespace gallery {

/// Lets particles fly in the middle of its object, or elsewhere, as often as somebody wants.
class Burst : public engine::Component {
    DESCRIBED(Burst, engine::Component)
public:
    engine::Template<engine::Object> effect;

    void Play() { PlayAt(object->transform.WorldBounds().Center()); }
    void PlayAt(engine::Vector2 place);
};

}  // namespace gallery
