#pragma once

#include <string_view>

#include "game/debug/ROOT_DebugPanel.h"

namespace Root {

/// The tools for a level that is played. It has none of its own yet: those of the genre lie on it.
class ROOT_LevelDebugPanel : public ROOT_DebugPanel {
    DESCRIBED(ROOT_LevelDebugPanel, ROOT_DebugPanel)
public:
    /// Those that lie on it, whichever level it is.
    void HideAllPanels(std::string_view levelId);

protected:
    void InitButtons() override {}
};

}  // namespace Root
