#pragma once

#include "game/timemanagement/floor/guests/TM_OrderTargetOccupiable.h"

namespace TimeManagement {

/// A table. Scripts send guests to any free one by the word "TABLE".
class TM_OrderTargetTable : public TM_OrderTargetOccupiable {
    DESCRIBED(TM_OrderTargetTable, TM_OrderTargetOccupiable)
};

}  // namespace TimeManagement
