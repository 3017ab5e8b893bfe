/*
 * Lists the settings that data can fill in and makes the configuration known when it is created.
 */
#include "game/merge/core/MRG_MainConfig.h"

#include "engine/data/Describe.h"
#include "game/merge/core/MRG_ConfigManager.h"
#include "game/merge/core/MRG_Managers.h"

namespace Merge {

DESCRIBE(MRG_MainConfig) {
    FIELDS(piecesSheetName, productableSheetName, energyOrbSheetName, coinSheetName, hierarchySheetName);
    FIELDS(objectivesSheetName, tutorialsSheetName, masterValuesSheetName, locationsSheetName);
    FIELDS(levelSettingsSheetName, softFailSheetName, hintOffsetTime, enableSoftFail);
}

void MRG_MainConfig::Created() {
    // The rest of the genre reads its settings through this pointer, so the ConfigManager must
    // exist before. A later configuration replaces an earlier one.
    MRG_Managers::ConfigManager()->MainConfig = this;
}

}  // namespace Merge
