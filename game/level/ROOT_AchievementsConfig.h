#pragma once

#include <vector>

#include "game/level/ROOT_Achievement.h"

namespace Root {

/// The game's achievements. It can't restore them from the selected slot yet.
class ROOT_AchievementsConfig : public engine::Component {
    DESCRIBED(ROOT_AchievementsConfig, engine::Component)
public:
    bool Initialized = false;
    std::vector<engine::Ref<ROOT_Achievement>> Achievements;

    void LoadAchievements() {}
};

}  // namespace Root
