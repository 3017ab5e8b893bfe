/*
 * Keeps the countdown and fails the goal when it runs out. Kinds start, stop and refill it from
 * their event handlers, while Update takes off the frame's time and shows the share left.
 */
#include "game/timemanagement/goals/TimeoutSideObjective.h"

#include "engine/data/Describe.h"
#include "engine/scene/Time.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/TM_GameplayCore.h"

namespace TimeManagement {

DESCRIBE(TimeoutSideObjective) {
    FIELDS(timeout, firstInteractionTimeout, timer);
    CALLS(StartTimer, StopTimer, ResetTimer);
}

void TimeoutSideObjective::Init() {
    // Must come before the base Init, whose Listen may already start the timer; rewinding later
    // would stop it again.
    Rewind();
    TM_Objective::Init();
    Root::ROOT_EventManager& events = *Root::Managers::EventManager();
    // Connected after the base Init, which creates the owner that On needs. A flag apart from
    // stopped keeps the end of a minigame from starting a timer that the kind had stopped.
    On(events.MinigameStarted, [this](auto) { stoppedByMinigame = true; });
    On(events.MinigameFinished, [this](auto) { stoppedByMinigame = false; });
    ShowTime();
}

void TimeoutSideObjective::Clear() {
    TM_Objective::Clear();
    Rewind();
}

void TimeoutSideObjective::Rewind() {
    timer = firstInteractionTimeout;
    stopped = firstInteraction = succeedAtTimelineEnd = true;
    stoppedByMinigame = false;
}

bool TimeoutSideObjective::IsTimerRunning() const {
    return !stopped && !stoppedByMinigame && !IsComplete() && !TM_Managers::GameplayCore()->IsPaused();
}

void TimeoutSideObjective::Update() {
    if (!IsTimerRunning()) return;
    timer -= engine::Time::Delta();
    ShowTime();
    if (timer < 0) Complete(false);
}

void TimeoutSideObjective::ResetTimer() {
    timer = timeout;
    firstInteraction = false;
    ShowTime();
}

float TimeoutSideObjective::ShareLeft() const {
    // With 20 seconds for the first countdown and 10 for the others, 5 seconds left give 0.25
    // before the first reset and 0.5 after it.
    const float whole = firstInteraction ? firstInteractionTimeout : timeout;
    return whole > 0 ? timer / whole : 0;
}

void TimeoutSideObjective::ShowTime() const {
    ShowProgress(ShareLeft());
}

}  // namespace TimeManagement
