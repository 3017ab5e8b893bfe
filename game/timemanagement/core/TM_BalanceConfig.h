#pragma once

#include "game/mechanics/BaseBalanceConfig.h"

namespace TimeManagement {

/// The genre's values before any level; they stand in the TM_MechanicValues beside it.
class TM_BalanceConfig : public Mechanics::BaseBalanceConfig {
    DESCRIBED(TM_BalanceConfig, Mechanics::BaseBalanceConfig)
};

}  // namespace TimeManagement
