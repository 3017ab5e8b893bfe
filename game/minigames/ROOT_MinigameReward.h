#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// What a minigame can earn in the level around it.
class ROOT_MinigameReward : public Component {
    DESCRIBED(ROOT_MinigameReward, Component)
public:
    virtual void TryToGain() = 0;
};

}  // namespace Root
