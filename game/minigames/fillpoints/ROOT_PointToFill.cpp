/*
 * Turns collider contacts with the pointer into progress of a fill condition and reports each
 * stage through events. FirstLaunchInit must come first, as it stores the object that contacts are
 * compared with. ContactBegan and ContactEnded switch pointedAt, and OnUpdate, called by the
 * minigame, advances the condition while that is set.
 */
#include "game/minigames/fillpoints/ROOT_PointToFill.h"

#include "engine/data/Describe.h"
#include "game/core/Report.h"
#include "game/minigames/fillpoints/PointFillCondition.h"

namespace Root {

DESCRIBE(ROOT_FillingPointer) {
    FIELDS(onPicked, onDropped);
}
DESCRIBE(ROOT_PointToFill) {
    FIELDS(resetProgressOnLeave, callEnterExitEventsWhenFinished, pointFillCondition, onPointInit, onPointerEnter,
           onPointerExit, onPointFinished, onProgressReset, onProgressUpdate);
    fields.AddAnswer<&ROOT_PointToFill::Finished>("Finished");
}

void ROOT_PointToFill::Created() {
    if (!pointFillCondition)
        Report::InspectorWarning("{0} doesn't have a point fill condition! It will be assumed as filled.",
                                 object->Name());
}

void ROOT_PointToFill::FirstLaunchInit(const ROOT_FillingPointer& newPointer) {
    // The object is kept, not the component, because a contact only tells which object the other
    // collider is on.
    pointer = newPointer.object;
    if (pointFillCondition) pointFillCondition->FirstLaunchInit();
    object->layer = 0;
}

void ROOT_PointToFill::EveryLaunchInit() {
    if (pointFillCondition) pointFillCondition->Refresh();
    onPointInit.Raise();
    pointedAt = false;
}

void ROOT_PointToFill::Clear() const {
    if (pointFillCondition) pointFillCondition->Clear();
}

bool ROOT_PointToFill::Finished() const {
    // True without a condition, so code that has seen false here may use the condition without a
    // null check.
    return !pointFillCondition || pointFillCondition->Filled();
}

void ROOT_PointToFill::OnUpdate() {
    if (Finished() || !pointedAt) return;
    pointFillCondition->OnUpdate(pointer->transform.WorldPosition());
    // Listeners of onPointFinished run before Fill. The last progress is still sent below, and
    // from the next update on a filled point returns early.
    if (pointFillCondition->FillPossible()) {
        onPointFinished.Raise();
        pointFillCondition->Fill();
    }
    onProgressUpdate.Raise(pointFillCondition->Progress());
}

void ROOT_PointToFill::ContactBegan(engine::Collider&, engine::Collider& other) {
    if (other.object != pointer) return;
    if (IsHeard()) {
        onPointerEnter.Raise();
        if (pointFillCondition) pointFillCondition->OnPointerEnter();
    }
    // Set even when the events are kept quiet for a finished point, so it follows the contact
    // itself.
    pointedAt = true;
}

void ROOT_PointToFill::ContactEnded(engine::Collider&, engine::Collider& other) {
    if (other.object != pointer) return;
    // Only unfinished progress is lost on leaving; a full point stays full. The reset is told
    // before the exit event.
    if (!Finished() && resetProgressOnLeave) {
        onProgressReset.Raise();
        onProgressUpdate.Raise(0);
        pointFillCondition->Refresh();
    }
    if (IsHeard()) {
        onPointerExit.Raise();
        if (pointFillCondition) pointFillCondition->OnPointerExit();
    }
    pointedAt = false;
}

}  // namespace Root
