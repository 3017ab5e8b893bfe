/*
 * Finds the button on its own object at creation and answers its clicks; without one it stays
 * idle.
 */
#include "game/ui/ROOT_ButtonAction.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/ui/Widget.h"

namespace Root {

DESCRIBE(ROOT_ButtonAction) {}

void ROOT_ButtonAction::Created() {
    button = object->Get<engine::Button>();
    if (button) button->clicked.Connect(this, &ROOT_ButtonAction::OnClick);
}

}  // namespace Root
