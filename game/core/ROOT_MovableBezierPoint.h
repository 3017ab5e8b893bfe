#pragma once

#include "engine/scene/Component.h"
#include "game/core/BezierPoint.h"

namespace Root {

/// A point of a path that is laid out in a scene: it stands where its object does, and two objects below it are its
/// controls.
class ROOT_MovableBezierPoint : public engine::Component {
    DESCRIBED(ROOT_MovableBezierPoint, engine::Component)
public:
    engine::Ref<engine::Object> controlPointFirst;
    engine::Ref<engine::Object> controlPointSecond;
    bool smoothCurve = true;

    // Places in the world. Setting one does nothing without its control.
    engine::Vector3 FirstPointPos() const;
    void SetFirstPointPos(const engine::Vector3& position);
    engine::Vector3 SecondPointPos() const;
    void SetSecondPointPos(const engine::Vector3& position);
    bool ControlPointsConnected() const { return controlPointFirst && controlPointSecond; }

    BezierPoint ToBezierPoint() const;
    /// Makes the controls that it doesn't have.
    void SpawnPoints();

    void Created() override { SpawnPoints(); }
};

}  // namespace Root
