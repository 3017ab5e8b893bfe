#pragma once

#include <string_view>

#include "game/meta/achievements/ROOT_AchievementsConfig.h"

namespace Root {

/// A poster that the story hands out. Scripts, and the wall on which it hangs, know it by its title.
class ROOT_StoryAchievement : public ROOT_Achievement {
    DESCRIBED(ROOT_StoryAchievement, ROOT_Achievement)
protected:
    /// The journal brings it to whoever was killed in its scene.
    bool CanProgress() const override { return true; }
    void SendUnlockEvent() override;
    void ShowMessagePopup() override;
};

/// All posters; they stand on its own object.
class ROOT_StoryAchievementsConfig : public ROOT_AchievementsConfig {
    DESCRIBED(ROOT_StoryAchievementsConfig, ROOT_AchievementsConfig)
public:
    void Created() override;
    bool AllStoryAchievementsUnlocked() const;
    /// None for an unknown title, or in a game without posters.
    static ROOT_StoryAchievement* Find(std::string_view title);

protected:
    bool AreWanted() const override { return true; }  ///< scripts give them, whatever else there is
    void GetAchievementComponents() override;
};

}  // namespace Root
