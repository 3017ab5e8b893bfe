/*
 * Starts the merge genre's managers once the tables have loaded, and finds the data of a level by
 * its id.
 */
#include "game/merge/core/MRG_MainManager.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/data/LevelIds.h"
#include "game/data/sheets/ROOT_LevelsSheet.h"
#include "game/merge/core/MRG_ConfigManager.h"
#include "game/merge/core/MRG_EventManager.h"
#include "game/merge/core/MRG_Managers.h"
#include "game/merge/level/MRG_DiaryManager.h"

namespace Merge {

using Root::Managers;

DESCRIBE(MRG_MainManager) {
    FIELDS(IsManagersLoaded);
}
MRG_LOCATED_AS(MainManager, MRG_MainManager)

Routine MRG_MainManager::StartManagers() {
    const auto areTablesThere = [this] { return AreSheetsLoaded(); };
    if (!areTablesThere()) co_await Until(areTablesThere);
    // Without a main configuration both managers stay uninitialised, yet IsManagersLoaded is set
    // all the same.
    if (MRG_Managers::ConfigManager()->MainConfig) {
        MRG_Managers::DiaryManager()->Init();
        MRG_Managers::EventManager()->Init();
    }
    IsManagersLoaded = true;
}

// Looks in two steps: the id gives the scene, the scene its levels sheet, and that sheet the row.
// The result is null if either step finds nothing, and otherwise points into the sheet, which
// keeps ownership.
const Root::ROOT_LevelSheetData* MRG_MainManager::FindLevel(const std::string& levelId) const {
    const auto* const levels = LocationsLevels().Find(Root::LevelIds::GetSceneForContent(levelId));
    return levels ? (*levels)->Rows.Find(levelId) : nullptr;
}

}  // namespace Merge
