#pragma once

#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

enum class LevelButtonState;

/// Says whether a level may be played, and opens its button when that has changed.
class ROOT_LevelsStateManager : public Component {
    DESCRIBED(ROOT_LevelsStateManager, Component)
public:
    /// If it may not, the player learns why.
    bool CheckLevelIsAvailableToPlay(const std::string& levelName) const;
    /// Once for each level and player, and not before the map has shown what opened it.
    void UnlockLevel(const std::string& levelName) const;
    void PlayScoreAnimation(const std::string& levelName) const;
    void ChangeLevelButtonState(const std::string& levelName, LevelButtonState state) const;
    /// Empty for none.
    std::string LastUnlockedLevelOnList(const std::vector<std::string>& levels) const;
};

}  // namespace Root
