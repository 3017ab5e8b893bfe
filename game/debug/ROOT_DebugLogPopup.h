#pragma once

#include "engine/scene/Component.h"

namespace Root {

/// Lists the problems of this run on the screen. It can't yet.
class ROOT_DebugLogPopup : public engine::Component {
    DESCRIBED(ROOT_DebugLogPopup, engine::Component)
public:
    void ClearLogs() {}
};

}  // namespace Root
