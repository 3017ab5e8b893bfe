#pragma once

#include "game/match3/level/M3_Objective.h"
#include "game/mechanics/BaseObjectivesManager.h"

namespace Match3 {

/// The goals of a match-3 level. It decides the end: once the board rests, and won before lost.
class M3_ObjectivesManager : public Mechanics::BaseObjectivesManager<M3_Objective> {
    DESCRIBED(M3_ObjectivesManager, Mechanics::BaseObjectivesManager<M3_Objective>)
public:
    bool ObjectivesScoringEnabled = true;

    void Started() override;
    void PrepareObjectivesForGameplay() override;
    void ToggleScoring(bool toggle) { ObjectivesScoringEnabled = toggle; }
    bool UseObjectivesToWin() const { return useObjectivesToWin; }
    bool AllWinConditionsComplete() const;
    bool TryGetAnyLoseObjectiveAchieved(M3_Objective*& lost) const;

protected:
    void PrepareObjectivesUIInternal() override;

private:
    void CheckSideObjectivesStatus();
    Routine WaitTillBoardStopAndCheckObjectives();

    Running pendingCheck;
    bool useObjectivesToWin = false;
};

}  // namespace Match3
