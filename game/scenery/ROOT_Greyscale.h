#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace engine {
class Drawable;
}  // namespace engine

namespace Root {

/// Takes the colours from a picture, and gives them back.
class ROOT_Greyscale : public Component {
    DESCRIBED(ROOT_Greyscale, Component)
public:
    Ref<engine::Drawable> greyscaleMaterial;

    void SetGreyscaleEffect() { SetGreyness(1); }
    void ClearGreyscaleEffect() { SetGreyness(0); }

private:
    void SetGreyness(float greyness);
};

}  // namespace Root
