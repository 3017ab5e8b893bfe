/*
 * Describes the config manager without listing fields, and has it located under the name
 * ConfigManager.
 */
#include "game/merge/level/MRG_ConfigManager.h"

#include "engine/data/Describe.h"
#include "game/merge/level/MRG_MainConfig.h"
#include "game/merge/level/MRG_Managers.h"
#include "game/merge/level/MRG_UIConfig.h"

namespace Merge {

DESCRIBE(MRG_ConfigManager) {}
MRG_LOCATED_AS(ConfigManager, MRG_ConfigManager)

}  // namespace Merge
