#pragma once

#include <memory>
#include <utility>
#include <vector>

#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/mechanics/autoplay/ROOT_AutoplayTask.h"

namespace Root {

/// A task that can't go on until others are done.
struct AutoplayPausedTask {
    ROOT_AutoplayTask::Tasks tasksWhichPause;
    Ref<ROOT_AutoplayTask> pausedTask;

    void Clear() { *this = {}; }
};

/// What somebody who plays by himself has in mind: tasks with priorities. One of them is worked at; the genre,
/// which knows what they are about, adds them and says when the next one begins.
class AutoplayTasks : public Component {
    DESCRIBED(AutoplayTasks, Component)
public:
    using Task = std::shared_ptr<ROOT_AutoplayTask>;
    using Displays = std::vector<std::unique_ptr<AutoplayTaskDisplay>>;

    std::vector<std::pair<Task, int>> tasksQueue;  ///< with their priorities
    Displays tasksVisualization;                   ///< for developers: read ROOT_Autoplay tasksVisualization
    Ref<ROOT_AutoplayTask> CurrentTask;

    void AddDisplay(std::unique_ptr<AutoplayTaskDisplay> display);
    /// Begins the most urgent one, unless there is one that still makes sense.
    void InvokeTasks();
    /// Whatever it did goes no further.
    virtual void FinishTask(ROOT_AutoplayTask& task);
    void ForgetAllTasks();

    // One task waits for others, which aren't queued
    void AddTasksWhichPauseOtherTask(ROOT_AutoplayTask::Tasks tasksWhichPause, ROOT_AutoplayTask& pausedTask);
    /// They run side by side; the last one to end lets the paused task go on.
    void InvokePausedTasks();

private:
    Routine ResumeWhenDone();

    AutoplayPausedTask _autoplayPausedTask;
};

}  // namespace Root
