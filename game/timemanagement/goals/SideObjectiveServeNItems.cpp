/*
 * Counts served items, either from a general list or for certain guests and places, and can fail
 * when an order fails. Listen first turns names into the level's items and then hooks up the
 * events: OnOrderService compares what was served with those items and scores, OnOrderFailed
 * decides whether the goal is lost, and a started cleaning scores by the name of its item. Since
 * the items are looked up only in Listen, later changes to the name lists don't reach them.
 */
#include "game/timemanagement/goals/SideObjectiveServeNItems.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Report.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/Floor.h"
#include "game/timemanagement/floor/guests/TM_Customer.h"
#include "game/timemanagement/floor/guests/TM_Order.h"
#include "game/timemanagement/floor/guests/TM_OrderTarget.h"
#include "game/timemanagement/floor/service/Item.h"

namespace TimeManagement {

DESCRIBE(SideObjectiveServeNItems::TargetData) {
    FIELDS(Target, ItemNames);
}
DESCRIBE(SideObjectiveServeNItems) {
    FIELDS(serveCheck, failAfterNotCompletedServe, onlyFullOrder, itemNames, orderTargetDatas, customerDatas);
    CALLS(IncreaseProgress);
}

namespace {

bool Contains(const TM_Order::Items& items, const Ref<Item>& item) {
    return std::ranges::find(items, item) != items.end();
}

std::string PlaceOf(const TM_Customer& guest) {
    return guest.OrderTarget() ? guest.OrderTarget()->object->Name() : "";
}

}  // namespace

void SideObjectiveServeNItems::Listen() {
    _orderItems = Resolve(itemNames);
    for (Targets* const targets : {&orderTargetDatas, &customerDatas})
        for (TargetData& target : *targets) target.TargetItems = Resolve(target.ItemNames);
    // A goal about exactly one found item borrows its picture, unless an icon is already set.
    if (!icon && _orderItems.size() == 1) icon = _orderItems.front()->InventorySprite();
    On(Events().OrderService,
       [this](auto, const TM_Order* order, const Items& served) { OnOrderService(*order, served); });
    On(Events().OrderComplete, [this](TM_Order* order, bool success) {
        // OnOrderFailed dereferences the customer, so orders without one stop here.
        if (!success && order->Customer) OnOrderFailed(*order);
    });
    ScoreOn(Events().CleanStarted, [this](const TM_OrderTarget* place) {
        // Without item names no cleaning counts.
        return place->CleaningItem && !itemNames.empty() && IsOneOf(itemNames, place->CleaningItem->object);
    });
}

/// What the level lacks is left out.
SideObjectiveServeNItems::Items SideObjectiveServeNItems::Resolve(const Names& names) {
    Items items;
    for (const std::string& name : names)
        if (Item* const item = Floor::Now()->GetOrderItem(name)) items.emplace_back(item);
    return items;
}

const SideObjectiveServeNItems::TargetData* SideObjectiveServeNItems::Find(const Targets& targets,
                                                                           const std::string& name) {
    const auto found = std::ranges::find(targets, name, &TargetData::Target);
    return found == targets.end() ? nullptr : &*found;
}

bool SideObjectiveServeNItems::Counts(const Targets& targets, const std::string& name, const Ref<Item>& item) {
    const TargetData* const target = Find(targets, name);
    // The names decide whether anything counts, not the found items: a target whose names the
    // level lacks has an empty TargetItems and so counts nothing rather than everything.
    return target && (target->ItemNames.empty() || Contains(target->TargetItems, item));
}

/// For a guest or a place one visit counts once, however much it brings.
void SideObjectiveServeNItems::OnOrderService(const TM_Order& order, const Items& served) {
    if (onlyFullOrder && !order.itemsLeft.empty()) return;
    const TM_Customer* const guest = order.Customer;
    for (const Ref<Item>& item : served) {
        // Each item on the general list scores by itself, so two of them give two; a match by
        // place or guest scores once and ends the loop.
        if (Contains(_orderItems, item)) {
            Score();
        } else if (guest && (Counts(orderTargetDatas, PlaceOf(*guest), item) ||
                             Counts(customerDatas, guest->GenericName, item))) {
            return Score();
        }
    }
}

void SideObjectiveServeNItems::OnOrderFailed(TM_Order& order) {
    // A listed guest loses the goal here whatever was ordered. Otherwise serveCheck loses it only
    // if an item of the general list was still to come.
    if (failAfterNotCompletedServe && IsListed(*order.Customer)) {
        Events().OnSideObjectiveOrderFailed(&order);
        return Complete(false);
    }
    const auto isMissing = [&order](const Ref<Item>& item) { return Contains(order.itemsLeft, item); };
    if (!serveCheck || std::ranges::none_of(_orderItems, isMissing)) return;
    Root::Report::Log("FAIL on customer - {0}", order.Customer->object->Name());
    Complete(false);
}

bool SideObjectiveServeNItems::IsListed(const TM_Customer& guest) const {
    return Find(customerDatas, guest.GenericName) || Find(orderTargetDatas, PlaceOf(guest));
}

}  // namespace TimeManagement
