#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// Shows what the player has gathered, in a scene of its own. There is none yet.
class ROOT_CollectiblesSceneController : public Component {
    DESCRIBED(ROOT_CollectiblesSceneController, Component)
public:
    float FadeInDuration = 0.5F;

    void Show() {}
    void Hide() {}
    void Clear() {}
};

}  // namespace Root
