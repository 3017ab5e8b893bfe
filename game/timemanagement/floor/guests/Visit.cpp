/*
 * Keeps count of a guest's stay: its step, its orders and its places. Only the step to come is
 * stored, and the present one is derived from it. SetOutFor notes the goal together with the order
 * that led there, so the next order can be compared with that one later. TakePlace and LeaveDirt
 * work on orderTarget and need it to be set.
 */
#include "game/timemanagement/floor/guests/Visit.h"

#include <algorithm>

#include "engine/scene/Object.h"
#include "game/timemanagement/floor/guests/TM_Order.h"
#include "game/timemanagement/floor/guests/TM_OrderTarget.h"
#include "game/timemanagement/floor/service/Item.h"
#include "game/timemanagement/floor/service/TM_Operative.h"

namespace TimeManagement {

// Steps

Visit::Action Visit::CurrentAction() const {
    // The plan is one ahead of what runs: with Consume (3) planned, Order (2) is in progress.
    // Nothing comes before Occupy, so it stands for itself.
    return nextAction == Action::Occupy ? Action::Occupy : static_cast<Action>(static_cast<int>(nextAction) - 1);
}

bool Visit::IsLeaving() const {
    return CurrentAction() == Action::Leave || CurrentAction() == Action::ForcedLeave;
}

bool Visit::CanBeStraightHandled() const {
    const Action present = CurrentAction();
    return present != Action::Think && present != Action::ProceedToCheckout && !IsLeaving();
}

// Orders

void Visit::AddOrder(std::shared_ptr<TM_Order> added) {
    // Only the first becomes the present order at once. It is read here, before the next line
    // moves it away.
    if (!order) order = *added;
    orders.push_back(std::move(added));
}

void Visit::TakeUpOrder() {
    // Needs an index within the list, as after TryGetNextOrder has returned true.
    order = NextOrder();
    nextAction = Action::Occupy;
}

void Visit::ForgetOrders() {
    order = nullptr;
    orders.clear();
    currentOrderIndex = 0;
    orderOfTarget = 0;
}

bool Visit::IsAtPlaceOfNextOrder() const {
    const TM_Order& next = NextOrder();
    const TM_Order& present = *orders[orderOfTarget];
    return next.orderTargetCategory == present.orderTargetCategory && next.orderKeyName == present.orderKeyName;
}

// Service

void Visit::BeginService(const TM_Operative& worker) {
    hasItemNeededForOrder = order->CheckIfOperativeHasItemsNeededForOrder(worker);
}

void Visit::Receive(const Item& good) {
    if (!orderTarget) return;
    for (const auto& own : orderTarget->customConsumeTimePairs)
        if (own.itemName == good.object->Name()) nextCustomConsumeTime = own.customConsumeTime;
}

// Places

void Visit::SetOutFor(TM_CustomerTarget* target) {
    currentTarget = target;
    orderOfTarget = static_cast<std::size_t>(currentOrderIndex);
    // Null for a spot that is no TM_OrderTarget; that is how a wait in a queue is told from a
    // place.
    orderTarget = dynamic_cast<TM_OrderTarget*>(target);
}

void Visit::TakePlace() {
    key = nullptr;
    paid = false;
    // A kept place is listed once however often it is taken, while the types get an entry each
    // time.
    const bool isNew = std::ranges::find(keptTargets, orderTarget) == keptTargets.end();
    if (orderTarget->stayOccupied && isNew) keptTargets.push_back(orderTarget);
    visitedTargetsTypes.push_back(static_cast<int>(orderTarget->type));
}

void Visit::LeaveDirt() {
    if (!orderTarget->cleanable) return;
    if (orderTarget->stayOccupied)
        dirtyTargets.push_back(orderTarget);
    else
        orderTarget->SetDirty(true);
}

}  // namespace TimeManagement
