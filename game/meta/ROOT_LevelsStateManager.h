#pragma once

#include <string>

#include "engine/scene/Component.h"

namespace Root {

/// Says whether a level may be played, and opens its button when that has changed.
class ROOT_LevelsStateManager : public engine::Component {
    DESCRIBED(ROOT_LevelsStateManager, engine::Component)
public:
    /// If it may not, the player learns why.
    bool CheckLevelIsAvailableToPlay(const std::string& levelName) const;
    /// Once for each level and player.
    void UnlockLevel(const std::string& levelName) const;
    void PlayScoreAnimation(const std::string& levelName) const;
};

}  // namespace Root
