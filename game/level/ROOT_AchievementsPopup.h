#pragma once

#include "game/ui/popups/ROOT_Popup.h"

namespace Root {

/// What the player has achieved. There is none yet.
class ROOT_AchievementsPopup : public ROOT_Popup {
    DESCRIBED(ROOT_AchievementsPopup, ROOT_Popup)
};

}  // namespace Root
