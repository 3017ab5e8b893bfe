/*
 * Scores once for each group that a move has made, if it is of a wanted kind and its length lies
 * within the limits.
 */
#include "game/match3/goals/M3_ObjectiveMatchMoreThan3.h"

#include "engine/data/Describe.h"
#include "game/match3/board/MatchedGroup.h"
#include "game/match3/core/M3_EventManager.h"

namespace Match3 {

DESCRIBE(M3_ObjectiveMatchMoreThan3) {
    FIELDS(minGroupLengthToScore, maxGroupLengthToScore);
}

void M3_ObjectiveMatchMoreThan3::SubscribeToEvents() {
    Events()->GroupScoredByMove.Connect(this, &M3_ObjectiveMatchMoreThan3::OnGroupScored);
}
void M3_ObjectiveMatchMoreThan3::UnsubscribeFromEvents() {
    if (Events()) Events()->GroupScoredByMove.Disconnect(this, &M3_ObjectiveMatchMoreThan3::OnGroupScored);
}

void M3_ObjectiveMatchMoreThan3::OnGroupScored(MatchedGroup* group) {
    if (!group || !IsTarget(group->PieceTypeId)) return;
    const int length = group->PiecesCount();
    // Both limits are inclusive. With 4 and 0 a group of 3 is ignored and any from 4 up counts;
    // with 4 and 4 a group of 5 no longer does.
    if (length >= minGroupLengthToScore && (maxGroupLengthToScore == 0 || length <= maxGroupLengthToScore))
        ScoreInTurn();
}

}  // namespace Match3
