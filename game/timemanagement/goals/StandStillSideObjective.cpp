/*
 * Scores whenever the listed workers have rested for the whole timeout. An idle event of one of
 * them starts the clock, Update advances it and fills the bar, and a new target for one of them
 * stops and clears it.
 */
#include "game/timemanagement/goals/StandStillSideObjective.h"

#include "engine/data/Describe.h"
#include "engine/scene/Time.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/floor/service/TM_Operative.h"

namespace TimeManagement {

DESCRIBE(StandStillSideObjective) {
    FIELDS(_operativeNames, timeout);
}

void StandStillSideObjective::Listen() {
    _timer = 0;
    _countDown = false;
    On(Events().OperativeIdle, [this](const TM_Operative* worker) {
        if (IsOneOf(_operativeNames, worker->object)) _countDown = true;
    });
    On(Events().OperativeTargetAdded, [this](OperativeTarget*, const TM_Operative* worker) {
        if (!IsOneOf(_operativeNames, worker->object)) return;
        _countDown = false;
        _timer = 0;
        ShowProgress(0);
    });
}

void StandStillSideObjective::Update() {
    if (!_countDown || IsComplete()) return;
    _timer += engine::Time::Delta();
    // Since _timer isn't negative, a timeout of 0 never reaches the division.
    if (_timer < timeout) return ShowProgress(_timer / timeout);
    // Without this the next frame would score the same rest again.
    _countDown = false;
    Score();
}

}  // namespace TimeManagement
