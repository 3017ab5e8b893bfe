#pragma once

#include <string>

#include "game/mechanics/BaseObjectivesManager.h"
#include "game/merge/goals/MRG_Objective.h"

namespace Merge {

/// The goals of a merge level: a main one, which ends it, and up to three beside it. They stand in the table of the
/// level's place, and are made anew for each level.
class MRG_ObjectivesManager : public Mechanics::BaseObjectivesManager<MRG_Objective> {
    DESCRIBED(MRG_ObjectivesManager, Mechanics::BaseObjectivesManager<MRG_Objective>)
public:
    void PrepareObjectivesForGameplay() override;
    /// Another layout of the HUD is shown.
    void ShowOnHUD();

    /// None when the level has no such goal.
    MRG_Objective* GetObjective(ObjectiveOrderEnum order) const;
    /// A level without a main goal is reported, and can't be won.
    bool IsMainObjectiveCompleted() const;

    // For the developers' tools
    void FinishAllObjectives();
    void DebugLoadAndFinishObjectives(const std::string& levelId);

private:
    void SetObjectivesFromSheet(const std::string& levelId);
    void AddObjective(ObjectiveOrderEnum order, const std::string& kind, const std::string& parameters);
    void ShowWayToGoal() const;
};

}  // namespace Merge
