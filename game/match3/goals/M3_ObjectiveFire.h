#pragma once

#include "game/match3/goals/M3_MeterObjective.h"

namespace Match3 {

/// The opponent in a duel catches fire.
class M3_ObjectiveFire : public M3_MeterObjective {
    DESCRIBED(M3_ObjectiveFire, M3_MeterObjective)
protected:
    Event& MeterFull(M3_EventManager& events) const override;
};

}  // namespace Match3
