#pragma once

#include "game/ui/counters/ROOT_CoinsLabelMenu.h"

namespace Root {

/// The way back from the posters.
class StoryAchievementsMenu : public ROOT_CoinsLabelMenu {
    DESCRIBED(StoryAchievementsMenu, ROOT_CoinsLabelMenu)
public:
    void Init() override;

protected:
    void OnBackButtonClick() override;
};

}  // namespace Root
