/*
 * Takes an actor along a graph one node at a time. Whenever it stands on a node, ManageMovement
 * asks the target for the direction and StepTo gives the movement a single leg, whose callback
 * returns through OnNodeReached. Its place is told by two nodes: if previous and nextNode are
 * equal it stands there, otherwise it is between them or beside the graph. SetOut accepts a walk
 * only within one graph, and GoOnBetweenNodes brings a walker that stopped off a node back onto
 * one. One walk of its own can wait in wayPutOff while it is sent elsewhere.
 */
#include "game/timeline/walking/ROOT_PathWalker.h"

#include <limits>

#include "engine/base/Format.h"
#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/Report.h"
#include "game/timeline/actors/ROOT_Actor.h"
#include "game/timeline/walking/ROOT_Movement.h"
#include "game/timeline/walking/ROOT_MovementGraph.h"
#include "game/timeline/walking/ROOT_MovementGraphNode.h"
#include "game/timeline/walking/ROOT_PathTarget.h"

namespace Root {
namespace {

const Object* GraphOf(const ROOT_MovementGraphNode* node) {
    // Null for a missing node and for a node without a parent alike, so SetOut checks for null
    // before it compares: two nulls would pass as the same graph.
    return node ? node->object->Parent() : nullptr;
}

std::string ObjectName(const Component* component) {
    return component ? component->object->Name() : "none";
}

}  // namespace

DESCRIBE(ROOT_PathWalker) {
    FIELDS(IsActive);
}

void ROOT_PathWalker::Started() {
    actor = object->Get<ROOT_Actor>();
    movement = object->Get<ROOT_Movement>();
    if (actor) actor->SetPathWalker(this);
    IsActive = true;
}

/// Whoever gets another part to play isn't held by this one any more.
void ROOT_PathWalker::Destroyed() {
    if (actor) actor->OnResume();
}

void ROOT_PathWalker::SetNodes(ROOT_MovementGraphNode* newPrevious, ROOT_MovementGraphNode* newNext) {
    previous = newPrevious;
    nextNode = newNext;
    // The callbacks of the walk given up here are not called.
    currTarget = nullptr;
    StandOn(Current());
}

// Where it goes. Scripts and taps may need it elsewhere for a while, and its own way waits:
//     WalkTo: its way > PutOffWay: that waits > WalkAside: it is elsewhere > TakeUpWay: its way again
// A worker's visit goes back into the plan instead, and a guest who has arrived comes back to the place.

void ROOT_PathWalker::WalkTo(ROOT_PathTarget* target, Callback onSuccess, Callback onFailure, bool useStorySpeed,
                             const std::string& animationName) {
    // What was waiting is dropped before SetOut decides, so it is gone even if the new walk is
    // refused.
    wayPutOff.reset();
    isAside = false;
    SetOut({target, std::move(onSuccess), std::move(onFailure), useStorySpeed, animationName});
}

void ROOT_PathWalker::WalkAside(ROOT_PathTarget* target, Callback onSuccess, Callback onFailure, bool useStorySpeed,
                                const std::string& animationName) {
    isAside = true;
    SetOut({target, std::move(onSuccess), std::move(onFailure), useStorySpeed, animationName});
}

void ROOT_PathWalker::PutOffWay() {
    // A way aside isn't kept: if one errand interrupts another, the walker's own way is already
    // waiting and must not be overwritten.
    if (currTarget && !isAside) wayPutOff = std::move(way);
    currTarget = nullptr;
}

void ROOT_PathWalker::TakeUpWay() {
    if (!wayPutOff || currTarget || (movement && movement->IsMoving())) return;
    // Taken out first, because WalkTo resets wayPutOff while it gets the animation name by
    // reference. If the target has gone meanwhile, SetOut refuses and calls onFailure.
    const Way own = *std::exchange(wayPutOff, {});
    WalkTo(own.target, own.onSuccess, own.onFailure, own.useStorySpeed, own.animationName);
}

void ROOT_PathWalker::SetOut(Way next) {
    ROOT_PathTarget* const target = next.target;
    ROOT_MovementGraphNode* const goal = target ? target->node.Get() : nullptr;
    if (goal && !nextNode) FindWaysTo(*goal);
    // A refused walk leaves currTarget and way untouched, so one already under way goes on.
    if (goal && nextNode && GraphOf(goal) && GraphOf(goal) == GraphOf(nextNode)) {
        currTarget = target;
        way = std::move(next);
        // An empty name becomes the target's default, and one that starts with a bracket is put
        // behind it: with "walk", "(x)" becomes "walk(x)". Taken up again later, that name no
        // longer starts with a bracket and isn't extended twice.
        if (way.animationName.empty() || way.animationName.front() == '(')
            way.animationName.insert(0, target->defaultAnimation);
        // At rest between two nodes it sets out now, while both are known; GoOnFromElsewhere would
        // replace nextNode by the nearest of the graph. If it is moving, the present leg ends
        // first and OnNodeReached goes on from there.
        if (!Current() && movement && !movement->IsMoving()) GoOnBetweenNodes();
        return;
    }
    if (next.onFailure) next.onFailure();
    LogWalkToFailure(target);
}

/// Whoever stands beside the ways takes them from the nearest place on.
void ROOT_PathWalker::FindWaysTo(const ROOT_MovementGraphNode& goal) {
    const auto* const ways = GraphOf(&goal) ? GraphOf(&goal)->Get<ROOT_MovementGraph>() : nullptr;
    if (ways) nextNode = ways->Nearest(object->transform.WorldPosition());
}

/// A script had it walk beside the ways first, and that is over now.
void ROOT_PathWalker::GoOnFromElsewhere() {
    if (!currTarget || !currTarget->node || !movement || movement->IsMoving()) return;
    FindWaysTo(*currTarget->node);
    if (nextNode) GoOnBetweenNodes();
}

void ROOT_PathWalker::ManageMovement() {
    ROOT_MovementGraphNode* const current = Current();
    // Also the ordinary case in the middle of a leg, where GoOnFromElsewhere returns because the
    // movement is still going.
    if (!current) return GoOnFromElsewhere();
    // A target that has gone counts as a failure, while one that was never set just means there is
    // nothing to do. This is noticed only on a node, so a leg already begun is finished.
    if (currTarget.IsLost()) return EndInVain();
    ROOT_PathTarget* const target = currTarget;
    if (!target) return;
    if (target->node == current) {
        if (movement && movement->IsMoving()) movement->Stop();
        previousTarget = target;
        // Target and callback are cleared before anybody is told, since listeners or the callback
        // itself may start the next walk, which clearing afterwards would wipe out.
        currTarget = nullptr;
        StandOn(current);
        const Callback callback = std::exchange(way.onSuccess, {});
        if (ROOT_EventManager* const events = Managers::EventManager())
            events->OnPathWalkerReachedTarget(this, target);
        if (callback) callback();
        return;
    }
    const Direction direction = target->Guide(*current);
    ROOT_MovementGraphNode* const next = (*current)[direction];
    if (!next || !movement) return EndInVain();
    StepTo(*next, direction);
}

void ROOT_PathWalker::EndInVain() {
    if (movement) movement->Stop();
    currTarget = nullptr;  // first, since the callback may send it somewhere else
    if (const Callback callback = std::exchange(way.onFailure, {})) callback();
}

/// It was stopped on its way: the nearest node comes first, unless the way leads over the other one anyway.
void ROOT_PathWalker::GoOnBetweenNodes() {
    const Vector2 position = object->transform.WorldPosition();
    const auto distance = [&](const ROOT_MovementGraphNode* node) {
        return node ? engine::Distance(position, node->object->transform.WorldPosition())
                    : std::numeric_limits<float>::max();
    };
    // A missing node counts as farthest, and at a tie nextNode wins. Both callers have made sure
    // that nextNode exists, so first is not null.
    const bool isPreviousNearest = distance(previous) < distance(nextNode);
    ROOT_MovementGraphNode* first = isPreviousNearest ? previous : nextNode;
    ROOT_MovementGraphNode* const other = isPreviousNearest ? nextNode : previous;
    // With the previous node 1 away and the next one 3 away, it would turn back to the previous
    // one; if the guide leads from there to the next one anyway, it goes straight on.
    if (other && (*first)[currTarget->Guide(*first)] == other) first = other;
    // Keeps Current null during this leg, even if it returns to the node it came from.
    previous = nullptr;
    nextNode = first;
    const Vector2 toFirst = Vector2(first->object->transform.WorldPosition()) - position;
    movement->GoTo({.target = first->object->transform.WorldPosition(),
                    .direction = DirectionOf(toFirst),
                    .callback = [this] { OnNodeReached(); },
                    .useStorySpeed = way.useStorySpeed,
                    .isFinalTarget = currTarget->node == first,
                    .animationName = way.animationName});
}

void ROOT_PathWalker::OnNodeReached() {
    // Now both nodes are equal, so the update right after it can take the next step without
    // waiting for a frame.
    previous = nextNode;
    OnUpdate();
}

/// Those who stand in the way are passed in front of them, or at their side by who comes down or up the screen.
Vector3 ROOT_PathWalker::Detour(const ROOT_MovementGraphNode& next, Direction direction) const {
    constexpr int sight = 2;
    constexpr Vector3 inFront{0, -0.5F, -0.5F};
    constexpr float beside = 0.8F;
    const ROOT_MovementGraphNode* ahead = &next;
    // Looks at two nodes and stops before the target's own, so a taken goal causes no detour.
    // Going sideways, somebody on either node puts it in front at once. Going up or down, somebody
    // on the first node shifts it by 0.8 to the side, while for the second it keeps straight on
    // until the next step.
    for (int i = 0; i < sight && ahead && ahead != currTarget->node; ++i) {
        const Direction onwards = currTarget->Guide(*ahead);
        if (ahead->IsTakenFor(*this)) {
            if (direction != Direction::N && direction != Direction::S) return inFront;
            return i > 0 ? Vector3() : Vector3(ROOT_Actor::ShouldFlipSkin(onwards) ? -beside : beside, 0);
        }
        ahead = (*ahead)[onwards];
    }
    return {};
}

void ROOT_PathWalker::StepTo(ROOT_MovementGraphNode& next, Direction direction) {
    constexpr auto flexible = ROOT_MovementGraphNode::NodeType::Flexible;
    // Refers to the node and not to nextNode, which is changed below while from is still needed
    // for the transition.
    const ROOT_MovementGraphNode& from = *nextNode;
    const Vector3 detour = Detour(next, direction);
    // The step before counts too: the leg that leads back from a detour is as oblique as the one
    // into it, so both go directly to their target.
    const bool wasBesideWay = std::exchange(isBesideWay, detour != Vector3());
    nextNode = next;
    movement->GoTo(
        {.target = next.object->transform.WorldPosition() + detour,
         .direction = direction,
         .callback = [this] { OnNodeReached(); },
         .moveDirectlyToTarget = wasBesideWay || isBesideWay || (from.type == flexible && next.type == flexible),
         .useStorySpeed = way.useStorySpeed,
         .isFinalTarget = currTarget->node == next,
         .animationName = way.animationName,
         .transitionType = from.GetTransitionTypeTo(direction)});
}

void ROOT_PathWalker::StandOn(ROOT_MovementGraphNode* node) {
    isBesideWay = false;
    // Happens where it is put or arrives; nodes it merely passes don't get it as their visitor.
    if (node) node->visitor = this;
}

void ROOT_PathWalker::Idle(const std::string& ambientAnimationName) {
    if (actor) actor->Idle(ambientAnimationName);
}

void ROOT_PathWalker::Halt() {
    if (movement) movement->Stop();
    // The nodes stay as they are, so a later walk can start from between them.
    currTarget = nullptr;
    wayPutOff.reset();
}

void ROOT_PathWalker::MoveToCurrentTarget() {
    if (const ROOT_MovementGraphNode* const current = Current())
        object->transform.SetWorldPosition(current->object->transform.WorldPosition());
}

void ROOT_PathWalker::ResetIdleAnimation() {
    if (actor) actor->PlayAnimation(ROOT_Actor::SkeletonType::Default, "ambient", true, false);
}

void ROOT_PathWalker::Freeze() {
    // Resume has no such check, so a walker that has become unfreezable meanwhile can still be
    // released.
    if (!IsFreezable()) return;
    IsActive = false;
    if (actor) actor->OnPause();
}

void ROOT_PathWalker::Resume() {
    IsActive = true;
    if (actor) actor->OnResume();
}

void ROOT_PathWalker::LogWalkToFailure(const ROOT_PathTarget* target) const {
    const std::string& walker = object->Name();
    const ROOT_MovementGraphNode* const goal = target ? target->node.Get() : nullptr;
    std::string text = "Walk to failure";
    const auto add = [&text](std::string_view pattern, const auto&... values) {
        text += engine::Format(pattern, values...) + '\n';
    };
    if (!target) add("There is no target for path walker: {0}.", walker);
    if (target && !goal)
        add("There is target: {0} for path walker: {1} but target dont have assignee node.", ObjectName(target),
            walker);
    if (!nextNode) add("There is no next node for path walker: {0}.", walker);
    // SetOut gets here with a goal and a next node when their graphs differ or one has none, which
    // is then printed as "none".
    if (goal && nextNode) {
        add("Path walker: {0} target: {1} with node: {2}", walker, ObjectName(target), ObjectName(goal));
        add("Next node: {0}, nodes are on different graphs", ObjectName(nextNode));
        const auto name = [](const Object* graph) { return graph ? graph->Name() : "none"; };
        add("Target node graph: {0} next node graph: {1}.", name(GraphOf(goal)), name(GraphOf(nextNode)));
    }
    add("Previous target: {0} previous node: {1}", ObjectName(previousTarget), ObjectName(previous));
    Report::Error(text);
}

}  // namespace Root
