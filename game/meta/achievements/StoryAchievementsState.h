#pragma once

#include "game/Forward.h"
#include "game/core/states/State.h"

namespace Root {

class ROOT_StoryAchievementSceneController;

/// The scene with what the player has achieved in the story, over the map.
class StoryAchievementsState : public State {
    DESCRIBED(StoryAchievementsState, State)
public:
    static constexpr const char* STORY_ACHIEVEMENTS_SCENE_NAME = "story_achievements";

    const engine::Type* PrevStateType() const override;
    Routine Init() override;
    void Clear() override;
    void OnTransition() override;

private:
    Ref<ROOT_StoryAchievementSceneController> _storyAchievementSceneManager;
};

}  // namespace Root
