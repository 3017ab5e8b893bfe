#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// Lists the problems of this run on the screen. It can't yet.
class ROOT_DebugLogPopup : public Component {
    DESCRIBED(ROOT_DebugLogPopup, Component)
public:
    void ClearLogs() {}
};

}  // namespace Root
