#include "game/minigames/elements/MinigameHand.h"

#include <algorithm>

#include "engine/base/Math.h"
#include "engine/data/Describe.h"
#include "engine/draw/Camera.h"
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
constexpr Vector2 frame{0, 4};  // as much around it can be reached, half of it on either side

/// They go by the clock, from the top.
Vector2 WayOf(AxisDirection direction) {
    return engine::Rotated({0, 1}, -45.0F * static_cast<float>(static_cast<int>(direction) - 1));
}

}  // namespace

DESCRIBE(MinigameHand) {
    NEEDS(hand);
}

Ref<ROOT_MinigamePopup> MinigameHand::Popup() const {
    return object->GetAbove<ROOT_MinigamePopup>();
}

bool MinigameHand::IsActive() const {
    const ROOT_Minigame* const minigame = Popup() ? Popup()->CurrentMinigame() : nullptr;
    return Component::IsActive() && minigame && minigame->IsDragged();
}

/// At the rim of the picture the way leads on to the buttons beside it.
bool MinigameHand::TryHandleDirection(AxisDirection direction, AxisDirection previous, ActionButtonEventType) {
    if (direction == AxisDirection::None) return false;
    movingTime = previous != AxisDirection::None ? movingTime + engine::Time::UnscaledDelta() : 0;
    const float speed = engine::Lerp(slow, quick, std::min(movingTime / speedingTime, 1.0F));
    const Vector2 wanted = place + WayOf(direction) * (speed * engine::Time::UnscaledDelta());
    const engine::Rect room = engine::Rect::Around({}, Popup()->picture->camera->View().Size() + frame);
    const Vector2 before = std::exchange(place, room.Nearest(wanted));
    return isPressed || Distance(before, place) > 0;
}

bool MinigameHand::TryHandleButtonEvent(ActionButtonType button, ActionButtonEventType eventType) {
    if (button != ActionButtonType::ButtonRight) return false;
    engine::Button* const other = isPressed ? nullptr : ButtonBelow();
    if (other && eventType == ActionButtonEventType::ButtonDown) SelectableButton::Press(*other);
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
    return hit && hit != object ? hit->GetAbove<engine::Button>() : nullptr;
}

/// Whatever it held, it begins anew: a popup may have lain above it.
void MinigameHand::OnHover(int playerId) {
    SelectableObject::OnHover(playerId);
    isPressed = false;
    hand->SetActive(true);
}

void MinigameHand::OnDeselect(int playerId) {
    SelectableObject::OnDeselect(playerId);
    hand->SetActive(false);
}

void MinigameHand::LateUpdate() {
    if (hand->IsActive()) hand->transform.SetWorldPosition(Shown());
}

}  // namespace Root
