#include "game/minigames/elements/FirstMove.h"

#include "engine/data/Describe.h"
#include "engine/draw/Screen.h"
#include "engine/input/Input.h"
#include "game/minigames/ROOT_Minigame.h"
#include "game/minigames/ROOT_MinigamePopup.h"
#include "game/minigames/elements/MinigameElement.h"

namespace Root {

DESCRIBE(FirstMove) {
    FIELDS(way);
}

void FirstMove::Enabled() {
    pressedAt = engine::Input::Main().position;
}

void FirstMove::Update() {
    const engine::Input::Pointer& finger = engine::Input::Main();
    if (finger.press.wentDown) pressedAt = finger.position;
    if (IsMade() || engine::Input::Of("Action Right").wentDown) object->SetActive(false);
}

/// What doesn't answer isn't touched.
bool FirstMove::IsMade() const {
    const engine::Input::Pointer& finger = engine::Input::Main();
    if (way > 0)
        return finger.press.isHeld && Distance(finger.position, pressedAt) > way * engine::Screen::Size().y;
    const ROOT_Minigame* const minigame = MinigameElement::GetMinigame(*object);
    return minigame && minigame->MinigamePopup && minigame->MinigamePopup->Touched();
}

}  // namespace Root
