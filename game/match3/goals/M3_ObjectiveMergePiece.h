#pragma once

#include "game/match3/goals/M3_PieceEventObjective.h"

namespace Match3 {

/// So many pieces merged; each of the two counts.
class M3_ObjectiveMergePiece : public M3_PieceEventObjective {
    DESCRIBED(M3_ObjectiveMergePiece, M3_PieceEventObjective)
public:
    void Complete(bool success) override;

protected:
    Event& CountedEvent(M3_EventManager& events) const override;
};

}  // namespace Match3
