#include "game/mechanics/BaseBriefingManager.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/core/MechanicsModel.h"
#include "game/data/LevelIds.h"
#include "game/level/ExternalPanel.h"
#include "game/level/ROOT_BriefingManager.h"
#include "game/level/ROOT_BriefingPopup.h"

namespace Mechanics {

DESCRIBE(BaseBriefingManager) {
    FIELDS(sideGoalPanelPrefab);
}

void BaseBriefingManager::Started() {
    Model().BriefingManager = this;
}

void BaseBriefingManager::PrepareMechanicBriefingData(const std::string& levelId) {
    _location = Root::LevelIds::GetSceneForContent(levelId);
}

void BaseBriefingManager::ShowSideGoal(const Root::ROOT_BriefingPopup& popup,
                                       const Root::ROOT_Objective* goal) const {
    Root::SideGoalPanel* const panel = goal ? sideGoalPanelPrefab.Copy(popup.mainLayout) : nullptr;
    if (!panel) return;
    panel->SetGoal(*goal);
    Root::Managers::BriefingManager()->CurrentExternalPanels.emplace_back(panel);
}

}  // namespace Mechanics
