#pragma once

#include <vector>

#include "game/Forward.h"
#include "game/level/ROOT_Achievement.h"

namespace Root {

/// The game's achievements. It can't restore them from the selected slot yet.
class ROOT_AchievementsConfig : public Component {
    DESCRIBED(ROOT_AchievementsConfig, Component)
public:
    bool Initialized = false;
    std::vector<Ref<ROOT_Achievement>> Achievements;

    void LoadAchievements() {}
};

}  // namespace Root
