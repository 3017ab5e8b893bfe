#pragma once

#include <memory>

#include "game/Forward.h"

namespace Root {

class CutscenesSpreadSheet;
class ROOT_LevelsHierarchy;
class ROOT_MainConfig;
class ROOT_MainSpreadSheet;
class ROOT_StoryLevelsSheet;

/// The configuration and the tables of the whole game. The main manager loads them and keeps them; everybody else
/// reads them by the calls below.
struct LoadedTables {
    static inline Ref<ROOT_MainConfig> Config;  ///< from the moment it is initialised
    // None until they are loaded
    std::shared_ptr<ROOT_MainSpreadSheet> mainSpreadSheet;
    std::shared_ptr<ROOT_LevelsHierarchy> levelsHierarchy;
    std::shared_ptr<CutscenesSpreadSheet> cutscenesSpreadSheet;
    bool MainSheetsLoaded = false;  ///< all of them, and those of the genres

    /// Those of the running game; empty ones without it.
    static const LoadedTables& Present();
};

/// What the game reads all day, wherever the start has come. Each is none while it isn't loaded.
namespace tables {

ROOT_MainConfig* Config();
ROOT_MainSpreadSheet* Main();
bool IsReady();  ///< whether the main document is read to its end
const std::shared_ptr<ROOT_StoryLevelsSheet>& StoryLevels();
ROOT_LevelsHierarchy* Hierarchy();
CutscenesSpreadSheet* Cutscenes();

}  // namespace tables
}  // namespace Root
