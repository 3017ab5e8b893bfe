#pragma once

#include <memory>

#include "engine/scene/Component.h"
#include "game/core/CONSTANTS.h"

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

    // The tables, none until they are loaded
    std::shared_ptr<ROOT_MainSpreadSheet> mainSpreadSheet;
    std::shared_ptr<ROOT_LevelsHierarchy> levelsHierarchy;
    ROOT_MainSpreadSheet* MainSpreadSheet() const { return mainSpreadSheet.get(); }
    ROOT_LevelsHierarchy* LevelsHierarchy() const { return levelsHierarchy.get(); }
};

}  // namespace Root
