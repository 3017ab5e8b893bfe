/*
 * These are the jobs beside serving: payments, dirt, cooking, long tasks and stocks. Each runs as
 * a coroutine over many frames. Trips are mostly queued with AddVisit and worked off by
 * RunAllSubTasks, while cleaning goes through Visit and the long task taps its place directly.
 * Since the floor can change during a trip, state such as the cooker's or the checkout lines is
 * read again afterwards. EndJobWithStatus closes each job with its result.
 */
#include "game/timemanagement/autoplay/tasks/ChoreTasks.h"

#include <vector>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/mechanics/autoplay/ROOT_Autoplay.h"
#include "game/timemanagement/autoplay/FloorEyes.h"
#include "game/timemanagement/autoplay/TM_Autoplay.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/Floor.h"
#include "game/timemanagement/floor/guests/TM_CheckoutRegister.h"
#include "game/timemanagement/floor/guests/TM_Customer.h"
#include "game/timemanagement/floor/guests/TM_OrderTarget.h"
#include "game/timemanagement/floor/service/Item.h"
#include "game/timemanagement/floor/service/ItemCooker.h"
#include "game/timemanagement/floor/service/TM_Operative.h"
#include "game/timemanagement/floor/service/TM_ProgressPoint.h"
#include "game/timemanagement/floor/service/TM_ServicePoint.h"
#include "game/timemanagement/floor/service/TM_Stocker.h"
#include "game/timemanagement/goals/StationObjectives.h"

namespace TimeManagement {

using Root::Managers;

DESCRIBE(TM_CheckoutCustomersAutoplayTask) {}
DESCRIBE(TM_CleanTableAutoplayTask) {}
DESCRIBE(TM_CookerAutoplayTask) {}
DESCRIBE(TM_FillSideProgressBarsAutoplayTask) {}
DESCRIBE(TM_RestockStockerAutoplayTask) {}

// Payments

TM_CheckoutCustomersAutoplayTask::TM_CheckoutCustomersAutoplayTask(TM_Operative* operative,
                                                                   TM_CheckoutRegister& checkoutRegister)
    : TM_AutoplayTask(operative, checkoutRegister.object->Name()), _checkoutRegister(checkoutRegister) {}

/// Whoever stands there waits with patience. Who comes too late for this visit waits for another one.
Routine TM_CheckoutCustomersAutoplayTask::StartJobCoroutine() {
    // This comes before the trip is queued, so that the walk to the register costs these guests no
    // satisfaction.
    for (const TM_OrderTarget* const line : _checkoutRegister->CheckoutLinesWithCustomersToCheckout())
        line->Customer->patience.AllowSatisfactionDrop(false);
    AddVisit(_checkoutRegister);
    co_await RunAllSubTasks();
    // The register is asked anew after the trip. A list from before it would lack whoever joined
    // the line in the meantime.
    for (const Ref<TM_Customer>& guest : _checkoutRegister->CustomersToCheckout())
        TM_Managers::Autoplay()->OnCustomerCheckout(guest);
    EndJobWithStatus(Status::Success, true);
}

// Dirt

TM_CleanTableAutoplayTask::TM_CleanTableAutoplayTask(TM_Operative* operative, TM_ServicePoint& servicePoint)
    : TM_AutoplayTask(operative, servicePoint.object->Name()), _servicePoint(servicePoint) {}

// For the main operative, Visit lasts until the trip has been run as a subtask. For a helper it
// returns after the tap, so Success then means that the helper was sent, not that the table is
// done.
Routine TM_CleanTableAutoplayTask::StartJobCoroutine() {
    co_await Visit(_servicePoint);
    EndJobWithStatus(Status::Success, true);
}

// Cooking

TM_CookerAutoplayTask::TM_CookerAutoplayTask(TM_Operative* operative, ItemCooker& cooker, const Item& item)
    : TM_AutoplayTask(operative, cooker.object->Name()), _cooker(cooker), _item(item) {}

/// The tap that fetches it stops the cooker, too. What has burnt is put on once more.
Routine TM_CookerAutoplayTask::StartJobCoroutine() {
    // A cooked item ends the loop, so one that is ready at the start leads straight to the
    // fetching trip. Otherwise each pass lets a frame go by first, and a busy cooker is simply
    // looked at again in the next one.
    while (!_cooker->GetCookedItem()) {
        co_await NextFrame();
        if (_cooker->CurrentState() != ItemCooker::State::Idle) continue;
        co_await PutOn();
        // A cooker that is still idle after PutOn didn't get started. Failing here keeps the loop
        // from sending the worker again and again for nothing.
        if (_cooker->CurrentState() == ItemCooker::State::Idle) co_return EndJobWithStatus(Status::Fail, false);
        // While this side objective blocks, the job counts as done once the cooker has started: it
        // neither waits for the item nor fetches it.
        if (Managers::Autoplay()->IsBlockedBySettingsSideObjective<SideObjectiveDontBurnItems>())
            co_return EndJobWithStatus(Status::Success, false);
    }
    AddVisit(_cooker->OperativeTarget());
    co_await RunAllSubTasks();
    EndJobWithStatus(Status::Success, false);
}

// Makes up to two trips: to the first maker of the recipe's input, then to the cooker. The first
// is left out when the catalogue has no makers for the input or the worker carries it already.
Routine TM_CookerAutoplayTask::PutOn() {
    const TM_Recipe* const recipe = _cooker->GetRecipeForOutputItem(_item, false);
    const Item* const input = recipe ? recipe->input.Get() : nullptr;
    const auto* const makers = Floor::Now()->ItemCatalogue().TryGetItemMakersFor(input);
    if (makers && !operative->Carrier().HasInventoryItem(input)) {
        AddVisit(makers->front()->OperativeTarget());
        co_await RunAllSubTasks();
    }
    // The state may have changed during the first trip. Only a cooker that still stands idle needs
    // the tap of the second one.
    if (_cooker->CurrentState() != ItemCooker::State::Idle) co_return;
    AddVisit(_cooker->OperativeTarget());
    co_await RunAllSubTasks();
}

// Long tasks

TM_FillSideProgressBarsAutoplayTask::TM_FillSideProgressBarsAutoplayTask(TM_Operative* operative,
                                                                         TM_ProgressPoint& progressPoint)
    : TM_AutoplayTask(operative, progressPoint.object->Name()), _progressPoint(progressPoint) {}

/// The worker goes on alone when something else comes up, unless it is called away for that.
Routine TM_FillSideProgressBarsAutoplayTask::StartJobCoroutine() {
    // A tap of its own instead of AddVisit, whose subtask would watch only the place and couldn't
    // give way to other tasks.
    co_await TM_Managers::Autoplay()->Hand.Tap(_progressPoint->object);
    // A queue of one task lets the work go on; a second task ends the wait, and so does a place
    // that is no longer planned. Either way the job ends in success, even if the work there isn't
    // finished.
    co_await Until(
        [this] { return Managers::Autoplay()->tasksQueue.size() > 1 || !FloorEyes::IsPlanned(*_progressPoint); });
    EndJobWithStatus(Status::Success, true);
}

// Stocks

TM_RestockStockerAutoplayTask::TM_RestockStockerAutoplayTask(TM_Operative* operative, TM_Stocker& stocker,
                                                             int howManyTimes)
    : TM_AutoplayTask(operative, stocker.object->Name()), _stockerToRestock(stocker), _howManyTimes(howManyTimes) {}

bool TM_RestockStockerAutoplayTask::IsTaskValid() const {
    return operative && _stockerToRestock && _stockerToRestock->object->IsActive();
}

// The way is put together once and then walked _howManyTimes. With a source for the input, 2 times
// make four trips: source, restocker, source, restocker. Without one they make two. A count of 0
// makes no trip and still ends in success.
Routine TM_RestockStockerAutoplayTask::StartJobCoroutine() {
    const ItemMaker* const restocker = _stockerToRestock->TryGetRestockingItemMaker();
    if (!restocker) co_return EndJobWithStatus(Status::Fail, true);
    std::vector<Ref<OperativeTarget>> way{restocker->OperativeTarget()};
    const auto* const sources = Floor::Now()->ItemCatalogue().TryGetItemMakersFor(restocker->recipes.front().input);
    // The source goes to the front, because the input has to be fetched before the restocker can
    // use it. The restocker must have at least one recipe here.
    if (sources) way.insert(way.begin(), sources->front()->OperativeTarget());
    for (int time = 0; time < _howManyTimes; ++time) {
        for (const Ref<OperativeTarget>& place : way) {
            if (!place) continue;
            // Each place chooses its own worker, which replaces the one given to the constructor.
            // This has to happen before AddVisit, which hands the current operative on to the
            // subtask.
            operative = place->WorkerFor(0);
            targetName = place->object->Name();
            if (Display) Display->RefreshDisplay();
            AddVisit(place);
            co_await RunAllSubTasks();
        }
    }
    EndJobWithStatus(Status::Success, true);
}

}  // namespace TimeManagement
