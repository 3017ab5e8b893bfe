#pragma once

#include "game/timemanagement/floor/service/TM_ServicePoint.h"

namespace TimeManagement {

/// Where a worker deals with a guest in a line of the cash desk.
class TM_CheckoutPoint : public TM_ServicePoint {
    DESCRIBED(TM_CheckoutPoint, TM_ServicePoint)
};

}  // namespace TimeManagement
