#pragma once

#include <string>
#include <vector>

#include "game/timemanagement/goals/TimeoutSideObjective.h"

/// Side goals about long tasks, and about things that workers take from stage to stage.

namespace engine {
class Slider;
}

namespace TimeManagement {

class Stageable;
class TM_ProgressPoint;

/// So many places with a long task are finished. They are seen only in levels with this goal.
class SideObjectiveFillNProgressBars : public TM_Objective {
    DESCRIBED(SideObjectiveFillNProgressBars, TM_Objective)
public:
    enum class ProgressDisplayType {
        Discrete = 0,   ///< how many are finished
        Continous = 1,  ///< how far all of them have come
    };
    ProgressDisplayType progressDisplayType = ProgressDisplayType::Discrete;
    bool hideOnFail = true;
    Names progressBarNames;

    void Score() override;
    void Complete(bool success) override;

protected:
    void Listen() override;

private:
    /// Of all together, from 0 to 1.
    float GetTargetProgress() const;
    void OnProgress();
    void Toggle(bool show) const;

    std::vector<Ref<TM_ProgressPoint>> _progressPoints;
};

/// Whenever a thing has come to a certain stage, somebody takes it further in time.
class SideObjectiveChangeStageBeforeTimeout : public TimeoutSideObjective {
    DESCRIBED(SideObjectiveChangeStageBeforeTimeout, TimeoutSideObjective)
public:
    std::string stageableName;
    std::string stageableOnFailAnimation;
    int triggerStageIndex = 0;            ///< the countdown begins
    int resetStageIndex = 0;              ///< it is full again
    bool displayTimeoutOnSlider = false;  ///< of the thing itself

    void Update() override;
    void Complete(bool success) override;

protected:
    void Listen() override;

private:
    void OnStageChanged(Object& changed, int stage);
    void OnWorkerSent(const Object& place);
    /// The thing itself, or the one that this place follows.
    Stageable* WatchedThingAt(const Object& place) const;

    Ref<Object> thing;
    Ref<engine::Slider> slider;
    bool showsSlider = false;
};

}  // namespace TimeManagement
