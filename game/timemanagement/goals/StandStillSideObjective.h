#pragma once

#include "game/timemanagement/goals/TM_Objective.h"

namespace TimeManagement {

/// Workers take a rest: so many times nobody sends them anywhere for a while.
class StandStillSideObjective : public TM_Objective {
    DESCRIBED(StandStillSideObjective, TM_Objective)
public:
    Names _operativeNames;
    float timeout = 10;  ///< seconds

    void Update() override;

protected:
    void Listen() override;

private:
    float _timer = 0;
    bool _countDown = false;
};

}  // namespace TimeManagement
