/*
 * Moves widgets between their place on the screen and a point just outside it, singly or as a
 * group. Each slide remembers its place at creation and works out the outside point anew for each
 * move, from the camera's present view. The controller joins the slides into one sequence, keeps
 * that so a new call can stop it, and switches its object off once an outward run has ended.
 */
#include "game/ui/widgets/ROOT_UISlide.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/draw/Camera.h"
#include "engine/scene/Object.h"
#include "game/core/Extensions.h"
#include "game/core/Report.h"

namespace Root {

DESCRIBE(ROOT_UISlide) {
    FIELDS(slideDuration, slideFrom);
}
DESCRIBE(ROOT_UISlideController) {
    FIELDS(slideControllers);
    CALLS(SlideIn, SlideOut);
}

void ROOT_UISlide::Created() {
    // Must be read before the first slide, since sliding changes the anchored position and this is
    // the only record of the home place.
    positionOnScreen = object->transform.AnchoredPosition();
}

/// Just so far that nothing of it is seen, whatever the screen's shape is by now.
Vector2 ROOT_UISlide::GetPositionOutsideScreen() const {
    const engine::Transform& place = object->transform;
    // World units per anchored unit, taken from the parent because its scale applies to the
    // anchored position. A zero would be divided by below, so that case stays at home.
    const Vector2 unit = object->Parent() ? object->Parent()->transform.WorldScale() : Vector2{1, 1};
    if (unit.x == 0 || unit.y == 0) return positionOnScreen;
    // Where home is in the world, even when called halfway through a slide: at -300 with home at
    // 0, a unit of 0.01 and a world x of -3, this gives -3 + 300 * 0.01 = 0.
    const Vector2 home = Vector2(place.WorldPosition()) + (positionOnScreen - place.AnchoredPosition()) * unit;
    const engine::Rect screen = Camera::ScreenView();
    const Vector2 size = Extensions::GetTotalWorldSize(*object);
    // Uses the whole size and not half, so the pivot's place inside the widget doesn't matter.
    // With the screen's left edge at -9, a size of 2, home at -5 and a unit of 0.01, the shift is
    // (-9 - 2 + 5) / 0.01 = -600.
    const Vector2 toLowerLeft = (screen.min - size - home) / unit;
    const Vector2 toUpperRight = (screen.max + size - home) / unit;
    switch (slideFrom) {
        case SlideFrom::Left: return positionOnScreen + Vector2{toLowerLeft.x, 0};
        case SlideFrom::Right: return positionOnScreen + Vector2{toUpperRight.x, 0};
        case SlideFrom::Up: return positionOnScreen + Vector2{0, toUpperRight.y};
        case SlideFrom::Down: return positionOnScreen + Vector2{0, toLowerLeft.y};
    }
    return positionOnScreen;
}

engine::Tween ROOT_UISlide::SlideIn() {
    object->SetActive(true);
    // Starts from outside each time, even when an outward slide was stopped halfway.
    object->transform.SetAnchoredPosition(GetPositionOutsideScreen());
    return engine::MoveAnchoredTo(*object, positionOnScreen, slideDuration);
}

engine::Tween ROOT_UISlide::SlideOut() {
    return engine::MoveAnchoredTo(*object, GetPositionOutsideScreen(), slideDuration);
}

bool ROOT_UISlideController::IsValid() const {
    // One empty reference rejects the whole list, because Run uses each entry without a check.
    if (!slideControllers.empty() &&
        std::ranges::all_of(slideControllers, [](const auto& one) { return bool(one); }))
        return true;
    Report::InspectorWarning("Component ROOT_UISlideController has no ROOT_UISlide in slideControllers list!");
    return false;
}

void ROOT_UISlideController::SlideIn() {
    // Stops an outward run first; its final call would otherwise switch off the object that is
    // being shown here.
    sequence.Kill();
    object->SetActive(true);
    isIn = true;
    if (IsValid()) Run(&ROOT_UISlide::SlideIn, false);
}

void ROOT_UISlideController::SlideOut() {
    sequence.Kill();
    isIn = false;
    // With nothing to slide, the object goes at once, so hiding still works.
    if (!IsValid()) return object->SetActive(false);
    Run(&ROOT_UISlide::SlideOut, true);
}

void ROOT_UISlideController::Run(engine::Tween (ROOT_UISlide::*slide)(), bool hidesAtEnd) {
    engine::Sequence together(this);
    for (const Ref<ROOT_UISlide>& one : slideControllers) together.Join((one.Get()->*slide)());
    if (hidesAtEnd) together.Call([hidden = Ref(object)] { hidden->SetActive(false); });
    sequence = together.Start().Unscaled();  // a lesson that stops the time points at them
}

}  // namespace Root
