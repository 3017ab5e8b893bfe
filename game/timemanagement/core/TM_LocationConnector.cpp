/*
 * Describes the connector's three fields: where guests spawn, where they despawn, and where they
 * despawn when forced.
 */
#include "game/timemanagement/core/TM_LocationConnector.h"

#include "engine/data/Describe.h"
#include "game/timemanagement/floor/guests/TM_CustomerTarget.h"

namespace TimeManagement {

DESCRIBE(TM_LocationConnector) {
    FIELDS(customerGlobalSpawnPoint, customerGlobalDespawnPoint, customerGlobalForceDespawnPoint);
}

}  // namespace TimeManagement
