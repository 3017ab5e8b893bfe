/*
 * Runs a puzzle in which pieces are turned by taps or by dragging until each fits its goal angle.
 * A press remembers the piece; then a release over it starts a timed turn, or holding drags it
 * along and the release ends the drag. Both ways lead to OnRotateElementComplete, which locks
 * whatever fits and tries to finish. _elementsData runs parallel to rotationElements by index, so
 * the list must not change once the laid-out angles are recorded.
 */
#include "game/minigames/rotate/ROOT_MinigameRotatePuzzle.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Format.h"
#include "engine/base/Math.h"
#include "engine/base/Random.h"
#include "engine/collide/Collider.h"
#include "engine/data/Describe.h"
#include "engine/motion/Tween.h"
#include "game/core/Report.h"
#include "game/minigames/rotate/ROOT_RotateMinigameElementButton.h"
#include "game/ui/input/ROOT_ClickCallback.h"

namespace Root {

DESCRIBE(ROOT_MinigameRotatePuzzle) {
    FIELDS(minigameMode, randomElementsRotation, rotationElements, rotationElementsStartAngles,
           rotationElementTrigger, rotationIncrement, rotationSpeed, rotationTolerance);
    CALLS(OnRotateElementComplete);
}

// Setting up

bool ROOT_MinigameRotatePuzzle::CanBePlayed() {
    if (!ROOT_BackgroundBasedMinigame::CanBePlayed()) return false;
    // Later loops use the pieces without a null check and match them to _elementsData by index, so
    // gaps have to go before the angles are recorded.
    std::erase(rotationElements, nullptr);
    if (rotationElements.empty())
        Report::InspectorError("{0}: There is not any rotation elements added to script in inspector view!",
                               object->Name());
    // A piece without a collider or click callback is only logged; an empty list is what refuses
    // the game here.
    for (const Ref<ROOT_RotateMinigameElementButton>& piece : rotationElements) {
        if (!piece->object->Get<engine::Collider>())
            Log(engine::Format("Rotation element: {0} don't have any Collider2D!", piece->object->Name()));
        if (!piece->object->Get<ROOT_ClickCallback>())
            Log(engine::Format("Rotation element: {0} don't have script: ROOT_ClickCallback!",
                               piece->object->Name()));
    }
    return !rotationElements.empty();
}

void ROOT_MinigameRotatePuzzle::FirstLaunchInitialization() {
    // The background passes on hold and release too, so a drag goes on when the pointer has
    // slipped off the piece.
    AddBackgroundCallbacks([this] { OnHold(BackgroundClickCallback().eventPosition); }, [this] { OnUp(); });
    for (const Ref<ROOT_RotateMinigameElementButton>& piece : rotationElements)
        _elementsData.push_back({piece->Angle()});
}

// A running turn is stopped before the start angle is set, or it would go on writing its own
// angles over it. The slider and the check for a solution come after, since both read the new
// angle.
void ROOT_MinigameRotatePuzzle::EveryLaunchInitialization() {
    _currentDraggedElement = nullptr;
    for (std::size_t i = 0; i < rotationElements.size(); ++i) {
        _elementsData[i].inPosition = false;
        rotationElements[i]->StopRotating();
        rotationElements[i]->ChangeZRotation(StartAngle(i));
        rotationElements[i]->SetSliderValueOverTime();
        if (rotationElementTrigger == RotationElementTrigger::Click) CheckThatItCanBeSolved(i);
    }
}

/// Chance leaves none where it belongs.
float ROOT_MinigameRotatePuzzle::StartAngle(std::size_t index) const {
    // A piece beyond the end of the list of start angles begins as it was laid out.
    if (!randomElementsRotation)
        return index < rotationElementsStartAngles.size() ? rotationElementsStartAngles[index]
                                                          : _elementsData[index].zAngle;
    // Random starts for taps are multiples of the increment: 90 gives 4 steps, so 0, 90, 180 or
    // 270. Dragged pieces use whole degrees. An increment above 360 would give 0 steps, hence the
    // minimum of 1.
    const bool isTapped = rotationElementTrigger == RotationElementTrigger::Click && rotationIncrement != 0;
    const float step = isTapped ? rotationIncrement : 1;
    const int steps = std::max(1, static_cast<int>(360 / std::abs(step)));
    float angle = 0;
    // The first draw always happens, as the initial 0 is no draw. After 20 draws the last one is
    // kept even if it fits, so a tolerance that accepts any angle can't hold the loop forever.
    for (int tries = 0; tries == 0 || (Fits(index, angle) && tries < 20); ++tries)
        angle = step * static_cast<float>(engine::Random::Shared().Below(steps));
    return angle;
}

// Tries the taps of one full turn from where the piece stands. With an increment of 90 that is 0,
// 90, 180, 270 and 360 degrees further; a piece at 45 with goal 0 and no tolerance never fits, and
// is logged. Play isn't stopped by it.
void ROOT_MinigameRotatePuzzle::CheckThatItCanBeSolved(std::size_t index) const {
    const int steps = rotationIncrement == 0 ? 0 : static_cast<int>(360 / std::abs(rotationIncrement));
    for (int step = 0; step <= steps; ++step)
        if (Fits(index, rotationElements[index]->Angle() + rotationIncrement * static_cast<float>(step))) return;
    LogError(
        engine::Format("Minigame can't be solve because rotationElement: {0} with current rotationIncrement: "
                       "{1} and rotationTolerance: {2}",
                       rotationElements[index]->object->Name(), rotationIncrement, rotationTolerance));
}

// Where each belongs

/// The nearest one to where it is.
float ROOT_MinigameRotatePuzzle::GoalAngle(std::size_t index, float angle) const {
    if (minigameMode == MinigameModes::RotateAndMatchSameAngle) return 0;
    const float goal = _elementsData[index].zAngle;
    // With a goal of 30 and a mirrored piece at 200, the distance is 170, so the goal becomes 210
    // and only 10 degrees are left.
    const bool isNearerMirrored = std::abs(engine::AngleBetween(goal, angle)) > 90;
    return rotationElements[index]->mirrorPattern && isNearerMirrored ? goal + 180 : goal;
}

bool ROOT_MinigameRotatePuzzle::Fits(std::size_t index, float angle) const {
    // Without this margin, a tolerance of 0 would reject angles that are off only by floating
    // point error.
    constexpr float rounding = 0.01F;
    return std::abs(engine::AngleBetween(GoalAngle(index, angle), angle)) <= rotationTolerance + rounding;
}

bool ROOT_MinigameRotatePuzzle::SuccessConditionsMet() const {
    return std::ranges::all_of(_elementsData, &ElementData::inPosition);
}

/// What fits now goes the last bit by itself.
void ROOT_MinigameRotatePuzzle::OnRotateElementComplete() {
    for (std::size_t i = 0; i < rotationElements.size(); ++i) {
        const ROOT_RotateMinigameElementButton& piece = *rotationElements[i];
        // A piece in the middle of its turn is left out, or it could be caught while merely
        // passing its goal. The loop looks at all pieces, so one that fitted from the start is
        // locked by the first check, too.
        if (_elementsData[i].inPosition || piece.IsRotating() || !Fits(i, piece.Angle())) continue;
        // Set before the last bit of motion, so OnButtonDown already refuses the piece while it
        // settles. SuccessConditionsMet reads this flag and not the angle.
        _elementsData[i].inPosition = true;
        const float goal = GoalAngle(i, piece.Angle());
        // The start is written relative to the goal to take the short way: a piece at 358 with
        // goal 0 goes from -2 to 0, not back through the whole circle.
        engine::Change(*piece.object, goal + engine::AngleBetween(goal, piece.Angle()), goal, 0.15F,
                       [piece = rotationElements[i]](float angle) { piece->ChangeZRotation(angle); })
            .Unscaled();
        piece.onProperRotation.Raise();
    }
    TryToFinish();
}

// Turning

void ROOT_MinigameRotatePuzzle::OnButtonDown(MinigameElementButton& button) {
    const auto found = std::ranges::find(rotationElements, &button);
    if (IsWon() || found == rotationElements.end()) return;
    if (_elementsData[static_cast<std::size_t>(found - rotationElements.begin())].inPosition) return;
    OnClick(button.object);
    // Kept for taps as well, so that OnButtonUp can tell whether the release is over the piece
    // that was pressed.
    _currentDraggedElement = *found;
    _currentDraggedElement->ClickElement(button.ClickCallback->eventPosition);
}

/// It may be another piece that the pointer is over by now.
void ROOT_MinigameRotatePuzzle::OnButtonHold(MinigameElementButton& button) {
    OnHold(button.ClickCallback->eventPosition);
}

void ROOT_MinigameRotatePuzzle::OnHold(Vector2 pointer) const {
    if (_currentDraggedElement && rotationElementTrigger == RotationElementTrigger::Drag && !IsPaused())
        _currentDraggedElement->HoldAndRotateElement(pointer);
}

/// A tap counts where it began.
void ROOT_MinigameRotatePuzzle::OnButtonUp(MinigameElementButton& button) {
    if (rotationElementTrigger == RotationElementTrigger::Drag) return OnUp();
    // The press is forgotten whatever comes next, so a release over another piece turns neither of
    // them.
    const Ref<ROOT_RotateMinigameElementButton> piece = std::exchange(_currentDraggedElement, nullptr);
    if (piece == &button)
        piece->RotateElement(rotationIncrement, rotationSpeed, [this] { OnRotateElementComplete(); });
}

void ROOT_MinigameRotatePuzzle::OnUp() {
    const Ref<ROOT_RotateMinigameElementButton> piece = std::exchange(_currentDraggedElement, nullptr);
    // In tap mode a release over the background only drops the press. In drag mode a second
    // release finds no piece and does nothing.
    if (!piece || rotationElementTrigger == RotationElementTrigger::Click) return;
    piece->SetSliderValueOverTime();
    OnRotateElementComplete();
}

}  // namespace Root
