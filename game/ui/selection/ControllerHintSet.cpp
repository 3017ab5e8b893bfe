/*
 * Finds the picture for a gamepad button, shows it in a given colour, and hides them all again.
 * Show leaves the other pictures as they are, so one shown earlier stays until HideAll.
 */
#include "game/ui/selection/ControllerHintSet.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/ui/Image.h"

namespace Root {

DESCRIBE(ControllerHintSet) {
    FIELDS(controllerHintUp, controllerHintDown, controllerHintRight, controllerHintLeft, controllerHintAny);
}

// None, or a value without a case of its own, gets the picture for any button.
Object* ControllerHintSet::Of(ActionButtonType button) const {
    switch (button) {
        case ActionButtonType::ButtonDown: return controllerHintDown;
        case ActionButtonType::ButtonRight: return controllerHintRight;
        case ActionButtonType::ButtonLeft: return controllerHintLeft;
        case ActionButtonType::ButtonUp: return controllerHintUp;
        case ActionButtonType::None: break;
    }
    return controllerHintAny;
}

// Null when this button has no picture in the set. A hint without an image is still shown, only
// not coloured.
Object* ControllerHintSet::Show(ActionButtonType button, const Color& color) const {
    Object* const hint = Of(button);
    if (!hint) return nullptr;
    hint->SetActive(true);
    if (auto* const picture = hint->Get<engine::Image>()) picture->color = color;
    return hint;
}

void ControllerHintSet::HideAll() const {
    for (const auto& hint :
         {controllerHintUp, controllerHintDown, controllerHintRight, controllerHintLeft, controllerHintAny})
        if (hint) hint->SetActive(false);
}

}  // namespace Root
