#pragma once

#include <functional>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace engine {
class Button;
}  // namespace engine

namespace Root {

class ROOT_CommonDebugPanel;

/// A button among the common tools that knows what it does: whoever adds a tool derives it, and the panel stays as
/// it is. Most open a popup by ROOT_CommonDebugPanel::OpenDebugPopup.
class DebugPanelButton : public Component {
    DESCRIBED(DebugPanelButton, Component)
public:
    engine::Button* Button() const { return button; }
    void Init(ROOT_CommonDebugPanel& panel) { InternalInit(panel); }

protected:
    /// Says what a click does, by AddButtonAction.
    virtual void InternalInit(ROOT_CommonDebugPanel& panel) = 0;
    void AddButtonAction(std::function<void()> onClick, const std::function<void()>& initAction = {});

private:
    Ref<engine::Button> button;
};

}  // namespace Root
