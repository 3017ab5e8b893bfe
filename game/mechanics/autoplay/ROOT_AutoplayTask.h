#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/data/Described.h"
#include "engine/scene/Routine.h"
#include "game/Forward.h"

namespace Root {

class AutoplayTaskDisplay;

enum class ROOT_AutoplayTaskStatusEnum { Success = 0, Running = 1, Paused = 2, NotRunning = 3, Fail = 4 };

/// Something that whoever plays by himself has set out to do, such as serving a guest. Its job takes several
/// frames, and may consist of smaller tasks that run side by side. A task ends well or badly, and in either case
/// whoever waits for it goes on:
///
///     Routine Fetch::StartJobCoroutine() {
///         AddSubTask(std::make_shared<GoTo>(well));
///         co_await RunAllSubTasks();
///         EndJobWithStatus(Status::Success, true);
///     }
class ROOT_AutoplayTask : public engine::Described, public std::enable_shared_from_this<ROOT_AutoplayTask> {
    DESCRIBED(ROOT_AutoplayTask, engine::Described)
public:
    using Status = ROOT_AutoplayTaskStatusEnum;
    using Tasks = std::vector<std::shared_ptr<ROOT_AutoplayTask>>;

    Ref<AutoplayTaskDisplay> Display;  ///< none for a part of another task

    Status CurrentStatus() const { return status; }
    /// Whether nothing else has to be done first.
    virtual bool CanDoTask() { return true; }
    /// Whether there is still somebody to do it, and something to do it for.
    virtual bool IsTaskValid() const { return true; }
    /// Whether it could do nothing but wait just now: others come first.
    virtual bool HasToWait() const { return false; }

    /// One that isn't valid any more is finished at once.
    void StartTask();
    void ResumeTask();
    /// From outside: neither it nor its parts go on.
    void Stop();

protected:
    virtual Routine StartJobCoroutine() = 0;
    /// With rootTask it also leaves the queue, where parts of other tasks never were.
    void EndJobWithStatus(Status end, bool rootTask);

    void AddSubTask(std::shared_ptr<ROOT_AutoplayTask> task);
    /// All at once, until each of them has ended.
    Routine RunAllSubTasks();
    bool FinishedAllSubTasks() const;
    bool HasSubTasks() const { return !_subTasks.empty(); }
    void ClearSubTasks() { _subTasks.clear(); }

private:
    static Routine Run(std::shared_ptr<ROOT_AutoplayTask> task);
    void SetStatus(Status next);

    Status status = Status::NotRunning;
    Tasks _subTasks;
    Running job;
};

/// What developers see of a task that is queued, or that another one waits for.
class AutoplayTaskDisplay : public engine::Described {
    DESCRIBED(AutoplayTaskDisplay, engine::Described)
public:
    Ref<ROOT_AutoplayTask> displayedTask;
    ROOT_AutoplayTaskStatusEnum status = ROOT_AutoplayTaskStatusEnum::NotRunning;
    std::string taskTag;  ///< its class
    int priority = 0;

    AutoplayTaskDisplay() = default;
    AutoplayTaskDisplay(ROOT_AutoplayTask& task, int priority);

    /// By status, then by priority: below 0 when this one stands before the other.
    virtual int CompareTo(const AutoplayTaskDisplay* other) const;
    virtual void RefreshDisplay();
};

}  // namespace Root
