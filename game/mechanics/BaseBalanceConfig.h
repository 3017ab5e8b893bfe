#pragma once

#include "engine/base/OrderedMap.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/mechanics/MechanicValues.h"

namespace Mechanics {

/// A genre's values before any level: those that its code knows, and the others from its tables. The genres will
/// have them filled at the start.
class BaseBalanceConfig : public Component {
    DESCRIBED(BaseBalanceConfig, Component)
public:
    Ref<Common::MechanicValues> DefaultMechanicValues;
    OrderedMap<std::string, std::string> RestOfMasterValues;
};

}  // namespace Mechanics
