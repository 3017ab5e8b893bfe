/*
 * Gives sheets of developers' tools their common life: set up once, shown, hidden, and switched on
 * or off together with the sheets below them. Init lets the derived class add its sub-panels first
 * and its buttons second. The adding methods gather the controls that SetButtonsState later goes
 * through, so a button that was not added is out of its reach.
 */
#include "game/debug/ROOT_DebugPanel.h"

#include <utility>

#include "engine/data/Describe.h"
#include "engine/input/Key.h"
#include "engine/scene/Object.h"
#include "engine/ui/Widget.h"
#include "game/core/Managers.h"
#include "game/debug/ROOT_DebugManager.h"

namespace Root {

DESCRIBE(ROOT_DebugPanel) {}

void ROOT_DebugPanel::Init() {
    // The order of the tests matters: without a manager the exchange is not reached, so the flag
    // stays false and a later Init can still do the work.
    if (!Managers::DebugManager() || std::exchange(isInitialized, true)) return;
    InitPanels();
    InitButtons();
}

void ROOT_DebugPanel::Show() {
    object->SetActive(true);
    OnShow();
}

void ROOT_DebugPanel::Hide() {
    object->SetActive(false);
    OnHide();
}

void ROOT_DebugPanel::SetButtonsState(bool isEnabled) const {
    for (const Ref<engine::Widget>& control : debugControls)
        if (control) control->SetInteractable(isEnabled);
    // Goes down through sheets at any depth, so a sheet must never end up below itself, or this
    // would not return.
    for (const Ref<ROOT_DebugPanel>& panel : subPanels)
        if (panel) panel->SetButtonsState(isEnabled);
}

void ROOT_DebugPanel::AddButton(engine::Widget* button) {
    if (button) debugControls.emplace_back(button);
}

void ROOT_DebugPanel::AddButtonWithListener(engine::Button* button, const Action& onClick) {
    if (!button) return;
    button->clicked.Connect(this, onClick);
    AddButton(button);
}

void ROOT_DebugPanel::AddButtonWithListenerAndShortcut(engine::Button* button, const Action& onClick,
                                                       engine::Key key) {
    if (!button) return;
    AddButtonWithListener(button, onClick);
    // The key calls the action and not the button, so it also works while the button is switched
    // off. A sheet without the button claims no key.
    Managers::DebugManager()->AddDebugShortcut(key, onClick);
}

}  // namespace Root
