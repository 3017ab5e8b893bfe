#pragma once

#include "game/match3/goals/M3_Objective.h"
#include "game/mechanics/BaseObjectivesManager.h"

namespace Match3 {

/// The goals of a match-3 level. It decides the end: once the board rests, and won before lost.
class M3_ObjectivesManager : public Mechanics::BaseObjectivesManager<M3_Objective> {
    DESCRIBED(M3_ObjectivesManager, Mechanics::BaseObjectivesManager<M3_Objective>)
public:
    void Started() override;
    void PrepareObjectivesForGameplay() override;
    /// On the present HUD: in a panel of the level's own, if it has one for this layout, else in the HUD's.
    void ShowOnHUD();

    /// While the opponent plays in a duel, most goals count nothing.
    void ToggleScoring(bool toggle) { objectivesScoring = toggle; }
    bool ObjectivesScoringEnabled() const { return objectivesScoring; }

    bool UseObjectivesToWin() const { return useObjectivesToWin; }
    bool AllWinConditionsComplete() const;
    bool TryGetAnyLoseObjectiveAchieved(M3_Objective*& lostObjective) const;
    /// In words, when the level was nearly won; else empty.
    std::string WhatWasMissing() const;

protected:
    void PrepareObjectivesUIInternal() override;

private:
    void CheckSideObjectivesStatus();
    Routine WaitTillBoardStopAndCheckObjectives();

    Running pendingCheck;
    bool useObjectivesToWin = false;
    bool objectivesScoring = true;
};

}  // namespace Match3
