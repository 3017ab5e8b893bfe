#pragma once

#include "game/timemanagement/goals/TM_Objective.h"

namespace TimeManagement {

/// Something has to be done again and again, each time before a countdown ends. The panel's bar shows what is left
/// of it. The first countdown of a level may be longer or shorter than the others. A kind says when it runs.
class TimeoutSideObjective : public TM_Objective {
    DESCRIBED(TimeoutSideObjective, TM_Objective)
public:
    float timeout = 0;                  ///< seconds
    float firstInteractionTimeout = 0;  ///< seconds, until the first reset

    void Init() override;
    void Clear() override;
    void Update() override;

    void StartTimer() { stopped = false; }
    void StopTimer() { stopped = true; }
    /// Full again; it doesn't stop or start by that.
    void ResetTimer();
    bool IsTimerRunning() const;
    float TimeLeft() const { return timer; }
    /// Of the present countdown, from 1 to 0.
    float ShareLeft() const;

private:
    void Rewind();
    void ShowTime() const;

    float timer = 0;
    bool stopped = true;
    bool firstInteraction = true;
    bool stoppedByMinigame = false;
};

}  // namespace TimeManagement
