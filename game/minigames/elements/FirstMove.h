#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// Shows what to do first, and goes as soon as the player does anything. A new run shows it again.
class FirstMove : public Component {
    DESCRIBED(FirstMove, Component)
public:
    void Update() override;
};

}  // namespace Root
