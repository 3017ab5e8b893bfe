#include "game/mechanics/BaseBriefingManager.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/mechanics/MechanicsModel.h"
#include "game/platform/ROOT_ScenesManager.h"

namespace Mechanics {

DESCRIBE(BaseBriefingManager) {}

void BaseBriefingManager::Started() {
    Model().BriefingManager = this;
}

void BaseBriefingManager::PrepareMechanicBriefingData(const std::string& levelId) {
    _location = Root::Managers::ScenesManager()->GetSceneForContent(levelId);
}

}  // namespace Mechanics
