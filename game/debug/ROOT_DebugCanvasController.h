#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

class ROOT_CommonDebugPanel;
class ROOT_LevelDebugPanel;

/// Stands on the sheet with the developers' tools, and brings them to the debug manager.
class ROOT_DebugCanvasController : public Component {
    DESCRIBED(ROOT_DebugCanvasController, Component)
public:
    Ref<ROOT_LevelDebugPanel> levelDebugPanel;
    Ref<ROOT_CommonDebugPanel> debugControl;

    void Created() override;
};

}  // namespace Root
