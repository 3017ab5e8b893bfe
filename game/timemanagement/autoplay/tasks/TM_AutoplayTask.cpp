/*
 * Sends workers to places by tapping these with the autoplay's one Hand. AddVisit wraps a place in
 * a TM_SendOperativeAutoplayTask, which taps it and, as a subtask, waits until it is no longer
 * planned. Visit does the same for the main operative but only taps for helpers. The display keeps
 * copies of a task's worker and target name.
 */
#include "game/timemanagement/autoplay/tasks/TM_AutoplayTask.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/mechanics/autoplay/ROOT_Autoplay.h"
#include "game/timemanagement/autoplay/FloorEyes.h"
#include "game/timemanagement/autoplay/TM_Autoplay.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/Floor.h"
#include "game/timemanagement/floor/service/OperativeTarget.h"
#include "game/timemanagement/floor/service/TM_Operative.h"
#include "game/timemanagement/goals/WorkObjectives.h"

namespace TimeManagement {

DESCRIBE(TM_AutoplayTask) {}
DESCRIBE(TM_SendOperativeAutoplayTask) {}
DESCRIBE(TM_AutoplayTaskDisplay) {
    FIELDS(operative, targetName);
}

TM_AutoplayTask::TM_AutoplayTask(TM_Operative* operative, std::string targetName)
    : operative(operative), targetName(std::move(targetName)) {}

// The subtask keeps the worker of this moment; a later change of operative doesn't reach it.
void TM_AutoplayTask::AddVisit(OperativeTarget* place) {
    AddSubTask(std::make_shared<TM_SendOperativeAutoplayTask>(operative, place));
}

bool TM_AutoplayTask::IsForHelper() const {
    return operative != Floor::Now()->GetMainOperative();
}

Routine TM_AutoplayTask::Visit(Ref<OperativeTarget> place) {
    if (IsForHelper()) co_return co_await TM_Managers::Autoplay()->Hand.Tap(place->object);
    AddVisit(place);
    co_await RunAllSubTasks();
}

TM_AutoplayTaskDisplay::TM_AutoplayTaskDisplay(TM_AutoplayTask& task, int priority)
    : AutoplayTaskDisplay(task, priority), operative(task.operative), targetName(task.targetName) {}

TM_AutoplayTask* TM_AutoplayTaskDisplay::DisplayedTask() const {
    return dynamic_cast<TM_AutoplayTask*>(displayedTask.Get());
}

// Tasks may change worker and target while they run, and the copies follow only when this is
// called. The displayed task must still exist and be a TM_AutoplayTask.
void TM_AutoplayTaskDisplay::RefreshDisplay() {
    AutoplayTaskDisplay::RefreshDisplay();
    operative = DisplayedTask()->operative;
    targetName = DisplayedTask()->targetName;
}

// A null target is allowed: it gets an empty name, and the job fails as soon as it starts.
TM_SendOperativeAutoplayTask::TM_SendOperativeAutoplayTask(TM_Operative* operative, OperativeTarget* target)
    : TM_AutoplayTask(operative, target ? target->object->Name() : ""), _operativeTarget(target) {}

Routine TM_SendOperativeAutoplayTask::StartJobCoroutine() {
    // A task with a display counts as queued by itself. It may have lain there for a while, so
    // only then is it checked whether the place is still wanted.
    const bool isQueued = Display;
    const bool isOutdated = isQueued && _operativeTarget && !FloorEyes::IsWanted(*_operativeTarget);
    if (!_operativeTarget || isOutdated ||
        Root::Managers::Autoplay()->IsBlockedBySettingsSideObjective<SideObjectiveMoveBeforeTimeout>())
        co_return EndJobWithStatus(Status::Fail, isQueued);
    FloorHand& hand = TM_Managers::Autoplay()->Hand;
    co_await hand.Tap(_operativeTarget->object);
    // What the hand reports decides from here on, not the target that was meant. Without a place
    // there is nothing to wait for, and the job fails.
    const Ref<OperativeTarget> place = hand.Heard();
    const bool goesOnAlone = isQueued && IsForHelper();
    // A queued task for a helper ends right after the tap. For the main operative, or as a part of
    // another task, it lasts until the place is no longer planned.
    co_await Until([&] { return goesOnAlone || !place || !FloorEyes::IsPlanned(*place); });
    EndJobWithStatus(place ? Status::Success : Status::Fail, isQueued);
}

}  // namespace TimeManagement
