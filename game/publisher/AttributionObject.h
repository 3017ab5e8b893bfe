#pragma once

#include <string>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// Stands in a scene of a build that reports to the attribution service. Without it that service isn't started.
class AttributionObject : public Component {
    DESCRIBED(AttributionObject, Component)
public:
    std::string developerKey;
};

}  // namespace Root
