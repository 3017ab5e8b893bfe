/*
 * Seats a guest and the company on chairs, lets them think once enough of them sit, and shows
 * dishes while they consume. SitDown enters a walker in occupants and a chair in _occupiedChairs
 * together, and StandUp takes one from each, so the two lists keep the same length. Occupy seats
 * the guest on chair 0 and FollowerInteract the company on later ones; Think polls their number
 * before it starts its countdown.
 */
#include "game/timemanagement/floor/guests/TM_OrderTargetOccupiable.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/timeline/walking/ROOT_Chair.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/guests/Follower.h"
#include "game/timemanagement/floor/guests/TM_Customer.h"
#include "game/timemanagement/floor/guests/TM_FollowerTarget.h"

namespace TimeManagement {

DESCRIBE(TM_OrderTargetOccupiable) {
    FIELDS(chairs);
}

/// Nobody waits for a seat that a scene names and lacks.
void TM_OrderTargetOccupiable::Init() {
    std::erase(chairs, nullptr);
    occupants.clear();
    _occupiedChairs.clear();
    DisplayConsumeEffects(false);
    TM_OrderTarget::Init();
}

int TM_OrderTargetOccupiable::OccupantsCount() const {
    // An occupant whose reference has become empty is not counted, so this can be less than
    // occupants.size().
    return static_cast<int>(std::ranges::count_if(occupants, [](const auto& walker) { return bool(walker); }));
}

void TM_OrderTargetOccupiable::SitDown(std::size_t chairIndex, Root::ROOT_PathWalker& walker) {
    constexpr float depthBetweenChairs = 0.001F;
    // Without chairs the walker just idles and is not entered as an occupant. The count then stays
    // 0, which is why Think skips its wait for such a place.
    if (chairs.empty()) return walker.Idle("");
    // More walkers than chairs share the last one: with 2 chairs, index 3 gives min(3, 1) = 1. The
    // depth still uses the index itself, 3 * 0.001 = 0.003, so they don't lie at the same depth.
    const Ref<Root::ROOT_Chair>& chair = chairs[std::min(chairIndex, chairs.size() - 1)];
    chair->SitDown(walker, object->transform.WorldPosition().z,
                   static_cast<float>(chairIndex) * depthBetweenChairs);
    // Whoever sits down again must not be entered twice, since StandUp pops a single chair for a
    // walker.
    if (std::ranges::find(occupants, Ref(walker)) == occupants.end()) {
        occupants.push_back(&walker);
        _occupiedChairs.push_back(chair);
    }
    if (Customer && !beforeThinkAnimation.empty()) Customer->PlayAnimationForWalker(beforeThinkAnimation, walker);
}

void TM_OrderTargetOccupiable::FollowerInteract(Follower& follower, const TM_FollowerTarget& followerTarget) {
    const auto places = FollowerTargets();
    // Chair 0 is the guest's, so places are shifted by one: the first place gives chair 1, the
    // third chair 3. A target that isn't in the list gets chair 1.
    const auto place = std::ranges::find(places, &followerTarget);
    SitDown(place == places.end() ? 1 : static_cast<std::size_t>(place - places.begin()) + 1, follower);
}

/// Chairs become free from the last one taken, whoever stands up.
void TM_OrderTargetOccupiable::StandUp(Root::ROOT_PathWalker& walker) {
    if (std::erase(occupants, &walker) > 0) _occupiedChairs.pop_back();
    TM_OrderTarget::StandUp(walker);
    // The place stays occupied until the last of the group is up. Set after the base method, so
    // that this value is the one that holds.
    IsOccupied = !_occupiedChairs.empty();
}

void TM_OrderTargetOccupiable::SeatAgain(TM_Customer& customer) {
    const bool isSeated = std::ranges::find(occupants, Ref<Root::ROOT_PathWalker>(&customer)) != occupants.end();
    isSeated ? SitDown(0, customer) : TM_OrderTarget::SeatAgain(customer);
}

void TM_OrderTargetOccupiable::DisplayConsumeEffects(bool show) {
    // Showing goes over the taken chairs, hiding over all of them: a dish is put away even if its
    // chair has left _occupiedChairs meanwhile.
    for (const Ref<Root::ROOT_Chair>& chair : show ? _occupiedChairs : chairs)
        if (chair) chair->ToggleDish(show);
}

// Steps

Routine TM_OrderTargetOccupiable::Occupy() {
    const Ref<TM_Customer> customer = Customer;
    IsOccupied = true;
    HandleActionObjects(ActionObject::ActionType::Occupy);
    SitDown(0, *customer);
    customer->SettleIn();
    co_return;
}

Routine TM_OrderTargetOccupiable::Think() {
    const Ref<TM_Customer> customer = Customer;
    HandleActionObjects(ActionObject::ActionType::Think);
    if (std::ranges::find(occupants, customer.Get()) == occupants.end())
        SitDown(0, *customer);                                      // for another round
    const int seats = std::min(customer->GroupSize(), Capacity());  // more company than that never sits down
    while (!chairs.empty() && OccupantsCount() < seats) co_await NextFrame();
    GroupPlay(thinkAnimation);
    // At a place with a terminal no thoughts are shown, and FinishThinking registers the place
    // there instead of sending the guest on.
    if (!terminal) ShowThoughtBubble();
    co_await TM_Customer::CountDown(customer, customer->thinkingTime);
    FinishThinking(*customer);
}

Routine TM_OrderTargetOccupiable::Consume() {
    const Ref<TM_Customer> customer = Customer;
    if (!customer) co_return;  // tools can take a guest from the table at any time
    HandleActionObjects(ActionObject::ActionType::Consume);
    DisplayConsumeEffects(true);
    TM_Managers::EventManager()->OnCustomerConsume(customer);
    customer->HideBubble();
    customer->GroupConsume(consumeAnimation);
    co_await Seconds(BalanceValue(customer->EatTimeName()));
    co_await LingerAfterConsuming();
    DisplayConsumeEffects(false);
    customer->PerformNextAction();
}

void TM_OrderTargetOccupiable::GoToCheckoutPoint() {
    GroupPlay(afterConsumeAnimation);
    // Must come before the base method, which clears Customer at its end.
    StandUp(*Customer);
    TM_OrderTarget::GoToCheckoutPoint();
}

}  // namespace TimeManagement
