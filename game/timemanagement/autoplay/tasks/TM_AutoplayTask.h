#pragma once

#include <string>

#include "game/mechanics/autoplay/ROOT_AutoplayTask.h"

namespace TimeManagement {

class OperativeTarget;
class TM_Operative;

/// A task for one worker. Workers are sent to places by taps, as players do it.
class TM_AutoplayTask : public Root::ROOT_AutoplayTask {
    DESCRIBED(TM_AutoplayTask, Root::ROOT_AutoplayTask)
public:
    Ref<TM_Operative> operative;
    std::string targetName;  ///< for developers

    explicit TM_AutoplayTask(TM_Operative* operative, std::string targetName = {});
    bool IsTaskValid() const override { return operative; }
    bool IsForHelper() const;

protected:
    /// As a part of this task: it runs with the others.
    void AddVisit(OperativeTarget* place);
    /// At once. Nobody waits for a helper: it goes on alone.
    Routine Visit(Ref<OperativeTarget> place);
};

class TM_AutoplayTaskDisplay : public Root::AutoplayTaskDisplay {
    DESCRIBED(TM_AutoplayTaskDisplay, Root::AutoplayTaskDisplay)
public:
    Ref<TM_Operative> operative;
    std::string targetName;

    TM_AutoplayTaskDisplay() = default;
    TM_AutoplayTaskDisplay(TM_AutoplayTask& task, int priority);
    TM_AutoplayTask* DisplayedTask() const;
    void RefreshDisplay() override;
};

/// The smallest one, of which the others are made: a worker goes to a place and does what there is to do.
class TM_SendOperativeAutoplayTask : public TM_AutoplayTask {
    DESCRIBED(TM_SendOperativeAutoplayTask, TM_AutoplayTask)
public:
    TM_SendOperativeAutoplayTask(TM_Operative* operative, OperativeTarget* target);

protected:
    Routine StartJobCoroutine() override;

private:
    const Ref<OperativeTarget> _operativeTarget;
};

}  // namespace TimeManagement
