#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// Knows the minigames in the scenes of the present level. There are none yet.
class ROOT_MinigameManager : public Component {
    DESCRIBED(ROOT_MinigameManager, Component)
public:
    /// Those of the scenes that are loaded now, in place of earlier ones.
    void CollectMinigames() {}
};

}  // namespace Root
