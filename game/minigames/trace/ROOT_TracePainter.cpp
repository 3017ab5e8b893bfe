/*
 * Keeps the last stretch that a painter has moved along and tells whether a place lies within
 * reach of it, but only while it is painting.
 */
#include "game/minigames/trace/ROOT_TracePainter.h"

#include "engine/base/Math.h"
#include "engine/collide/Collider.h"
#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(ROOT_TracePainter) {}

void ROOT_TracePainter::EnablePaintingObject() {
    isPainting = true;
    UpdatePaintingCollider(object->transform.WorldPosition());
}

void ROOT_TracePainter::UpdatePaintingCollider(Vector2 oldPlace) {
    from = oldPlace;
    to = object->transform.WorldPosition();
}

// Half the width of the collider's bounds in the world, or 0 without a collider.
float ROOT_TracePainter::Radius() const {
    const auto* const area = object->Get<engine::CircleCollider>();
    return area ? area->WorldBounds().Size().x / 2 : 0;
}

bool ROOT_TracePainter::Covers(Vector2 place, float distance) const {
    return isPainting && DistanceToLine(place, from, to) <= Radius() + distance;
}

float DistanceToLine(Vector2 place, Vector2 start, Vector2 end) {
    const Vector2 way = end - start;
    const float length = way.LengthSquared();
    const Vector2 aside = place - start;
    // For a line from (0, 0) to (10, 0), the place (4, 3) gives 0.4 and so a distance of 3.
    // Without length, start and end are one point, and 0 avoids the division.
    const float share = length > 0 ? engine::Clamp01((aside.x * way.x + aside.y * way.y) / length) : 0;
    return Distance(place, start + way * share);
}

}  // namespace Root
