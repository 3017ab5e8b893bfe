/*
 * Gives access to the game's tables, mostly through the main manager, and answers with null or an
 * empty text while that is absent. Nothing found is cached, so a caller sees the state at the time
 * of the call.
 */
#include "game/profile/Tables.h"

#include "game/core/Managers.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/data/ROOT_MainSpreadSheet.h"
#include "game/flow/ROOT_MainManager.h"

namespace Root::tables {

const ROOT_MainSpreadSheet* Main() {
    const ROOT_MainManager* const manager = Managers::MainManager();
    return manager ? manager->MainSpreadSheet() : nullptr;
}

const std::shared_ptr<ROOT_StoryLevelsSheet>& StoryLevels() {
    // The function returns a reference, so the empty pointer has to outlive the call.
    static const std::shared_ptr<ROOT_StoryLevelsSheet> none;
    const ROOT_MainSpreadSheet* const main = Main();
    return main ? main->storyLevelsSheet : none;
}

const ROOT_LevelsHierarchy* Hierarchy() {
    const ROOT_MainManager* const manager = Managers::MainManager();
    return manager ? manager->LevelsHierarchy() : nullptr;
}

const ROOT_MainConfig* Config() {
    return ROOT_MainManager::Config;
}

std::string GenreOf(const std::string& levelId) {
    // A standard exception from the lookup ends here, and the caller sees the same empty text as
    // without a manager.
    try {
        const ROOT_MainManager* const manager = Managers::MainManager();
        return manager ? manager->GetLevelType(levelId, true) : "";
    } catch (const std::exception&) {
        return "";
    }
}

}  // namespace Root::tables
