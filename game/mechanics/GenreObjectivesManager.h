#pragma once

#include "game/core/genre/IObjectivesManager.h"
#include "game/core/genre/MechanicComponent.h"

namespace Root {
class ROOT_ObjectivesPanel;
}  // namespace Root

namespace Mechanics {

/// What the managers of side goals share: the goals stand in the level's own objects. A genre derives
/// BaseObjectivesManager, which also knows their class.
class GenreObjectivesManager : public MechanicComponent, public IObjectivesManager {
    DESCRIBED(GenreObjectivesManager, MechanicComponent)
public:
    void Started() override;

    std::vector<Root::ROOT_Objective*> SideObjectives() const final;
    /// Finds those of the level, and opens them.
    virtual void PrepareObjectivesForGameplay();
    void PrepareObjectivesUI();
    void ResetObjectives() const;

protected:
    virtual bool IsOwnObjective(const Root::ROOT_Objective& objective) const = 0;
    virtual void PrepareObjectivesUIInternal() {}

    std::vector<Ref<Root::ROOT_Objective>> objectives;
    std::vector<Ref<Root::ROOT_ObjectivesPanel>> customObjectivesPanels;
};

}  // namespace Mechanics
