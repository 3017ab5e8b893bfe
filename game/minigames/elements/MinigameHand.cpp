/*
 * Moves a pointer by directions and turns button events into touches of the minigame's popup. The
 * place is kept relative to the centre of the picture's camera; Shown converts it to the screen's
 * part of the world, where it is limited, drawn and tested against buttons. Hovering gives the
 * hand to a player and shows it, and deselecting hides it.
 */
#include "game/minigames/elements/MinigameHand.h"

#include <algorithm>

#include "engine/base/Math.h"
#include "engine/data/Describe.h"
#include "engine/draw/Camera.h"
#include "engine/input/Input.h"
#include "engine/scene/Time.h"
#include "engine/ui/CameraPicture.h"
#include "engine/ui/Pointer.h"
#include "engine/ui/Widget.h"
#include "game/minigames/ROOT_Minigame.h"
#include "game/minigames/ROOT_MinigamePopup.h"
#include "game/ui/selection/SelectableWidgets.h"

namespace Root {
namespace {

constexpr float slow = 2;   // units a second
constexpr float quick = 9;  // after a while
constexpr float speedingTime = 0.5F;
constexpr Vector2 border{0.6F, 0.6F};  // of the screen, both sides together: the hand never leaves it

/// A stick that is tilted a little moves it slowly, whichever way; keys tilt all the way.
Vector2 Tilt(int player) {
    const Vector2 tilt{engine::Input::Axis("Move Horizontal", player),
                       engine::Input::Axis("Move Vertical", player)};
    // Only tilts longer than 1 are shortened: (1, 1) becomes about (0.71, 0.71), so diagonals are
    // no quicker, while (0.5, 0) stays as it is.
    return tilt / std::max(tilt.Length(), 1.0F);
}

}  // namespace

DESCRIBE(MinigameHand) {
    NEEDS(hand);
}

Ref<ROOT_MinigamePopup> MinigameHand::Popup() const {
    return object->GetAbove<ROOT_MinigamePopup>();
}

bool MinigameHand::IsActive() const {
    // Popup and minigame may both be absent; the hand is then inactive, and the handlers below can
    // count on a popup.
    const ROOT_Minigame* const minigame = Popup() ? Popup()->CurrentMinigame() : nullptr;
    return Component::IsActive() && minigame && minigame->IsDragged();
}

bool MinigameHand::TryHandleDirection(AxisDirection direction, AxisDirection previous, ActionButtonEventType) {
    if (direction == AxisDirection::None) return false;
    // Starting from rest sets the time back to 0, so each new movement begins slowly. After 0.25
    // seconds the speed is halfway, 5.5 units a second.
    movingTime = previous != AxisDirection::None ? movingTime + engine::Time::UnscaledDelta() : 0;
    const float speed = engine::Lerp(slow, quick, std::min(movingTime / speedingTime, 1.0F));
    place += Tilt(player) * (speed * engine::Time::UnscaledDelta());
    const engine::Rect screen = Camera::ScreenView();
    const engine::Rect room = engine::Rect::Around(screen.Center(), screen.Size() - border);
    const engine::CameraPicture& picture = *Popup()->picture;
    // The limit belongs to the screen, not to the picture, so the place goes out to the screen's
    // world, is pulled inside and comes back. A view 10 high lets the hand go 4.7 up or down from
    // its centre.
    place = picture.FromScreen(room.Nearest(Shown())) - picture.camera->Center();
    return true;
}

bool MinigameHand::TryHandleButtonEvent(ActionButtonType button, ActionButtonEventType eventType) {
    if (button != ActionButtonType::ButtonRight) return false;
    // While something is held, buttons are not looked for: a thing carried across one stays held,
    // and its release still reaches the popup.
    engine::Button* const other = isPressed ? nullptr : ButtonBelow();
    if (other && eventType == ActionButtonEventType::ButtonDown) SelectableButton::Press(*other);
    // Hold and up over a button are used up here too, so the minigame doesn't get them as touches.
    if (other) return true;
    isPressed = eventType != ActionButtonEventType::ButtonUp;
    Popup()->Touch(eventType, Popup()->picture->camera->Center() + place);
    return true;
}

Vector2 MinigameHand::Shown() const {
    const engine::CameraPicture& picture = *Popup()->picture;
    return picture.ToScreen(picture.camera->Center() + place);
}

engine::Button* MinigameHand::ButtonBelow() const {
    const Object* const hit = engine::Pointers::At(Camera::Main()->WorldToScreen(Shown()));
    // The hand's own object is passed over, or it would hide what lies below.
    return hit && hit != object ? hit->GetAbove<engine::Button>() : nullptr;
}

/// Whatever it held, it begins anew: a popup may have lain above it.
void MinigameHand::OnHover(int playerId) {
    SelectableObject::OnHover(playerId);
    player = playerId;
    isPressed = false;
    hand->SetActive(true);
}

void MinigameHand::OnDeselect(int playerId) {
    SelectableObject::OnDeselect(playerId);
    hand->SetActive(false);
}

void MinigameHand::LateUpdate() {
    // The picture's camera counts in Shown as well as the place, so this is worked out anew even
    // when no direction came in.
    if (hand->IsActive()) hand->transform.SetWorldPosition(Shown());
}

}  // namespace Root
