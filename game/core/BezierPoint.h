#pragma once

#include <span>

#include "engine/base/Math.h"

namespace Root {

/// A place with a direction: so many degrees against the clock, and what was up leads along the path.
struct OrientedPoint {
    engine::Vector3 Position;
    float Orientation = 0;

    engine::Vector3 GetInLocalSpace(const engine::Vector3& localPos) const {
        return Position + engine::Vector3(engine::Rotated(localPos, Orientation), localPos.z);
    }
};

/// A point of a curved path, with a control on either side that the path leans towards. The controls travel with
/// the point; those of a smooth one mirror each other.
class BezierPoint {
public:
    bool IsSmooth() const { return _isSmooth; }
    void SetIsSmooth(bool isSmooth);
    const engine::Vector3& MiddlePoint() const { return _middlePoint; }
    void SetMiddlePoint(const engine::Vector3& point);
    const engine::Vector3& FirstControlPoint() const {
        return _firstPoint;
    }  ///< on the side that the path comes from
    void SetFirstControlPoint(const engine::Vector3& point);
    const engine::Vector3& SecondControlPoint() const { return _secondPoint; }
    void SetSecondControlPoint(const engine::Vector3& point);

    /// The place on a whole path, by a time from 0 to 1 of which each stretch has the same share.
    static bool TryGetPointOnCurves(float time, std::span<const BezierPoint> points, OrientedPoint& point);

private:
    engine::Vector3 Mirrored(const engine::Vector3& control) const { return _middlePoint * 2 - control; }

    engine::Vector3 _middlePoint;
    engine::Vector3 _firstPoint;
    engine::Vector3 _secondPoint;
    bool _isSmooth = true;
    // Where the controls were when they were last set: the one that has moved since leads the other.
    engine::Vector3 _prevFirstPointPos;
    engine::Vector3 _prevSecondPointPos;
};

}  // namespace Root
