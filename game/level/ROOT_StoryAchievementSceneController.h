#pragma once

#include "engine/scene/Component.h"

namespace Root {

/// Shows what the player has achieved in the story. There is no scene for it yet.
class ROOT_StoryAchievementSceneController : public engine::Component {
    DESCRIBED(ROOT_StoryAchievementSceneController, engine::Component)
public:
    void Clear() {}
};

}  // namespace Root
