/*
 * Points the player to the next step for the least satisfied guest who can be hinted at.
 * OnUpdate() chooses a guest, asks which place that guest needs next and puts the pointer there
 * unless a worker is already bound for it. The chosen guest is kept between updates, so the hint
 * does not jump about. Events connected in Started() take the pointer away as soon as the step is
 * done or under way.
 */
#include "game/timemanagement/ui/TM_HintManager.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/level/ROOT_HintManager.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/Floor.h"
#include "game/timemanagement/floor/TM_GameplayCore.h"
#include "game/timemanagement/floor/guests/TM_CheckoutRegister.h"
#include "game/timemanagement/floor/guests/TM_Customer.h"
#include "game/timemanagement/floor/guests/TM_Order.h"
#include "game/timemanagement/floor/guests/TM_OrderManager.h"
#include "game/timemanagement/floor/guests/TM_OrderTarget.h"
#include "game/timemanagement/floor/service/TM_Operative.h"
#include "game/timemanagement/ui/TM_Utilities.h"
#include "game/ui/ROOT_HintPointer.h"
#include "game/ui/input/InputHold.h"

namespace TimeManagement {

using Root::Managers;

DESCRIBE(TM_HintManager::SatisfactionThresholdData) {
    FIELDS(customerCount, satisfactionValue);
}
DESCRIBE(TM_HintManager) {
    FIELDS(satisfactionThresholds);
}

namespace {

/// Something else has the player's attention.
bool IsPlayerBusy() {
    return Floor::IsCovered() || TM_Managers::GameplayCore()->IsPaused() || Root::InputHold::ForLesson();
}

}  // namespace

/// What was pointed at is done, or somebody is on the way.
void TM_HintManager::Started() {
    BaseHintManager::Started();
    // SatisfactionThreshold() takes the first entry that fits, so the largest guest counts have to
    // come first.
    std::ranges::sort(satisfactionThresholds, std::ranges::greater(), &SatisfactionThresholdData::customerCount);
    TM_EventManager& floor = *TM_Managers::EventManager();
    floor.OperativeTargetAdded.Connect(this,
                                       [this](OperativeTarget* place, TM_Operative*) { HideAt(place->object); });
    floor.OrderComplete.Connect(this, [this](TM_Order* order, bool) { HideFor(order->Customer); });
    floor.OrderService.Connect(
        this, [this](TM_Operative*, TM_Order* order, const std::vector<Ref<Item>>&) { HideFor(order->Customer); });
    floor.Checkout.Connect(
        this, [this](Root::ROOT_PathWalker*, TM_CheckoutRegister* desk) { HideAt(desk ? desk->object : nullptr); });
    floor.ItemPicked.Connect(this, [](TM_Operative* worker, Item*) {
        // Hides the current hint whatever it points at, once the worker's hands are full.
        if (worker && !worker->HasRoom()) Managers::HintManager()->HideHint();
    });
    floor.SimpleServiceComplete.Connect(
        this, [this](TM_Customer* guest, Root::Subject<TM_OrderTargetSimple>, bool) { HideFor(guest); });
    floor.OrderTargetSetDirty.Connect(this, [this](TM_OrderTarget* place, bool isDirty) {
        // Only a place that has become clean hides its hint; one that gets dirty leaves the
        // pointer alone.
        if (!isDirty) HideAt(place->object);
    });
}

void TM_HintManager::HideAt(const Object* place) const {
    Root::ROOT_HintManager& hints = *Managers::HintManager();
    // Only a hint at this very place is hidden, so events elsewhere on the floor do not disturb
    // it. A null place, as from a checkout without a desk, is ignored.
    if (place && hints.HintPointer() && hints.HintPointer()->CurrentHintTarget() == place) hints.HideHint();
}

void TM_HintManager::HideFor(const TM_Customer* guest) const {
    if (guest && _hintCustomer == guest) Managers::HintManager()->HideHint();
}

void TM_HintManager::OnUpdate() {
    Root::ROOT_HintManager& hints = *Managers::HintManager();
    // The search for a guest comes last because it stores its choice: nobody is picked while hints
    // are off or the player is busy.
    if (!hints.HintsEnabled() || !hints.HintPointer() || IsPlayerBusy() || !TryGetCustomerToHint()) return;
    const Component* const next = TM_Utilities::GetCustomerRequestTarget(*_hintCustomer);
    _currentHintTarget = next ? next->object->Get<OperativeTarget>() : nullptr;
    // The guest needs nothing that can be tapped right now. Forgetting the guest lets a later
    // update choose another.
    if (!_currentHintTarget) {
        hints.HideHint();
        return Clear();
    }
    // While a worker is bound for the place, the pointer is just not shown again; hiding it is
    // left to the events.
    if (!IsOperativeTargetScheduledByAnyActor()) hints.HintPointer()->ShowHint(_currentHintTarget->object);
}

void TM_HintManager::Clear() {
    _hintCustomer = nullptr;
    _currentHintTarget = nullptr;
}

float TM_HintManager::SatisfactionThreshold() const {
    const auto guests = TM_Managers::OrderManager()->customers.size();
    // With entries for 4 guests (0.5) and 2 guests (0.8), five guests give 0.5, while three or
    // four give 0.8, because the count must be exceeded. Two guests match no entry and give 1.
    const auto found = std::ranges::find_if(satisfactionThresholds, [guests](const auto& threshold) {
        return std::cmp_less(threshold.customerCount, guests);
    });
    return found == satisfactionThresholds.end() ? 1 : found->satisfactionValue;
}

bool TM_HintManager::TryGetCustomerToHint() {
    // A guest once chosen stays, even if another becomes less satisfied, until the choice is
    // cleared.
    if (_hintCustomer) return true;
    TM_Customer* guest = nullptr;
    const auto guests = TM_Managers::OrderManager()->HintableCustomers();
    if (TM_Utilities::TryGetLowestSatisfactionCustomerToHandle(guests, guest) &&
        guest->patience.Satisfaction() <= SatisfactionThreshold())
        _hintCustomer = guest;
    return _hintCustomer;
}

bool TM_HintManager::IsOperativeTargetScheduledByAnyActor() const {
    const Floor& floor = *Floor::Now();
    // The place may belong to a helper's role or be served by the main worker, so both are asked,
    // and either may be missing. _currentHintTarget must be set, which OnUpdate() checks before
    // calling.
    return std::ranges::any_of(
        std::array{floor.GetOperativeByRole(_currentHintTarget->Role()), floor.GetMainOperative()},
        [this](const TM_Operative* worker) {
            return worker && (worker->HasTargetInSchedule(_currentHintTarget) ||
                              worker->CurrentInteractionTarget == _currentHintTarget);
        });
}

}  // namespace TimeManagement
