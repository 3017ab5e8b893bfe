/*
 * Carries out one walking order at a time. GoTo stores the order and its speed, and OnUpdate turns
 * the time of a frame into a length of way that Move spends in steps. When a step arrives,
 * FinishMovement runs the callback, which may call GoTo again, and the loop then spends the rest
 * of the way on that new order. Attached objects are shifted by the same difference in each step.
 */
#include "game/timeline/walking/ROOT_Movement.h"

#include <cmath>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/scene/Time.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/data/ROOT_BalanceManager.h"
#include "game/timeline/actors/ActorAnimation.h"
#include "game/timeline/actors/ROOT_Actor.h"

namespace Root {
namespace {

/// A rest of a step that nobody would see; also how little a walk may go astray before it turns.
constexpr float displacementTolerance = 0.05F;

bool IsUpOrDown(Direction direction) {
    return direction == Direction::N || direction == Direction::S;
}

// Straight and diagonal directions alternate, so the odd values are the diagonals: NE is 1, SW is
// 5. None is -1 with a remainder of -1 and counts as diagonal too, which makes GoTo walk it in a
// straight line.
bool IsDiagonal(Direction direction) {
    return static_cast<int>(direction) % 2 != 0;
}

}  // namespace

DESCRIBE(ROOT_Movement) {
    FIELDS(animationToMovementRatio, gameplaySpeed, storySpeed);
}

void ROOT_Movement::Created() {
    actor = object->Get<ROOT_Actor>();
}

void ROOT_Movement::GoTo(const Vector3& target, Callback callback, bool useStorySpeed,
                         const std::string& animationName) {
    // The longer part of the way comes first: a target 2 to the right and 1 up is begun towards E.
    GoTo({.target = target,
          .direction = DirectionOf(target - object->transform.WorldPosition()),
          .callback = std::move(callback),
          .useStorySpeed = useStorySpeed,
          .animationName = animationName});
}

void ROOT_Movement::GoTo(Parameters newOrder) {
    // An order of its own ends the tie to a master; otherwise both would move it.
    Detach(*this);
    isMoving = true;
    previousDirection = currentDirection;
    currentDirection = newOrder.direction;
    // Must come before the order is moved from. The speed thus belongs to the animation name as it
    // was ordered, not to the tray animation that may replace it below.
    currentSpeed = SpeedOf(newOrder);
    order = std::move(newOrder);
    // Options alone belong to the usual walk: "(spd=3)" becomes "walk(spd=3)".
    if (order.animationName.starts_with('(')) order.animationName.insert(0, "walk");
    order.moveDirectlyToTarget = order.moveDirectlyToTarget || IsDiagonal(currentDirection);
    if (!animationWithTrayName.empty() && PlayedContent::Now().IsPlayingGameplay())
        order.animationName = animationWithTrayName;
    PlayWalkAnimation();
}

// In a story a positive speed of the animation wins over storySpeed. In gameplay the balance value
// is added on top: a gameplaySpeed of 2 and a value of 0.5 give 2.5.
float ROOT_Movement::SpeedOf(const Parameters& newOrder) const {
    if (newOrder.useStorySpeed) {
        const float own = ActorAnimation::Of(newOrder.animationName).speed;
        return own > 0 ? own : storySpeed;
    }
    const ROOT_BalanceManager* const balance = Managers::BalanceManager();
    return gameplaySpeed + (balance ? balance->GetValueForObject("gameplaySpeed", object->Name()) : 0);
}

void ROOT_Movement::PlayWalkAnimation() {
    if (!actor) return;
    bool flip = false;
    const auto skeleton = ROOT_Actor::DirectionToSkeletonType(currentDirection, flip);
    actor->PlayAnimation(skeleton, order.animationName, true, flip, WalkAnimationTimescale());
}

void ROOT_Movement::OnUpdate() {
    // The frame is only noted while there is a walk, so a call without one doesn't use up the
    // frame for an order that follows within it.
    if (!isMoving || currentFrameCount == engine::Time::Frame()) return;
    currentFrameCount = engine::Time::Frame();
    constexpr auto teleport = ROOT_MovementGraphNode::TransitionType::Teleport;
    if (order.transitionType == teleport) {
        PutAt(order.target);
        return FinishMovement();
    }
    // What is left of the way at one target goes on towards the next, which the callback may have given.
    float way = engine::Time::Delta() * Brake();
    while (way > 0) {
        if (currentDirection != previousDirection) {
            PlayWalkAnimation();
            previousDirection = currentDirection;
        }
        const Step step = Move(way);
        if (step.isFinished) FinishMovement();
        // The callback may have stopped or switched off this component, or ordered a teleport,
        // which waits for the next frame. With 0.1 to go and the target 0.04 away, the rest of
        // 0.06 is walked on; with the target 0.07 away, the rest of 0.03 is dropped. An unfinished
        // step with a rest has just turned a corner.
        if (!IsActive() || !isMoving || order.transitionType == teleport || step.rest <= displacementTolerance)
            return;
        way = step.rest;
    }
}

/// In a scene people slow down before they stop; their feet do too.
float ROOT_Movement::Brake() {
    constexpr float brakingWay = 0.6F;
    constexpr float slowest = 0.4F;
    if (!order.useStorySpeed || !order.isFinalTarget || goesOn) return currentSpeed;
    const float left = engine::Distance(order.target, object->transform.WorldPosition());
    if (left >= brakingWay) return currentSpeed;
    // With 0.3 left the share is 0.5, so a speed of 2 becomes 1. With 0.1 left it would be 0.17
    // but is held at 0.4; without that floor the last bit would take ever longer.
    const float share = std::max(left / brakingWay, slowest);
    if (actor) actor->SetCurrentAnimationTimescale(WalkAnimationTimescale() * share);
    return currentSpeed * share;
}

ROOT_Movement::Step ROOT_Movement::Move(float way) {
    return order.moveDirectlyToTarget ? MoveStraight(way) : MoveAlongAxis(way);
}

ROOT_Movement::Step ROOT_Movement::MoveStraight(float way) {
    const Vector3 position = object->transform.WorldPosition();
    const Vector3 left = order.target - position;
    const float distance = Vector2(left).Length();
    // The distance leaves depth out, and depth then changes by the same share as the rest. Since
    // way is above 0, a distance of 0 ends here and never reaches the division below.
    if (distance < way) {
        PutAt(order.target);
        return {true, way - distance};
    }
    PutAt(position + left * (way / distance));
    return {};
}

/// Along the way it faces; what is left aside then is walked in a straight line, unless it is next to nothing.
ROOT_Movement::Step ROOT_Movement::MoveAlongAxis(float way) {
    const Vector3 position = object->transform.WorldPosition();
    const Vector3 left = order.target - position;
    const bool isVertical = IsUpOrDown(currentDirection);
    const float along = std::abs(isVertical ? left.y : left.x);
    const float aside = std::abs(isVertical ? left.x : left.y);
    // As way is above 0, so is along, and the division is sound. Depth changes only on the way up
    // or down.
    if (along >= way) {
        const float share = way / along;
        PutAt(position + (isVertical ? Vector3(0, left.y * share, left.z * share) : Vector3(left.x * share, 0, 0)));
        return {};
    }
    PutAt(isVertical ? Vector3(position.x, order.target.y, order.target.z)
                     : Vector3(order.target.x, position.y, position.z));
    // Facing E with (0.05, 0.5) left and a way of 0.1, the x is reached first. The 0.5 aside is
    // too much to ignore, so it turns to N and walks the remaining 0.05 of this frame straight on.
    // With only 0.03 aside it counts as arrived.
    const bool isAstray = aside > way && std::abs(Vector2(left).Length() - way) > displacementTolerance;
    if (isAstray) {
        order.moveDirectlyToTarget = true;
        currentDirection =
            isVertical ? (left.x < 0 ? Direction::W : Direction::E) : (left.y < 0 ? Direction::S : Direction::N);
    }
    return {!isAstray, way - along};
}

void ROOT_Movement::PutAt(const Vector3& position) {
    const Vector3 way = position - object->transform.WorldPosition();
    object->transform.SetWorldPosition(position);
    TakeAlong(way);
}

void ROOT_Movement::TakeAlong(const Vector3& way) const {
    for (const Ref<Object>& attached : attachedTransforms)
        if (attached) attached->transform.SetWorldPosition(attached->transform.WorldPosition() + way);
}

/// Who gets no further order stands still.
void ROOT_Movement::FinishMovement() {
    // Has to precede the callback: a GoTo from in there sets it again, and clearing it later would
    // cancel the new order.
    isMoving = false;
    if (order.isFinalTarget) object->transform.SetWorldPosition(order.target);
    order.moveDirectlyToTarget = false;
    const Callback callback = std::move(order.callback);  // which may give the next order
    // A std::function that was moved from may still hold something, and a later Skip would then
    // call it again.
    order.callback = {};
    if (callback) callback();
}

void ROOT_Movement::ChangeMovementWithTrayAnimation(const std::string& name) {
    if (!name.empty()) animationWithTrayName = name;
}

void ROOT_Movement::Attach(ROOT_Movement* master, Object* slave) {
    if (!master || !slave) return;
    auto* const movement = slave->Get<ROOT_Movement>();
    // A movement knows only one master, so the former one has to let go first. Objects without a
    // ROOT_Movement can be tied too, but only the Detach that names the master unties them.
    if (movement) Detach(*movement);
    std::erase(master->attachedTransforms, slave);  // it follows once, however often it is tied
    master->attachedTransforms.emplace_back(slave);
    if (movement) movement->masterMovement = master;
}

void ROOT_Movement::Detach(ROOT_Movement& slave) {
    if (ROOT_Movement* const master = slave.masterMovement) Detach(*master, *slave.object);
}

void ROOT_Movement::Detach(ROOT_Movement& master, Object& slave) {
    std::erase(master.attachedTransforms, &slave);
    auto* const movement = slave.Get<ROOT_Movement>();
    // Untying from one master must not cut the tie to another that has taken over since.
    if (movement && movement->masterMovement == master) movement->masterMovement = nullptr;
}

}  // namespace Root
