#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// Shows what the player has achieved in the story. There is no scene for it yet.
class ROOT_StoryAchievementSceneController : public Component {
    DESCRIBED(ROOT_StoryAchievementSceneController, Component)
public:
    void Clear() {}
};

}  // namespace Root
