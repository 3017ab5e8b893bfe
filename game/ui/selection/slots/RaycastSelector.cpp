/*
 * Finds the slot that a player means when pressing a direction. CastCone lays a row of circles
 * along the direction and collects the colliders they touch, UsableAmong and ReachableAmong drop
 * what can't be chosen, and then either a choice function or the built-in score picks one. The
 * winner goes to Select. The search starts from currentSlot, or from the selector's own object
 * while there is none, so each result depends on the one before.
 */
#include "game/ui/selection/slots/RaycastSelector.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Math.h"
#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Extensions.h"
#include "game/ui/selection/slots/SelectableSlot.h"
#include "game/ui/selection/slots/SelectableSlotRaycastAccessor.h"

namespace Root {
namespace {

// The two parts of the score are multiplied, so it lies between 0 and 10000, and a part near 0
// spoils the whole.
constexpr float MAX_ORIGIN_SCORE = 100;
// An exponent above 1 spares near hits: at half the range only 0.5 to the power of 2.75, about
// 0.15, is lost.
constexpr float ORIGIN_SHAPE_FACTOR = 2.75F;
constexpr float MAX_DIRECTION_SCORE = 100;
// A small exponent makes the score fall fast at first and slowly later: 3.2 units off the line,
// 0.1 / 3.2 to the power of 0.2 leaves half.
constexpr float DIRECTION_SHAPE_FACTOR = 0.2F;
// Lower bound for both distances, which also keeps ScoreOf from dividing by zero. Anything closer
// to the line than this counts as exactly on it.
constexpr float MIN_DISTANCE = 0.1F;
constexpr float LEAST_STEP = 0.01F;  ///< also for circles without a size: the search has to end

}  // namespace

DESCRIBE(RaycastSelector) {
    FIELDS(_initialCircleRadius, _circleRadiusAtFinish, _castRange, _stepFactor, layerMask, _initialSlot,
           currentSlot, createDebugTrail, circleColliderDEBUG, debugName);
}

void RaycastSelector::Init() {
    if (_initialSlot) Select(_initialSlot);
}

SelectableObject* RaycastSelector::GetSelectedObject() const {
    // Either link may be absent, and then nothing is selected.
    const SelectableSlot* const slot = currentSlot ? currentSlot->GetSelectableSlot() : nullptr;
    return slot ? slot->GetActiveStation() : nullptr;
}

SelectableSlot* RaycastSelector::GetSlotToByDirection(Vector2 direction, const Choice& choice, Vector2& position,
                                                      Vector2& size) {
    // These values stay if no slot is found, so callers get a defined place and size along with
    // the null.
    position = {};
    size = {1, 1};
    const Vector2 origin = GetCurrentPosition(direction);
    const Accessors candidates = ReachableAmong(UsableAmong(CastCone(origin, direction)));
    SelectableSlotRaycastAccessor* next = nullptr;
    if (!choice)
        next = ChooseMostAccurateHit(candidates, direction);
    else if (const engine::Collider* const chosen = choice({origin, 0}, candidates))
        next = chosen->object->Get<SelectableSlotRaycastAccessor>();
    if (!next) return nullptr;
    ExtractSlotPosition(next, position, size);
    Select(next);
    return next->GetSelectableSlot();
}

RaycastSelector::Colliders RaycastSelector::CastConeAll(Vector2 direction) {
    Colliders found;
    // Shows what the cone meets without selecting anything, and without the group filter that
    // GetSlotToByDirection applies.
    for (const SelectableSlotRaycastAccessor* const one :
         UsableAmong(CastCone(GetCurrentPosition(direction), direction)))
        found.push_back(one->FrameTarget());
    return found;
}

// Places

void RaycastSelector::ExtractSlotPosition(const SelectableSlotRaycastAccessor* accessor, Vector2& position,
                                          Vector2& size) {
    const engine::Collider* const area = accessor ? accessor->FrameTarget() : nullptr;
    const engine::Rect bounds = area ? area->WorldBounds() : engine::Rect{};
    position = bounds.Center();
    size = bounds.Size();
}

Vector2 RaycastSelector::GetCurrentPosition(const SelectableSlotRaycastAccessor* accessor) const {
    // An accessor that belongs to no slot has no place of its own here; the selector's position
    // stands in.
    const engine::Collider* const area = accessor && accessor->_associatedSlot ? accessor->FrameTarget() : nullptr;
    return area ? Vector2(area->object->transform.WorldPosition()) + area->offset
                : Vector2(object->transform.WorldPosition());
}

Vector2 RaycastSelector::GetCurrentPosition(Vector2 direction) const {
    const engine::Collider* const area = currentSlot ? currentSlot->FrameTarget() : nullptr;
    // Starts a quarter of the slot's size towards the direction: from a slot 2 wide, a press to
    // the right begins 0.5 beside the centre.
    return GetCurrentPosition() + (area ? direction * area->WorldBounds().Size() / 4 : Vector2{});
}

// The search

RaycastSelector::Colliders RaycastSelector::CastCone(Vector2 origin, Vector2 direction) {
    // The circles drawn for the last search go first, so only the latest cone is shown.
    Extensions::DestroyGameObjectsFromList(CastedCircles);
    Colliders found;
    float way = std::min(_initialCircleRadius / 2, 0.1F);
    // Runs at least once, even without a range. With radii from 0.4 to 0.8, a range of 2 and a
    // step factor of 1, way starts at 0.1, the first radius is 0.42 and its centre lies at 0.52.
    // The next are at about 1.02, 1.63 and 2.35, so the last centre may pass the range.
    do {
        const float share = _castRange > 0 ? engine::Clamp01(way / _castRange) : 0;
        const float radius = _stepFactor * std::lerp(_initialCircleRadius, _circleRadiusAtFinish, share);
        // Moving on by the radius makes neighbouring circles overlap, which leaves no gaps along
        // the line.
        way += std::max(radius, LEAST_STEP);
        const Vector2 center = origin + direction * way;
        // Overlapping circles meet the same collider more than once; it is kept only the first
        // time.
        for (engine::Collider* const one : engine::CollidersAround(center, radius, layerMask))
            if (std::ranges::find(found, one) == found.end()) found.push_back(one);
        if (createDebugTrail) ShowCircle(center, radius);
    } while (way < _castRange);
    // The filters keep this order, so on equal scores the nearer object wins.
    std::ranges::stable_sort(found, {}, [origin](const engine::Collider* one) {
        return Distance(one->object->transform.WorldPosition(), origin);
    });
    return found;
}

void RaycastSelector::ShowCircle(Vector2 center, float radius) {
    engine::CircleCollider* const circle = circleColliderDEBUG.Copy(object);
    if (!circle) return;
    circle->radius = radius;
    circle->object->transform.SetWorldPosition({center, 0});
    CastedCircles.emplace_back(circle->object);
}

RaycastSelector::Accessors RaycastSelector::UsableAmong(const Colliders& colliders) const {
    Accessors usable;
    for (const engine::Collider* const one : colliders) {
        auto* const accessor = one->object->Get<SelectableSlotRaycastAccessor>();
        // The current slot lies near the start of the cone and would otherwise be found as its own
        // neighbour.
        if (accessor && accessor != currentSlot && accessor->IsActive()) usable.push_back(accessor);
    }
    return usable;
}

/// From a slot that was hidden, every group can be reached.
RaycastSelector::Accessors RaycastSelector::ReachableAmong(const Accessors& usable) const {
    Accessors reachable = usable;
    // Without a current slot there is no group to compare, so nothing is dropped.
    if (currentSlot && currentSlot->object->IsActive())
        std::erase_if(reachable,
                      [this](const auto* one) { return !one->IfBelongsToGroup(currentSlot->GetGroup()); });
    return reachable;
}

SelectableSlotRaycastAccessor* RaycastSelector::ChooseMostAccurateHit(const Accessors& accessors,
                                                                      Vector2 direction) {
    SelectableSlotRaycastAccessor* best = nullptr;
    float bestScore = 0;
    for (SelectableSlotRaycastAccessor* const one : accessors) {
        debugName = one->_associatedSlot->object->Name();
        const float score = ScoreOf(*one, direction);
        // The first candidate is taken whatever its score, so a lone one at 0 is still chosen.
        // Later ones have to be strictly better.
        if (best && score <= bestScore) continue;
        best = one;
        bestScore = score;
    }
    return best;
}

float RaycastSelector::ScoreOf(const SelectableSlotRaycastAccessor& accessor, Vector2 direction) const {
    // Measured from the slot's centre, not from the shifted origin of the cone.
    const Vector2 origin = GetCurrentPosition();
    const engine::Collider* const area = accessor.FrameTarget();
    // The nearest point of the collider counts, so a large slot isn't put at a disadvantage by a
    // distant centre.
    const Vector2 way = (area ? area->Nearest(origin) : GetCurrentPosition(&accessor)) - origin;
    const float length = std::max(way.Length(), MIN_DISTANCE);
    const float farness = _castRange > 0 ? std::pow(length / _castRange, ORIGIN_SHAPE_FACTOR) : 0;
    // For a direction of length 1, the cross product is the distance from the line of the press.
    const float aside = std::max(std::abs(Cross(direction, way)), MIN_DISTANCE);
    const float asideness = 1 - std::pow(MIN_DISTANCE / aside, DIRECTION_SHAPE_FACTOR);
    // With a range of 4 and a press to the right, a slot 2 units straight ahead scores about 8510.
    // One at (1, 1) is nearer but a unit off the line, and gets about 5950.
    return MAX_ORIGIN_SCORE * (1 - engine::Clamp01(farness)) * MAX_DIRECTION_SCORE *
           (1 - engine::Clamp01(asideness));
}

}  // namespace Root
