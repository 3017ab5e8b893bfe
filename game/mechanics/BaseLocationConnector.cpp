#include "game/mechanics/BaseLocationConnector.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/flow/ROOT_MainManager.h"
#include "game/level/ROOT_LevelLauncher.h"
#include "game/mechanics/ILevelManager.h"
#include "game/mechanics/MechanicsModel.h"
#include "game/profile/ROOT_PlayerProfile.h"

namespace Mechanics {

DESCRIBE(BaseLocationConnector) {}

void BaseLocationConnector::Enabled() {
    const Root::ROOT_LevelLauncher* const launcher = Root::Managers::LevelLauncher();
    if (!launcher) return;
    MechanicComponent::Enabled();
    const Root::ROOT_MainManager* const game = Root::Managers::MainManager();
    if (!game || !game->MainSpreadSheetReady()) return;
    const int location = Root::ROOT_MainManager::SplitLocationName(object->Name());
    if (Root::ROOT_PlayerProfile::GetLocationNumberFromLevelName(launcher->LevelID) != location) return;
    if (ILevelManager* const manager = Model().LevelManager) manager->SetLocationConnector(this);
}

}  // namespace Mechanics
