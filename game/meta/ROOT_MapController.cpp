/*
 * Describes the controller to the engine, with RequiredLevelToUnlockBy listed.
 */
#include "game/meta/ROOT_MapController.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(ROOT_MapController) {
    FIELDS(RequiredLevelToUnlockBy);
}

}  // namespace Root
