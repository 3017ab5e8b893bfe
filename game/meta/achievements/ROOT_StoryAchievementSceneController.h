#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// Stands in the scene of the posters, which may be looked at in a way of its own.
class ROOT_StoryAchievementSceneController : public Component {
    DESCRIBED(ROOT_StoryAchievementSceneController, Component)
public:
    /// The player has left: the screen is seen as before.
    void Clear();
};

}  // namespace Root
