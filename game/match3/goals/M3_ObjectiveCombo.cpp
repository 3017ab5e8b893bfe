/*
 * Scores at most once per player action, when a combo reaches the minimum number of groups. The
 * flag set by scoring is cleared by the next action.
 */
#include "game/match3/goals/M3_ObjectiveCombo.h"

#include "engine/data/Describe.h"
#include "game/match3/core/M3_EventManager.h"

namespace Match3 {

DESCRIBE(M3_ObjectiveCombo) {
    FIELDS(minimumGroupsCountToScore);
}

void M3_ObjectiveCombo::Init() {
    M3_Objective::Init();
    comboScoredForThisMove = false;
    Events()->ComboMatched.Connect(this, &M3_ObjectiveCombo::OnComboMatched);
    Events()->PlayerPerformedAction.Connect(this, &M3_ObjectiveCombo::OnPlayerPerformedAction);
}

void M3_ObjectiveCombo::UnsubscribeFromEvents() {
    if (!Events()) return;
    Events()->ComboMatched.Disconnect(this, &M3_ObjectiveCombo::OnComboMatched);
    Events()->PlayerPerformedAction.Disconnect(this, &M3_ObjectiveCombo::OnPlayerPerformedAction);
}

void M3_ObjectiveCombo::OnComboMatched(int groups) {
    // With a minimum of 3, combos of 2, 3 and 4 groups in one move score once, at 3.
    if (!IsScoring() || comboScoredForThisMove || groups < minimumGroupsCountToScore) return;
    comboScoredForThisMove = true;
    Score();
}

}  // namespace Match3
