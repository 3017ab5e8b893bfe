/*
 * Loads the genre's configuration tables after those of the base class. The names of the tables
 * come from TM_MainConfig, reached through the config manager, so a table that is renamed in the
 * document must be renamed there too.
 */
#include "game/timemanagement/core/tables/TM_ConfigSpreadsheet.h"

#include "engine/data/Describe.h"
#include "game/data/sheets/LocationsSheet.h"
#include "game/data/sheets/MasterValuesSheet.h"
#include "game/data/sheets/ROOT_UpgradesSheet.h"
#include "game/data/sheets/TutorialsSheet.h"
#include "game/data/sheets/WantedTable.h"
#include "game/timemanagement/core/TM_ConfigManager.h"
#include "game/timemanagement/core/TM_MainConfig.h"
#include "game/timemanagement/core/TM_Managers.h"

namespace TimeManagement {

DESCRIBE(TM_ConfigSpreadsheet) {}

Routine TM_ConfigSpreadsheet::LoadSheets() {
    co_await MechanicConfigSpreadsheet::LoadSheets();
    const Ref<TM_ConfigManager> manager = TM_Managers::ConfigManager();
    const Ref<TM_MainConfig> config = manager ? manager->MainConfig : nullptr;
    // Without a manager or its config the names are unknown. The routine then ends quietly, with
    // only what the base class has loaded.
    if (!config) co_return;
    co_await LoadTables({{config->locationsSheetName, locationsSheet, false},
                         {config->masterValuesSheetName, masterValuesSheet},
                         {config->tutorialsSheetName, tutorialsSheet},
                         {config->itemUpgradesSheetName, itemUpgradesSheet},
                         {config->locationUpgradesSheetName, shopUpgradesSheet}});
}

}  // namespace TimeManagement
