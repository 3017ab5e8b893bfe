/*
 * Links a sub controller to its main controller and, on detaching, has that controller remove it.
 */
#include "game/mechanics/PlayerSubController.h"

#include <utility>

#include "game/mechanics/BasePlayerController.h"

namespace Mechanics {

void PlayerSubController::Attach(BasePlayerController* controller) {
    mainController = controller;
}

void PlayerSubController::Detach() {
    // The link is emptied before the call, so a second Detach, even from within
    // RemoveSubController, does nothing.
    if (BasePlayerController* const controller = std::exchange(mainController, nullptr))
        controller->RemoveSubController(this);
}

}  // namespace Mechanics
