/*
 * Describes the genre's balance types without listing any fields, since they add none of their
 * own.
 */
#include "game/match3/core/M3_BalanceManager.h"

#include "engine/data/Describe.h"
#include "game/match3/core/M3_Managers.h"

namespace Match3 {

M3_LOCATED_AS(BalanceManager, M3_BalanceManager)

DESCRIBE(M3_MechanicValues) {}
DESCRIBE(M3_BalanceConfig) {}
DESCRIBE(M3_BalanceManager) {}

}  // namespace Match3
