/*
 * Keeps a transform's own values and works out the rest, such as the world matrix and the size,
 * only when asked. Setters store a value and call Changed, which unsettles the transform and all
 * below; whoever reads a worked-out value calls Settle first, which starts with the parents. A
 * stored field that is written without Changed leaves readers with old results.
 */
#include "engine/scene/Transform.h"

#include <cmath>

#include "engine/scene/Object.h"

namespace engine {

const Transform* Transform::Parent() const {
    return object.Parent() ? &object.Parent()->transform : nullptr;
}

void Transform::Changed() {
    ++version;
    // One that isn't settled has nothing settled below it, so the walk can end here, and a run of
    // changes costs one walk.
    if (!isSettled) return;
    isSettled = false;
    for (Object* child : object.Children()) child->transform.Changed();
}

// In a parent 100 by 50 with its pivot in the middle, anchors at (1, 1) give -50 + 100 and -25 +
// 50, the upper right corner (50, 25).
Vector2 Transform::AnchorPoint() const {
    const Transform* parent = Parent();
    const Rect outer = parent ? parent->LocalRect() : Rect{};
    return outer.min + outer.Size() * (anchorMin + (anchorMax - anchorMin) * pivot);
}

void Transform::WorkOut() const {
    const Transform* parent = Parent();
    // The parent's world and size are read straight from its fields below, and a settled child may
    // not have an unsettled parent.
    if (parent) parent->Settle();
    if (isRect) {
        size = sizeDelta + (parent ? parent->size * (anchorMax - anchorMin) : Vector2{});
        position = AnchorPoint() + place;
    } else {
        position = place;
    }
    const Affine local{{turn.x * scale.x, turn.y * scale.x}, {-turn.y * scale.y, turn.x * scale.y}, position};
    world = parent ? parent->world * local : local;
    worldDepth = depth + (parent ? parent->worldDepth : 0);
    isSettled = true;
}

Vector3 Transform::Position() const {
    Settle();
    return {position, depth};
}

void Transform::SetPosition(Vector2 wanted) {
    place = isRect ? wanted - AnchorPoint() : wanted;
    Changed();
}

void Transform::SetPosition(const Vector3& wanted) {
    depth = wanted.z;
    SetPosition(Vector2(wanted));
}

void Transform::SetDepth(float wanted) {
    if (depth == wanted) return;
    depth = wanted;
    Changed();
}

void Transform::SetRotation(float degrees) {
    if (rotation == degrees) return;
    rotation = degrees;
    turn = Rotated({1, 0}, degrees);
    Changed();
}

void Transform::SetScale(Vector2 wanted) {
    if (scale == wanted) return;
    scale = wanted;
    Changed();
}

void Transform::SetWorldPosition(Vector2 wanted) {
    const Transform* parent = Parent();
    SetPosition(parent ? parent->FromWorld(wanted) : wanted);
}

void Transform::SetWorldPosition(const Vector3& wanted) {
    const Transform* parent = Parent();
    depth = wanted.z - (parent ? parent->WorldPosition().z : 0);
    SetWorldPosition(Vector2(wanted));
}

float Transform::WorldRotation() const {
    // Along y, since a mirrored picture has its x axis turned round.
    const Vector2 up = ToWorld().up;
    // At 90 degrees up is (-1, 0), and atan2(1, 0) gives the 90 back. An up without length has no
    // direction, so the object's own rotation is the answer.
    return up == Vector2{} ? rotation : std::atan2(-up.x, up.y) / DegreesToRadians;
}

void Transform::SetWorldRotation(float degrees) {
    const Transform* parent = Parent();
    if (!parent) return SetRotation(degrees);
    const float turned = degrees - parent->WorldRotation();
    SetRotation(parent->ToWorld().Determinant() < 0 ? -turned : turned);  // in a mirror clocks run backwards
}

Vector2 Transform::WorldScale() const {
    const Affine& all = ToWorld();
    // A mirror along y is told as one along x too: a scale of (1, -1) gives (-1, 1).
    return {std::copysign(all.right.Length(), all.Determinant()), all.up.Length()};
}

void Transform::MakeRect() {
    if (isRect) return;
    const Vector2 before = place;
    isRect = true;
    // Until now place was counted from the parent's pivot, from here on from the anchors; this
    // keeps the object where it was.
    SetPosition(before);
}

Vector2 Transform::Size() const {
    Settle();
    return size;
}

void Transform::SetSize(Vector2 wanted) {
    MakeRect();
    // With anchors from 0 to 1 in a parent 200 wide, a delta of -20 is a size of 180; asking for
    // 100 makes the delta -100.
    SetSizeDelta(sizeDelta + wanted - Size());
}

Rect Transform::LocalRect() const {
    Settle();
    return Rect::At(-(size * pivot), size);
}

std::array<Vector2, 4> Transform::WorldCorners() const {
    const Rect rect = LocalRect();
    return {world.Point(rect.min), world.Point({rect.min.x, rect.max.y}), world.Point(rect.max),
            world.Point({rect.max.x, rect.min.y})};
}

Rect Transform::WorldBounds() const {
    return BoundsOf(LocalRect(), world);
}

void Transform::SetAnchors(Vector2 min, Vector2 max) {
    MakeRect();
    anchorMin = min;
    anchorMax = max;
    Changed();
}

void Transform::SetPivot(Vector2 wanted) {
    MakeRect();
    if (pivot == wanted) return;
    pivot = wanted;
    Changed();
}

void Transform::SetAnchoredPosition(Vector2 wanted) {
    if (place == wanted) return;
    place = wanted;
    Changed();
}

void Transform::SetSizeDelta(Vector2 delta) {
    MakeRect();
    if (sizeDelta == delta) return;
    sizeDelta = delta;
    Changed();
}

void Transform::SetOffsets(Vector2 min, Vector2 max) {
    MakeRect();
    sizeDelta = max - min;
    // From 10 and -30 with the pivot at 0.5 come a delta of -40 and a place of -10, from which
    // OffsetMin gives 10 again.
    place = min + sizeDelta * pivot;
    Changed();
}

std::uint32_t Transform::Version() const {
    Settle();  // only what is settled hears of the next change
    return version;
}

void Transform::CopyFrom(const Transform& other) {
    place = other.place;
    depth = other.depth;
    rotation = other.rotation;
    turn = other.turn;
    scale = other.scale;
    anchorMin = other.anchorMin;
    anchorMax = other.anchorMax;
    pivot = other.pivot;
    sizeDelta = other.sizeDelta;
    isRect = other.isRect;
    // The worked-out values aren't taken over, since they depend on the parent, which may be
    // another one.
    Changed();
}

}  // namespace engine
