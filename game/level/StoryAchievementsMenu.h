#pragma once

#include "game/ui/Menu.h"

namespace Root {

/// The controls over the scene of the story's achievements. There are none yet.
class StoryAchievementsMenu : public Menu {
    DESCRIBED(StoryAchievementsMenu, Menu)
};

}  // namespace Root
