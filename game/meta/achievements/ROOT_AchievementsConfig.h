#pragma once

#include <vector>

#include "game/Forward.h"
#include "game/core/IConfig.h"
#include "game/meta/achievements/ROOT_Achievement.h"

namespace Root {

/// The game's achievements, which stand on the object below it, and the way to what the selected player has
/// reached.
class ROOT_AchievementsConfig : public Component, public IConfig {
    DESCRIBED(ROOT_AchievementsConfig, Component)
public:
    bool Initialized = false;
    std::vector<Ref<ROOT_Achievement>> Achievements;

    void Created() override;
    void Init() override;
    /// As the selected slot has them.
    void LoadAchievements();

protected:
    virtual bool AreWanted() const;
    virtual void GetAchievementComponents();
};

}  // namespace Root
