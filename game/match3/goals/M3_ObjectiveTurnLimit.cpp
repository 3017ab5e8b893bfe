/*
 * Counts the player's actions against a limit and fails the level when they run out. An action or
 * a change of the limit goes through CheckStatus, which marks the goal and announces it;
 * OnBoardFinishedMoving makes the failure final.
 */
#include "game/match3/goals/M3_ObjectiveTurnLimit.h"

#include "engine/data/Describe.h"
#include "game/match3/core/M3_CONSTANTS.h"
#include "game/match3/core/M3_EventManager.h"

namespace Match3 {

DESCRIBE(M3_ObjectiveTurnLimit) {}

void M3_ObjectiveTurnLimit::Init() {
    M3_Objective::Init();
    Events()->PlayerPerformedAction.Connect(this, &M3_ObjectiveTurnLimit::Score);
    Events()->BoardFinishedMoving.Connect(this, &M3_ObjectiveTurnLimit::OnBoardFinishedMoving);
    Events()->TurnLimitForceChanged.Connect(this, &M3_ObjectiveTurnLimit::ChangeTurnLimit);
}

void M3_ObjectiveTurnLimit::UnsubscribeFromEvents() {
    if (!Events()) return;
    Events()->PlayerPerformedAction.Disconnect(this, &M3_ObjectiveTurnLimit::Score);
    Events()->BoardFinishedMoving.Disconnect(this, &M3_ObjectiveTurnLimit::OnBoardFinishedMoving);
    Events()->TurnLimitForceChanged.Disconnect(this, &M3_ObjectiveTurnLimit::ChangeTurnLimit);
}

void M3_ObjectiveTurnLimit::Score() {
    // Once the limit is reached nothing more is counted, until added moves clear the mark.
    if (complete) return;
    ++count;
    OnScoreChanged();
    CheckStatus();
}

/// The last move doesn't end the level yet: what it sets off may bring new ones.
void M3_ObjectiveTurnLimit::CheckStatus() {
    const bool isReached = count >= goal;
    // Announces changes only. With a goal of 10 the tenth action sets Fail; 5 more moves make the
    // goal 15, so the status returns to None and is announced again.
    if (isReached == complete) return;
    complete = isReached;
    ObjectiveStatus = isReached ? ObjectiveStatusEnum::Fail : ObjectiveStatusEnum::None;
    Events()->SideObjectiveStatusChanged.Raise(this);
}

void M3_ObjectiveTurnLimit::ChangeTurnLimit(int change) {
    goal += change;
    OnScoreChanged();
    CheckStatus();
}

void M3_ObjectiveTurnLimit::OnBoardFinishedMoving() {
    // Compares anew, so moves added while the board was still moving avert the loss.
    if (count >= goal) Complete(false);
}

std::string M3_ObjectiveTurnLimit::FailPopupTextLangKey() const {
    return M3_CONSTANTS::TURN_LIMIT_REACHED_LANG_KEY;
}

}  // namespace Match3
