#pragma once

#include "game/core/DictionaryEvent.h"
#include "game/match3/goals/M3_NodeObjective.h"

namespace Match3 {

class Piece;

/// Counts what happens to these pieces, one by one. A kind only says what that is.
class M3_PieceEventObjective : public M3_NodeObjective {
    DESCRIBED(M3_PieceEventObjective, M3_NodeObjective)
protected:
    using Event = Root::DictionaryEvent<PieceTypeId, Piece*>;
    virtual Event& CountedEvent(M3_EventManager& events) const = 0;

    void SubscribeToEvents() final;
    void UnsubscribeFromEvents() final;

private:
    void OnCounted(Piece* piece);
};

}  // namespace Match3
