#pragma once

#include <algorithm>

#include "engine/base/Vector.h"

namespace engine {

/// An upright rectangle between its lower left and its upper right corner.
struct Rect {
    Vector2 min;
    Vector2 max;

    static constexpr Rect At(Vector2 corner, Vector2 size) { return {corner, corner + size}; }
    static constexpr Rect Around(Vector2 center, Vector2 size) { return At(center - size * 0.5F, size); }

    friend constexpr bool operator==(const Rect&, const Rect&) = default;
    constexpr Vector2 Size() const { return max - min; }
    constexpr Vector2 Center() const { return (min + max) * 0.5F; }
    constexpr float Width() const { return max.x - min.x; }
    constexpr float Height() const { return max.y - min.y; }
    constexpr bool IsEmpty() const { return max.x <= min.x || max.y <= min.y; }

    constexpr bool Contains(Vector2 point) const {
        return point.x >= min.x && point.x <= max.x && point.y >= min.y && point.y <= max.y;
    }
    constexpr bool Contains(const Rect& other) const { return Contains(other.min) && Contains(other.max); }
    constexpr bool Overlaps(const Rect& other) const {
        return min.x < other.max.x && other.min.x < max.x && min.y < other.max.y && other.min.y < max.y;
    }
    /// The point of the rectangle that is nearest to the given one.
    constexpr Vector2 Nearest(Vector2 point) const {
        return {std::max(min.x, std::min(point.x, max.x)), std::max(min.y, std::min(point.y, max.y))};
    }
    constexpr Rect Intersection(const Rect& other) const {
        return {{std::max(min.x, other.min.x), std::max(min.y, other.min.y)},
                {std::min(max.x, other.max.x), std::min(max.y, other.max.y)}};
    }
    /// What takes this share of the rectangle.
    constexpr Rect Part(const Rect& share) const { return {min + Size() * share.min, min + Size() * share.max}; }
    /// What share of the rectangle that part takes.
    constexpr Rect ShareOf(const Rect& part) const {
        return {(part.min - min) / Size(), (part.max - min) / Size()};
    }
    constexpr Rect Union(const Rect& other) const {
        return {{std::min(min.x, other.min.x), std::min(min.y, other.min.y)},
                {std::max(max.x, other.max.x), std::max(max.y, other.max.y)}};
    }
};

}  // namespace engine
