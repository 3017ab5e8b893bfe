#pragma once

#include "game/timemanagement/floor/guests/TM_OrderTarget.h"

namespace TimeManagement {

/// The guests' side of the cash desk.
class TM_CheckoutTarget : public TM_OrderTarget {
    DESCRIBED(TM_CheckoutTarget, TM_OrderTarget)
};

}  // namespace TimeManagement
