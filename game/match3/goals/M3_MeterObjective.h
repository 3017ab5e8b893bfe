#pragma once

#include "game/match3/goals/M3_Objective.h"

namespace Match3 {

class M3_Character;

/// How often one of the opponent's meters fills in a duel.
class M3_MeterObjective : public M3_Objective {
    DESCRIBED(M3_MeterObjective, M3_Objective)
public:
    void Init() override;

protected:
    using Event = Signal<M3_Character*>;
    virtual Event& MeterFull(M3_EventManager& events) const = 0;

    void UnsubscribeFromEvents() override;

private:
    void OnMeterFull(M3_Character* character);
};

}  // namespace Match3
