#pragma once

#include <cmath>
#include <cstddef>

#include "engine/base/Math.h"
#include "engine/base/Rect.h"

namespace engine {

/// A flat transformation: turn, scale, mirror and shift. It can always be inverted: a scale of 0
/// inverts to 0, so that hidden and squashed things harm nothing.
struct Affine {
    Vector2 right{1, 0};  ///< where one step along x leads
    Vector2 up{0, 1};     ///< where one step along y leads
    Vector2 origin;

    static Affine Make(Vector2 position, float degrees, Vector2 scale) {
        if (degrees == 0) return {{scale.x, 0}, {0, scale.y}, position};
        const float s = std::sin(degrees * DegreesToRadians);
        const float c = std::cos(degrees * DegreesToRadians);
        return {{c * scale.x, s * scale.x}, {-s * scale.y, c * scale.y}, position};
    }

    constexpr Vector2 Point(Vector2 p) const { return right * p.x + up * p.y + origin; }
    constexpr Vector2 Direction(Vector2 d) const { return right * d.x + up * d.y; }
    constexpr Affine operator*(const Affine& inner) const {
        return {Direction(inner.right), Direction(inner.up), Point(inner.origin)};
    }
    constexpr float Determinant() const { return Cross(right, up); }

    constexpr Affine Inverse() const {
        const float determinant = Determinant();
        const float factor = determinant == 0 ? 0 : 1 / determinant;
        const Affine turned{{up.y * factor, -right.y * factor}, {-up.x * factor, right.x * factor}, {}};
        return {turned.right, turned.up, -turned.Direction(origin)};
    }

    friend constexpr bool operator==(const Affine&, const Affine&) = default;
};

/// The upright rectangle around one or more points.
template <class Points>
constexpr Rect BoundsOf(const Points& points) {
    Rect bounds{points[0], points[0]};
    for (std::size_t i = 1; i < points.size(); ++i) bounds = bounds.Union({points[i], points[i]});
    return bounds;
}

/// The upright rectangle around a transformed one.
inline Rect BoundsOf(const Rect& rect, const Affine& transform) {
    const Vector2 center = transform.Point(rect.Center());
    const Vector2 half = rect.Size() * 0.5F;
    const Vector2 reach{std::abs(transform.right.x * half.x) + std::abs(transform.up.x * half.y),
                        std::abs(transform.right.y * half.x) + std::abs(transform.up.y * half.y)};
    return {center - reach, center + reach};
}

}  // namespace engine
