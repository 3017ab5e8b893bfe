/*
 * Checks curved paths from the single point up: how a point keeps its controls opposite each
 * other, how curves yield positions, directions and lengths, and how scene objects become such
 * points. PointAt() keeps to the x axis, so that the expected values can be worked out by hand.
 */
#include <gtest/gtest.h>

#include "engine/scene/Object.h"
#include "engine/scene/World.h"
#include "game/scenery/BezierCurve.h"
#include "game/scenery/ROOT_MovableBezierPoint.h"

namespace Root {
namespace {

using engine::Vector3;

/// A point of a path that runs along x, with controls one step away.
BezierPoint PointAt(float x) {
    BezierPoint point;
    point.SetMiddlePoint({x, 0, 0});
    point.SetSecondControlPoint({x + 1, 0, 0});
    return point;
}

TEST(BezierTest, ControlsOfASmoothPointMirrorEachOther) {
    BezierPoint point;
    // The middle is still at the origin, so the second control lands at (-1, -1). Moving the
    // middle by 2 carries both along; without smoothing, setting the second leaves the first
    // alone.
    point.SetFirstControlPoint({1, 1, 0});
    EXPECT_EQ(point.SecondControlPoint(), Vector3(-1, -1, 0));
    point.SetMiddlePoint({2, 0, 0});
    EXPECT_EQ(point.FirstControlPoint(), Vector3(3, 1, 0));
    EXPECT_EQ(point.SecondControlPoint(), Vector3(1, -1, 0));
    point.SetIsSmooth(false);
    point.SetSecondControlPoint({2, 5, 0});
    EXPECT_EQ(point.FirstControlPoint(), Vector3(3, 1, 0));
}

TEST(BezierTest, APathLeadsThroughItsPoints) {
    const BezierCurve curve(PointAt(0), PointAt(3));
    EXPECT_EQ(curve.GetPointPositionOnCurve(0.5F), Vector3(1.5F, 0, 0));
    EXPECT_EQ(curve.GetPointPositionOnCurve(2), Vector3(3, 0, 0));
    EXPECT_FLOAT_EQ(curve.GetPointOnCurve(0.5F).Orientation, -90);
    // At -90 degrees local y points along world x: (0, 1, 2) lands 1 beyond the position at 1.5
    // and keeps its z. The rotation rounds, hence the tolerance.
    EXPECT_LT((curve.GetPointOnCurve(0.5F).GetInLocalSpace({0, 1, 2}) - Vector3(2.5F, 0, 2)).Length(), 1e-5F);
    EXPECT_NEAR(curve.Length(), 2.97F, 1e-4F);
    EXPECT_EQ(curve.CalculateSampledLength(0), 0);

    OrientedPoint point;
    EXPECT_FALSE(BezierCurve().TryGetPoint(0.5F, point));
    const BezierPoint path[] = {PointAt(0), PointAt(3), PointAt(9)};
    const auto xAt = [&](float time) {
        EXPECT_TRUE(BezierPoint::TryGetPointOnCurves(time, path, point));
        return point.Position.x;
    };
    // Time is shared evenly between the curves, however long they are: with two of them, 0.25 is
    // the middle of the first. Times past the end stay at the last point.
    EXPECT_FLOAT_EQ(xAt(0.25F), 1.5F);
    EXPECT_FLOAT_EQ(xAt(0.5F), 3);
    EXPECT_FLOAT_EQ(xAt(7), 9);
    EXPECT_FALSE(BezierPoint::TryGetPointOnCurves(0.5F, std::span(path).first(1), point));
}

TEST(BezierTest, PointsAreLaidOutInAScene) {
    engine::World world;
    engine::Object& object = engine::Object::Create("Point");
    object.transform.SetWorldPosition(engine::Vector2{0, 3});
    auto& point = object.Add<ROOT_MovableBezierPoint>();
    ASSERT_TRUE(point.ControlPointsConnected());
    EXPECT_EQ(object.FindChild("ControlPointFirst"), point.controlPointFirst);
    EXPECT_EQ(point.SecondPointPos(), Vector3(0, 1, 0));
    point.SetFirstPointPos({2, 3, 0});
    EXPECT_EQ(point.ToBezierPoint().SecondControlPoint(), Vector3(-2, 3, 0)) << "the first one leads";
    point.smoothCurve = false;
    EXPECT_EQ(point.ToBezierPoint().SecondControlPoint(), Vector3(0, 1, 0));
}

}  // namespace
}  // namespace Root
