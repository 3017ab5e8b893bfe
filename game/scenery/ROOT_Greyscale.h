#pragma once

#include <string>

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
    std::string powerPropertyName = "_Power";  ///< another field of the picture that is 1 and 0 instead

    void SetGreyscaleEffect() { SetPower(1); }
    void ClearGreyscaleEffect() { SetPower(0); }

private:
    void SetPower(float power);
};

}  // namespace Root
