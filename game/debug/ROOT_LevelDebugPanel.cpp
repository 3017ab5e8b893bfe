#include "game/debug/ROOT_LevelDebugPanel.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(ROOT_LevelDebugPanel) {}

void ROOT_LevelDebugPanel::HideAllPanels(std::string_view) {
    for (const Ref<ROOT_DebugPanel>& panel : subPanels)
        if (panel) panel->Hide();
}

}  // namespace Root
