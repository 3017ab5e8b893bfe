/*
 * Brings one guest what he ordered. The job waits for its turn, has empty stocks filled while it
 * is paused, makes room on the tray, cooks if there is nothing to fetch yet, and then visits the
 * places of the round. MissingItems, the order less what is carried, is worked out afresh for the
 * stocks, the room and the cooking. All this takes many frames, in which the guest may leave, so
 * IsWaiting is asked again between the steps.
 */
#include "game/timemanagement/autoplay/tasks/TM_ServeCustomerAutoplayTask.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/mechanics/autoplay/ROOT_Autoplay.h"
#include "game/timemanagement/autoplay/FloorWay.h"
#include "game/timemanagement/autoplay/TM_Autoplay.h"
#include "game/timemanagement/autoplay/tasks/ChoreTasks.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/Floor.h"
#include "game/timemanagement/floor/guests/TM_Customer.h"
#include "game/timemanagement/floor/guests/TM_Order.h"
#include "game/timemanagement/floor/guests/TM_OrderTarget.h"
#include "game/timemanagement/floor/service/CompoundHelper.h"
#include "game/timemanagement/floor/service/Item.h"
#include "game/timemanagement/floor/service/ItemCooker.h"
#include "game/timemanagement/floor/service/TM_Operative.h"
#include "game/timemanagement/floor/service/TM_Stocker.h"
#include "game/timemanagement/goals/OrderObjectives.h"
#include "game/timemanagement/goals/SideObjectiveServeNItems.h"
#include "game/timemanagement/ui/InventoryView.h"
#include "game/timemanagement/ui/ItemView.h"
#include "game/timemanagement/ui/TM_Utilities.h"

namespace TimeManagement {

using Root::Managers;

DESCRIBE(TM_ServeCustomerAutoplayTask) {}

TM_ServeCustomerAutoplayTask::TM_ServeCustomerAutoplayTask(TM_Operative* operative, TM_Customer& customer)
    : TM_AutoplayTask(operative, customer.object->Name()), _customer(customer) {}

bool TM_ServeCustomerAutoplayTask::IsTaskValid() const {
    return operative && _customer && _customer->object->IsActive() && _customer->Order() && !_customer->IsLeaving();
}

// A satisfaction of exactly 2 is urgent already, 2.5 isn't yet.
bool TM_ServeCustomerAutoplayTask::IsUrgent() const {
    constexpr float threshold = 2;
    return _customer && _customer->patience.Satisfaction() <= threshold;
}

// The validity check has to come first, since MissingItems reads the order and the worker without
// looking whether they are there.
bool TM_ServeCustomerAutoplayTask::HasToWait() const {
    return IsTaskValid() && std::ranges::any_of(MissingItems(), &FloorEyes::IsBeingMade);
}

Routine TM_ServeCustomerAutoplayTask::StartJobCoroutine() {
    co_await Until([] { return !FloorEyes::IsServing(); });
    // IsWaiting must stay in front: the check after it reads the order unguarded. A guest who
    // needs nothing, or is to get nothing, counts as a success, as there is nothing left to do.
    if (!IsWaiting() || CheckIsBlockedByServeSideObjectives() || IsToGetNothing())
        co_return EndJobWithStatus(Status::Success, true);
    if (!CanDoTask()) {
        OnCannotDoTask();
        // OnCannotDoTask has set the status to Paused, so this holds until the status changes
        // again.
        co_await Until([this] { return CurrentStatus() != Status::Paused; });
    }
    co_await MakeRoom();
    // An empty round means that nothing can be fetched as things stand. It is worked out again
    // below, because cooking takes time and changes what there is.
    if (IsWaiting() && FloorWay::RoundFor(*_customer, *operative).empty()) co_await Cook();
    if (IsWaiting())
        for (OperativeTarget* const place : FloorWay::RoundFor(*_customer, *operative)) AddVisit(place);
    // Has to be read before the subtasks run. If no visit was added, the job fails instead of
    // passing for a serving.
    const bool isOnItsWay = HasSubTasks();
    co_await RunAllSubTasks();
    if (IsWaiting()) TM_Managers::Autoplay()->OnOrderShown(*_customer->Order());  // it wasn't all to be had
    EndJobWithStatus(isOnItsWay ? Status::Success : Status::Fail, true);
}

// True only while the guest sits at a place with a service point, is ordering and still has items
// open. IsTaskValid comes first because the rest goes through the guest and the order.
bool TM_ServeCustomerAutoplayTask::IsWaiting() const {
    return IsTaskValid() && _customer->OrderTarget() && _customer->OrderTarget()->ServicePoint() &&
           _customer->CurrentAction() == TM_Customer::Action::Order && !_customer->HasItemNeededForOrder() &&
           !_customer->Order()->itemsLeft.empty();
}

// Side goals

bool TM_ServeCustomerAutoplayTask::CheckIsBlockedByServeSideObjectives() const {
    SideObjectiveServeNItems* goal = nullptr;
    if (!Managers::Autoplay()->IsBlockedBySettingsSideObjective(goal)) return false;
    const TM_Order& order = *_customer->Order();
    const TM_OrderTarget* const place = _customer->OrderTarget();
    // A goal whose three lists are all empty concerns any order. Otherwise one listed item in the
    // order, or the guest's own place among the targets, is enough to block.
    return (goal->itemNames.empty() && goal->orderTargetDatas.empty() && goal->customerDatas.empty()) ||
           std::ranges::any_of(goal->itemNames,
                               [&order](const std::string& name) { return order.ContainsItemName(name); }) ||
           std::ranges::any_of(goal->orderTargetDatas,
                               [place](const SideObjectiveServeNItems::TargetData& counted) {
                                   return place && counted.Target == place->object->Name();
                               });
}

bool TM_ServeCustomerAutoplayTask::IsToGetNothing() const {
    // The pointer that the call fills in is what counts here, not its answer. Only a goal that
    // names guests, has the status None and is about this one holds him back.
    DontServeCustomersSideObjective* goal = nullptr;
    Managers::Autoplay()->IsBlockedBySettingsSideObjective(goal);
    return goal && _customer && !goal->customerNames.empty() &&
           goal->ObjectiveStatus == Root::ROOT_Objective::ObjectiveStatusEnum::None && goal->IsAbout(*_customer);
}

// Stocks

bool TM_ServeCustomerAutoplayTask::CanDoTask() {
    CheckNeedRestockStockers();
    return _stockersToRestockBeforeServe.empty();
}

// Starts from an empty list each time, so that it shows the stocks as they are now.
void TM_ServeCustomerAutoplayTask::CheckNeedRestockStockers() {
    _stockersToRestockBeforeServe.clear();
    for (Item* const item : MissingItems())
        for (const ItemMaker* const maker : CompoundHelper::GetOperativeTargetItemMakers(*item)) {
            const auto* const cooker = dynamic_cast<const ItemCooker*>(maker);
            // A cooker with something ready needs no restock, whatever its stock is.
            const int missing =
                cooker && cooker->GetCookedItem() ? 0 : TM_Utilities::RestocksRequired(*maker, *item);
            // The stocker is touched only when something is missing. One that nothing can refill
            // is left out, since its restock task would fail at once and the guest would have
            // waited for nothing.
            if (missing > 0 && maker->Stocker()->TryGetRestockingItemMaker())
                _stockersToRestockBeforeServe.emplace_back(maker->Stocker(), missing);
        }
}

void TM_ServeCustomerAutoplayTask::OnCannotDoTask() {
    Tasks restocks;
    for (const auto& [stocker, missing] : _stockersToRestockBeforeServe) {
        const auto restock = std::make_shared<TM_RestockStockerAutoplayTask>(operative, *stocker, missing);
        TM_Managers::Autoplay()->CreateDisplayForTask(*restock, 0);
        restocks.push_back(restock);
    }
    // The pause has to be set before the restocks are handed over, because they are tied to this
    // task as a paused one.
    EndJobWithStatus(Status::Paused, true);
    Managers::Autoplay()->AddTasksWhichPauseOtherTask(std::move(restocks), *this);
    Managers::Autoplay()->InvokePausedTasks();
}

// Goods

/// Those that aren't carried yet.
TM_ServeCustomerAutoplayTask::Items TM_ServeCustomerAutoplayTask::MissingItems() const {
    Items missing;
    for (const Ref<Item>& item : _customer->Order()->itemsLeft) {
        // Each entry stands for one portion. If the order has an item twice and one is carried,
        // toFetch is 1: the first is listed as 0 < 1, the second isn't as 1 < 1 fails. Items done
        // on the spot are left out.
        const auto listed = static_cast<int>(std::ranges::count(missing, item.Get()));
        const int toFetch = _customer->Order()->GetItemCount(item) - operative->Carrier().GetItemCount(item);
        if (!item->IsDoneOnTheSpot() && listed < toFetch) missing.push_back(item);
    }
    return missing;
}

/// What this guest doesn't want goes, as far as it is in the way.
Routine TM_ServeCustomerAutoplayTask::MakeRoom() {
    constexpr int patience = 120;
    const auto& carrier = operative->Carrier();
    // With 4 slots, 3 of them full, and 2 items missing, 1 < 2 and something has to go. After one
    // tap 2 < 2 no longer holds, and the loop ends.
    while (IsWaiting() && carrier.InventorySize - carrier.InventoryCount() < std::ssize(MissingItems())) {
        const Item* const useless = carrier.GetFirstInventoryItemNotInList(_customer->Order()->itemsLeft);
        const InventoryView* const tray = InventoryView::Shown();
        const ItemView* const slot = useless && tray ? tray->GetSlotWithItem(useless) : nullptr;
        // Everything carried is wanted, or no tray or slot is shown to tap: the job goes on with
        // the room there is.
        if (!slot) co_return;
        const int before = carrier.InventoryCount();
        co_await TM_Managers::Autoplay()->Hand.Tap(slot->object);
        for (int frames = 0; frames < patience && carrier.InventoryCount() == before; ++frames)
            co_await NextFrame();
        // If the count hasn't changed after 120 frames, the tap had no effect. Giving up keeps the
        // loop from tapping the same slot forever.
        if (carrier.InventoryCount() == before) co_return;
    }
}

/// One portion in each cooker, until there are enough.
Routine TM_ServeCustomerAutoplayTask::Cook() {
    // For two portions from the same cooker, the first pass adds one task and skips the second
    // entry, as the cooker is taken. The next pass looks again at what is missing and cooks the
    // other. A pass that finds no cooker is the last.
    for (bool isCooking = true; isCooking && IsWaiting();) {
        std::vector<ItemCooker*> cookers;
        for (const Item* const item : MissingItems()) {
            const auto* const found = Floor::Now()->ItemCatalogue().TryGetItemCookersFor(item);
            ItemCooker* const cooker = found ? found->front().Get() : nullptr;
            if (!cooker || std::ranges::find(cookers, cooker) != cookers.end()) continue;
            cookers.push_back(cooker);
            AddSubTask(std::make_shared<TM_CookerAutoplayTask>(operative, *cooker, *item));
        }
        // Decided before this batch runs: without room for more, the tasks already added are still
        // carried out, but no further pass follows.
        isCooking = !cookers.empty() && operative->HasRoom();
        co_await RunAllSubTasks();
    }
}

}  // namespace TimeManagement
