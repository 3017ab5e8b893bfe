#pragma once

#include <string_view>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// The tools for a level that is played. There are none yet.
class ROOT_LevelDebugPanel : public Component {
    DESCRIBED(ROOT_LevelDebugPanel, Component)
public:
    void Init() {}
    /// All but the one of this name.
    void HideAllPanels(std::string_view except) { (void)except; }
};

}  // namespace Root
