#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/scenery/BezierPoint.h"

namespace Root {

/// A point of a path that is laid out in a scene: it stands where its object does, and two objects below it are its
/// controls.
class ROOT_MovableBezierPoint : public Component {
    DESCRIBED(ROOT_MovableBezierPoint, Component)
public:
    Ref<Object> controlPointFirst;
    Ref<Object> controlPointSecond;
    bool smoothCurve = true;

    // Places in the world. Setting one does nothing without its control.
    Vector3 FirstPointPos() const;
    void SetFirstPointPos(const Vector3& position);
    Vector3 SecondPointPos() const;
    void SetSecondPointPos(const Vector3& position);
    bool ControlPointsConnected() const { return controlPointFirst && controlPointSecond; }

    BezierPoint ToBezierPoint() const;
    /// Makes the controls that it doesn't have.
    void SpawnPoints();

    void Created() override { SpawnPoints(); }
};

}  // namespace Root
