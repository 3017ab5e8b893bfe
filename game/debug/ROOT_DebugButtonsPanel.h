#pragma once

#include <string>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// Marks a row of the common tools that has a button of its own to show and hide it.
class ROOT_DebugButtonsPanel : public Component {
    DESCRIBED(ROOT_DebugButtonsPanel, Component)
public:
    std::string buttonName;  ///< what that button says
};

}  // namespace Root
