#pragma once

#include <algorithm>
#include <vector>

#include "engine/base/Math.h"

namespace engine {

/// A value that depends on another one, drawn by a designer as points from left to right. Between them
/// it runs straight, and before the first and after the last it stays.
struct Curve {
    std::vector<Vector2> points;

    float At(float x) const {
        if (points.empty()) return 0;
        const auto next = std::ranges::upper_bound(points, x, {}, &Vector2::x);
        if (next == points.begin()) return points.front().y;
        if (next == points.end()) return points.back().y;
        const Vector2 before = *(next - 1);
        return Lerp(before.y, next->y, InverseLerp(before.x, next->x, x));
    }
};

}  // namespace engine
