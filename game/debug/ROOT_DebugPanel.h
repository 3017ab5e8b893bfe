#pragma once

#include <functional>
#include <vector>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace engine {
class Button;
class Widget;
enum class Key;
}  // namespace engine

namespace Root {

/// A sheet with developers' tools. Sheets may lie on one another, and what switches the buttons of one on or off
/// reaches those below it too.
class ROOT_DebugPanel : public Component {
    DESCRIBED(ROOT_DebugPanel, Component)
public:
    /// Once for each sheet; before there is a debug manager nothing happens.
    void Init();
    void AddSubPanel(ROOT_DebugPanel& panel) { subPanels.emplace_back(&panel); }
    void Show();
    void Hide();

protected:
    using Action = std::function<void()>;

    virtual void OnShow() {}
    virtual void OnHide() {}
    virtual void InitPanels() {}
    virtual void InitButtons() = 0;

    void SetButtonsState(bool isEnabled) const;
    // A sheet may do without any of its buttons.
    void AddButton(engine::Widget* button);
    void AddButtonWithListener(engine::Button* button, const Action& onClick);
    void AddButtonWithListenerAndShortcut(engine::Button* button, const Action& onClick, engine::Key key);

    std::vector<Ref<engine::Widget>> debugControls;
    std::vector<Ref<ROOT_DebugPanel>> subPanels;

private:
    bool isInitialized = false;
};

}  // namespace Root
