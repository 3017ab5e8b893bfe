#pragma once

#include "engine/base/Vector.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// Shows what to do first, and goes as soon as the player does something like it. A touch beside the things doesn't
/// count: many still tap their way through what was said before. A new run shows it again.
class FirstMove : public Component {
    DESCRIBED(FirstMove, Component)
public:
    float way = 0;  ///< that one draws or carries something, as a share of the screen's height; 0 for a tap

    void Enabled() override;
    void Update() override;

private:
    bool IsMade();

    Vector2 pressedAt;  ///< on the screen
};

}  // namespace Root
