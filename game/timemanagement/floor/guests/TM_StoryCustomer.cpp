/*
 * Leads a character of the story through visits as a guest, step by step. Init(float) clears what
 * the previous order left and enters them among the guests; PerformNextAction starts the routine
 * of the place for the planned step, and EndVisit chooses between ordering again, leaving, and
 * FinishOrder. Between two orders keptPlace holds the place: KeepPlace fills it, and
 * GoToOrderPoint either takes the place up again or releases it for another. Lost patience and
 * MakeRoom both complete an open order as failed and cut the visit short.
 */
#include "game/timemanagement/floor/guests/TM_StoryCustomer.h"

#include <algorithm>
#include <utility>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/scene/Time.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_BalanceManager.h"
#include "game/timeline/actors/ROOT_Actor.h"
#include "game/timemanagement/core/TM_CONSTANTS.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/core/TM_MasterValuesNames.h"
#include "game/timemanagement/floor/guests/DepartingGuests.h"
#include "game/timemanagement/floor/guests/Follower.h"
#include "game/timemanagement/floor/guests/TM_Order.h"
#include "game/timemanagement/floor/guests/TM_OrderManager.h"
#include "game/timemanagement/floor/guests/TM_OrderTarget.h"
#include "game/timemanagement/script/TM_Timeline.h"
#include "game/timemanagement/script/TimelineEventORDER.h"

namespace TimeManagement {

DESCRIBE(TM_StoryCustomer) {}

void TM_StoryCustomer::Init() {
    IsActive = true;
    Plan(Action::Occupy);
    actor = object->Get<Root::ROOT_Actor>();
    patience.SetSatisfaction(Patience::maxSatisfaction);
    patience.SetSimpleServiceSatisfaction(Patience::maxSatisfaction);
    hotelWait.Init();
}

// The number passed in is not used: satisfaction starts at its maximum through Init().
void TM_StoryCustomer::Init(float) {
    StopRoutines();
    TurnRound();
    // Has to come before ForgetOrders, which empties Order() and would leave an open order
    // uncompleted.
    if (Order() && !Order()->Complete) Order()->CompleteOrder(false);
    ForgetOrders();
    KeepPlace();
    mood = Mood::Neutral;
    auto& guests = TM_Managers::OrderManager()->customers;
    // FinishOrder takes them off this list, but a new order can come before that has run; the
    // search keeps them from being entered twice.
    if (std::ranges::find(guests, Ref<TM_Customer>(this)) == guests.end()) guests.push_back(this);
    Init();
}

void TM_StoryCustomer::TurnRound() {
    // Halting alone is not enough: as long as they or their followers are listed as departing,
    // they would still count as on their way out.
    Halt();
    DepartingGuests::Remove(*this);
    TM_Managers::Timeline()->TryRemovingLeavingCustomer(*this);
    for (const Ref<Follower>& follower : Followers) {
        if (!follower) continue;
        follower->Halt();
        DepartingGuests::Remove(*follower);
    }
}

// Steps

void TM_StoryCustomer::PerformNextAction() {
    step.Stop();
    // Checkout and all steps with a higher value end the visit, since a guest of the story never
    // pays. So does having no place, which the cases below rely on.
    if (!OrderTarget() || NextAction() >= Action::Checkout) return EndVisit();
    switch (NextAction()) {
        case Action::Occupy: TakePlace(); return StartStep(OrderTarget()->Occupy(), false);
        case Action::Think: return StartStep(OrderTarget()->Think(), false);
        case Action::Order: Order()->Activate(); return StartStep(OrderTarget()->TimeoutOrder(), true);
        case Action::Consume: return StartStep(OrderTarget()->Consume(), false);
        // Only ProceedToCheckout gets here: the four steps before it have their own case, and the
        // later ones have returned above.
        default:
            // In the line of the desk nobody could bring what they want next.
            if (OrderTarget()->paymentType == TM_OrderTarget::PaymentType::AtDesk && orderEvent &&
                orderEvent->Renewable())
                return EndVisit();
            return StartStep(OrderTarget()->ProceedToCheckout(), false);
    }
}

/// They order again, leave for good, or go back to what they were doing.
void TM_StoryCustomer::EndVisit() {
    patience.AllowSatisfactionDrop(false);
    // What the script and the place say is asked before the animation and OnRenewableThinking run,
    // so the choice below rests on how the visit ended. Without an orderEvent all answers are no,
    // and it comes down to FinishOrder.
    const bool goesOn = orderEvent && !orderEvent->RelatedSideObjectiveFailed;
    const bool isRenewable = goesOn && orderEvent->Renewable();
    const bool thinksAgain = OrderTarget() && OrderTarget()->renewableThinking;
    TM_OrderTarget* newPlace = nullptr;
    const bool ordersAgain = goesOn && orderEvent->OrdersAgain(OrderTarget(), newPlace);
    PlayAfterVisit();
    if (isRenewable && OrderTarget()) OrderTarget()->OnRenewableThinking();
    if (ordersAgain)
        return StartStep(DelayedRenewableOrder(thinksAgain ? Action::Think : Action::Order, newPlace), false);
    // From here on they don't order again. A renewable row is respawned and they leave; a factory
    // row lets them leave without that; anybody else stays and stops being a guest.
    if (isRenewable) orderEvent->RespawnRenewable();
    if (isRenewable || (goesOn && orderEvent->IsFactory())) return StartStep(Leave(true), false);
    StartStep(FinishOrder(), false);
}

/// Disappointment looks as the place says; everything else has the mood that the place allows.
void TM_StoryCustomer::PlayAfterVisit() const {
    auto& self = const_cast<TM_StoryCustomer&>(*this);
    if (!OrderTarget()) return self.PlayAnimation(TM_CONSTANTS::ANIMATION_AMBIENT);
    // A missing order, an open one and a failed one all count as not served.
    const bool wasServed = Order() && Order()->Complete && Order()->Success;
    // The flag goes in as it is here, but negated for those who were served: when it is true,
    // hardcodedMood is on for the disappointed and off for the others.
    if (!wasServed)
        return self.GroupPlayAnimation(OrderTarget()->storyCustomerNotServedAnimation,
                                       {.hardcodedMood = OrderTarget()->useCustomerMoodForAnimations});
    if (OrderTarget()->stayConsumingOnFinish && !OrderTarget()->StayedConsuming)
        return OrderTarget()->DisplayConsumeEffects(true);
    self.GroupPlayAnimation(OrderTarget()->afterConsumeAnimation,
                            {.hardcodedMood = !OrderTarget()->useCustomerMoodForAnimations});
}

Routine TM_StoryCustomer::FinishOrder() {
    // One frame passes first, so whoever started this routine can finish before the guest leaves
    // the lists and loses the orderEvent.
    co_await NextFrame();
    HideBubble();
    TM_Managers::Timeline()->RemoveActiveCustomer(this);
    std::erase(TM_Managers::OrderManager()->customers, this);
    orderEvent = nullptr;
    Plan(Action::Occupy);
    patience.SetSatisfaction(Patience::maxSatisfaction);
    // Comes after MakeRoom too, but then the place is already given up and nothing is left to
    // keep.
    KeepPlace();
}

/// Only the one where they are. In a queue they go on standing too, but nobody calls them any more.
void TM_StoryCustomer::KeepPlace() {
    hotelWait.StopHotelTimer();
    LeaveQueue();
    // Without a present place the kept one stays as it is. That matters when this runs twice, as
    // in FinishOrder and then in Init for the next order.
    if (OrderTarget()) keptPlace = GiveUpPlace();
    // With A and B held and B the present place, A is released and B stays. The list is emptied as
    // it is read.
    for (const Ref<TM_OrderTarget>& other : GiveUpKeptPlaces())
        if (other && other != keptPlace && other->IsHeldBy(*this)) other->ForceRelease();
}

void TM_StoryCustomer::LeaveQueue() const {
    // CurrentTarget still names the place after it was given up. Without the comparison with
    // keptPlace, a second KeepPlace would take it for a spot in a queue and release it.
    const bool isWaiting = !OrderTarget() && CurrentTarget() && CurrentTarget().Get() != keptPlace.Get();
    if (isWaiting && CurrentTarget()->Customer == this) CurrentTarget()->TryRelease();
}

/// Nobody else gets their place before they have left it, also while the player chooses a room for them.
void TM_StoryCustomer::GoToOrderPoint(TM_OrderTarget* orderTarget, bool withFollowers, bool isRoomChosen) {
    if (keptPlace && keptPlace != orderTarget) LeaveKeptPlace();
    TM_Customer::GoToOrderPoint(orderTarget, withFollowers, isRoomChosen);
    // Back at the same place, the visit itself holds it again, and keptPlace must not name it a
    // second time: a later order elsewhere would release it through the wrong path.
    if (OrderTarget() == keptPlace) keptPlace = nullptr;
}

void TM_StoryCustomer::LeaveKeptPlace() {
    // Both callers make sure that there is a kept place. The member is emptied at once, so it is
    // already null while the place is being released.
    const Ref<TM_OrderTarget> left = std::exchange(keptPlace, nullptr);
    // Somebody else may hold the place by now, and must not lose it.
    if (!left->IsHeldBy(*this)) return;
    FollowersRelease();
    left->StandUp(*this);
    left->ForceRelease();
}

void TM_StoryCustomer::MakeRoom() {
    StopRoutines();
    if (Order() && !Order()->Complete) Order()->CompleteOrder(false);
    // Moves the present place into keptPlace, so that the next line can release it like any other
    // kept one.
    KeepPlace();
    if (keptPlace) LeaveKeptPlace();
    Plan(Action::ForcedLeave);
    StartStep(FinishOrder(), false);
}

void TM_StoryCustomer::InstantLeave() {
    // Has to happen while orderEvent is still set; it is cleared further down.
    if (orderEvent) orderEvent->RemoveCustomerFromActiveList();
    HideBubble();
    StopRoutines();
    FollowersRelease();
    LeaveQueue();
    // Released while OrderTarget still names it, since GiveUpPlace below only empties the
    // reference.
    if (OrderTarget() && OrderTarget()->IsHeldBy(*this)) OrderTarget()->TryRelease();
    GiveUpOrder();
    GiveUpPlace();
    wayPutOff.reset();
    orderEvent = nullptr;
    Plan(Action::Occupy);
}

// Patience

const char* TM_StoryCustomer::EatTimeName() const {
    return TM_MasterValuesNames::STORY_CUSTOMER_EAT_TIME;
}

void TM_StoryCustomer::OnUpdate() {
    if (patience.SatisfactionDropAllowed()) LosePatience();
    ManageMovement();
}

void TM_StoryCustomer::LosePatience() {
    const float speed = Root::Managers::BalanceManager()->GetValueForObject(
        TM_MasterValuesNames::SIMPLE_SATISFACTION_DROP_SPEED, *object);
    // Falls by speed times the length of the frame: at a speed of 2, half a second costs 1. Both
    // kinds of satisfaction are kept equal.
    patience.SetSatisfaction(patience.Satisfaction() - speed * engine::Time::Delta());
    patience.SetSimpleServiceSatisfaction(patience.Satisfaction());
    UpdateBubbleMoodValue();
    // An order that is already complete can't fail any more, even at zero.
    if (patience.Satisfaction() > 0 || !Order() || Order()->Complete) return;
    Order()->CompleteOrder(false);
    PerformAction(Action::ForcedLeave);
}

}  // namespace TimeManagement
