#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace engine {
class Image;
}  // namespace engine

namespace Root {

/// One heart of a guest's patience: an empty one, and a full one over it that is filled from below.
class BubbleHeartContainer : public Component {
    DESCRIBED(BubbleHeartContainer, Component)
public:
    Ref<engine::Image> heart;
};

}  // namespace Root
