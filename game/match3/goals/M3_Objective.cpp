/*
 * Common behaviour of match-3 goals: reading the reward, taking a point back, and scoring with a
 * flight to the HUD.
 */
#include "game/match3/goals/M3_Objective.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/Report.h"
#include "game/match3/core/M3_EventManager.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/goals/M3_ObjectivesManager.h"
#include "game/match3/ui/M3_UIManager.h"

namespace Match3 {

DESCRIBE(M3_Objective) {
    FIELDS(isWinCondition, isLoseCondition);
}

/// Which of them the HUD shows is up to the level, so that this one doesn't open a panel by itself.
void M3_Objective::Init() {
    // The conflict is reported, but initialization goes on with both flags set.
    if (isWinCondition && isLoseCondition)
        Root::Report::InspectorError("Objective for level simultaneously set to be Win and Lose condition");
    // The configured reward stays unless the sheets supply a value.
    if (std::uint32_t points = 0; TryGetScoreFromSheets("pointsForSideObjective", points)) reward = points;
}

void M3_Objective::SubtractScore() {
    // Keeps the count from going below zero and leaves a completed goal untouched.
    if (IsComplete() || count <= 0) return;
    --count;
    OnScoreChanged();
    Root::Managers::EventManager()->OnSideObjectiveProgress(this, count, goal);
}

M3_EventManager* M3_Objective::Events() {
    return M3_Managers::EventManager();
}

bool M3_Objective::IsScoring() {
    return M3_Managers::ObjectivesManager()->ObjectivesScoringEnabled();
}

void M3_Objective::ScoreInTurn(const Component* gathered) {
    if (!IsScoring()) return;
    const Ref<M3_UIManager> interface = M3_Managers::UIManager();
    // Comes before Score, which may complete the goal; afterwards the last gathered piece would
    // fail the IsComplete check and not fly.
    if (gathered && interface && !IsComplete())
        interface->Gather(*this, gathered->object->transform.WorldPosition());
    Score();
}

}  // namespace Match3
