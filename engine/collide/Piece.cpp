/*
 * Measures the convex pieces that areas consist of: their bounds, the nearest point, where a ray
 * enters and whether two touch. Box2D gives the distance between the bare corner hulls, and the
 * radii are reckoned with afterwards. A ray is tested against parts of a piece one by one, and the
 * smallest way counts.
 */
#include "engine/collide/Piece.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include <box2d/b2_distance.h>

#include "engine/base/Affine.h"
#include "engine/base/Math.h"

namespace engine {
namespace {

struct Gap {
    float distance;
    Vector2 from;
    Vector2 to;
};

/// Between the corners' hulls, without the radii.
Gap GapBetween(const Piece& piece, const Piece& other) {
    b2Vec2 corners[2][4];
    b2DistanceInput input{};
    input.transformA.SetIdentity();
    input.transformB.SetIdentity();
    for (int i = 0; i < piece.count; ++i) corners[0][i] = {piece.corners[i].x, piece.corners[i].y};
    for (int i = 0; i < other.count; ++i) corners[1][i] = {other.corners[i].x, other.corners[i].y};
    // A proxy only points to its corners, so both arrays must live until b2Distance is done.
    input.proxyA.Set(corners[0], piece.count, 0);
    input.proxyB.Set(corners[1], other.count, 0);
    b2SimplexCache cache{};
    b2DistanceOutput output{};
    b2Distance(&output, &cache, &input);
    return {output.distance, {output.pointA.x, output.pointA.y}, {output.pointB.x, output.pointB.y}};
}

/// Where a ray enters a circle; 0 when it starts inside.
std::optional<float> MeetCircle(Vector2 center, float radius, Vector2 from, Vector2 direction) {
    // `direction` must have length 1. `middle` is the way to the point nearest to the center,
    // `half` the square of half the chord: a center 5 straight ahead with radius 1 gives 5 and 1,
    // so the ray enters at 4.
    const float middle = Dot(center - from, direction);
    const float half = radius * radius - (from + direction * middle - center).LengthSquared();
    if (half < 0 || middle + std::sqrt(half) < 0) return std::nullopt;
    return std::max(middle - std::sqrt(half), 0.0F);
}

/// The same for a convex outline in either direction.
std::optional<float> MeetHull(std::span<const Vector2> corners, Vector2 from, Vector2 direction) {
    // The sign of the winding makes both products below positive towards the inside; its size
    // cancels out in the division.
    const float winding = Cross(corners[1] - corners[0], corners[2] - corners[0]);
    if (winding == 0) return std::nullopt;
    float enter = 0;
    float leave = std::numeric_limits<float>::infinity();
    for (std::size_t i = 0; i < corners.size(); ++i) {
        const Vector2 edge = corners[(i + 1) % corners.size()] - corners[i];
        const float inside = Cross(edge, from - corners[i]) * winding;
        const float inwards = Cross(edge, direction) * winding;
        // Edges crossed inwards raise the entry, those crossed outwards lower the exit: a box from
        // 2 to 4 ahead gives 2 and 4. One that lies behind has a negative exit, below the entry,
        // and is missed.
        if (inwards > 0) enter = std::max(enter, -inside / inwards);
        if (inwards < 0) leave = std::min(leave, -inside / inwards);
        if (enter > leave || (inwards == 0 && inside < 0)) return std::nullopt;
    }
    return enter;
}

}  // namespace

Rect Piece::Bounds() const {
    const Rect bounds = BoundsOf(std::span(corners).first(static_cast<std::size_t>(count)));
    return {bounds.min - Vector2{radius, radius}, bounds.max + Vector2{radius, radius}};
}

bool Piece::HasArea() const {
    float area = 0;
    for (int i = 2; i < count; ++i) area += Cross(corners[i - 1] - corners[0], corners[i] - corners[0]);
    return radius > 0 || std::abs(area) > 1e-8F;
}

Vector2 Piece::Nearest(Vector2 point) const {
    const Gap gap = GapBetween(*this, Circle(point, 0));
    return MoveTowards(gap.from, point, radius);
}

std::optional<float> Piece::OnRay(Vector2 from, Vector2 direction, float length) const {
    std::optional<float> first;
    const auto meet = [&](std::optional<float> way) {
        if (way && *way <= length && (!first || *way < *first)) first = way;
    };
    if (count > 2) meet(MeetHull({corners.data(), static_cast<std::size_t>(count)}, from, direction));
    if (radius > 0)
        for (int i = 0; i < count; ++i) meet(MeetCircle(corners[i], radius, from, direction));
    if (count == 2) {
        // A line with a radius is a capsule: its ends are the circles above, its body is this box.
        // From (0, 0) to (0, 2) with radius 1 the box reaches from -1 to 1 in x.
        const Vector2 way = (corners[1] - corners[0]).Normalized() * radius;
        const Vector2 side{-way.y, way.x};
        const Vector2 body[] = {corners[0] - side, corners[1] - side, corners[1] + side, corners[0] + side};
        meet(MeetHull(body, from, direction));
    }
    return first;
}

bool Touch(std::span<const Piece> some, std::span<const Piece> others) {
    constexpr Vector2 edge{TouchDistance, TouchDistance};
    for (const Piece& piece : some) {
        const Rect bounds = piece.Bounds();
        // Widened so that it isn't stricter than the exact test, by which two circles of radius
        // 0.5 touch while their centers are up to 1.0001 apart.
        const Rect near{bounds.min - edge, bounds.max + edge};
        for (const Piece& other : others)
            if (near.Overlaps(other.Bounds()) &&
                GapBetween(piece, other).distance <= piece.radius + other.radius + TouchDistance)
                return true;
    }
    return false;
}

}  // namespace engine
