#pragma once

#include <string>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "engine/base/OrderedSet.h"
#include "game/timemanagement/goals/TimeoutSideObjective.h"

/// Side goals about places that guests leave dirty.

namespace TimeManagement {

class TM_Operative;
class TM_OrderTarget;

/// So many places are cleaned. One may count only from its second cleaning on, or a later one.
class SideObjectiveCleanNOrderTargets : public TM_Objective {
    DESCRIBED(SideObjectiveCleanNOrderTargets, TM_Objective)
public:
    struct OrderTargetAndGoal {
        RECORD(OrderTargetAndGoal)
        std::string orderTargetName;
        int specificGoal = 0;  ///< the cleaning from which on it counts; never below 0
    };
    std::vector<OrderTargetAndGoal> objectsToClean;

protected:
    void Listen() override;

private:
    void OnCleaned(const TM_OrderTarget& place);

    std::vector<OrderTargetAndGoal> left;  ///< in this run
};

/// No table stays dirty for long without anybody on the way to it.
class SideObjectiveCleanTableBeforeTimeout : public TimeoutSideObjective {
    DESCRIBED(SideObjectiveCleanTableBeforeTimeout, TimeoutSideObjective)
public:
    Names tableNames;

protected:
    void Listen() override;

private:
    using Workers = OrderedMap<std::string, Ref<TM_Operative>>;

    void OnSetDirty(const TM_OrderTarget& table, bool dirty);
    void OnWorkerSent(const Object& place, TM_Operative* worker);
    void OnWorkerIdle(const TM_Operative& worker);

    void CheckTimer();

    OrderedSet<std::string> _tablesToClean;  ///< with nobody on the way
    Workers _scheduledToClean;               ///< with a worker on the way, or at work
};

}  // namespace TimeManagement
