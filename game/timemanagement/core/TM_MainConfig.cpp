/*
 * Holds the genre's main settings and hands itself to the config manager on start, so MainConfig
 * there isn't set by it any earlier.
 */
#include "game/timemanagement/core/TM_MainConfig.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "game/timemanagement/core/TM_ConfigManager.h"
#include "game/timemanagement/core/TM_Managers.h"

namespace TimeManagement {

DESCRIBE(TM_MainConfig) {
    FIELDS(_levelsWithoutCombos, tutorialsSheetName, masterValuesSheetName, locationsSheetName,
           itemUpgradesSheetName, locationUpgradesSheetName);
}

void TM_MainConfig::Started() {
    TM_Managers::ConfigManager()->MainConfig = this;
}

// Compares whole ids; with an empty list every level can earn.
bool TM_MainConfig::CanEarnBonus(const std::string& levelId) const {
    return std::ranges::find(_levelsWithoutCombos, levelId) == _levelsWithoutCombos.end();
}

}  // namespace TimeManagement
