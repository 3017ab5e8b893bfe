#pragma once

#include "engine/scene/Component.h"

namespace Root {

class ROOT_CommonDebugPanel;
class ROOT_LevelDebugPanel;

/// Stands on the sheet with the developers' tools, and brings them to the debug manager.
class ROOT_DebugCanvasController : public engine::Component {
    DESCRIBED(ROOT_DebugCanvasController, engine::Component)
public:
    engine::Ref<ROOT_LevelDebugPanel> levelDebugPanel;
    engine::Ref<ROOT_CommonDebugPanel> debugControl;

    void Created() override;
};

}  // namespace Root
