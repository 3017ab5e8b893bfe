/*
 * Passes an interaction on to its master, whose Change comes back through SlaveInteract; without a
 * master nothing happens.
 */
#include "game/timemanagement/floor/things/SlaveStageable.h"

#include "engine/data/Describe.h"

namespace TimeManagement {

DESCRIBE(SlaveStageable) {}

void SlaveStageable::Interact(ActionTypes action) {
    if (master) master->Interact(action);
}

}  // namespace TimeManagement
