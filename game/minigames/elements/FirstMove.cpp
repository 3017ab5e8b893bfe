/*
 * Takes its object off the screen once the player has made the move that it hints at. Update asks
 * IsMade, which knows three ways to answer: keys or a stick where nothing is dragged, a touch of
 * the popup where way is 0, and otherwise a press that travels far enough from pressedAt.
 */
#include "game/minigames/elements/FirstMove.h"

#include "engine/data/Describe.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/input/Input.h"
#include "game/minigames/ROOT_Minigame.h"
#include "game/minigames/ROOT_MinigamePopup.h"
#include "game/minigames/elements/MinigameElement.h"
#include "game/minigames/elements/MinigameHand.h"

namespace Root {

DESCRIBE(FirstMove) {
    FIELDS(way);
}

void FirstMove::Enabled() {
    // A press that is already held when the hint appears is measured from here, not from an older
    // place.
    pressedAt = engine::Input::Main().position;
}

void FirstMove::Update() {
    if (IsMade()) object->SetActive(false);
}

/// What doesn't answer isn't touched.
bool FirstMove::IsMade() {
    const ROOT_Minigame* const minigame = MinigameElement::GetMinigame(*object);
    const ROOT_MinigamePopup* const popup = minigame ? minigame->MinigamePopup.Get() : nullptr;
    const engine::Press keys = engine::Input::Of("Action Right");
    if (minigame && !minigame->IsDragged() &&
        (way > 0 ? engine::Input::Axis("Move Horizontal") != 0 : keys.wentDown))
        return true;
    // Without a popup a tap can't be noticed, so the hint stays.
    if (way <= 0) return popup && popup->Touched();

    const auto* const hand = popup ? popup->object->GetBelow<MinigameHand>() : nullptr;
    const bool isByHand = hand && hand->hand->IsActive();
    const engine::Press press = isByHand ? keys : engine::Input::Main().press;
    const Vector2 place = isByHand ? Camera::Main()->WorldToScreen(hand->hand->transform.WorldPosition())
                                   : engine::Input::Main().position;
    // Set before the distance is taken, so a new press starts at zero. With way 0.1 and a screen
    // 1000 high, it must then travel more than 100.
    if (press.wentDown) pressedAt = place;
    return press.isHeld && Distance(place, pressedAt) > way * engine::Screen::Size().y;
}

}  // namespace Root
