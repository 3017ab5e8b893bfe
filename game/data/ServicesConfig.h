#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// Marks the object that holds the settings of outside services.
class ServicesConfig : public Component {
    DESCRIBED(ServicesConfig, Component)
};

}  // namespace Root
