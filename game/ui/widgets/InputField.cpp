/*
 * Makes the engine's text field selectable and reports the selected field to the input manager.
 */
#include "game/ui/widgets/InputField.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/selection/SelectableWidgets.h"

namespace Root {

DESCRIBE(InputField) {}

void InputField::Created() {
    engine::TextField::Created();
    SelectableObject::Provide<SelectableInputField>(*object);
}

void InputField::Selected() {
    // Set before the engine's part, so whatever that runs already finds this field active.
    if (ROOT_InputManager* const input = Managers::InputManager()) input->activeInputField = this;
    engine::TextField::Selected();
}

}  // namespace Root
