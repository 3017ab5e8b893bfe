/*
 * Lets a finger drag a slider to its end while it slips back whenever it isn't held. A press
 * stores where the drag began and widens the handle's touch area, holding sets the value from
 * there, and LetGo gives the area its old size back. The update runs the slipping, and learns from
 * isHeld whether a hold came since the last one.
 */
#include "game/minigames/action/MinigameSTRUGGLE.h"

#include <algorithm>
#include <utility>

#include "engine/collide/Collider.h"
#include "engine/data/Describe.h"
#include "engine/ui/Slider.h"
#include "game/ui/input/ROOT_ClickCallback.h"

namespace Root {

DESCRIBE(MinigameSTRUGGLE) {
    FIELDS(dropPerSecond, dropTimeInterval, targetDistance, dragRange);
}

void MinigameSTRUGGLE::OnStart(Action onFinish) {
    // Has to come before the slider is forgotten, as it restores that slider's radius.
    LetGo();
    activeSlider = nullptr;
    for (MinigameElementSlider* const one : object->GetAllBelow<MinigameElementSlider>(engine::Seek::All))
        if (one->slider) one->slider->SetQuietly(one->slider->least);
    ROOT_Minigame::OnStart(std::move(onFinish));
}

void MinigameSTRUGGLE::OnSliderDown(MinigameElementSlider& pulled) {
    // Restores the previous handle before another takes its place; there is room for only one
    // stored radius.
    LetGo();
    activeSlider = pulled;
    isCounting = true;
    dragStart = pulled.ClickCallback->eventPosition;
    valueAtDragStart = pulled.slider->Get();
    OnClick(pulled.object);
    // So that the finger doesn't lose it.
    auto* const area = pulled.handle->Get<engine::CircleCollider>();
    if (area) originalColliderRadius = std::exchange(area->radius, targetDistance);
}

// Positive along the slider's own direction, so a pull to the left on a Left slider counts as
// forward.
float MinigameSTRUGGLE::DragOf(const MinigameElementSlider& pulled) const {
    const Vector2 way = pulled.ClickCallback->eventPosition - dragStart;
    switch (pulled.slider->direction) {
        case engine::SlideDirection::Right: return way.x;
        case engine::SlideDirection::Left: return -way.x;
        case engine::SlideDirection::Up: return way.y;
        case engine::SlideDirection::Down: return -way.y;
    }
    return 0;
}

void MinigameSTRUGGLE::OnSliderHold(MinigameElementSlider& pulled) {
    if (!isCounting || IsWon()) return;
    isHeld = true;
    const float drag = DragOf(pulled);
    // Too far a pull loses the grip, and only a new press starts counting again.
    if (drag > dragRange) return LetGo();
    // With a distance of 4, a start at 0.25 and a drag of 2 the value is 0.75. Pulling backwards
    // stays at the start value.
    pulled.slider->Set(valueAtDragStart + std::max(drag, 0.0F) / targetDistance);
    if (pulled.slider->Get() >= 1) FinishWithDelay();
}

void MinigameSTRUGGLE::LetGo() {
    isCounting = false;
    auto* const area = activeSlider ? activeSlider->handle->Get<engine::CircleCollider>() : nullptr;
    // Zero means that nothing was widened, so letting go twice does no harm.
    if (const float radius = std::exchange(originalColliderRadius, 0); area && radius > 0) area->radius = radius;
}

/// The numbers are those of sixty frames a second.
void MinigameSTRUGGLE::OnInternalUpdate(float seconds) {
    if (std::exchange(isHeld, false) || IsWon() || !activeSlider) return;
    engine::Slider& slider = *activeSlider->slider;
    // With 0.01 and an interval of 0.5, a sixtieth of a second takes 0.005. Below dropPerSecond
    // the slider rests.
    if (slider.Get() >= dropPerSecond) slider.Set(slider.Get() - dropPerSecond * dropTimeInterval * seconds * 60);
}

}  // namespace Root
