#pragma once

#include "game/debug/ROOT_AchievementsDebugPopup.h"

namespace Root {

/// The same for the posters that the story hands out. They have no progress, only a button.
class ROOT_StoryAchievementsDebugPopup : public ROOT_AchievementsDebugPopup {
    DESCRIBED(ROOT_StoryAchievementsDebugPopup, ROOT_AchievementsDebugPopup)
protected:
    bool ShowAchievementPopup() const override { return false; }
    Object* RowTemplate() const override;
    void GetAchievementsFromConfig() override;
    void ColorButtons() override;
    void SetupAchievementButton(ROOT_Achievement& achievement, Object& row) override;

private:
    OrderedMap<Ref<const ROOT_Achievement>, Ref<engine::Button>> _achievementsButtons;
};

}  // namespace Root
