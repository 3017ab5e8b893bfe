#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// The tools that are there on every screen. There are none yet.
class ROOT_CommonDebugPanel : public Component {
    DESCRIBED(ROOT_CommonDebugPanel, Component)
public:
    void Init() {}
    void Hide() {}
};

}  // namespace Root
