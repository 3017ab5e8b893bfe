#pragma once

#include "game/match3/goals/M3_PieceEventObjective.h"

namespace Match3 {

/// So many pieces made by matches.
class M3_ObjectiveCreatePieceByMatching : public M3_PieceEventObjective {
    DESCRIBED(M3_ObjectiveCreatePieceByMatching, M3_PieceEventObjective)
protected:
    Event& CountedEvent(M3_EventManager& events) const override;
};

}  // namespace Match3
