/*
 * Describes the config to the engine without fields of its own.
 */
#include "game/timemanagement/upgrades/TM_UpgradesConfig.h"

#include "engine/data/Describe.h"

namespace TimeManagement {

DESCRIBE(TM_UpgradesConfig) {}

}  // namespace TimeManagement
