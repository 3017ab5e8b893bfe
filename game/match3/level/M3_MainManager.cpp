/*
 * Adds one step to the base's start: telling the genre's listeners that the spreadsheets are
 * loaded.
 */
#include "game/match3/level/M3_MainManager.h"

#include "engine/data/Describe.h"
#include "game/match3/level/M3_EventManager.h"
#include "game/match3/level/M3_Managers.h"

namespace Match3 {

M3_LOCATED_AS(MainManager, M3_MainManager)

DESCRIBE(M3_MainManager) {}

Routine M3_MainManager::InitSpreadSheets() {
    co_await BaseMainManager::InitSpreadSheets();
    // Raised only after the base has finished, since listeners may read the sheets at once.
    M3_Managers::EventManager()->ConfigSpreadSheetsLoaded.Raise();
}

}  // namespace Match3
