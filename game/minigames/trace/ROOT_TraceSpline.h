#pragma once

#include <vector>

#include "engine/base/Color.h"
#include "game/Forward.h"
#include "game/scenery/BezierPoint.h"

namespace engine {
class MeshRenderer;
}  // namespace engine

namespace Root {

class ROOT_MovableBezierPoint;
class ROOT_TracePainter;

/// A path that is drawn by going along it, in its order or anyhow. Several can follow one another: the next one
/// waits for the one before.
class ROOT_TraceSpline : public Component {
    DESCRIBED(ROOT_TraceSpline, Component)
public:
    bool PaintInOrder = false;

    /// Builds itself the first time.
    void Init(ROOT_TracePainter& painter, bool paintInOrder);
    virtual void ConnectPainter(ROOT_TracePainter& painter);
    /// Nothing of it is drawn any more.
    virtual void Refresh() { MarkAll(false); }
    void Fill() { MarkAll(true); }
    void Empty() { MarkAll(false); }
    /// The first point is there already.
    virtual void MarkBeginning() = 0;
    /// Marks what the painter covers now.
    virtual void Paint() = 0;

    virtual bool IsFilled() const = 0;
    virtual float FilledPercent() const = 0;
    virtual bool IsPainterInside() const = 0;

    void SetPreviousSpline(ROOT_TraceSpline* spline) { previousSpline = spline; }
    void SetNextSpline(ROOT_TraceSpline* spline) { nextSpline = spline; }
    virtual void AssignNeighbourSplines() {}

protected:
    virtual void InnerInit() = 0;
    virtual void MarkAll(bool on) = 0;

    Ref<ROOT_TracePainter> tracePainter;
    Ref<ROOT_TraceSpline> previousSpline;
    Ref<ROOT_TraceSpline> nextSpline;
    bool initialised = false;
};

/// A curved ribbon through the points that are laid out below it. What is drawn changes its colour.
class ROOT_TraceBezierSpline : public ROOT_TraceSpline {
    DESCRIBED(ROOT_TraceBezierSpline, ROOT_TraceSpline)
public:
    /// One of the places that have to be passed.
    struct PointOnCurve {
        OrientedPoint Point;
        bool IsCorner = false;
        bool IsMarked = false;
    };

    // In units of its own: a smaller shape has a narrower ribbon, and is drawn more exactly
    float width = 0.5F;  ///< from the middle to either side
    int sampling = 5;    ///< steps between two points of the path
    int endsCirclesSampling = 5;
    Color filledColor;
    Color emptyColor{0, 0, 0, 1};
    float shapeAreaWidth = 0.5F;    ///< how far aside the painter may stray
    float paintingDistance = 0.5F;  ///< how near it has to come to a place
    std::vector<Ref<ROOT_MovableBezierPoint>> points;

    void MarkBeginning() override;
    void Paint() override;
    bool IsFilled() const override;
    float FilledPercent() const override;
    bool IsPainterInside() const override;
    /// None as long as the path before isn't drawn.
    PointOnCurve* GetFirstUnmarkedPoint();
    const std::vector<PointOnCurve>& CurvePoints() const { return curvePoints; }

protected:
    void InnerInit() override;
    void MarkAll(bool on) override;

private:
    void FindCurvePoints();
    void CreateMesh();
    void AddCorner(Vector2 place, std::size_t owner);
    void AddEnd(std::size_t owner, float turn);
    float InWorld(float length) const;
    void ShowMarks() const;

    std::vector<PointOnCurve> curvePoints;
    std::vector<std::size_t> owners;  ///< for each corner of the mesh, the point whose colour it has
    Ref<engine::MeshRenderer> mesh;
};

/// Several paths that are drawn one after another.
class ROOT_TraceSplineGroup : public ROOT_TraceSpline {
    DESCRIBED(ROOT_TraceSplineGroup, ROOT_TraceSpline)
public:
    std::vector<Ref<ROOT_TraceSpline>> shapes;

    void ConnectPainter(ROOT_TracePainter& painter) override;
    void Refresh() override;
    void MarkBeginning() override;
    void Paint() override;
    bool IsFilled() const override;
    float FilledPercent() const override;
    bool IsPainterInside() const override;
    void AssignNeighbourSplines() override;

protected:
    void InnerInit() override;
    void MarkAll(bool on) override;

private:
    std::vector<ROOT_TraceSpline*> FilteredShapes() const;
};

}  // namespace Root
