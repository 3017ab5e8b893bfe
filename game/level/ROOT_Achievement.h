#pragma once

#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

struct ROOT_AchievementStage {
    RECORD(ROOT_AchievementStage)
    int goal = 1;
};

/// A goal that is reached over many levels, in stages. Nothing counts towards it yet.
class ROOT_Achievement : public Component {
    DESCRIBED(ROOT_Achievement, Component)
public:
    std::string AchievementID;
    std::vector<ROOT_AchievementStage> stages;
    int Progress = 0;

    /// Its index; -1 when the progress reaches none.
    int HighestUnlockedStageByProgress() const;
    /// Also in the selected slot.
    void Reset();
};

/// One that a part of the story leads to.
class ROOT_StoryAchievement : public ROOT_Achievement {
    DESCRIBED(ROOT_StoryAchievement, ROOT_Achievement)
};

}  // namespace Root
