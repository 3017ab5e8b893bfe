/*
 * Describes the configuration manager and registers it under the name ConfigManager.
 */
#include "game/merge/core/MRG_ConfigManager.h"

#include "engine/data/Describe.h"
#include "game/merge/core/MRG_Managers.h"

namespace Merge {

DESCRIBE(MRG_ConfigManager) {}
MRG_LOCATED_AS(ConfigManager, MRG_ConfigManager)

}  // namespace Merge
