/*
 * Goals that judge orders and services by hooking a test onto an event in Listen. Some score when
 * the test holds, others fail at once; those that set succeedAtTimelineEnd are lost by a single
 * wrong order. SideObjectiveServeOrderBeforeTimeout also acts on the guest, changing the limit of
 * its script row and giving the same orders again.
 */
#include "game/timemanagement/goals/OrderObjectives.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/timeline/ROOT_Timeline.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/floor/guests/TM_Customer.h"
#include "game/timemanagement/floor/guests/TM_Order.h"
#include "game/timemanagement/floor/service/Item.h"
#include "game/timemanagement/script/TimelineEventORDER.h"

namespace TimeManagement {
namespace {

/// Guests made from one actor are called "sailor-1", "sailor-2". Without a name everybody is meant.
bool IsCalled(const TM_Customer& guest, const std::string& name) {
    const std::string& full = guest.object->Name();
    // The dash keeps similar names apart: "sailor" fits "sailor-2" but not "sailors-2".
    return name.empty() || full == name || full.find(name + "-") != std::string::npos;
}

}  // namespace

DESCRIBE(OrderRestriction) {
    FIELDS(customerNames);
}
DESCRIBE(DontFailOrderSideObjective) {}
DESCRIBE(DontServeCustomersSideObjective) {}
DESCRIBE(SideObjectiveFullOrdersOnly) {}
DESCRIBE(SideObjectiveServeCharacterNTimes) {
    FIELDS(customerName);
}
DESCRIBE(SideObjectiveServeOrderBeforeTimeout) {
    FIELDS(targetCustomerName);
}
DESCRIBE(SideObjectiveServeNSimpleServices) {
    FIELDS(customers, places);
}

bool OrderRestriction::IsAbout(const TM_Customer& guest) const {
    return customerNames.empty() || std::ranges::any_of(customerNames, [&guest](const std::string& name) {
               return guest.object->Name().starts_with(name);
           });
}

void OrderRestriction::ForbidOrdersThatEnd(bool successfully) {
    succeedAtTimelineEnd = true;
    On(Events().OrderComplete, [this, successfully](TM_Order* order, bool success) {
        // With false a failed order ends the goal, with true a successful one does; an order
        // without a customer is passed over.
        if (success != successfully || !order->Customer || !IsAbout(*order->Customer)) return;
        Complete(false);
        Events().OnSideObjectiveOrderFailed(order);
    });
}

void SideObjectiveFullOrdersOnly::Listen() {
    FailOn(Events().OrderService, [](auto, const TM_Order* order, const TM_Order::Items& served) {
        // A service that brings nothing is ignored; one that brings something must leave the order
        // complete, successful and full, so bringing half of it already fails.
        return !served.empty() && !(order->Complete && order->Success && order->IsFullOrder);
    });
}

void SideObjectiveServeCharacterNTimes::Listen() {
    ScoreOn(Events().OrderComplete, [this](const TM_Order* order, bool success) {
        return success && order->Customer && IsCalled(*order->Customer, customerName);
    });
}

void SideObjectiveServeOrderBeforeTimeout::Listen() {
    succeedAtTimelineEnd = true;
    On(Events().OrderComplete, [this](TM_Order* order, bool success) {
        if (order->Customer && IsCalled(*order->Customer, targetCustomerName)) OnOrderComplete(*order, success);
    });
}

/// Who has had everything begins anew, for as long as others come too.
void SideObjectiveServeOrderBeforeTimeout::OnOrderComplete(TM_Order& order, bool success) {
    TM_Customer& guest = *order.Customer;
    TimelineEventORDER& row = *guest.orderEvent;
    if (!success) {
        row.DecreaseSuccessLimit();
        order.FailOrder();
        return Complete(false);
    }
    row.IncreaseSuccessLimit();
    // Nothing is added while another order waits, for a guest with fewer than two orders, or once
    // the script has finished.
    if (guest.HasNextOrder() || guest.Orders().size() < 2 || row.Timeline->AllEventsFinished) return;
    // The orders are copied first because AddOrder works on the same guest while the loop runs. A
    // guest who had orders A and B gets two new ones with the same items, A before B.
    for (const std::shared_ptr<TM_Order>& had : std::vector(guest.Orders())) {
        const auto again =
            std::make_shared<TM_Order>(guest, had->orderTargetCategory, had->orderKeyName, had->bubbleType);
        for (const Ref<Item>& item : had->AllItems) again->AddItem(*item);
        again->OrderSize = had->OrderSize;
        guest.AddOrder(again);
    }
}

void SideObjectiveServeNSimpleServices::Listen() {
    ScoreOn(Events().SimpleServiceComplete, [this](const TM_Customer* guest, const auto& place, bool success) {
        return success && IsOneOf(customers, guest->object) && IsOneOf(places, place.object);
    });
}

}  // namespace TimeManagement
