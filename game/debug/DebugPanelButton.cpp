/*
 * Connects a tool's action to its button and runs the optional first action at once; without a
 * button neither happens.
 */
#include "game/debug/DebugPanelButton.h"

#include "engine/data/Describe.h"
#include "engine/ui/Widget.h"

namespace Root {

DESCRIBE(DebugPanelButton) {
    NEEDS(button);
}

void DebugPanelButton::AddButtonAction(std::function<void()> onClick, const std::function<void()>& initAction) {
    if (!button) return;
    button->clicked.Connect(this, std::move(onClick));
    if (initAction) initAction();
}

}  // namespace Root
