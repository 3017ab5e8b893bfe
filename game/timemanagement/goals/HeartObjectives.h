#pragma once

#include "game/timemanagement/goals/TM_Objective.h"

/// Side goals about the mood of guests, in hearts.

namespace TimeManagement {

/// So many guests who pay in a good mood.
class SideObjectiveServeWithSatisfaction : public TM_Objective {
    DESCRIBED(SideObjectiveServeWithSatisfaction, TM_Objective)
public:
    float targetSatisfaction = 0;

protected:
    void Listen() override;
};

class SideObjectiveDontCheckoutWithLessThanNHearts : public TM_Objective {
    DESCRIBED(SideObjectiveDontCheckoutWithLessThanNHearts, TM_Objective)
public:
    int minimumHearts = 0;

protected:
    void Listen() override;
};

/// Nobody ever has fewer hearts, wherever they are.
class SideObjectiveDontGetLessThanNHearts : public TM_Objective {
    DESCRIBED(SideObjectiveDontGetLessThanNHearts, TM_Objective)
public:
    int minimumHearts = 0;

protected:
    void Listen() override;
};

}  // namespace TimeManagement
