#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Match3 {

/// One side of a duel.
class M3_Character : public Component {
    DESCRIBED(M3_Character, Component)
public:
    bool IsAIcontrolled = false;
};

}  // namespace Match3
