#pragma once

#include "game/mechanics/BaseBalanceConfig.h"
#include "game/mechanics/BaseBalanceManager.h"

// The merge genre's balance. It has no values of its own in the code: they all stand in its tables.

namespace Merge {

class MRG_MechanicValues : public Common::MechanicValues {
    DESCRIBED(MRG_MechanicValues, Common::MechanicValues)
};

class MRG_BalanceConfig : public Mechanics::BaseBalanceConfig {
    DESCRIBED(MRG_BalanceConfig, Mechanics::BaseBalanceConfig)
};

class MRG_BalanceManager : public Mechanics::BaseBalanceManager {
    DESCRIBED(MRG_BalanceManager, Mechanics::BaseBalanceManager)
};

}  // namespace Merge
