/*
 * Two kinds of side goal are run here. One gathers the chosen long-task places when it starts to
 * listen, scores as they finish and reports their average as progress. The other follows one named
 * thing through its stage events: one stage starts the countdown inherited from
 * TimeoutSideObjective, another refills it, and sending a worker there stops it. Its Update then
 * copies the time left to a slider on the thing, if one is wanted and found.
 */
#include "game/timemanagement/goals/StageObjectives.h"

#include "engine/collide/Collider.h"
#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/ui/Slider.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/Report.h"
#include "game/timeline/actors/ROOT_Actor.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/Floor.h"
#include "game/timemanagement/floor/service/TM_ProgressPoint.h"
#include "game/timemanagement/floor/things/SlaveStageable.h"

namespace TimeManagement {

DESCRIBE(SideObjectiveFillNProgressBars) {
    FIELDS(progressDisplayType, hideOnFail, progressBarNames);
}
DESCRIBE(SideObjectiveChangeStageBeforeTimeout) {
    FIELDS(stageableName, stageableOnFailAnimation, triggerStageIndex, resetStageIndex, displayTimeoutOnSlider);
}

void SideObjectiveFillNProgressBars::Listen() {
    // Emptied first, since a second run would otherwise list the same places twice.
    _progressPoints.clear();
    for (const Ref<TM_ProgressPoint>& point : Floor::Now()->ProgressPoints)
        if (point && IsOneOf(progressBarNames, point->object)) _progressPoints.push_back(point);
    On(Root::Managers::EventManager()->GameplayStarted, [this](auto) { Toggle(true); });
    On(Events().ProgressPointValueChange, [this](auto) { OnProgress(); });
    ScoreOn(Events().ProgressPointComplete, [this](const TM_ProgressPoint* point) {
        return std::ranges::find(_progressPoints, point) != _progressPoints.end();
    });
}

float SideObjectiveFillNProgressBars::GetTargetProgress() const {
    float sum = 0;
    for (const Ref<TM_ProgressPoint>& point : _progressPoints) sum += point->Progress();
    // The mean of all chosen places: three at 1, 0.5 and 0 give 0.5. With none chosen it is 0,
    // which also avoids dividing by zero.
    return _progressPoints.empty() ? 0 : sum / static_cast<float>(_progressPoints.size());
}

// Runs for a change at any place, chosen or not. The average is worked out anew each time, so
// other places don't alter it.
void SideObjectiveFillNProgressBars::OnProgress() {
    const float progress = GetTargetProgress();
    if (progressDisplayType == ProgressDisplayType::Continous) ShowProgress(progress);
    // Sent in whole percent with the rest cut off: two finished places out of three give 66 of
    // 100.
    Root::Managers::EventManager()->OnSideObjectiveProgress(this, static_cast<int>(progress * 100), 100);
}

/// The panel has just shown how many are finished.
void SideObjectiveFillNProgressBars::Score() {
    TM_Objective::Score();
    // Has to follow the base call, so that in the Continous display the average replaces the count
    // in the bar.
    OnProgress();
}

void SideObjectiveFillNProgressBars::Toggle(bool show) const {
    for (const Ref<TM_ProgressPoint>& point : _progressPoints) point->Toggle(show);
}

void SideObjectiveFillNProgressBars::Complete(bool success) {
    TM_Objective::Complete(success);
    if (!success && hideOnFail) Toggle(false);
}

void SideObjectiveChangeStageBeforeTimeout::Listen() {
    showsSlider = false;
    On(Events().StageableChanged, [this](const Stageable* changed, int stage) {
        if (changed->object->Name() == stageableName) OnStageChanged(*changed->object, stage);
    });
    On(Events().OperativeTargetAdded, [this](const OperativeTarget* place, auto) { OnWorkerSent(*place->object); });
}

// The two stages are tested separately. If both indices are the same, the countdown starts and is
// filled in one go.
void SideObjectiveChangeStageBeforeTimeout::OnStageChanged(Object& changed, int stage) {
    thing = changed;
    // Searched for only until one is found, then kept.
    if (displayTimeoutOnSlider && !slider) slider = thing->GetBelow<engine::Slider>(engine::Seek::All);
    if (stage == triggerStageIndex) {
        showsSlider = true;
        StartTimer();
    }
    if (stage == resetStageIndex) {
        showsSlider = false;
        // Refilling doesn't stop the countdown. That is done when a worker is sent, so a thing
        // that gets here without one leaves it running.
        ResetTimer();
    }
}

// Null means that the place has nothing to do with this goal, or that the named thing lacks its
// Stageable, which is also reported.
Stageable* SideObjectiveChangeStageBeforeTimeout::WatchedThingAt(const Object& place) const {
    if (place.Name() == stageableName) {
        auto* const own = place.Get<Stageable>();
        if (!own) Root::Report::InspectorWarning("Add stageable to the {0}", place.Name());
        return own;
    }
    const auto* const follower = place.Get<SlaveStageable>();
    Stageable* const master = follower ? follower->GetMasterStageable() : nullptr;
    return master && master->object->Name() == stageableName ? master : nullptr;
}

void SideObjectiveChangeStageBeforeTimeout::OnWorkerSent(const Object& place) {
    Stageable* const watched = WatchedThingAt(place);
    if (!watched) return;
    watched->BlockTimer();
    StopTimer();
}

void SideObjectiveChangeStageBeforeTimeout::Update() {
    TimeoutSideObjective::Update();
    if (!slider) return;
    // Set again in each frame, after the base Update, which may just have failed the goal.
    slider->object->SetActive(showsSlider && !IsComplete());
    // While the countdown is stopped, the slider keeps its last value. The test of timeout
    // prevents a division by zero.
    if (IsTimerRunning() && timeout > 0) slider->SetQuietly(TimeLeft() / timeout);
}

void SideObjectiveChangeStageBeforeTimeout::Complete(bool success) {
    // Still null if the thing never changed its stage in this run; then there is nothing to switch
    // off or animate.
    if (thing) {
        if (auto* const area = thing->Get<engine::Collider>()) area->SetEnabled(false);
        auto* const actor = thing->Get<Root::ROOT_Actor>();
        if (actor && !success && !stageableOnFailAnimation.empty())
            actor->PlayAnimation(stageableOnFailAnimation, false);
    }
    TimeoutSideObjective::Complete(success);
    if (slider) slider->object->SetActive(false);
}

}  // namespace TimeManagement
