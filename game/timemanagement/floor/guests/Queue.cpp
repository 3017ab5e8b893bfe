/*
 * Moves waiting guests up when the place or a spot ahead of them becomes free. ShiftCustomers goes
 * through the spots level by level, starting at the place, and TryToReleaseQueueTarget decides for
 * each free spot and held one behind it whether that guest may go. Which spot it gets isn't
 * settled here: GoToOrderPoint searches anew.
 */
#include "game/timemanagement/floor/guests/Queue.h"

#include <algorithm>
#include <utility>

#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/guests/TM_Customer.h"
#include "game/timemanagement/floor/guests/TM_OrderManager.h"
#include "game/timemanagement/floor/guests/TM_OrderTarget.h"

namespace TimeManagement {

bool Queue::Contains(const Root::ROOT_PathTarget* target) const {
    return std::ranges::any_of(_queueTargets, [target](const auto& spot) { return spot && spot.Get() == target; });
}

/// Step by step away from the place. Behind a spot that is still held nobody moves.
void Queue::ShiftCustomers(TM_OrderTarget& place) {
    OrderedSet<Ref<TM_QueueTarget>> level{&place};
    Customers outOfQueue;
    while (!level.IsEmpty()) {
        OrderedSet<Ref<TM_QueueTarget>> nextLevel;
        for (const Ref<TM_QueueTarget>& parent : level) {
            // This also skips adding the spots behind it, so the whole branch ends at a spot that
            // is held.
            if (!parent || parent->IsReserved()) continue;
            for (const Ref<TM_QueueTarget>& child : parent->queueTargets) {
                if (!child || !child->IsReserved() || dynamic_cast<TM_OrderTarget*>(child.Get())) continue;
                // Once the parent is taken again, the other children have to stay. If the guest
                // went elsewhere, the next child gets its chance.
                if (TryToReleaseQueueTarget(place, *parent, *child, outOfQueue) && parent->IsReserved()) break;
            }
            // Added after the moves: a spot that has just been freed is a parent on the next
            // level. With A on the first spot and B behind, A takes the place and then B the first
            // spot.
            for (const Ref<TM_QueueTarget>& child : parent->queueTargets) nextLevel.Add(child);
        }
        level = std::move(nextLevel);
    }
    for (const Ref<TM_Customer>& customer : outOfQueue)
        if (customer) customer->GoToOrderPoint(&place, place.FollowersAllowed());
}

/// Too large a company waits for another place, unless none of those that it waits for is larger.
bool Queue::IsLargeEnough(const TM_QueueTarget& parent, const TM_QueueTarget& child, const TM_Customer& customer) {
    // A group of 3 before a parent for 2 stays if a place found for its spot holds 3, and moves up
    // if none does.
    const int size = customer.GroupSize();
    return parent.Capacity() >= size ||
           std::ranges::none_of(TM_Managers::OrderManager()->GetOrderTargetsByQueueTarget(child),
                                [size](const TM_OrderTarget* place) { return place->Capacity() >= size; });
}

/// Who still walks in waits until all those have moved who stand here already.
bool Queue::TryToReleaseQueueTarget(TM_OrderTarget& place, const TM_QueueTarget& parent, TM_QueueTarget& child,
                                    Customers& outOfQueue) const {
    const Ref<TM_Customer> customer = child.Customer;
    if (!customer) return false;
    // Size matters only to those who want to sit down, not to those on their way to pay.
    const bool wantsPlace = customer->NextAction() == TM_Customer::Action::Occupy;
    if (wantsPlace && !IsLargeEnough(parent, child, *customer)) return false;
    if (parent.key && parent.key != customer->Key()) return false;
    // Freed before the guest looks for its next target, so that the search sees the spot as it
    // will be.
    child.TryRelease();
    if (Contains(customer->PreviousTarget()))
        customer->GoToOrderPoint(&place, place.FollowersAllowed());
    else
        outOfQueue.push_back(customer);
    return true;
}

}  // namespace TimeManagement
