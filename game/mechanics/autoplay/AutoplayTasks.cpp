/*
 * Keeps a queue of tasks with priorities and works at one of them at a time. InvokeTasks chooses
 * and starts it, and FinishTask takes a task out of every list before stopping it. Tasks that
 * pause another are held apart from the queue: InvokePausedTasks starts them together, and a
 * routine resumes the paused one once FinishTask has emptied their list.
 */
#include "game/mechanics/autoplay/AutoplayTasks.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "game/mechanics/autoplay/ROOT_AutoplayHelper.h"

namespace Root {

DESCRIBE(AutoplayTasks) {
    FIELDS(tasksVisualization);
}

void AutoplayTasks::AddDisplay(std::unique_ptr<AutoplayTaskDisplay> display) {
    tasksVisualization.push_back(std::move(display));
    // Stable, so displays that compare equal stay in the order they were added.
    std::ranges::stable_sort(tasksVisualization,
                             [](const auto& one, const auto& other) { return one->CompareTo(other.get()) < 0; });
}

void AutoplayTasks::InvokeTasks() {
    if (CurrentTask && CurrentTask->IsTaskValid()) return;
    if (CurrentTask) FinishTask(*CurrentTask);
    // A copy is filtered, so tasks that have to wait now remain in the queue for a later call.
    auto waiting = tasksQueue;
    std::erase_if(waiting, [](const auto& queued) {
        return queued.first->CurrentStatus() != ROOT_AutoplayTaskStatusEnum::NotRunning ||
               queued.first->HasToWait();
    });
    const Task next = ROOT_AutoplayHelper::GetElementWithTopPriority(waiting).first;
    if (!next) return;
    // Set before the start, so that a task that finishes within StartTask is cleared by FinishTask
    // and doesn't remain current.
    CurrentTask = next.get();
    next->StartTask();
}

void AutoplayTasks::FinishTask(ROOT_AutoplayTask& task) {
    const Task finished = task.shared_from_this();  // it may have been known here only
    std::erase_if(tasksVisualization, [&task](const auto& display) { return display->displayedTask == &task; });
    std::erase_if(tasksQueue, [&finished](const auto& queued) { return queued.first == finished; });
    // ResumeWhenDone waits for this list to become empty.
    std::erase(_autoplayPausedTask.tasksWhichPause, finished);
    if (CurrentTask == &task) CurrentTask = nullptr;
    finished->Stop();
    // With the paused task gone, those it waited for have no purpose. The loop goes over a copy
    // because each nested call erases from the list itself.
    if (_autoplayPausedTask.pausedTask == &task)
        for (const Task& unneeded : ROOT_AutoplayTask::Tasks(_autoplayPausedTask.tasksWhichPause))
            FinishTask(*unneeded);
}

void AutoplayTasks::ForgetAllTasks() {
    // A copy again, for the same reason. The loop after it ends because FinishTask removes each
    // queued task it is given.
    for (const Task& pausing : ROOT_AutoplayTask::Tasks(_autoplayPausedTask.tasksWhichPause)) FinishTask(*pausing);
    while (!tasksQueue.empty()) FinishTask(*tasksQueue.back().first);
}

void AutoplayTasks::AddTasksWhichPauseOtherTask(ROOT_AutoplayTask::Tasks tasksWhichPause,
                                                ROOT_AutoplayTask& pausedTask) {
    _autoplayPausedTask = {std::move(tasksWhichPause), pausedTask};
}

void AutoplayTasks::InvokePausedTasks() {
    if (_autoplayPausedTask.tasksWhichPause.empty()) return;
    // A task that finishes within StartTask takes itself off the list, so a copy is walked here
    // too.
    for (const Task& task : ROOT_AutoplayTask::Tasks(_autoplayPausedTask.tasksWhichPause)) task->StartTask();
    Start(ResumeWhenDone());
}

Routine AutoplayTasks::ResumeWhenDone() {
    co_await Until([this] { return _autoplayPausedTask.tasksWhichPause.empty(); });
    if (_autoplayPausedTask.pausedTask) _autoplayPausedTask.pausedTask->ResumeTask();
    _autoplayPausedTask.Clear();
}

}  // namespace Root
