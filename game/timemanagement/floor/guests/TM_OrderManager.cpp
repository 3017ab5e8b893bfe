/*
 * Keeps the lists of guests, orders and places that the floor shares. Orders come and go through
 * AddOrder and RemoveOrder. Update runs their timers and queues an order the first time it finds
 * it active; TakeLongAwaitingOrder hands these out in the order they were queued. Init empties the
 * lists of the previous run and has to come before new orders are added, or it would drop them.
 */
#include "game/timemanagement/floor/guests/TM_OrderManager.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Time.h"
#include "game/core/PlayedContent.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/Floor.h"
#include "game/timemanagement/floor/guests/TM_CheckoutRegister.h"
#include "game/timemanagement/floor/guests/TM_Customer.h"
#include "game/timemanagement/floor/guests/TM_Order.h"
#include "game/timemanagement/floor/guests/TM_OrderTarget.h"
#include "game/timemanagement/floor/service/Item.h"

namespace TimeManagement {

DESCRIBE(TM_OrderManager) {
    FIELDS(orderCount);
}
TM_LOCATED_AS(OrderManager, TM_OrderManager)

void TM_OrderManager::Init(bool collectOrderTargets) {
    customers.clear();
    orders.clear();
    longAwaitingOrders.clear();
    currentlyDeliveringItems.clear();
    deliveredItems.clear();
    orderCount = 0;
    // Without collecting, orderPoints keeps the places it had, as it is not cleared above.
    if (collectOrderTargets) {
        const std::vector<TM_OrderTarget*> places = engine::FindAll<TM_OrderTarget>();
        orderPoints.assign(places.begin(), places.end());
    }
    checkoutRegister = Floor::Now()->CheckoutRegister();
}

void TM_OrderManager::AddOrder(TM_Order& order) {
    orders.emplace_back(&order);
}

void TM_OrderManager::RemoveOrder(TM_Order& order) {
    std::erase(orders, &order);
    // An order that has ended must not be handed out by TakeLongAwaitingOrder.
    RemoveLongAwaitingOrder(order);
}

void TM_OrderManager::RemoveLongAwaitingOrder(TM_Order& order) {
    std::erase(longAwaitingOrders, &order);
}

TM_Order* TM_OrderManager::TakeLongAwaitingOrder() {
    if (longAwaitingOrders.empty()) return nullptr;
    // Copied before the erase, which destroys the list's own reference.
    const Ref<TM_Order> first = longAwaitingOrders.front();
    longAwaitingOrders.erase(longAwaitingOrders.begin());
    return first;
}

std::vector<TM_Order*> TM_OrderManager::GetActiveOrders() const {
    std::vector<TM_Order*> active;
    for (const Ref<TM_Order>& order : orders)
        if (order && order->Active) active.push_back(order);
    return active;
}

// With several matches the order listed first wins. A null item finds nothing.
TM_Order* TM_OrderManager::FindActiveOrderContainingItem(const Item* item) const {
    for (TM_Order* const order : GetActiveOrders())
        if (item && std::ranges::find(order->itemsLeft, item) != order->itemsLeft.end()) return order;
    return nullptr;
}

TM_OrderManager::Places TM_OrderManager::GetOrderTargetsByQueueTarget(const TM_QueueTarget& spot) const {
    Places places;
    // Places that are locked or have no queue are left out, even if the spot would lead to them.
    for (const Ref<TM_OrderTarget>& place : orderPoints)
        if (place && !place->Locked && place->Queue && place->Queue->Contains(&spot)) places.push_back(place);
    return places;
}

std::vector<TM_Customer*> TM_OrderManager::HintableCustomers() const {
    const bool isForAll = Root::IsPlayingByItself();
    std::vector<TM_Customer*> hintable;
    for (const Ref<TM_Customer>& guest : customers)
        if (guest && (isForAll || !guest->ignoreHint)) hintable.push_back(guest);
    return hintable;
}

void TM_OrderManager::OnItemDelivered(Item& item) {
    // Erases one entry per delivery, as equal goods can be under way together, while
    // deliveredItems lists each good once: two equal deliveries leave one entry there.
    const auto onItsWay = std::ranges::find(currentlyDeliveringItems, Ref<Item>(&item));
    if (onItsWay != currentlyDeliveringItems.end()) currentlyDeliveringItems.erase(onItsWay);
    if (std::ranges::find(deliveredItems, Ref<Item>(&item)) == deliveredItems.end())
        deliveredItems.emplace_back(&item);
}

void TM_OrderManager::Update() {
    for (const Ref<TM_Order>& order : orders) {
        if (!order) continue;
        const TM_Customer* const guest = order->Customer;
        // The time runs by what the guest is doing, whether or not the order is active.
        const bool isWaited = guest && guest->IsActive && guest->CurrentAction() == TM_Customer::Action::Order;
        if (isWaited) order->Timer += engine::Time::Delta();
        // The exchange runs only for an active order. It returns the old flag and sets it, so the
        // order is queued once until Deactivate clears the flag.
        if (!order->Active || std::exchange(order->timeThresholdReached, true)) continue;
        longAwaitingOrders.push_back(order);
    }
}

}  // namespace TimeManagement
