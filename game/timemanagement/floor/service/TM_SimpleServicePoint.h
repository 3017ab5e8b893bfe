#pragma once

#include "game/timemanagement/floor/service/TM_ServicePoint.h"

namespace TimeManagement {

/// Where a worker does something for a guest on the spot: at a TM_OrderTargetSimple.
class TM_SimpleServicePoint : public TM_ServicePoint {
    DESCRIBED(TM_SimpleServicePoint, TM_ServicePoint)
protected:
    Routine Serving(Ref<TM_Operative> worker, Callback onFinish) override;
    /// From now on the next place can also be tapped.
    Routine UnlockNextTarget() override;
    /// What is said here stands in the scene as it is.
    std::string TextOf(const std::string& line) const override { return line; }
};

}  // namespace TimeManagement
