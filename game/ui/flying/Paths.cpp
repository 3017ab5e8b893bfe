/*
 * Computes sampled ways as lists of sampling + 2 points. The arch starts as the line and then has
 * its inner points moved onto a circle's arc in x and y, so both ends and each z stay as the line
 * has them.
 */
#include "game/ui/flying/Paths.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Vector.h"

namespace Root {

Paths::Points Paths::PathAlongLine(const Vector3& source, const Vector3& destination, std::uint32_t sampling) {
    Points path{source};
    for (std::uint32_t i = 1; i <= sampling; ++i)
        path.push_back(engine::Lerp(source, destination, static_cast<float>(i) / static_cast<float>(sampling + 1)));
    path.push_back(destination);
    return path;
}

Paths::Points Paths::PathAlongArch(const Vector3& source, const Vector3& destination, std::uint32_t sampling,
                                   float ratio) {
    Points path = PathAlongLine(source, destination, sampling);
    const float half = 2 * std::atan(2 * std::clamp(ratio, -0.5F, 0.5F));  // of the angle that the arch spans
    // A straight way would divide by sin(half), which is 0.
    if (half == 0) return path;
    const Vector2 way = destination - source;
    const Vector2 left{-way.y, way.x};
    for (std::uint32_t i = 1; i <= sampling; ++i) {
        const float turn = half * (2 * static_cast<float>(i) / static_cast<float>(sampling + 1) - 1);
        const float along = (1 + std::sin(turn) / std::sin(half)) / 2;
        // In the middle turn is 0, along is 0.5 and beside equals the ratio: for 0.5, half is a
        // right angle and beside 0.5.
        const float beside = std::sin((half + turn) / 2) * std::sin((half - turn) / 2) / std::sin(half);
        path[i] = {source + way * along + left * beside, path[i].z};
    }
    return path;
}

}  // namespace Root
