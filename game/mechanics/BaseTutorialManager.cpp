#include "game/mechanics/BaseTutorialManager.h"

#include "engine/data/Describe.h"
#include "game/core/MechanicsModel.h"

namespace Mechanics {

DESCRIBE(BaseTutorialManager) {}

void BaseTutorialManager::Started() {
    Model().TutorialManager = this;
    Init();
    PrepareTutorialPhaseTypes();
}

const engine::Type* BaseTutorialManager::GetTutorialPhaseType(const engine::Type& phaseAsset) const {
    const engine::Type* const* const found = tutorialPhaseTypes.Find(&phaseAsset);
    return found ? *found : nullptr;
}

}  // namespace Mechanics
