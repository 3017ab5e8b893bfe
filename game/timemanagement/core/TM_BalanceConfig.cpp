/*
 * Registers the config type, which adds no fields of its own.
 */
#include "game/timemanagement/core/TM_BalanceConfig.h"

#include "engine/data/Describe.h"

namespace TimeManagement {

DESCRIBE(TM_BalanceConfig) {}

}  // namespace TimeManagement
