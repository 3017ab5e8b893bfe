/*
 * Lets the player draw over a shape picked at random from the valid ones, with a painter that lies
 * ready or one made for the finger. Each hold moves the painter to the pointer, checks that it is
 * still within the shape, marks what it passed on the spline and then tries to finish. A launch
 * first clears the previous run, then shows and connects the chosen parts. The current shape works
 * as the switch for input: without one, holds and releases do nothing.
 */
#include "game/minigames/trace/ROOT_MinigameTrace.h"

#include <algorithm>
#include <utility>

#include "engine/base/Random.h"
#include "engine/collide/Collider.h"
#include "engine/data/Describe.h"
#include "game/core/Extensions.h"
#include "game/core/Report.h"
#include "game/minigames/trace/ROOT_TracePainter.h"
#include "game/ui/input/ROOT_ClickCallback.h"

namespace Root {

DESCRIBE(ROOT_TraceShape) {
    FIELDS(painter, spline, paintInOrder, markStartingPoint, emptyAllowedPercent);
}
DESCRIBE(ROOT_MinigameTrace) {
    FIELDS(useFingerToDraw, fingerPaintingRange, resetProgressOnPartialDraw, allowOutOfShape, clearOnSuccess,
           maxOutsidePercent, shapesData, onVictory, onShapeAreaLeft, onPainterPicked);
}

// Setting up

bool ROOT_MinigameTrace::CanBePlayed() {
    if (!ROOT_BackgroundBasedMinigame::CanBePlayed()) return false;
    // Built anew on each check, so that the launch picks only from shapes that have what they
    // need. It must not be empty by then.
    validShapes.clear();
    for (std::size_t i = 0; i < shapesData.size(); ++i)
        if (IsValid(shapesData[i], i)) validShapes.push_back(shapesData[i]);
    if (validShapes.empty())
        Report::Error("There are no valid objects in shapesData to use in {0}!", object->Name());
    return !validShapes.empty();
}

bool ROOT_MinigameTrace::IsValid(const ROOT_TraceShape* candidate, std::size_t index) const {
    const char* missing = nullptr;
    if (!candidate)
        missing = "nothing connected";
    else if (!candidate->painter && !useFingerToDraw)
        missing = "no painter";
    else if (!candidate->spline)
        missing = "no shape";
    if (missing)
        Report::InspectorError("In {0} in shapesData at index {1} there is {2}!", object->Name(), index, missing);
    return !missing;
}

void ROOT_MinigameTrace::FirstLaunchInitialization() {
    AddBackgroundCallbacks([this] { OnHold(BackgroundClickCallback().eventPosition); }, [this] { OnUp(); });
}

void ROOT_MinigameTrace::EveryLaunchInitialization() {
    // Has to come before the new choice: it puts the last painter back, and otherwise the place
    // where that one was dropped would be read as its home below.
    Clear();
    HideShapes();
    shape = engine::Random::Shared().Pick(validShapes);
    spline = shape->spline;
    painter = useFingerToDraw ? &FingerPainter() : shape->painter.Get();
    const float depth = background->transform.WorldPosition().z;
    for (Object* const shown : {shape->object, spline->object, painter->object}) shown->SetActive(true);
    // Three layers in z: with the background at 0, the painter lies at -1 and the spline at -0.5
    // between them.
    painterHome = {painter->object->transform.WorldPosition(), depth - 1};
    painter->object->transform.SetWorldPosition(painterHome);
    spline->object->transform.SetWorldPosition(Vector3{spline->object->transform.WorldPosition(), depth - 0.5F});
    // The spline needs its painter and its points before RedrawShape can show anything.
    spline->Init(*painter, shape->paintInOrder);
    RedrawShape();
}

ROOT_TracePainter& ROOT_MinigameTrace::FingerPainter() {
    // Made once and used again in later runs. The range becomes the radius of its collider, which
    // is where the painter takes its reach from.
    if (!fingerPainter) {
        Object& finger = Object::Create("finger_painter", object);
        finger.Add<engine::CircleCollider>().radius = fingerPaintingRange;
        fingerPainter = finger.Add<ROOT_TracePainter>();
    }
    return *fingerPainter;
}

void ROOT_MinigameTrace::HideShapes() const {
    // Goes through all entries and not just the valid ones, so half-filled ones are hidden too.
    for (const Ref<ROOT_TraceShape>& one : shapesData) {
        if (!one) continue;
        one->object->SetActive(false);
        if (one->painter) one->painter->object->SetActive(false);
        if (one->spline) one->spline->object->SetActive(false);
    }
}

// Drawing

void ROOT_MinigameTrace::OnButtonDown(MinigameElementButton& button) {
    // Other buttons, such as the painter of another shape, are not picked up.
    if (useFingerToDraw || painterInHand || IsWon() || &button != painter.Get()) return;
    painterInHand = true;
    onPainterPicked.Raise(Ref<Object>(button.object));
}

void ROOT_MinigameTrace::OnButtonHold(MinigameElementButton& button) {
    if (&button == painter.Get()) OnHold(button.ClickCallback->eventPosition);
}

void ROOT_MinigameTrace::OnHold(Vector2 pointer) {
    if (!shape || IsWon() || IsPaused() || (!useFingerToDraw && !painterInHand)) return;
    Object& thing = *painter->object;
    // Kept so that the painter covers the whole stretch between two holds; a fast movement would
    // leave gaps otherwise.
    const Vector2 before = thing.transform.WorldPosition();
    thing.transform.SetWorldPosition(pointer);
    Extensions::ClampToBoundaries(thing, Boundaries(CAMERA_PADDING), maxOutsidePercent);
    // The first hold only starts painting where the painter is now. If it jumps from home at 0 to
    // 5, nothing between them is covered; a next hold at 7 covers 5 to 7.
    painter->IsPainting() ? painter->UpdatePaintingCollider(before) : painter->EnablePaintingObject();
    if (!allowOutOfShape && !IsPainterInShape()) {
        onShapeAreaLeft.Raise();
        // Leaves before Paint, so the step outside marks nothing. A painter in hand is dropped and
        // has to be picked up again, while the finger goes on with its next hold.
        return ResetShape();
    }
    spline->Paint();
    TryToFinish();
}

/// What was drawn stays, unless it has to be done in one go.
void ROOT_MinigameTrace::OnUp() {
    if (!shape || IsWon() || (!useFingerToDraw && !painterInHand)) return;
    if (resetProgressOnPartialDraw && !SuccessConditionsMet()) ResetShape();
    Drop();
}

void ROOT_MinigameTrace::Drop() {
    painterInHand = false;
    if (painter) painter->DisablePaintingObject();
}

void ROOT_MinigameTrace::RedrawShape() const {
    spline->Refresh();
    if (shape->paintInOrder && shape->markStartingPoint) spline->MarkBeginning();
}

// Needs a current shape, which its callers check.
void ROOT_MinigameTrace::ResetShape() {
    Drop();
    painter->object->transform.SetWorldPosition(painterHome);
    RedrawShape();
}

void ROOT_MinigameTrace::OnMinigameRestart() {
    if (IsWon()) return;
    if (shape) ResetShape();
    ROOT_BackgroundBasedMinigame::OnMinigameRestart();
}

bool ROOT_MinigameTrace::SuccessConditionsMet() const {
    if (!shape) return false;
    // In order, each point has to be marked. Otherwise a share is enough: with 0.1 allowed to be
    // empty, 0.9 of the points will do.
    return shape->paintInOrder ? spline->IsFilled() : spline->FilledPercent() >= 1 - shape->emptyAllowedPercent;
}

void ROOT_MinigameTrace::OnSuccess() {
    Drop();
    if (clearOnSuccess) spline->Empty();
    onVictory.Raise();
}

void ROOT_MinigameTrace::Clear() {
    // The old shape is still needed here to tell that a run has left a painter somewhere, so it is
    // let go last.
    if (shape && painter) painter->object->transform.SetWorldPosition(painterHome);
    Drop();
    shape = nullptr;
}

}  // namespace Root
