/*
 * Takes the money of the guests in the desk's lines and animates whoever sits there. Created finds
 * the lines among the queue spots of the order target on the same object; Interact chooses who
 * pays and starts TakePayments, which calls Take for one after the other until nobody is left. The
 * counter of paid guests runs through one visit and sets the combo bonus. Apart from this,
 * UpdateQueue moves guests up, and CheckForDespawnStateChange switches scene objects while guests
 * are leaving.
 */
#include "game/timemanagement/floor/guests/TM_CheckoutRegister.h"

#include <algorithm>

#include "engine/base/Format.h"
#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Extensions.h"
#include "game/core/GameplayRoutines.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_BalanceManager.h"
#include "game/data/ROOT_LangManager.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/data/Tables.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/timeline/actors/ROOT_Actor.h"
#include "game/timeline/labels/BonusType.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/core/TM_MasterValuesNames.h"
#include "game/timemanagement/floor/Floor.h"
#include "game/timemanagement/floor/TM_GameplayCore.h"
#include "game/timemanagement/floor/guests/TM_Customer.h"
#include "game/timemanagement/floor/guests/TM_OrderTarget.h"
#include "game/timemanagement/floor/service/TM_Operative.h"
#include "game/timemanagement/floor/service/TM_ServicePoint.h"

namespace TimeManagement {
namespace {

using Action = TM_Customer::Action;

bool IsPaying(const TM_Customer& customer) {
    // A guest who has paid can still be in this step, so the step alone would let it pay twice.
    return customer.CurrentAction() == Action::Checkout && !customer.Paid();
}

/// Those who still walk in from elsewhere don't count yet.
bool IsInLine(const TM_OrderTarget& line, const TM_Customer& customer) {
    // The target it came from tells them apart: it has to be a spot in this line's own queue.
    return customer.CurrentAction() == Action::ProceedToCheckout && line.Queue &&
           line.Queue->Contains(customer.PreviousTarget());
}

}  // namespace

DESCRIBE(TM_CheckoutRegister::SceneObjectState) {
    FIELDS(sceneObject, state);
}
DESCRIBE(TM_CheckoutRegister) {
    FIELDS(animate, workAnimation, sleepAnimation, sleepDelay, statesWhenGoingToDespawn,
           changeStatesOnlyForGlobalDespawn, bubblePointForComboLabels);
}

void TM_CheckoutRegister::Created() {
    OperativeTarget::Created();
    _actorComponent = object->Get<Root::ROOT_Actor>();
    if (_actorComponent) _actorComponent->Init("", "");
    orderTarget = object->Get<TM_OrderTarget>();
    if (!orderTarget) return;
    // Only spots whose object is also an order target are lines; plain waiting spots are passed
    // over. Their order is kept, and CallThoseOnTheirWay relies on it.
    for (const Ref<TM_QueueTarget>& spot : orderTarget->queueTargets)
        if (auto* const line = spot ? spot->object->Get<TM_OrderTarget>() : nullptr) _checkoutLines.push_back(line);
}

void TM_CheckoutRegister::Enabled() {
    const Root::ROOT_LevelLauncher* const launcher = Root::Managers::LevelLauncher();
    if (launcher && launcher->GameplayStarted) FallAsleepLater();
}

// Who waits here

bool TM_CheckoutRegister::IsCheckoutLine(const TM_OrderTarget* place) const {
    return std::ranges::any_of(_checkoutLines, [place](const auto& line) { return line && line.Get() == place; });
}

std::vector<TM_OrderTarget*> TM_CheckoutRegister::CheckoutLinesWithCustomersToCheckout() const {
    std::vector<TM_OrderTarget*> lines;
    // Only those who can pay at once, while CustomersToCheckout also counts those who are moving
    // up from the queue.
    for (const Ref<TM_OrderTarget>& line : _checkoutLines)
        if (line && line->Customer && IsPaying(*line->Customer)) lines.push_back(line);
    return lines;
}

TM_CheckoutRegister::Customers TM_CheckoutRegister::CustomersToCheckout() const {
    Customers customers;
    for (const Ref<TM_OrderTarget>& line : _checkoutLines) {
        const Ref<TM_Customer> customer = line ? line->Customer : nullptr;
        if (customer && (IsPaying(*customer) || IsInLine(*line, *customer))) customers.push_back(customer);
    }
    return customers;
}

void TM_CheckoutRegister::UpdateQueue() const {
    // First each line calls from its own queue. Only what is still free after that is offered to
    // those walking in.
    for (const Ref<TM_OrderTarget>& line : _checkoutLines)
        if (line) line->CallCustomerFromQueue();
    CallThoseOnTheirWay();
}

/// To a place further ahead that has become free: they would stand alone in the middle of the room.
void TM_CheckoutRegister::CallThoseOnTheirWay() const {
    bool isFreeAhead = false;
    for (const Ref<TM_OrderTarget>& line : _checkoutLines) {
        if (!line) continue;
        const Ref<TM_Customer> customer = line->Customer;
        isFreeAhead |= !line->IsReserved();
        if (!isFreeAhead || !customer || customer->CurrentAction() != Action::ProceedToCheckout) continue;
        // Released first, so that the search in GoToOrderPoint doesn't count the line as held.
        line->TryRelease();
        customer->GoToOrderPoint(orderTarget, false);
    }
}

std::vector<engine::Drawable*> TM_CheckoutRegister::MeshRenderersToBlink() const {
    std::vector<engine::Drawable*> meshes = OperativeTarget::MeshRenderersToBlink();
    for (const Ref<TM_Customer>& customer : CustomersToCheckout()) {
        const auto figures = customer->OrderTarget()->MeshRenderersToBlink();
        meshes.insert(meshes.end(), figures.begin(), figures.end());
    }
    return meshes;
}

// Paying

void TM_CheckoutRegister::Interact(Root::ROOT_PathWalker& walker, Callback onFinish) {
    TM_Operative* const worker = Welcome(walker);
    // The callback is called here too, so that whoever sent the walker isn't left waiting.
    if (!worker) return Finish(onFinish);
    // Each visit counts from zero, so the first to pay is number 1 and earns no combo.
    _customerCounter = 0;
    Root::GameplayRoutines::StartGameplayCoroutine(*this,
                                                   TakePayments(worker, CustomersOf(*worker), std::move(onFinish)));
    worker->CheckInteractionSeries(InteractionType::Checkout);
    worker->SetVirtualItem(nullptr);
}

/// Without combos only the one whose place was tapped.
TM_CheckoutRegister::Customers TM_CheckoutRegister::CustomersOf(const TM_Operative& worker) const {
    const Root::ROOT_PathTarget* const tapped = worker.InitTarget();
    const auto* const line = tapped ? tapped->object->Get<TM_OrderTarget>() : nullptr;
    const bool isOnlyOne =
        Root::tables::Config()->disallowCombo && line && line->Customer && IsPaying(*line->Customer);
    // Everybody is also taken without combos if the desk itself was tapped, or a line whose guest
    // can't pay yet.
    return isOnlyOne ? Customers{line->Customer} : CustomersToCheckout();
}

/// First those who are ready. For the others the worker waits, unless they leave.
Routine TM_CheckoutRegister::TakePayments(Ref<TM_Operative> worker, Customers customers, Callback onFinish) {
    working = true;
    // With nobody there the worker gets this one routine, and the loop below then ends at its
    // first check.
    if (customers.empty()) co_await worker->NoRoutine();
    for (const Ref<TM_Customer>& customer : customers)
        if (customer->OrderTarget() && customer->OrderTarget()->ServicePoint())
            customer->OrderTarget()->ServicePoint()->StopBlinking();
    const bool allowsCombo = !Root::tables::Config()->disallowCombo;
    while (true) {
        // Read again in each round, since guests may have paid or left during the waits. Whoever
        // is no longer present drops out of the list.
        const Customers present = CustomersToCheckout();
        std::erase_if(customers, [&](const Ref<TM_Customer>& customer) {
            return std::ranges::find(present, customer) == present.end();
        });
        // The worker can be gone after a wait as well. Both ways out lead to the lines below the
        // loop, so onFinish is reached.
        if (customers.empty() || !worker) break;
        const auto ready =
            std::ranges::find_if(customers, [](const Ref<TM_Customer>& customer) { return IsPaying(*customer); });
        if (ready == customers.end()) {
            // Those left are still moving up; the worker looks again in the next frame.
            co_await NextFrame();
            continue;
        }
        Take(*worker, **ready);
        co_await Seconds(Balance(TM_MasterValuesNames::CHECKOUT_TIME));
        // With combos, guests who came in the meantime are added to this visit. Without them the
        // list can only shrink.
        if (allowsCombo) customers = CustomersToCheckout();
    }
    working = false;
    FallAsleepLater();
    Finish(onFinish);
}

void TM_CheckoutRegister::Take(TM_Operative& worker, TM_Customer& customer) {
    PlayInteractionAnimation(worker, interactionAnimation.empty() ? "cash" : interactionAnimation);
    if (animate && _actorComponent) {
        // Otherwise the timer of the last rest could put the figure to sleep in the middle of its
        // work.
        fallingAsleep.Stop();
        _actorComponent->PlayAnimation(Root::ROOT_Actor::SkeletonType::Default,
                                       workAnimation.empty() ? "work" : workAnimation, false, false, 1, true);
    }
    customer.Pay(true);
    // The first payment of a visit is reported as a plain checkout, each further one as a combo.
    if (++_customerCounter == 1)
        TM_Managers::EventManager()->OnCheckout(&worker, this);
    else
        EarnCombo();
}

void TM_CheckoutRegister::EarnCombo() const {
    // Paid out with each further guest, not once at the end: with a balance value of 10 the second
    // guest gives 10 and the third 20, so 30 for three.
    const int more = _customerCounter - 1;
    const int bonus = Root::Managers::BalanceManager()->GetValueInt(TM_MasterValuesNames::CASH_COMBO_BONUS, 0);
    TM_Managers::GameplayCore()->EarnBonus(
        BonusType::Combo, engine::Format(Root::Managers::LangManager()->Item("bonus_combo"), _customerCounter),
        static_cast<std::uint32_t>(bonus * more), more, bubblePointForComboLabels, 0);
    TM_Managers::EventManager()->OnCheckoutCombo(static_cast<std::uint32_t>(_customerCounter));
}

// Who sits here

void TM_CheckoutRegister::FallAsleepLater() {
    if (!animate || !_actorComponent) return;
    _actorComponent->PlayAnimation("idle", true);
    // A timer that is still running is dropped, so the delay counts from the last payment and not
    // from an earlier one.
    fallingAsleep.Stop();
    fallingAsleep = Extensions::DelayedInvoke(*this, sleepDelay, [this] {
        Root::ROOT_Actor::Animations animations{"idle", sleepAnimation.empty() ? "sleep" : sleepAnimation};
        _actorComponent->PlaySequence(animations, true);
    });
}

// What stands open for those who leave

void TM_CheckoutRegister::CheckForDespawnStateChange() {
    const bool isAnybodyLeaving = AnyCustomerGoingToDespawn();
    // Acts only on a change, that is when the first guest sets out or the last is gone. The
    // remembered value starts as false, so nothing is switched before somebody leaves.
    if (std::exchange(_previousDespawnState, isAnybodyLeaving) == isAnybodyLeaving) return;
    // An object with state true is active while somebody leaves, one with state false while nobody
    // does.
    for (const SceneObjectState& switched : statesWhenGoingToDespawn)
        if (switched.sceneObject) switched.sceneObject->SetActive(switched.state == isAnybodyLeaving);
}

bool TM_CheckoutRegister::AnyCustomerGoingToDespawn() const {
    const auto floor = Floor::Now();
    const auto& guests = floor->customersGoingToDespawn;
    if (!changeStatesOnlyForGlobalDespawn) return !guests.empty();
    return std::ranges::any_of(guests, [&](const Ref<Root::ROOT_PathWalker>& guest) {
        // The check for a target comes first, because without a global door two empty values would
        // count as equal.
        return guest && guest->CurrTarget() && guest->CurrTarget() == floor->GlobalDespawn();
    });
}

}  // namespace TimeManagement
