#pragma once

#include "game/match3/goals/M3_Objective.h"

namespace Match3 {

/// Moves after which so many groups follow upon one another.
class M3_ObjectiveCombo : public M3_Objective {
    DESCRIBED(M3_ObjectiveCombo, M3_Objective)
public:
    int minimumGroupsCountToScore = 2;

    void Init() override;

protected:
    void UnsubscribeFromEvents() override;

private:
    void OnComboMatched(int groups);
    void OnPlayerPerformedAction() { comboScoredForThisMove = false; }

    bool comboScoredForThisMove = false;
};

}  // namespace Match3
