#include "game/timemanagement/core/tables/TM_ConfigSpreadsheet.h"

#include "engine/data/Describe.h"
#include "game/data/sheets/LocationsSheet.h"
#include "game/data/sheets/MasterValuesSheet.h"
#include "game/data/sheets/ROOT_UpgradesSheet.h"
#include "game/data/sheets/SheetReader.h"
#include "game/data/sheets/TutorialsSheet.h"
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
    const std::string itemUpgradesName = config->itemUpgradesSheetName;
    const std::string locationUpgradesName = config->locationUpgradesSheetName;
    const Root::SheetDataRequest values = GetSheet(valuesName);
    const Root::SheetDataRequest tutorials = GetSheet(tutorialsName);
    const Root::SheetDataRequest locations = GetSheet(config->locationsSheetName);
    const Root::SheetDataRequest itemUpgrades = GetSheet(itemUpgradesName);
    const Root::SheetDataRequest locationUpgrades = GetSheet(locationUpgradesName);
    co_await values;
    co_await tutorials;
    co_await locations;
    co_await itemUpgrades;
    co_await locationUpgrades;
    Root::SheetReader::TryLoad(locations, locationsSheet);
    const auto load = [](const Root::SheetDataRequest& request, auto& sheet, const std::string& name) {
        if (!Root::SheetReader::TryLoad(request, sheet)) CouldntLoadSheetWarning(name);
    };
    load(values, masterValuesSheet, valuesName);
    load(tutorials, tutorialsSheet, tutorialsName);
    load(itemUpgrades, itemUpgradesSheet, itemUpgradesName);
    load(locationUpgrades, shopUpgradesSheet, locationUpgradesName);
}

}  // namespace TimeManagement
