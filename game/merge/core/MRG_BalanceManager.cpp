/*
 * Describes the merge genre's balance types to the engine and registers their manager.
 */
#include "game/merge/core/MRG_BalanceManager.h"

#include "engine/data/Describe.h"
#include "game/merge/core/MRG_Managers.h"

namespace Merge {

DESCRIBE(MRG_MechanicValues) {}
DESCRIBE(MRG_BalanceConfig) {}
DESCRIBE(MRG_BalanceManager) {}
MRG_LOCATED_AS(BalanceManager, MRG_BalanceManager)

}  // namespace Merge
