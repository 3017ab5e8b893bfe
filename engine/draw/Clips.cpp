/*
 * Keeps a stack of clip areas and cuts convex shapes to them on the processor. Begin() lays down
 * the view, Push() adds an area whose bounds are narrowed by the one below, and Cut() goes from
 * the innermost area outwards, one edge at a time. It stops early at an area that already contains
 * the effect of those around it.
 */
#include "engine/draw/Clips.h"

#include <algorithm>
#include <limits>

namespace engine {
namespace {

std::uint32_t Blend(std::uint32_t a, std::uint32_t b, float share) {
    if (a == b) return a;
    std::uint32_t mixed = 0;
    for (unsigned shift = 0; shift < 32; shift += 8) {
        // Each of the four bytes is mixed by itself, and the added half rounds to the nearest: 0
        // and 255 at a share of 0.5 give 128.
        const auto from = static_cast<float>(a >> shift & 0xFFU);
        const auto to = static_cast<float>(b >> shift & 0xFFU);
        mixed |= static_cast<std::uint32_t>(Lerp(from, to, share) + 0.5F) << shift;
    }
    return mixed;
}

Vertex Between(const Vertex& a, const Vertex& b, float share) {
    Vertex middle = a;
    middle.position = Lerp(a.position, b.position, share);
    middle.texel = Lerp(a.texel, b.texel, share);
    middle.tint = Blend(a.tint, b.tint, share);
    return middle;
}

std::array<Vector2, 4> CornersOf(const Rect& rect) {
    return {rect.min, {rect.min.x, rect.max.y}, rect.max, {rect.max.x, rect.min.y}};
}

}  // namespace

void Clips::Begin(const Rect& view) {
    areas.assign(1, {CornersOf(view), view, true});
}

void Clips::Push(const Rect& rect, const Affine& toWorld) {
    const Area& outer = areas.back();
    Area area{CornersOf(rect), BoundsOf(rect, toWorld).Intersection(outer.bounds), false};
    if (area.bounds.IsEmpty()) {
        constexpr float far = std::numeric_limits<float>::infinity();
        area.bounds = {{far, far}, {-far, -far}};  // overlaps nothing
    }
    // A quarter turn counts as upright too, since the rectangle's sides still run along the axes.
    const bool isUpright =
        (toWorld.right.y == 0 && toWorld.up.x == 0) || (toWorld.right.x == 0 && toWorld.up.y == 0);
    area.holdsOuter = isUpright && outer.holdsOuter;
    if (area.holdsOuter) {
        area.corners = CornersOf(area.bounds);
    } else {
        for (Vector2& corner : area.corners) corner = toWorld.Point(corner);
        // Mirroring turns the order of the corners around. Without this, CutAlong() would keep the
        // outside.
        if (toWorld.Determinant() < 0) std::ranges::reverse(area.corners);
    }
    areas.push_back(area);
}

void Clips::Cut(Shape& shape) const {
    // Ends before the first area, the view, which isn't cut here.
    for (auto area = areas.rbegin(); area != areas.rend() - 1; ++area) {
        for (std::size_t i = 0; i < 4; ++i) {
            CutAlong(area->corners[i], area->corners[(i + 1) % 4] - area->corners[i], shape);
            if (shape.count < 3) {
                shape.count = 0;
                return;
            }
        }
        if (area->holdsOuter) return;
    }
}

/// Keeps what lies to the right of a line.
void Clips::CutAlong(Vector2 from, Vector2 along, Shape& shape) {
    const Shape whole = shape;
    // Positive to the right of the line, which is the inside when the corners go with the clock.
    const auto depth = [&](const Vertex& vertex) { return -Cross(along, vertex.position - from); };
    shape.count = 0;
    // One round may add two corners, so it needs room for both.
    for (std::size_t i = 0; i < whole.count && shape.count + 2 <= shape.corners.size(); ++i) {
        const Vertex& here = whole.corners[i];
        const Vertex& next = whole.corners[(i + 1) % whole.count];
        const float a = depth(here);
        const float b = depth(next);
        if (a >= 0) shape.corners[shape.count++] = here;
        // The edge crosses the line here. With depths of 3 and -1 the new corner lies at 3 / 4 of
        // the way.
        if ((a < 0) != (b < 0)) shape.corners[shape.count++] = Between(here, next, a / (a - b));
    }
}

}  // namespace engine
