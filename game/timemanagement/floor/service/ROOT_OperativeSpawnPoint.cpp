/*
 * Describes the spawn node as the component's field; there is no behaviour here.
 */
#include "game/timemanagement/floor/service/ROOT_OperativeSpawnPoint.h"

#include "engine/data/Describe.h"
#include "game/timeline/walking/ROOT_MovementGraphNode.h"

namespace Root {

DESCRIBE(ROOT_OperativeSpawnPoint) {
    FIELDS(spawn);
}

}  // namespace Root
