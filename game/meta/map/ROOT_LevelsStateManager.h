#pragma once

#include <string>
#include <vector>

#include "engine/base/OrderedSet.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

class ROOT_LevelButton;
enum class LevelButtonState;

/// Says whether a level may be played, and opens its button when that has changed.
class ROOT_LevelsStateManager : public Component {
    DESCRIBED(ROOT_LevelsStateManager, Component)
public:
    /// If it may not, the player learns why.
    bool CheckLevelIsAvailableToPlay(const std::string& levelName) const;
    /// Once for each level and player.
    void UnlockLevel(const std::string& levelName) const;
    void PlayScoreAnimation(const std::string& levelName) const;
    void ChangeLevelButtonState(const std::string& levelName, LevelButtonState state) const;
    /// After several levels were played without a look at the map: their stars, and what they have opened. The set
    /// is empty then.
    void RefreshLevelButtons(OrderedSet<std::string>& levelNames) const;
    /// Of the side levels that the level opens.
    std::vector<ROOT_LevelButton*> GetLevelButtonsUnlockedByLevel(const std::string& levelName) const;
    /// Empty for none.
    std::string LastUnlockedLevelOnList(const std::vector<std::string>& levels) const;
};

}  // namespace Root
