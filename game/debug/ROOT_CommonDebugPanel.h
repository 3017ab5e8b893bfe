#pragma once

#include "engine/scene/Component.h"

namespace Root {

/// The tools that are there on every screen. There are none yet.
class ROOT_CommonDebugPanel : public engine::Component {
    DESCRIBED(ROOT_CommonDebugPanel, engine::Component)
public:
    void Init() {}
    void Hide() {}
};

}  // namespace Root
