/*
 * Seats people by moving them to the chair's world position, then choosing a depth and a pose.
 * Smaller depths lie further in front, which is why the small constants are subtracted.
 */
#include "game/timeline/walking/ROOT_Chair.h"

#include "engine/data/Describe.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/scene/Object.h"
#include "game/timeline/actors/ROOT_Actor.h"
#include "game/timeline/walking/ROOT_PathWalker.h"

namespace Root {
namespace {

// People are seen in front of what they sit on.
constexpr float inFrontOfChair = 0.05F;
constexpr float inFrontOfPlace = 0.005F;

}  // namespace

DESCRIBE(ROOT_Chair) {
    FIELDS(direction, dishRenderer, useSitSkeleton);
}

void ROOT_Chair::ToggleDish(bool show) {
    if (dishRenderer) dishRenderer->SetEnabled(show);
}

void ROOT_Chair::Sit(ROOT_Actor& actor) {
    const Vector3 seat = object->transform.WorldPosition();
    actor.object->transform.SetWorldPosition({Vector2(seat), seat.z - inFrontOfChair});
    actor.EnableSitLegs(seat);
}

void ROOT_Chair::SitDown(ROOT_PathWalker& walker, float targetDepth, float offset) {
    const Vector3 seat = object->transform.WorldPosition();
    // With the sit skeleton the depth follows the whole place: a targetDepth of 2 and an offset of
    // 0.01 give 2 - 0.005 + 0.01 = 2.005. Otherwise the chair's own depth counts.
    const float depth = useSitSkeleton ? targetDepth - inFrontOfPlace : seat.z;
    walker.object->transform.SetWorldPosition({Vector2(seat), depth + offset});
    ROOT_Actor* const actor = walker.Actor();
    // A walker without an actor is still moved, but has no pose to change.
    if (!actor) return;
    if (useSitSkeleton) actor->EnableSitLegs(seat);
    const auto skeleton =
        useSitSkeleton ? ROOT_Actor::SkeletonType::Sit : ROOT_Actor::DirectionToSkeletonType(direction);
    actor->SetSkeleton(skeleton, ROOT_Actor::ShouldFlipSkin(direction));
}

}  // namespace Root
