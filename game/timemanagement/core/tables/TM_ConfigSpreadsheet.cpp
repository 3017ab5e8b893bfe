#include "game/timemanagement/core/tables/TM_ConfigSpreadsheet.h"

#include "engine/data/Describe.h"
#include "game/data/LocationsSheet.h"
#include "game/data/MasterValuesSheet.h"
#include "game/data/ROOT_UpgradesSheet.h"
#include "game/data/SheetReader.h"
#include "game/data/TutorialsSheet.h"
#include "game/timemanagement/core/TM_ConfigManager.h"
#include "game/timemanagement/core/TM_MainConfig.h"
#include "game/timemanagement/core/TM_Managers.h"

namespace TimeManagement {

DESCRIBE(TM_ConfigSpreadsheet) {}

Routine TM_ConfigSpreadsheet::LoadSheets() {
    co_await MechanicConfigSpreadsheet::LoadSheets();
    const Ref<TM_ConfigManager> manager = TM_Managers::ConfigManager();
    const Ref<TM_MainConfig> config = manager ? manager->MainConfig : nullptr;
    if (!config) co_return;
    const std::string valuesName = config->masterValuesSheetName;
    const std::string tutorialsName = config->tutorialsSheetName;
    const Root::SheetDataRequest values = GetSheet(valuesName);
    const Root::SheetDataRequest tutorials = GetSheet(tutorialsName);
    const Root::SheetDataRequest locations = GetSheet(config->locationsSheetName);
    const Root::SheetDataRequest itemUpgrades = GetSheet(config->itemUpgradesSheetName);
    const Root::SheetDataRequest locationUpgrades = GetSheet(config->locationUpgradesSheetName);
    co_await values;
    co_await tutorials;
    co_await locations;
    co_await itemUpgrades;
    co_await locationUpgrades;
    if (!Root::SheetReader::TryLoad(values, masterValuesSheet)) CouldntLoadSheetWarning(valuesName);
    if (!Root::SheetReader::TryLoad(tutorials, tutorialsSheet)) CouldntLoadSheetWarning(tutorialsName);
    Root::SheetReader::TryLoad(locations, locationsSheet);
    Root::SheetReader::TryLoad(itemUpgrades, itemUpgradesSheet);
    Root::SheetReader::TryLoad(locationUpgrades, shopUpgradesSheet);
}

}  // namespace TimeManagement
