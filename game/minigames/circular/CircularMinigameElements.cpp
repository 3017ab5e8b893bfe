/*
 * Moves a marker around a circle, lets a button notice when the marker touches it, and draws the
 * circle as a line. None of these acts on its own: the owner calls Init once per run, then Move
 * and after it LookFor on each update, and asks IsReached before it calls Click.
 */
#include "game/minigames/circular/CircularMinigameElements.h"

#include <cmath>
#include <numbers>

#include "engine/collide/Collider.h"
#include "engine/data/Describe.h"
#include "engine/draw/MeshRenderer.h"

namespace Root {

DESCRIBE(ROOT_CircularMinigameElementMotion) {
    FIELDS(speed);
}
DESCRIBE(ROOT_CircularMinigameElementButton) {
    FIELDS(outlineColor, onCorrectClick, onWrongClick);
    fields.AddAnswer<&ROOT_CircularMinigameElementButton::IsReached>("IsReached");
}
DESCRIBE(ROOT_MinigameCircularLineDrawer) {
    FIELDS(width);
}

void ROOT_CircularMinigameElementMotion::Init(float newRadius, float start) {
    radius = newRadius;
    // A share of 0.25 gives a quarter turn, so the marker starts at the top, at (0, radius).
    angle = 2 * std::numbers::pi_v<float> * start;
    // Adds nothing to the angle but puts the object in its starting place before the first update.
    Move(0);
}

void ROOT_CircularMinigameElementMotion::Move(float seconds) {
    angle += speed * seconds;
    object->transform.SetPosition(Vector2{std::cos(angle), std::sin(angle)} * radius);
}

void ROOT_CircularMinigameElementButton::Clear() {
    _clicked = isReached = false;
    ShowOutline(false);
}

void ROOT_CircularMinigameElementButton::Click() {
    // Set before anything else, so LookFor no longer lights the rim although the marker may still
    // touch the button.
    _clicked = true;
    ShowOutline(false);
    onCorrectClick.Raise();
}

void ROOT_CircularMinigameElementButton::LookFor(const ROOT_CircularMinigameElementMotion& marker) {
    const auto* const own = object->Get<engine::Collider>();
    const auto* const other = marker.object->Get<engine::Collider>();
    // If either side has no collider, the button counts as not reached.
    isReached = own && other && own->Overlaps(*other);
    ShowOutline(isReached && !_clicked);
}

void ROOT_CircularMinigameElementButton::ShowOutline(bool on) const {
    auto* const picture = object->Get<engine::Drawable>();
    // The rim is always set and just its alpha changes, 1 for seen and 0 for hidden.
    if (picture) picture->rim = {outlineColor.r, outlineColor.g, outlineColor.b, on ? 1.0F : 0.0F};
}

void ROOT_MinigameCircularLineDrawer::DrawCircle(std::span<const Vector2> points) const {
    auto* line = object->Get<engine::MeshRenderer>();
    if (!line) line = &object->Add<engine::MeshRenderer>();
    line->SetLine(points, width, true);
}

}  // namespace Root
