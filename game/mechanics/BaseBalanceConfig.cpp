#include "game/mechanics/BaseBalanceConfig.h"

#include "engine/data/Describe.h"

namespace Mechanics {

DESCRIBE(BaseBalanceConfig) {
    FIELDS(DefaultMechanicValues, RestOfMasterValues);
}

}  // namespace Mechanics
