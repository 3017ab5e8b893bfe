/*
 * Turns an object and its two control objects into a BezierPoint, all in world coordinates.
 * Creation makes whichever controls are missing. While a control is absent the getters give a
 * fixed place instead, so ToBezierPoint has a value for both at any time.
 */
#include "game/scenery/ROOT_MovableBezierPoint.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"

namespace Root {
namespace {

constexpr Vector3 FIRST_PLACE{0, -1, 0};
constexpr Vector3 SECOND_PLACE{0, 1, 0};

// The new object lands in the caller's own field through the reference. A control that is already
// there keeps its place, so a second call changes nothing.
void Spawn(Ref<Object>& control, const char* name, Object& parent, const Vector3& place) {
    if (control) return;
    control = Object::Create(name, &parent);
    // This place is in the world, although the control has a parent: a point at (5, 5, 0) gets its
    // first control at (0, -1, 0) too.
    control->transform.SetWorldPosition(place);
}

}  // namespace

DESCRIBE(ROOT_MovableBezierPoint) {
    FIELDS(controlPointFirst, controlPointSecond, smoothCurve);
}

void ROOT_MovableBezierPoint::SpawnPoints() {
    Spawn(controlPointFirst, "ControlPointFirst", *object, FIRST_PLACE);
    Spawn(controlPointSecond, "ControlPointSecond", *object, SECOND_PLACE);
}

Vector3 ROOT_MovableBezierPoint::FirstPointPos() const {
    return controlPointFirst ? controlPointFirst->transform.WorldPosition() : FIRST_PLACE;
}

void ROOT_MovableBezierPoint::SetFirstPointPos(const Vector3& position) {
    if (controlPointFirst) controlPointFirst->transform.SetWorldPosition(position);
}

Vector3 ROOT_MovableBezierPoint::SecondPointPos() const {
    return controlPointSecond ? controlPointSecond->transform.WorldPosition() : SECOND_PLACE;
}

void ROOT_MovableBezierPoint::SetSecondPointPos(const Vector3& position) {
    if (controlPointSecond) controlPointSecond->transform.SetWorldPosition(position);
}

BezierPoint ROOT_MovableBezierPoint::ToBezierPoint() const {
    BezierPoint point;
    point.SetIsSmooth(smoothCurve);
    point.SetMiddlePoint(object->transform.WorldPosition());
    point.SetSecondControlPoint(SecondPointPos());
    point.SetFirstControlPoint(FirstPointPos());
    return point;
}

}  // namespace Root
