/*
 * Two goals that follow places as they get dirty and clean. The first counts cleanings per place
 * in its own copy of the configured list, so that each run starts from the full numbers. The
 * second moves its tables between _tablesToClean and _scheduledToClean as workers set out or fall
 * idle, and after such changes CheckTimer decides whether the timeout runs.
 */
#include "game/timemanagement/goals/CleaningObjectives.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/floor/guests/TM_OrderTarget.h"
#include "game/timemanagement/floor/service/OperativeTarget.h"
#include "game/timemanagement/floor/service/TM_Operative.h"

namespace TimeManagement {

DESCRIBE(SideObjectiveCleanNOrderTargets::OrderTargetAndGoal) {
    FIELDS(orderTargetName, specificGoal);
}
DESCRIBE(SideObjectiveCleanNOrderTargets) {
    FIELDS(objectsToClean);
}
DESCRIBE(SideObjectiveCleanTableBeforeTimeout) {
    FIELDS(tableNames);
}

/// Places are also set clean before play begins.
void SideObjectiveCleanNOrderTargets::Listen() {
    left = objectsToClean;
    On(Events().TimeManagementGameplayActivated, [this] {
        On(Events().OrderTargetSetDirty, [this](const TM_OrderTarget* place, bool dirty) {
            if (!dirty && place->BubbleSpeaker()) OnCleaned(*place);
        });
    });
}

void SideObjectiveCleanNOrderTargets::OnCleaned(const TM_OrderTarget& place) {
    for (OrderTargetAndGoal& entry : left) {
        if (entry.orderTargetName != place.object->Name()) continue;
        // The goal counts down to 0 and stays there: with 3, the first two cleanings only lower
        // it, and the third and every later one score. 0 and 1 both count from the first.
        if (entry.specificGoal > 0) --entry.specificGoal;
        if (entry.specificGoal == 0) Score();
    }
}

void SideObjectiveCleanTableBeforeTimeout::Listen() {
    _tablesToClean.Clear();
    _scheduledToClean.Clear();
    On(Events().OrderTargetSetDirty,
       [this](const TM_OrderTarget* table, bool dirty) { OnSetDirty(*table, dirty); });
    On(Events().OperativeTargetAdded,
       [this](const OperativeTarget* place, TM_Operative* worker) { OnWorkerSent(*place->object, worker); });
    On(Events().CleanStarted, [this](const TM_OrderTarget* table) { OnWorkerSent(*table->object, nullptr); });
    On(Events().OperativeIdle, [this](const TM_Operative* worker) { OnWorkerIdle(*worker); });
}

void SideObjectiveCleanTableBeforeTimeout::OnSetDirty(const TM_OrderTarget& table, bool dirty) {
    if (!IsOneOf(tableNames, table.object)) return;
    const std::string& name = table.object->Name();
    if (dirty)
        _tablesToClean.Add(name);
    else if (_tablesToClean.Remove(name) || _scheduledToClean.Remove(name))
        ResetTimer();
    CheckTimer();
}

void SideObjectiveCleanTableBeforeTimeout::OnWorkerSent(const Object& place, TM_Operative* worker) {
    // A table that has already left _tablesToClean is skipped, so CleanStarted keeps the worker
    // noted before it. One noted without a worker matches nobody in OnWorkerIdle, so falling idle
    // doesn't bring it back.
    if (!_tablesToClean.Remove(place.Name())) return;
    _scheduledToClean[place.Name()] = worker;
    CheckTimer();
}

/// Whoever came without what cleans a table has left it as it was.
void SideObjectiveCleanTableBeforeTimeout::OnWorkerIdle(const TM_Operative& worker) {
    // The loop runs over a copy, since Remove changes the map itself.
    for (const auto& [table, sent] : Workers(_scheduledToClean)) {
        if (sent != &worker) continue;
        _scheduledToClean.Remove(table);
        _tablesToClean.Add(table);
    }
    CheckTimer();
}

/// One worker on the way is enough for all.
void SideObjectiveCleanTableBeforeTimeout::CheckTimer() {
    if (!_tablesToClean.IsEmpty() && _scheduledToClean.IsEmpty())
        StartTimer();
    else
        StopTimer();
}

}  // namespace TimeManagement
