#pragma once

#include <span>

#include "engine/base/Math.h"
#include "game/Forward.h"

namespace Root {

/// A place with a direction: so many degrees against the clock, and what was up leads along the path.
struct OrientedPoint {
    Vector3 Position;
    float Orientation = 0;

    Vector3 GetInLocalSpace(const Vector3& localPos) const {
        return Position + Vector3(engine::Rotated(localPos, Orientation), localPos.z);
    }
};

/// A point of a curved path, with a control on either side that the path leans towards. The controls travel with
/// the point; those of a smooth one mirror each other.
class BezierPoint {
public:
    bool IsSmooth() const { return _isSmooth; }
    void SetIsSmooth(bool isSmooth);
    const Vector3& MiddlePoint() const { return _middlePoint; }
    void SetMiddlePoint(const Vector3& point);
    const Vector3& FirstControlPoint() const { return _firstPoint; }  ///< on the side that the path comes from
    void SetFirstControlPoint(const Vector3& point);
    const Vector3& SecondControlPoint() const { return _secondPoint; }
    void SetSecondControlPoint(const Vector3& point);

    /// The place on a whole path, by a time from 0 to 1 of which each stretch has the same share.
    static bool TryGetPointOnCurves(float time, std::span<const BezierPoint> points, OrientedPoint& point);

private:
    Vector3 Mirrored(const Vector3& control) const { return _middlePoint * 2 - control; }

    Vector3 _middlePoint;
    Vector3 _firstPoint;
    Vector3 _secondPoint;
    bool _isSmooth = true;
    // Where the controls were when they were last set: the one that has moved since leads the other.
    Vector3 _prevFirstPointPos;
    Vector3 _prevSecondPointPos;
};

}  // namespace Root
