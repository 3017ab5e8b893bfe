#pragma once

#include "engine/base/OrderedMap.h"
#include "game/core/genre/MechanicComponent.h"
#include "game/mechanics/MechanicValues.h"

namespace Mechanics {

/// A genre's values before any level: those that its code knows, which stand in the MechanicValues on the same
/// object, and the others from its tables.
class BaseBalanceConfig : public MechanicComponent {
    DESCRIBED(BaseBalanceConfig, MechanicComponent)
public:
    Ref<Common::MechanicValues> DefaultMechanicValues;
    OrderedMap<std::string, std::string> RestOfMasterValues;

    void Started() override;

private:
    Routine TakeMasterValues();
};

}  // namespace Mechanics
