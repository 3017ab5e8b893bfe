/*
 * Chooses what to select next, given a point and a direction. Both searches drop whatever lies 70
 * degrees or more off the direction. Find then tries one cone after another and takes the nearest
 * centre from the first cone that meets anything, while FindInLine compares bounding boxes within
 * a row or column and takes the lowest score. Either returns null when nothing fits.
 */
#include "game/ui/selection/DirectionSearch.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "game/ui/selection/SelectableObject.h"

namespace Root {
namespace {

constexpr float sight = 20;      ///< units of the world
constexpr float mostAside = 70;  ///< degrees off the direction

// Positive degrees turn anticlockwise, with y pointing up: (1, 0) turned by 90 becomes (0, 1).
Vector2 Turned(Vector2 way, float degrees) {
    const float angle = degrees * std::numbers::pi_v<float> / 180;
    return {way.x * std::cos(angle) - way.y * std::sin(angle), way.x * std::sin(angle) + way.y * std::cos(angle)};
}

engine::Rect BoundsOf(const SelectableObject& selectable) {
    const std::vector<Vector2> corners = selectable.GetCorners();
    // Starts at the centre, so that a selectable without corners gets an empty box there and not
    // one that reaches to the origin.
    engine::Rect bounds{selectable.GetCenter(), selectable.GetCenter()};
    for (const Vector2 corner : corners) {
        bounds.min = {std::min(bounds.min.x, corner.x), std::min(bounds.min.y, corner.y)};
        bounds.max = {std::max(bounds.max.x, corner.x), std::max(bounds.max.y, corner.y)};
    }
    return bounds;
}

/// Ends included; parallel lines never cross.
bool DoCross(Vector2 from, Vector2 to, Vector2 otherFrom, Vector2 otherTo) {
    const Vector2 way = to - from;
    const Vector2 otherWay = otherTo - otherFrom;
    const float cross = Cross(way, otherWay);
    if (cross == 0) return false;
    // Where the crossing lies on each line, from 0 at its start to 1 at its end. For (0, 0) to (4,
    // 0) and (1, -1) to (1, 1), cross is 8 and the shares are 2 / 8 = 0.25 and 4 / 8 = 0.5, so
    // they cross.
    const float share = Cross(otherFrom - from, otherWay) / cross;
    const float otherShare = Cross(otherFrom - from, way) / cross;
    return share >= 0 && share <= 1 && otherShare >= 0 && otherShare <= 1;
}

}  // namespace

SelectableObject* DirectionSearch::Find(const std::vector<SelectableObject*>& candidates,
                                        const std::vector<int>& widths) const {
    std::vector<SelectableObject*> ahead;
    std::ranges::copy_if(candidates, std::back_inserter(ahead), [this](const auto* one) { return IsAhead(*one); });
    // The order of the widths matters more than distance: with 10 before 60, something far but
    // straight ahead wins over something near that only the wider cone meets.
    for (const int width : widths) {
        const Cone cone = ConeOf(width);
        std::vector<SelectableObject*> met;
        std::ranges::copy_if(ahead, std::back_inserter(met), [&cone](const auto* one) { return cone.Meets(*one); });
        const auto distance = [this](const SelectableObject* one) {
            return (one->GetCenter() - from).LengthSquared();
        };
        if (!met.empty()) return *std::ranges::min_element(met, {}, distance);
    }
    return nullptr;
}

SelectableObject* DirectionSearch::FindInLine(const SelectableObject& start,
                                              const std::vector<SelectableObject*>& candidates) const {
    constexpr float asideShare = 0.3F;  // of two that are as near, the one that is less aside
    const bool isRow = std::abs(direction.x) > std::abs(direction.y);
    const auto along = [isRow](Vector2 point) { return isRow ? point.x : point.y; };
    const auto across = [isRow](Vector2 point) { return isRow ? point.y : point.x; };
    const engine::Rect own = BoundsOf(start);
    SelectableObject* best = nullptr;
    float bestScore = 0;
    for (SelectableObject* const one : candidates) {
        const engine::Rect other = BoundsOf(*one);
        // The boxes have to overlap across the direction. Edges that merely touch don't count, so
        // rows that share a border stay separate.
        const bool isInLine =
            across(other.min) < across(own.max) && across(other.max) > across(own.min) && IsAhead(*one);
        if (!isInLine) continue;
        // The space between the facing edges. It is negative when the boxes overlap along the
        // direction, and the score then counts it as 0.
        const float gap = along(direction) > 0 ? along(other.min - own.max) : along(own.min - other.max);
        const float aside = std::abs(across(other.Center() - own.Center()));
        // Lower is better: a gap of 5 with 10 aside scores 5 + 3 = 8 and loses to a gap of 7
        // straight ahead. On a tie the earlier candidate stays.
        const float score = std::max(gap, 0.0F) + aside * asideShare;
        if (best && score >= bestScore) continue;
        best = one;
        bestScore = score;
    }
    return best;
}

/// What lies on the very same place counts as below it, so that the other directions lead away from both.
bool DirectionSearch::IsAhead(const SelectableObject& candidate) const {
    Vector2 way = candidate.GetCenter() - from;
    if (way == Vector2{}) way = {0, -1};
    // The angle between the two ways, whatever their lengths. For direction (1, 0), a way of (1,
    // 1) gives 45 degrees and is ahead; (0, 1) gives 90 and isn't.
    const float angle = std::atan2(Cross(direction, way), Dot(direction, way));
    return std::abs(angle) * 180 / std::numbers::pi_v<float> < mostAside;
}

// The width is the whole angle in degrees, half to each side: 60 puts the edges 30 degrees off the
// direction. Both edges are 20 units long and the far side is straight, so the middle reaches only
// about 17.3. The direction may have any length but zero, as it is divided by it.
DirectionSearch::Cone DirectionSearch::ConeOf(int width) const {
    const Vector2 way = direction * (sight / direction.Length());
    const float half = static_cast<float>(width) / 2;
    return {from, from + Turned(way, half), from + Turned(way, -half)};
}

// Inside means on the same side of all three edges, whichever way round the corners run. A point
// on an edge gives 0, which counts for neither side, so the border belongs to the cone.
bool DirectionSearch::Cone::Contains(Vector2 point) const {
    const float sides[] = {Cross(left - tip, point - tip), Cross(right - left, point - left),
                           Cross(tip - right, point - right)};
    const auto isLeft = [](float side) { return side > 0; };
    const auto isRight = [](float side) { return side < 0; };
    return !(std::ranges::any_of(sides, isLeft) && std::ranges::any_of(sides, isRight));
}

// Besides corners inside, this catches a wide bar that lies across the cone with all its corners
// outside. The far side needs no test: an outline edge that comes in there either ends inside or
// leaves through one of the two long sides.
bool DirectionSearch::Cone::Meets(const SelectableObject& candidate) const {
    const std::vector<Vector2> corners = candidate.GetCorners();
    for (std::size_t i = 0; i < corners.size(); ++i) {
        const Vector2 next = corners[(i + 1) % corners.size()];
        if (Contains(corners[i]) || DoCross(corners[i], next, tip, left) || DoCross(corners[i], next, tip, right))
            return true;
    }
    return false;
}

}  // namespace Root
