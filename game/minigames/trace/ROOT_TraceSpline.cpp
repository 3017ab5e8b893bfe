/*
 * Turns bezier points into a row of sampled points, each with a mark, and draws them as a coloured
 * ribbon. Painting marks the points that the painter covers, and the colours, the filled share and
 * the check for completion all follow from these marks. A group passes the same calls on to its
 * members and links them as neighbours, so that in order each waits for the one before it. Init
 * has to come first, as it connects the painter and builds the points and the mesh once.
 */
#include "game/minigames/trace/ROOT_TraceSpline.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "engine/data/Describe.h"
#include "engine/draw/MeshRenderer.h"
#include "game/minigames/trace/ROOT_TracePainter.h"
#include "game/scenery/BezierCurve.h"
#include "game/scenery/ROOT_MovableBezierPoint.h"

namespace Root {

DESCRIBE(ROOT_TraceSpline) {
    FIELDS(PaintInOrder);
}
DESCRIBE(ROOT_TraceBezierSpline) {
    FIELDS(width, sampling, endsCirclesSampling, filledColor, emptyColor, shapeAreaWidth, paintingDistance, points);
    fields.AddAnswer<&ROOT_TraceBezierSpline::FilledPercent>("FilledPercent");
}
DESCRIBE(ROOT_TraceSplineGroup) {
    FIELDS(shapes);
}

void ROOT_TraceSpline::Init(ROOT_TracePainter& painter, bool paintInOrder) {
    // Connected before InnerInit, because a group hands this painter on to its members there.
    ConnectPainter(painter);
    PaintInOrder = paintInOrder;
    // A later Init changes the painter and the order but keeps the points and the mesh.
    if (!std::exchange(initialised, true)) InnerInit();
}

void ROOT_TraceSpline::ConnectPainter(ROOT_TracePainter& painter) {
    tracePainter = painter;
}

// One path

void ROOT_TraceBezierSpline::InnerInit() {
    mesh = object->Get<engine::MeshRenderer>();
    if (!mesh) mesh = object->Add<engine::MeshRenderer>();
    FindCurvePoints();
    CreateMesh();
}

/// Inner points of the path are there three times: they end a stretch, stand for themselves, and begin the next.
void ROOT_TraceBezierSpline::FindCurvePoints() {
    curvePoints.clear();
    // Empty entries go first, so that each stretch below has two real ends.
    std::erase(points, nullptr);
    const auto add = [this](const OrientedPoint& point, bool isCorner = false) {
        curvePoints.push_back({point, isCorner});
    };
    // A single point has no stretch; its two half discs make it a dot.
    if (points.size() == 1) add({points.front()->object->transform.WorldPosition()});
    for (std::size_t i = 0; i + 1 < points.size(); ++i) {
        const BezierCurve curve(points[i]->ToBezierPoint(), points[i + 1]->ToBezierPoint());
        // This is the copy that stands for itself, and it alone can carry the corner flag. With
        // three points and a sampling of 4, the stretches add 6 and 7 entries, 13 in all. A
        // sampling of 0 leaves just the points themselves, joined by straight lines.
        add(curve.GetPointOnCurve(0), i > 0 && !points[i]->smoothCurve);
        for (int step = 0; sampling > 0 && step <= sampling; ++step)
            add(curve.GetPointOnCurve(static_cast<float>(step) / static_cast<float>(sampling)));
        if (i + 2 == points.size()) add(curve.GetPointOnCurve(1));
    }
}

/// A ribbon with round ends and corners, in the object's own space.
void ROOT_TraceBezierSpline::CreateMesh() {
    mesh->points.clear();
    mesh->triangles.clear();
    owners.clear();
    for (std::size_t i = 0; i < curvePoints.size(); ++i) {
        const OrientedPoint& point = curvePoints[i].Point;
        // The width counts to each side, so 0.2 makes a ribbon 0.4 broad. It is scaled to the
        // world here because FromWorld takes the scale out again.
        for (const float side : {-InWorld(width), InWorld(width)}) {
            mesh->points.push_back(object->transform.FromWorld(point.GetInLocalSpace({side, 0, 0})));
            // Owners run in step with the mesh points and tell which curve point colours each of
            // them. Whatever adds a mesh point has to add an owner too.
            owners.push_back(i);
        }
        // Copies of the same place have no area between them, so they get no triangles. Their pair
        // of mesh points is still needed, as the next stretch starts from it.
        if (i == 0 || Distance(point.Position, curvePoints[i - 1].Point.Position) < 1e-5F) continue;
        // Indices have 16 bits, so a mesh can address at most 65536 points.
        const auto last = static_cast<std::uint16_t>(mesh->points.size() - 1);
        const auto corner = [last](int back) { return static_cast<std::uint16_t>(last - back); };
        // Joins the last two pairs: with mesh points 0 to 3 the triangles are 0, 1, 2 and 1, 3, 2.
        mesh->triangles.insert(mesh->triangles.end(),
                               {corner(3), corner(2), corner(1), corner(2), corner(0), corner(1)});
    }
    for (std::size_t i = 0; i < curvePoints.size(); ++i) {
        // A corner gets both halves, a whole disc that fills the gap where two stretches meet at
        // an angle.
        if (i == 0 || curvePoints[i].IsCorner) AddEnd(i, 180);
        if (i + 1 == curvePoints.size() || curvePoints[i].IsCorner) AddEnd(i, 0);
    }
    ShowMarks();
}

/// Half a disc before the point, or turned around behind it.
void ROOT_TraceBezierSpline::AddEnd(std::size_t owner, float turn) {
    const OrientedPoint& point = curvePoints[owner].Point;
    const auto middle = static_cast<std::uint16_t>(mesh->points.size());
    AddCorner(point.Position, owner);
    // At least one step, as the angle below is divided by it. With 4 steps the rim has five
    // points, 45 degrees apart, and four triangles.
    const int steps = std::max(endsCirclesSampling, 1);
    for (int step = 0; step <= steps; ++step) {
        const Vector2 rim =
            engine::Rotated({InWorld(width), 0}, turn + 180 * static_cast<float>(step) / static_cast<float>(steps));
        AddCorner(point.GetInLocalSpace({rim, 0}), owner);
        // The first rim point has no neighbour yet. At step 1 the triangle takes the middle and
        // the two rim points right after it.
        if (step > 0)
            mesh->triangles.insert(mesh->triangles.end(), {middle, static_cast<std::uint16_t>(middle + step),
                                                           static_cast<std::uint16_t>(middle + step + 1)});
    }
}

float ROOT_TraceBezierSpline::InWorld(float length) const {
    const Vector2 scale = object->transform.WorldScale();
    // The larger axis counts, whatever its sign: at a scale of (2, -3), a length of 0.5 becomes
    // 1.5.
    return length * std::max(std::abs(scale.x), std::abs(scale.y));
}

void ROOT_TraceBezierSpline::AddCorner(Vector2 place, std::size_t owner) {
    mesh->points.push_back(object->transform.FromWorld(place));
    owners.push_back(owner);
}

void ROOT_TraceBezierSpline::ShowMarks() const {
    mesh->colors.resize(owners.size());
    for (std::size_t i = 0; i < owners.size(); ++i)
        mesh->colors[i] = curvePoints[owners[i]].IsMarked ? filledColor : emptyColor;
}

void ROOT_TraceBezierSpline::MarkAll(bool on) {
    // There is no mesh to colour before the first Init.
    if (!mesh) return;
    for (PointOnCurve& point : curvePoints) point.IsMarked = on;
    ShowMarks();
}

void ROOT_TraceBezierSpline::MarkBeginning() {
    // With a single point, marking the beginning would already fill the whole path.
    if (curvePoints.size() < 2) return;
    curvePoints.front().IsMarked = true;
    ShowMarks();
}

ROOT_TraceBezierSpline::PointOnCurve* ROOT_TraceBezierSpline::GetFirstUnmarkedPoint() {
    // Null means that there is nothing to draw now: either the path before this one is unfinished,
    // or all points here are marked.
    if (previousSpline && !previousSpline->IsFilled()) return nullptr;
    const auto found = std::ranges::find(curvePoints, false, &PointOnCurve::IsMarked);
    return found == curvePoints.end() ? nullptr : &*found;
}

/// In order only what follows upon the part that is drawn, as far as the painter covers it.
void ROOT_TraceBezierSpline::Paint() {
    const auto isCovered = [this](const PointOnCurve& point) {
        return tracePainter && tracePainter->Covers(point.Point.Position, InWorld(paintingDistance));
    };
    // With points 0 to 3 marked and the painter over 4, 5 and 8, only 4 and 5 are added in order,
    // since 6 stops the loop. Without order 8 is marked as well.
    if (PaintInOrder)
        for (PointOnCurve* next = GetFirstUnmarkedPoint(); next && isCovered(*next); next = GetFirstUnmarkedPoint())
            next->IsMarked = true;
    else
        for (PointOnCurve& point : curvePoints) point.IsMarked |= isCovered(point);
    ShowMarks();
}

bool ROOT_TraceBezierSpline::IsFilled() const {
    // A path without points would pass the test for all of them, so one that was never set up must
    // not count as filled.
    return initialised && std::ranges::all_of(curvePoints, &PointOnCurve::IsMarked);
}

float ROOT_TraceBezierSpline::FilledPercent() const {
    if (curvePoints.empty()) return 0;
    const auto marked = std::ranges::count(curvePoints, true, &PointOnCurve::IsMarked);
    // A share of the sampled points and not of the length, from 0 to 1.
    return static_cast<float>(marked) / static_cast<float>(curvePoints.size());
}

bool ROOT_TraceBezierSpline::IsPainterInside() const {
    if (!tracePainter || curvePoints.empty()) return false;
    const Vector2 place = tracePainter->object->transform.WorldPosition();
    // Starts with the first point, so that a path of one point has a distance too.
    float nearest = Distance(place, curvePoints.front().Point.Position);
    for (std::size_t i = 1; i < curvePoints.size(); ++i)
        nearest = std::min(nearest,
                           DistanceToLine(place, curvePoints[i - 1].Point.Position, curvePoints[i].Point.Position));
    // The painter's rim counts, not its middle: with an area of 0.3 at scale 1 and a radius of
    // 0.5, the middle may be 0.8 away.
    return nearest <= InWorld(shapeAreaWidth) + tracePainter->Radius();
}

// Several

std::vector<ROOT_TraceSpline*> ROOT_TraceSplineGroup::FilteredShapes() const {
    std::vector<ROOT_TraceSpline*> there;
    for (const Ref<ROOT_TraceSpline>& shape : shapes)
        if (shape) there.push_back(shape);
    return there;
}

void ROOT_TraceSplineGroup::ConnectPainter(ROOT_TracePainter& painter) {
    ROOT_TraceSpline::ConnectPainter(painter);
    for (ROOT_TraceSpline* const shape : FilteredShapes()) shape->ConnectPainter(painter);
}

void ROOT_TraceSplineGroup::InnerInit() {
    // Members are linked before they are set up and painted, since painting in order asks the
    // previous one.
    AssignNeighbourSplines();
    for (ROOT_TraceSpline* const shape : FilteredShapes()) shape->Init(*tracePainter, PaintInOrder);
}

void ROOT_TraceSplineGroup::AssignNeighbourSplines() {
    const std::vector<ROOT_TraceSpline*> all = FilteredShapes();
    for (std::size_t i = 0; i < all.size(); ++i) {
        // The ends take over the neighbours of the group itself, so the order runs on through
        // nested groups. For members a and b between p and n, a follows p, b follows a, and n
        // comes after b.
        all[i]->SetPreviousSpline(i == 0 ? previousSpline.Get() : all[i - 1]);
        all[i]->SetNextSpline(i + 1 == all.size() ? nextSpline.Get() : all[i + 1]);
        all[i]->AssignNeighbourSplines();
    }
}

void ROOT_TraceSplineGroup::Refresh() {
    for (ROOT_TraceSpline* const shape : FilteredShapes()) shape->Refresh();
    AssignNeighbourSplines();
}

void ROOT_TraceSplineGroup::MarkAll(bool on) {
    for (ROOT_TraceSpline* const shape : FilteredShapes()) on ? shape->Fill() : shape->Empty();
}

void ROOT_TraceSplineGroup::MarkBeginning() {
    // Only the first member, as the drawing starts there.
    if (const auto all = FilteredShapes(); !all.empty()) all.front()->MarkBeginning();
}

void ROOT_TraceSplineGroup::Paint() {
    // Goes in list order, so a member that is filled by this call lets the next one begin within
    // the same call.
    for (ROOT_TraceSpline* const shape : FilteredShapes()) shape->Paint();
}

bool ROOT_TraceSplineGroup::IsFilled() const {
    return std::ranges::all_of(shapes,
                               [](const Ref<ROOT_TraceSpline>& shape) { return shape && shape->IsFilled(); });
}

float ROOT_TraceSplineGroup::FilledPercent() const {
    const std::vector<ROOT_TraceSpline*> all = FilteredShapes();
    float sum = 0;
    for (const ROOT_TraceSpline* const shape : all) sum += shape->FilledPercent();
    // The plain mean of the members, whatever their length: one that is full and one at 0.5 give
    // 0.75.
    return all.empty() ? 0 : sum / static_cast<float>(all.size());
}

bool ROOT_TraceSplineGroup::IsPainterInside() const {
    // Being within one member is enough, so the painter may cross from one to another where their
    // areas meet.
    return std::ranges::any_of(FilteredShapes(), &ROOT_TraceSpline::IsPainterInside);
}

}  // namespace Root
