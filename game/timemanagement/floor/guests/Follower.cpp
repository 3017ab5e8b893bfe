/*
 * Takes a follower out of the level's lists and then destroys its object.
 */
#include "game/timemanagement/floor/guests/Follower.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/timemanagement/floor/guests/DepartingGuests.h"
#include "game/timemanagement/floor/guests/TM_Customer.h"

namespace TimeManagement {

DESCRIBE(Follower) {}

void Follower::Despawn() {
    // Both lists are cleared while the object still exists: the launcher's is keyed by the
    // object's name, which is read here.
    DepartingGuests::Remove(*this);
    if (Root::ROOT_LevelLauncher* const launcher = Root::Managers::LevelLauncher())
        launcher->SpawnedActors.Remove(object->Name());
    object->Destroy();
}

}  // namespace TimeManagement
