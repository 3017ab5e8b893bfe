/*
 * Scores merged pieces through the PieceMerged event, and tells the rest of the game when the goal
 * is met.
 */
#include "game/match3/goals/M3_ObjectiveMergePiece.h"

#include "engine/data/Describe.h"
#include "game/match3/core/M3_EventManager.h"

namespace Match3 {

DESCRIBE(M3_ObjectiveMergePiece) {}

M3_PieceEventObjective::Event& M3_ObjectiveMergePiece::CountedEvent(M3_EventManager& events) const {
    return events.PieceMerged;
}

void M3_ObjectiveMergePiece::Complete(bool success) {
    M3_PieceEventObjective::Complete(success);
    // A failed goal mustn't report its kinds as merged; on success the event goes out once per
    // kind.
    if (!success) return;
    for (const PieceTypeId& type : TargetTypes()) Events()->AllRequiredPiecesMerged.Raise(type);
}

}  // namespace Match3
