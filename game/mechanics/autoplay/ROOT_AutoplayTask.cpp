/*
 * Runs a task as a coroutine and carries its status from the start to Success or Fail. A task may
 * start parts and wait until each has ended, while each change of status goes to the display, if
 * there is one. The manager holds the queue, from which a task that ends as a root is taken.
 */
#include "game/mechanics/autoplay/ROOT_AutoplayTask.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/mechanics/autoplay/ROOT_Autoplay.h"
#include "game/mechanics/autoplay/ROOT_AutoplayHelper.h"

namespace Root {

DESCRIBE(ROOT_AutoplayTask) {}
DESCRIBE(AutoplayTaskDisplay) {
    FIELDS(taskTag, status, priority);
}

void ROOT_AutoplayTask::StartTask() {
    ClearSubTasks();
    // An invalid task goes straight to the manager, with its status unchanged and no job begun.
    if (!IsTaskValid()) return Managers::Autoplay()->FinishTask(*this);
    SetStatus(Status::Running);
    Managers::Autoplay()->Start(Run(shared_from_this()), job);
}

/// The task stays until its job has ended, whoever else has forgotten it.
Routine ROOT_AutoplayTask::Run(std::shared_ptr<ROOT_AutoplayTask> task) {
    co_await task->StartJobCoroutine();
}

void ROOT_AutoplayTask::ResumeTask() {
    if (status == Status::Paused) SetStatus(Status::Running);
}

void ROOT_AutoplayTask::Stop() {
    for (const auto& part : _subTasks) part->Stop();
    job.Stop();
}

void ROOT_AutoplayTask::EndJobWithStatus(Status end, bool rootTask) {
    SetStatus(end);
    // Paused, for one, keeps the task queued even with rootTask.
    if (rootTask && (end == Status::Success || end == Status::Fail)) Managers::Autoplay()->FinishTask(*this);
}

void ROOT_AutoplayTask::SetStatus(Status next) {
    status = next;
    if (Display) Display->RefreshDisplay();
}

void ROOT_AutoplayTask::AddSubTask(std::shared_ptr<ROOT_AutoplayTask> task) {
    if (task) _subTasks.push_back(std::move(task));
}

Routine ROOT_AutoplayTask::RunAllSubTasks() {
    if (_subTasks.empty()) co_return;
    // Walks over a copy, so that a part may change the list while it starts. StartTask leaves an
    // invalid part's status alone, so it is failed here; otherwise the wait below would not end.
    for (const auto& part : Tasks(_subTasks))
        part->IsTaskValid() ? part->StartTask() : part->SetStatus(Status::Fail);
    co_await Until([this] { return FinishedAllSubTasks(); });
    ClearSubTasks();
}

bool ROOT_AutoplayTask::FinishedAllSubTasks() const {
    return std::ranges::all_of(_subTasks, [](const std::shared_ptr<ROOT_AutoplayTask>& part) {
        return part->status == Status::Success || part->status == Status::Fail;
    });
}

AutoplayTaskDisplay::AutoplayTaskDisplay(ROOT_AutoplayTask& task, int priority)
    : displayedTask(task), status(task.CurrentStatus()), taskTag(task.GetType().Name()), priority(priority) {
    task.Display = this;
}

int AutoplayTaskDisplay::CompareTo(const AutoplayTaskDisplay* other) const {
    // Running with priority 9 against Paused with 1 gives 1 - 2 = -1 and stands first; with equal
    // status, 3 against 5 gives -2.
    if (!other) return 1;
    return status == other->status ? priority - other->priority
                                   : static_cast<int>(status) - static_cast<int>(other->status);
}

void AutoplayTaskDisplay::RefreshDisplay() {
    status = displayedTask->CurrentStatus();
    const auto queued =
        ROOT_AutoplayHelper::GetElementWithJob(Managers::Autoplay()->tasksQueue, displayedTask->shared_from_this());
    // A part of another task isn't queued, so the pair is empty and the old priority stays.
    if (queued.first) priority = queued.second;
}

}  // namespace Root
