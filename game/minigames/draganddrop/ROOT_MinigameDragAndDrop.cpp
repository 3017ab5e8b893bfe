// ROOT_MinigameDragAndDrop: how it is played.
#include "game/minigames/draganddrop/ROOT_MinigameDragAndDrop.h"

#include <algorithm>
#include <functional>

#include "engine/collide/Collider.h"
#include "engine/data/Describe.h"
#include "engine/draw/Drawable.h"
#include "engine/motion/Tween.h"
#include "game/core/DebugReports.h"
#include "game/core/Extensions.h"
#include "game/core/Managers.h"
#include "game/minigames/draganddrop/ROOT_DraggedAndDropped.h"
#include "game/ui/input/ROOT_ClickCallback.h"

namespace Root {
namespace {

// Time in seconds for the whole way home; settling into a slot takes half of it, 0.11.
constexpr float flightSeconds = 0.22F;

// Changes only the last component of the rim, 1 or 0; a thing without a Drawable is passed over.
void Light(const Object& thing, bool on) {
    if (auto* const picture = thing.Get<engine::Drawable>()) picture->rim = {1, 0.9F, 0.65F, on ? 1.0F : 0.0F};
}

void SwitchCollider(const Object& thing, bool on) {
    if (auto* const collider = thing.Get<engine::Collider>()) collider->SetEnabled(on);
}

}  // namespace

DESCRIBE(ROOT_MinigameDragAndDrop::ElementPair) {
    FIELDS(draggedElement, slotObject, placeForElement);
}
DESCRIBE(ROOT_MinigameDragAndDrop::SlotData) {
    FIELDS(slotObject, slotFillingDistance);
}
DESCRIBE(ROOT_MinigameDragAndDrop::SpawnPoint) {
    FIELDS(draggedObjectsSpawnPoint, slotObjectsSpawnPoint);
}
DESCRIBE(ROOT_MinigameDragAndDrop) {
    FIELDS(victoryCondition, objectsUsing, withDisappearing, initialiseElementsBehindBackground,
           forceGlobalSlotFillingDistance, slotFillingDistance, useObjectsCount, objectsCount, placeRandomly,
           horizontalBoundariesDistance, verticalBoundariesDistance, outOfBoundObjectPercentage,
           randomPlacementLimiter, slotFillingDistanceCollisionMultiplayer, highlightElementsSlots,
           elementsHighlighted, slotsHighlighted);
    FIELDS(withFailedDelay, failedAttemptDelay, positionResetGroup, dragType, maxOutsidePercent, scaleUp, pairs,
           slotsData, spawnPointsPairs, onVictory, onProperSlotPicked, onWrongSlotPicked, onElementPicked);
}

// While the pointer is over the background and not over a thing, the background carries the drag
// on and ends it, by the same Drag and Drop that the buttons use.
void ROOT_MinigameDragAndDrop::FirstLaunchInitialization() {
    AddBackgroundCallbacks([this] { Drag(BackgroundClickCallback().eventPosition); }, [this] { Drop(); });
}

void ROOT_MinigameDragAndDrop::OnButtonDown(MinigameElementButton& button) {
    // A placed thing is not found here, so it stays in its slot until ResetElement clears Placed.
    const auto touched = std::ranges::find_if(
        _elements, [&button](const Element& one) { return one.Button == &button && !one.Placed; });
    if (!_draggedElement && !IsWon() && touched != _elements.end()) {
        // Points into _elements, so that vector must not grow or be emptied while a thing is held;
        // Clear sets the pointer to null together with it.
        _draggedElement = &*touched;
        Object& thing = *touched->Button->object;
        // The thing may still be flying home after a reset, and that flight would pull against the
        // pointer.
        engine::KillTweens(thing);
        Highlight(*touched, true);
        if (highlightElementsSlots) Highlight(*touched->slot, true);
        touched->Button->onPickedUp.Raise();
        // scaleUp is added and not multiplied: with 0.2, a scale of 1 becomes 1.2 and a scale of 2
        // becomes 2.2.
        thing.transform.SetScale(touched->originalScale + Vector2{scaleUp, scaleUp});
        BringToFront(*touched);
        onElementPicked.Raise(Ref(thing));
    }
    // Offset dragging measures from here. It is also renewed when a second press comes while a
    // thing is held, so the next Drag does not jump by the distance between the two presses.
    if (_draggedElement) _previousMousePosition = _draggedElement->Button->ClickCallback->eventPosition;
}

/// Also where the things keep depths of their own that differ a little.
void ROOT_MinigameDragAndDrop::BringToFront(const Element& held) const {
    held.Button->object->MoveToFront();
    // With one common depth for all, the order set by MoveToFront is enough, and the depths must
    // stay equal.
    if (initialiseElementsBehindBackground) return;
    std::vector<const Element*> loose;
    for (const Element& element : _elements)
        if (!element.Placed && &element != &held) loose.push_back(&element);
    const auto depthOf = [](const Element* one) { return one->Button->object->transform.WorldPosition().z; };
    std::ranges::stable_sort(loose, std::greater{}, depthOf);  // the farthest first
    loose.push_back(&held);
    for (std::size_t i = 0; i < loose.size(); ++i) {
        engine::Transform& place = loose[i]->Button->object->transform;
        // Counted from the home depth and not from the present one, so repeated pick-ups do not
        // creep towards the viewer. Three loose things at home depth 5 get 5.00, 4.99 and, for the
        // held one, 4.98.
        const float depth = loose[i]->OriginalPosition.z - 0.01F * static_cast<float>(i);
        place.SetWorldPosition(Vector3{place.WorldPosition(), depth});
    }
}

/// It may be another thing that the pointer is over by now.
void ROOT_MinigameDragAndDrop::OnButtonHold(MinigameElementButton& button) {
    Drag(button.ClickCallback->eventPosition);
}

void ROOT_MinigameDragAndDrop::Drag(Vector2 pointer) {
    if (!_draggedElement || IsPaused()) return;
    Object& thing = *_draggedElement->Button->object;
    const Vector2 place = thing.transform.WorldPosition();
    // With the thing at x 2 and the pointer going from 2.3 to 2.8, Pivot puts it at 2.8 and Offset
    // at 2.5.
    thing.transform.SetWorldPosition(dragType == DragType::Pivot ? pointer
                                                                 : place + pointer - _previousMousePosition);
    Extensions::ClampToBoundaries(thing, Boundaries(CAMERA_PADDING), maxOutsidePercent);
    _previousMousePosition = pointer;
    // Tested after the clamping, on the place really reached: within reach of its own slot the
    // thing shrinks to its normal size, which shows that it can be let go.
    const float larger = IsAtSlot(*_draggedElement) ? 0 : scaleUp;
    thing.transform.SetScale(_draggedElement->originalScale + Vector2{larger, larger});
}

void ROOT_MinigameDragAndDrop::Drop() {
    if (!_draggedElement) return;
    // The held thing is forgotten before any event is raised, so a listener that leads back to
    // Drop finds nothing to drop a second time.
    Element& element = *std::exchange(_draggedElement, nullptr);
    Highlight(element, false);
    if (highlightElementsSlots) Highlight(*element.slot, false);
    element.Button->object->transform.SetScale(element.originalScale);
    IsAtSlot(element) ? Place(element) : Miss(element);
}

// Listeners of onDroppedOnProper run before the check for victory, those of onProperSlotPicked
// after it.
void ROOT_MinigameDragAndDrop::Place(Element& element) {
    Object& thing = *element.Button->object;
    const Object& slot = *element.slot->object;
    // Both must be set before TryToFinish, since SuccessConditionsMet judges by Placed and by the
    // slot's Count.
    element.Placed = true;
    --element.slot->Count;
    SwitchCollider(thing, false);
    element.Button->onDroppedOnProper.Raise();
    if (withDisappearing)
        thing.SetActive(false);
    else {
        const Object& place = element.FilledElementPlace ? *element.FilledElementPlace : slot;
        // Only the depth changes at once, to just in front of the slot; x and y stay, so the glide
        // starts where the thing was let go.
        thing.transform.SetWorldPosition(
            Vector3{thing.transform.WorldPosition(), slot.transform.WorldPosition().z - 0.01F});
        engine::MoveTo(thing, place.transform.WorldPosition(), flightSeconds / 2).Unscaled();
    }
    OnClick(element.slot->object);
    TryToFinish();
    onProperSlotPicked.Raise(Ref(thing));
}

void ROOT_MinigameDragAndDrop::Miss(Element& element) {
    Object& thing = *element.Button->object;
    // Asked before the reset, while the thing still lies where it was dropped. It cannot be the
    // thing's own slot, because Drop comes here only when that one is out of reach.
    const Slot* const other = SlotBelow(element);
    ResetGroup();
    // Has to follow ResetGroup, because ResetElement makes the things it sends home active again.
    if (withFailedDelay) Start(HideForAWhile(Ref(thing)));
    if (other) {
        Highlight(*other, false);
        onWrongSlotPicked.Raise(Ref(thing));
        element.Button->onDroppedOnWrong.Raise();
    }
    element.Button->onDroppedNotOnProper.Raise();
}

// The Ref is taken by value so that the routine keeps its own across the wait; the thing may be
// gone by then, hence the second check.
Routine ROOT_MinigameDragAndDrop::HideForAWhile(Ref<Object> thing) const {
    thing->SetActive(false);
    co_await RealSeconds(failedAttemptDelay);
    if (thing) thing->SetActive(true);
}

// Back home

void ROOT_MinigameDragAndDrop::ResetGroup() {
    if (positionResetGroup == PositionResetGroup::None) return;
    // The thing just missed counts as not placed: ElementsNotPlacedInSlots sends it home with the
    // other loose ones, while ElementsPlacedInSlots empties the slots and leaves it where it fell.
    for (Element& element : _elements)
        if (positionResetGroup == PositionResetGroup::AllElements ||
            element.Placed == (positionResetGroup == PositionResetGroup::ElementsPlacedInSlots))
            ResetElement(element);
}

void ROOT_MinigameDragAndDrop::ResetElement(Element& element) const {
    // Count is given back only for a thing that was really placed. A slot for one thing goes from
    // 0 to 1, and a second reset leaves it at 1, so Count does not exceed initialCount.
    if (std::exchange(element.Placed, false)) ++element.slot->Count;
    Highlight(*element.slot, false);
    Highlight(element, false);
    Object& thing = *element.Button->object;
    // Undoes what Place did: the collider was switched off there, and withDisappearing may have
    // hidden the thing.
    SwitchCollider(thing, true);
    thing.SetActive(true);
    thing.transform.SetScale(element.originalScale);
    thing.transform.SetWorldPosition(Vector3{thing.transform.WorldPosition(), element.OriginalPosition.z});
    engine::MoveTo(thing, element.OriginalPosition, flightSeconds).Unscaled();
    element.Button->onReset.Raise();
}

void ROOT_MinigameDragAndDrop::OnMinigameRestart() {
    // After a victory the finished picture stays as it is.
    if (IsWon()) return;
    // A thing in the hand is neither placed nor missed here, so no drop events are raised; the
    // loop below sends it home with the rest.
    _draggedElement = nullptr;
    for (Element& element : _elements) ResetElement(element);
    ROOT_BackgroundBasedMinigame::OnMinigameRestart();
}

// Puts things back to where this run had its home for them. Setting up may have overwritten
// OriginalPosition, so this can be a spawn point or a random place, and the next run starts from
// there.
void ROOT_MinigameDragAndDrop::Clear() {
    for (const Element& element : _elements) {
        if (!element.Button) continue;
        Object& thing = *element.Button->object;
        // A flight still under way would move the thing off again after its position is set below.
        engine::KillTweens(thing);
        SwitchCollider(thing, element.wasColliderOn);
        thing.transform.SetWorldPosition(element.OriginalPosition);
        thing.transform.SetScale(element.originalScale);
    }
    _elements.clear();
    _slots.clear();
    _draggedElement = nullptr;
}

// How far it is

float ROOT_MinigameDragAndDrop::DistanceOf(const Element& element, const Slot& slot) {
    return Distance(element.Button->object->transform.WorldPosition(), slot.object->transform.WorldPosition());
}

// Only the thing's own slot counts, and the border belongs to it: with a FillingDistance of 0.1,
// exactly 0.1 is still a hit.
bool ROOT_MinigameDragAndDrop::IsAtSlot(const Element& element) const {
    return DistanceOf(element, *element.slot) <= element.slot->FillingDistance;
}

/// The nearest of those that reach so far; none in between.
const ROOT_MinigameDragAndDrop::Slot* ROOT_MinigameDragAndDrop::SlotBelow(const Element& element) const {
    // Each slot is measured by its own reach. One at distance 0.4 with reach 0.5 is chosen over
    // one at 0.3 with reach 0.2, which does not reach the thing; of two equally near, the first
    // stays.
    const Slot* nearest = nullptr;
    for (const auto& slot : _slots)
        if (const float distance = DistanceOf(element, *slot);
            distance <= slot->FillingDistance && (!nearest || distance < DistanceOf(element, *nearest)))
            nearest = slot.get();
    return nearest;
}

// Filled asks for one thing only, so under FillAllSlots a slot meant for three is done with the
// first. Without any elements or slots the answer is true, and an empty run can end at once.
bool ROOT_MinigameDragAndDrop::SuccessConditionsMet() const {
    return victoryCondition == VictoryCondition::PlaceAllElements
               ? std::ranges::all_of(_elements, &Element::Placed)
               : std::ranges::all_of(_slots, [](const auto& slot) { return slot->Filled(); });
}

void ROOT_MinigameDragAndDrop::Highlight(const Element& element, bool on) const {
    Light(*element.Button->object, on || elementsHighlighted);
}

void ROOT_MinigameDragAndDrop::Highlight(const Slot& slot, bool on) const {
    Light(*slot.object, on || slotsHighlighted);
}

// Plays through OnButtonDown and Drop, so counts and events come about as in a real game. Pairs
// left out of the run are skipped because HideOthers made their things inactive.
Routine ROOT_MinigameDragAndDrop::AutoplayMinigameRoutine() {
    bool isWhole = true;
    for (const ElementPair& pair : pairs) {
        isWhole &= pair.draggedElement && pair.slotObject;
        if (!pair.draggedElement || !pair.slotObject || !pair.draggedElement->object->IsActive()) continue;
        OnButtonDown(*pair.draggedElement);
        // Nothing is held if the press was refused, as for a thing already placed; Drop then does
        // nothing.
        if (_draggedElement)
            pair.draggedElement->object->transform.SetWorldPosition(
                Vector2(pair.slotObject->transform.WorldPosition()));
        Drop();
        co_await RealSeconds(0.2F);
    }
    if (!isWhole) Managers::Reports()->LogErrorAutoplay("There is a null on one of the minigames elements");
    OnMinigameFinish(false);
}

}  // namespace Root
