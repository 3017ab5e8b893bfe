/*
 * Registers both popups for description; the shared constructor turns off the dim, the pause, the
 * control block and the generic sound, so the level carries on beside them.
 */
#include "game/ui/ROOT_ContinuePopup.h"

#include "engine/data/Describe.h"
#include "engine/ui/Text.h"
#include "game/ui/UIElements.h"

namespace Root {

DESCRIBE(ROOT_ContinuePopup) {
    FIELDS(text);
}
DESCRIBE(ROOT_TutorialContinuePopup) {}
const ForbidBaseInstanceReplacement itself(ROOT_TutorialContinuePopup::ClassType());

ROOT_ContinuePopup::ROOT_ContinuePopup() {
    showPopupDim = pauseGame = blockGameplayControl = playGenericPopupSound = false;
}

}  // namespace Root
