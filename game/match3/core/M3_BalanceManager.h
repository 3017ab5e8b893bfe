#pragma once

#include "game/mechanics/BaseBalanceConfig.h"
#include "game/mechanics/BaseBalanceManager.h"

// The genre's balance. It has no values of its own in the code: they all stand in its tables.

namespace Match3 {

class M3_MechanicValues : public Common::MechanicValues {
    DESCRIBED(M3_MechanicValues, Common::MechanicValues)
};

class M3_BalanceConfig : public Mechanics::BaseBalanceConfig {
    DESCRIBED(M3_BalanceConfig, Mechanics::BaseBalanceConfig)
};

class M3_BalanceManager : public Mechanics::BaseBalanceManager {
    DESCRIBED(M3_BalanceManager, Mechanics::BaseBalanceManager)
};

}  // namespace Match3
