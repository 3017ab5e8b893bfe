#pragma once

#include "engine/scene/Template.h"
#include "game/mechanics/IBriefingManager.h"
#include "game/mechanics/MechanicComponent.h"

namespace Root {
class ROOT_Objective;
class SideGoalPanel;
}  // namespace Root

namespace Mechanics {

/// The base of what a genre puts into the briefing before its levels.
class BaseBriefingManager : public MechanicComponent, public IBriefingManager {
    DESCRIBED(BaseBriefingManager, MechanicComponent)
public:
    Template<Root::SideGoalPanel> sideGoalPanelPrefab;

    void Started() override;
    void PrepareMechanicBriefingData(const std::string& levelId) final;

protected:
    /// What there is to reach for the crown; nothing for a level without such a goal.
    void ShowSideGoal(const Root::ROOT_BriefingPopup& popup, const Root::ROOT_Objective* goal) const;

    std::string _location;  ///< of the level whose briefing was prepared last
};

}  // namespace Mechanics
