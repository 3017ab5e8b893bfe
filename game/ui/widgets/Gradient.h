#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// Colours the text on its object from one colour to another: from the lowest letters up, or from left to right. It
/// takes the place of the text's own colour when it is made; skins may change it later.
class Gradient : public Component {
    DESCRIBED(Gradient, Component)
public:
    enum class Type { Vertical = 0, Horizontal = 1 };

    Type GradientType = Type::Vertical;
    float Offset = 0;  ///< so much longer it stays at the start, as a share of the way
    Color StartColor;
    Color EndColor{0, 0, 0, 1};

    void Created() override;
};

}  // namespace Root
