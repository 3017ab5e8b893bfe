#pragma once

#include <deque>
#include <memory>

#include "engine/scene/Component.h"
#include "game/core/CONSTANTS.h"
#include "game/core/IManager.h"
#include "game/core/MechanicsEnum.h"

namespace Root {

class ROOT_LevelsHierarchy;
class ROOT_MainConfig;
class ROOT_MainSpreadSheet;

/// The conductor: it brings the game from its first frame to its first screen, and from one screen to another.
class ROOT_MainManager : public engine::Component {
    DESCRIBED(ROOT_MainManager, engine::Component)
public:
    static inline engine::Ref<ROOT_MainConfig> Config;  ///< from the moment it is initialised
    static inline Root::DebugData DebugData;

    static constexpr const char* DEFAULT_CHARACTER_ID = "character_2";

    // The tables, none until they are loaded
    std::shared_ptr<ROOT_MainSpreadSheet> mainSpreadSheet;
    std::shared_ptr<ROOT_LevelsHierarchy> levelsHierarchy;
    ROOT_MainSpreadSheet* MainSpreadSheet() const { return mainSpreadSheet.get(); }
    ROOT_LevelsHierarchy* LevelsHierarchy() const { return levelsHierarchy.get(); }

    Root::GameplayType GameplayType = GameplayType::Singleplayer;

    /// For managers that the start doesn't initialise by itself. They come last, in this order.
    void AddManagerToInit(IManager* manager) { managersToInit.emplace_back(manager); }

    bool IsLevelWithoutGameplay(const std::string& levelID) const;
    /// The key of the level's genre, "NG" for none, or nothing for an unknown level.
    std::string GetLevelType(const std::string& levelName, bool isStoryLevel) const;

private:
    std::deque<engine::Ref<IManager>> managersToInit;
};

}  // namespace Root
