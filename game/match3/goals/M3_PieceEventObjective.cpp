/*
 * Links a goal to an event that is keyed by piece kind. The subclass picks the event through
 * CountedEvent, and each piece it reports goes to ScoreInTurn.
 */
#include "game/match3/goals/M3_PieceEventObjective.h"

#include "engine/data/Describe.h"
#include "game/match3/pieces/Piece.h"

namespace Match3 {

DESCRIBE(M3_PieceEventObjective) {}

void M3_PieceEventObjective::SubscribeToEvents() {
    for (const PieceTypeId& type : TargetTypes())
        CountedEvent(*Events()).Subscribe(type, this, &M3_PieceEventObjective::OnCounted);
}

void M3_PieceEventObjective::UnsubscribeFromEvents() {
    if (!Events()) return;
    // Goes through the same kinds as on subscribing, so TargetTypes has to give the same list both
    // times, or a handler stays behind.
    for (const PieceTypeId& type : TargetTypes())
        CountedEvent(*Events()).Unsubscribe(type, this, &M3_PieceEventObjective::OnCounted);
}

void M3_PieceEventObjective::OnCounted(Piece* piece) {
    ScoreInTurn(piece);
}

}  // namespace Match3
