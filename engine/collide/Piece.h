#pragma once

#include <array>
#include <optional>
#include <span>

#include "engine/base/Rect.h"

namespace engine {

/// Areas that are this near touch, so that neighbours on a board do: a hundredth of a pixel.
constexpr float TouchDistance = 1e-4F;

/// A convex piece of an area in the world: a point, a line, a triangle or a box, and all that lies within the
/// radius around it. Every shape consists of such pieces.
struct Piece {
    std::array<Vector2, 4> corners;
    int count = 0;
    float radius = 0;

    static Piece Circle(Vector2 center, float radius) { return {{center}, 1, radius}; }

    Rect Bounds() const;
    /// What was squashed to a line or a point can't be touched.
    bool HasArea() const;
    Vector2 Nearest(Vector2 point) const;
    /// How far away the piece begins on a ray; none when the ray misses it.
    std::optional<float> OnRay(Vector2 from, Vector2 direction, float length) const;
};

bool Touch(std::span<const Piece> some, std::span<const Piece> others);

}  // namespace engine
