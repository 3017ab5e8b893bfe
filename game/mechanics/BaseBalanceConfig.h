#pragma once

#include "engine/base/OrderedMap.h"
#include "engine/scene/Component.h"
#include "game/mechanics/MechanicValues.h"

namespace Mechanics {

/// A genre's values before any level: those that its code knows, and the others from its tables. The genres will
/// have them filled at the start.
class BaseBalanceConfig : public engine::Component {
    DESCRIBED(BaseBalanceConfig, engine::Component)
public:
    engine::Ref<Common::MechanicValues> DefaultMechanicValues;
    engine::OrderedMap<std::string, std::string> RestOfMasterValues;
};

}  // namespace Mechanics
