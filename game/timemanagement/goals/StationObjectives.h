#pragma once

#include <string>

#include "game/timemanagement/goals/TM_Objective.h"

/// Side goals about cookers, and stations that have to be filled up.

namespace TimeManagement {

/// Nothing burns: of these goods, in these cookers.
class SideObjectiveDontBurnItems : public TM_Objective {
    DESCRIBED(SideObjectiveDontBurnItems, TM_Objective)
public:
    Names cookerNames;
    Names itemNames;

protected:
    void Listen() override;
};

/// One station, or any, is filled up so many times.
class SideObjectiveRestockNStockers : public TM_Objective {
    DESCRIBED(SideObjectiveRestockNStockers, TM_Objective)
public:
    std::string stockerName;
    bool countAllStockers = false;

protected:
    void Listen() override;
};

/// Stations are never filled up too much.
class SideObjectiveMaximumStockerValue : public TM_Objective {
    DESCRIBED(SideObjectiveMaximumStockerValue, TM_Objective)
public:
    int maximumValue = 0;
    Names stockerNames;

protected:
    void Listen() override;
};

/// Stations never run low.
class SideObjectiveMinimumStockerValue : public TM_Objective {
    DESCRIBED(SideObjectiveMinimumStockerValue, TM_Objective)
public:
    int minimumValue = 0;
    Names stockerNames;

protected:
    void Listen() override;
};

}  // namespace TimeManagement
