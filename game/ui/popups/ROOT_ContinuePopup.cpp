/*
 * Shows a prompt that neither pauses the level nor dims the screen, and that leaves the Back key
 * unhandled.
 */
#include "game/ui/popups/ROOT_ContinuePopup.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/ui/Text.h"
#include "game/ui/UIElements.h"

namespace Root {

DESCRIBE(ROOT_ContinuePopup) {
    FIELDS(text, switchContinueGo);
}
DESCRIBE(ROOT_TutorialContinuePopup) {}
const ForbidBaseInstanceReplacement tutorialContinuePopup(ROOT_TutorialContinuePopup::ClassType());

ROOT_ContinuePopup::ROOT_ContinuePopup() {
    showPopupDim = pauseGame = blockGameplayControl = playGenericPopupSound = false;
}

void ROOT_ContinuePopup::Open() {
    ROOT_Popup::Open();
    if (switchContinueGo) switchContinueGo->SetActive(false);
    if (text) text->object->SetActive(true);
}

void ROOT_ContinuePopup::Close() {
    ROOT_Popup::Close();
    // The text goes at once, while the object itself may stay visible until the closing animation
    // ends.
    if (text) text->object->SetActive(false);
}

}  // namespace Root
