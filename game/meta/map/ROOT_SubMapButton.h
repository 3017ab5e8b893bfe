#pragma once

#include <string>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// Opens a smaller map from the hub. Whoever only drags the map opens nothing.
class ROOT_SubMapButton : public Component {
    DESCRIBED(ROOT_SubMapButton, Component)
public:
    std::string subMapSceneName;

    void Started() override;
    void OnMapClick();
};

}  // namespace Root
