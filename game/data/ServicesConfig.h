#pragma once

#include "engine/scene/Component.h"

namespace Root {

/// Marks the object that holds the settings of outside services.
class ServicesConfig : public engine::Component {
    DESCRIBED(ServicesConfig, engine::Component)
};

}  // namespace Root
