/*
 * Enters a resting place with the floor under its role when it is created, and takes it out again
 * when it is destroyed.
 */
#include "game/timemanagement/floor/service/TM_OperativeHome.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/Floor.h"
#include "game/timemanagement/floor/service/OperativeTarget.h"

namespace TimeManagement {

DESCRIBE(TM_OperativeHome) {
    FIELDS(role);
}

OperativeTarget* TM_OperativeHome::OperativeTarget() const {
    return object->Get<TimeManagement::OperativeTarget>();
}

void TM_OperativeHome::Created() {
    const auto launcher = Root::Managers::LevelLauncher();
    const auto floor = Floor::Now();
    // Homes outside the main level's scene are left out.
    if (floor && launcher && launcher->IsOnMainLevelScene(object)) floor->AddHomeToRole(role, this);
}

void TM_OperativeHome::Destroyed() {
    // This also runs for a home that Created left out, so the removal may concern one that was
    // never added.
    if (const auto floor = Floor::Now()) floor->RemoveHomeFromRole(role, this);
}

}  // namespace TimeManagement
