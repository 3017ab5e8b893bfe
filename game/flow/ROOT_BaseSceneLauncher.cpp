/*
 * Lets the game start from the scene of a single place. Created notes the wanted level in the main
 * manager's static DebugData and then opens the base scene, which brings up the rest. If the game
 * loaded the scene itself, its managers exist already and Created does nothing.
 */
#include "game/flow/ROOT_BaseSceneLauncher.h"

#include "engine/data/Describe.h"
#include "game/core/FUNCTIONS.h"
#include "game/core/Managers.h"
#include "game/data/DebugLogConfig.h"
#include "game/data/LevelIds.h"
#include "game/data/ROOT_ConfigManager.h"
#include "game/flow/ROOT_MainManager.h"
#include "game/platform/ROOT_ScenesManager.h"

namespace Root {

DESCRIBE(ROOT_BaseSceneLauncher) {
    FIELDS(useDebugLevel, locationCompletedMark, levelName, levelDifficulty, skipIntro, skipGameplay, skipOutro);
}

bool ROOT_BaseSceneLauncher::IsFirstScene() {
    return !Managers::MainManager() && !Managers::ScenesManager();
}

void ROOT_BaseSceneLauncher::Created() {
    if (!IsFirstScene()) return;
    if (useDebugLevel) {
        DebugData& start = ROOT_MainManager::DebugData;
        // On an object named "3_boatyard" with an empty levelName, this asks for level "1" of
        // place 3. It must be written before the base scene opens, since the main manager looks at
        // it when it is created.
        start.Level = PrepareDebugLevel(LevelIds::SplitLocationName(object->Name()));
        start.Difficulty = levelDifficulty;
        start.SkipIntro = skipIntro;
        start.SkipGameplay = skipGameplay;
        start.SkipOutro = skipOutro;
    }
    FUNCTIONS::OpenBaseScene();
}

void ROOT_BaseSceneLauncher::Started() {
    const Ref<ROOT_ConfigManager> configs = Managers::ConfigManager();
    if (CONSTANTS::IF_DEBUG_MODE() && configs && configs->DebugLogConfig)
        configs->DebugLogConfig->locationsCompletionStatus[object->Name()] = locationCompletedMark;
}

std::string ROOT_BaseSceneLauncher::PrepareDebugLevel(int locationNo) const {
    return LevelIds::MergeLevelID(locationNo, levelName.empty() ? "1" : levelName);
}

}  // namespace Root
