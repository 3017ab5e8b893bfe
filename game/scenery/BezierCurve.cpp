/*
 * Evaluates one cubic Bezier stretch by repeated interpolation between its four points, and
 * measures it by adding up straight chords between samples.
 */
#include "game/scenery/BezierCurve.h"

#include <cmath>

#include "engine/base/Math.h"

namespace Root {

using engine::Lerp;

bool BezierCurve::TryGetPoint(float t, OrientedPoint& point) const {
    point = {};
    if (!_startPoint || !_endPoint) return false;
    point = GetPointOnCurve(t, _startPoint->MiddlePoint(), _startPoint->SecondControlPoint(),
                            _endPoint->FirstControlPoint(), _endPoint->MiddlePoint());
    return true;
}

OrientedPoint BezierCurve::GetPointOnCurve(float t) const {
    OrientedPoint point;
    TryGetPoint(t, point);
    return point;
}

OrientedPoint BezierCurve::GetPointOnCurve(float time, const Vector3& first, const Vector3& second,
                                           const Vector3& third, const Vector3& fourth) {
    const float t = engine::Clamp01(time);
    const Vector3 middle = Lerp(second, third, t);
    const Vector3 from = Lerp(Lerp(first, second, t), middle, t);
    const Vector3 to = Lerp(middle, Lerp(third, fourth, t), t);
    // The last two interpolated points lie along the tangent. Where they nearly coincide there is
    // no direction, and the orientation stays 0.
    const Vector2 tangent = to - from;
    const bool isDirected = tangent.Length() > 1e-5F;
    // Taking off 90 degrees makes "up" the forward direction: a path heading right has angle 0 and
    // gives -90.
    return {Lerp(from, to, t), isDirected ? std::atan2(tangent.y, tangent.x) / engine::DegreesToRadians - 90 : 0};
}

float BezierCurve::CalculateSampledLength(unsigned samples) const {
    float length = 0;
    for (unsigned i = 1; i < samples; ++i) {
        const auto at = [&](unsigned sample) {
            return GetPointPositionOnCurve(static_cast<float>(sample) / static_cast<float>(samples));
        };
        // With 4 samples, this adds the chords between times 0, 0.25, 0.5 and 0.75.
        length += (at(i) - at(i - 1)).Length();
    }
    return length;
}

}  // namespace Root
