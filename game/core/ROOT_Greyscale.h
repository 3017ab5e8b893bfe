#pragma once

#include "engine/scene/Component.h"

namespace engine {
class Drawable;
}

namespace Root {

/// Takes the colours from a picture, and gives them back.
class ROOT_Greyscale : public engine::Component {
    DESCRIBED(ROOT_Greyscale, engine::Component)
public:
    engine::Ref<engine::Drawable> greyscaleMaterial;

    void SetGreyscaleEffect() { SetGreyness(1); }
    void ClearGreyscaleEffect() { SetGreyness(0); }

private:
    void SetGreyness(float greyness);
};

}  // namespace Root
