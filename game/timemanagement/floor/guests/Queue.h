#pragma once

#include <vector>

#include "engine/base/OrderedSet.h"
#include "engine/base/Ref.h"
#include "game/Forward.h"

namespace Root {
class ROOT_PathTarget;
}

namespace TimeManagement {

class TM_Customer;
class TM_OrderTarget;
class TM_QueueTarget;

/// Those who wait for one place. When it is free, they move up.
class Queue {
public:
    void Add(TM_QueueTarget& spot) { _queueTargets.Add(&spot); }
    bool Contains(const Root::ROOT_PathTarget* target) const;
    void ShiftCustomers(TM_OrderTarget& place);

private:
    using Customers = std::vector<Ref<TM_Customer>>;

    static bool IsLargeEnough(const TM_QueueTarget& parent, const TM_QueueTarget& child,
                              const TM_Customer& customer);
    bool TryToReleaseQueueTarget(TM_OrderTarget& place, const TM_QueueTarget& parent, TM_QueueTarget& child,
                                 Customers& outOfQueue) const;

    OrderedSet<Ref<TM_QueueTarget>> _queueTargets;  ///< without the place itself
};

}  // namespace TimeManagement
