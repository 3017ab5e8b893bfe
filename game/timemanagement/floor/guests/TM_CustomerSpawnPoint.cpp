/*
 * Exposes to the engine's field description the three settings that say where guests from this
 * point leave.
 */
#include "game/timemanagement/floor/guests/TM_CustomerSpawnPoint.h"

#include "engine/data/Describe.h"
#include "game/timemanagement/floor/guests/TM_CustomerTarget.h"

namespace TimeManagement {

DESCRIBE(TM_CustomerSpawnPoint) {
    FIELDS(useCustomDespawnPoint, despawnPoint, forcedDespawnPoint);
}

}  // namespace TimeManagement
