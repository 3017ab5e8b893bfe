#pragma once

#include <string>

#include "game/timemanagement/goals/TM_Objective.h"

/// Side goals about what guests order, and whether they get it.

namespace TimeManagement {

class TM_Customer;
class TM_Order;

/// What can't happen to the orders of some guests, or of anybody. Their names begin with the listed ones.
class OrderRestriction : public TM_Objective {
    DESCRIBED(OrderRestriction, TM_Objective)
public:
    Names customerNames;

    bool IsAbout(const TM_Customer& guest) const;

protected:
    void ForbidOrdersThatEnd(bool successfully);
};

/// Nobody leaves unserved.
class DontFailOrderSideObjective : public OrderRestriction {
    DESCRIBED(DontFailOrderSideObjective, OrderRestriction)
protected:
    void Listen() override { ForbidOrdersThatEnd(false); }
};

/// Somebody gets nothing.
class DontServeCustomersSideObjective : public OrderRestriction {
    DESCRIBED(DontServeCustomersSideObjective, OrderRestriction)
protected:
    void Listen() override { ForbidOrdersThatEnd(true); }
};

/// Whatever a guest wants comes in one go.
class SideObjectiveFullOrdersOnly : public TM_Objective {
    DESCRIBED(SideObjectiveFullOrdersOnly, TM_Objective)
protected:
    void Listen() override;
};

/// So many orders of one guest, or of anybody.
class SideObjectiveServeCharacterNTimes : public TM_Objective {
    DESCRIBED(SideObjectiveServeCharacterNTimes, TM_Objective)
public:
    std::string customerName;

protected:
    void Listen() override;
};

/// A guest who orders again and again is served every time.
class SideObjectiveServeOrderBeforeTimeout : public TM_Objective {
    DESCRIBED(SideObjectiveServeOrderBeforeTimeout, TM_Objective)
public:
    std::string targetCustomerName;

protected:
    void Listen() override;

private:
    void OnOrderComplete(TM_Order& order, bool success);
};

/// So many things done for guests on the spot.
class SideObjectiveServeNSimpleServices : public TM_Objective {
    DESCRIBED(SideObjectiveServeNSimpleServices, TM_Objective)
public:
    Names customers;
    Names places;

protected:
    void Listen() override;
};

}  // namespace TimeManagement
