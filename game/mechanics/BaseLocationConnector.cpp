#include "game/mechanics/BaseLocationConnector.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/core/MechanicsModel.h"
#include "game/data/LevelIds.h"
#include "game/data/Tables.h"
#include "game/level/ROOT_LevelLauncher.h"
#include "game/mechanics/ILevelManager.h"
#include "game/profile/ROOT_PlayerProfile.h"

namespace Mechanics {

DESCRIBE(BaseLocationConnector) {}

void BaseLocationConnector::Enabled() {
    const Root::ROOT_LevelLauncher* const launcher = Root::Managers::LevelLauncher();
    if (!launcher) return;
    MechanicComponent::Enabled();
    if (!Root::tables::IsReady()) return;
    const int location = Root::LevelIds::SplitLocationName(object->Name());
    if (Root::ROOT_PlayerProfile::GetLocationNumberFromLevelName(launcher->LevelID) != location) return;
    if (ILevelManager* const manager = Model().LevelManager) manager->SetLocationConnector(this);
}

}  // namespace Mechanics
