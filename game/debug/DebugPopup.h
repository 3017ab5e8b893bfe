#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/debug/ButtonColor.h"

namespace Root {

/// A window of the developers' tools, over the game. ROOT_CommonDebugPanel shows one at a time. What a window
/// offers is made when it is first opened: the tools are there before what they act on.
class DebugPopup : public Component {
    DESCRIBED(DebugPopup, Component)
public:
    void Enabled() override;

protected:
    /// Makes its buttons.
    virtual void Build() = 0;
    /// Shows how things stand, each time it is opened.
    virtual void Refresh() = 0;

private:
    Ref<engine::Button> closeButton;
    bool isBuilt = false;
};

}  // namespace Root
