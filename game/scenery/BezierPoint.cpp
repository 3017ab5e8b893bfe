/*
 * Moves a path point and its controls, and finds places along a chain of such points. The
 * remembered control positions decide whether a smooth point's other control must follow.
 */
#include "game/scenery/BezierPoint.h"

#include <algorithm>

#include "game/scenery/BezierCurve.h"

namespace Root {
namespace {

bool HasMoved(const Vector3& from, const Vector3& to) {
    return (to - from).Length() >= 1e-5F;
}

}  // namespace

void BezierPoint::SetIsSmooth(bool isSmooth) {
    _isSmooth = isSmooth;
    if (!isSmooth) return;
    if (HasMoved(_prevFirstPointPos, _firstPoint))
        _secondPoint = Mirrored(_firstPoint);
    else if (HasMoved(_prevSecondPointPos, _secondPoint))
        _firstPoint = Mirrored(_secondPoint);
}

void BezierPoint::SetMiddlePoint(const Vector3& point) {
    const Vector3 way = point - _middlePoint;
    _middlePoint = point;
    // The remembered positions shift as well, so moving the point does not count as moving a
    // control.
    for (Vector3* const control : {&_firstPoint, &_secondPoint, &_prevFirstPointPos, &_prevSecondPointPos})
        *control = *control + way;
}

void BezierPoint::SetFirstControlPoint(const Vector3& point) {
    _firstPoint = point;
    // With the middle at (2, 0), a control at (1, 1) puts the other at (3, -1).
    if (_isSmooth && HasMoved(_prevFirstPointPos, point)) _secondPoint = Mirrored(point);
    _prevFirstPointPos = point;
}

void BezierPoint::SetSecondControlPoint(const Vector3& point) {
    _secondPoint = point;
    if (_isSmooth && HasMoved(_prevSecondPointPos, point)) _firstPoint = Mirrored(point);
    _prevSecondPointPos = point;
}

bool BezierPoint::TryGetPointOnCurves(float time, std::span<const BezierPoint> points, OrientedPoint& point) {
    point = {};
    if (points.size() < 2) return false;
    const float place = engine::Clamp01(time) * static_cast<float>(points.size() - 1);
    // Four points and time 0.5 give place 1.5, halfway along stretch 1. Time 1 gives place 3,
    // which the limit turns into the end of stretch 2.
    const std::size_t start = std::min(static_cast<std::size_t>(place), points.size() - 2);
    return BezierCurve(points[start], points[start + 1]).TryGetPoint(place - static_cast<float>(start), point);
}

}  // namespace Root
