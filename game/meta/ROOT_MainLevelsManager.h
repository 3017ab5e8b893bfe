#pragma once

#include <functional>
#include <string>
#include <unordered_map>

#include "engine/scene/Template.h"

namespace Root {

class ROOT_LevelButton;

/// Makes the buttons of levels, and knows them by level.
class ROOT_MainLevelsManager : public engine::Component {
    DESCRIBED(ROOT_MainLevelsManager, engine::Component)
public:
    engine::Template<ROOT_LevelButton> levelButtonPrefab;  ///< for levels whose genre has none of its own

    /// The latest button of a level is the one that is known.
    ROOT_LevelButton& CreateButton(const std::string& levelID, engine::Object& parent,
                                   std::function<void()> onButtonClick, std::function<void()> onScoreAnim = {});
    /// None without a word: a level may have no button on this map.
    ROOT_LevelButton* GetLevelButton(const std::string& levelName) const;
    void ClearButtons() { levelButtons.clear(); }

private:
    std::unordered_map<std::string, engine::Ref<ROOT_LevelButton>> levelButtons;
};

}  // namespace Root
