#pragma once

#include <optional>

#include "game/Forward.h"
#include "game/scenery/BezierPoint.h"

namespace Root {

/// The stretch of a path between two of its points. Times run from 0 to 1; what lies beyond counts as the end.
class BezierCurve {
public:
    BezierCurve() = default;
    BezierCurve(const BezierPoint& startPoint, const BezierPoint& endPoint) { SetPoints(startPoint, endPoint); }
    void SetPoints(const BezierPoint& newStartPoint, const BezierPoint& newEndPoint) {
        _startPoint = newStartPoint;
        _endPoint = newEndPoint;
    }

    /// False as long as it has no points.
    bool TryGetPoint(float t, OrientedPoint& point) const;
    OrientedPoint GetPointOnCurve(float t) const;
    Vector3 GetPointPositionOnCurve(float t) const { return GetPointOnCurve(t).Position; }
    /// By the two ends with the two controls between them.
    static OrientedPoint GetPointOnCurve(float time, const Vector3& first, const Vector3& second,
                                         const Vector3& third, const Vector3& fourth);

    float Length() const { return CalculateSampledLength(100); }
    /// Over so many points that lie at equal times, the start included and the end not.
    float CalculateSampledLength(unsigned samples) const;

private:
    std::optional<BezierPoint> _startPoint;
    std::optional<BezierPoint> _endPoint;
};

}  // namespace Root
