// The steps of a guest at a place. The guest runs each of them, and ends it by going on to the next one: what
// follows then in a step still happens, but never waits again.

#include <utility>

#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_BalanceManager.h"
#include "game/timeline/actors/ROOT_Actor.h"
#include "game/timeline/bubbles/Bubble.h"
#include "game/timeline/bubbles/ROOT_BubbleShowData.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/core/TM_MasterValuesNames.h"
#include "game/timemanagement/floor/Floor.h"
#include "game/timemanagement/floor/guests/GuestBubbles.h"
#include "game/timemanagement/floor/guests/OrderTerminal.h"
#include "game/timemanagement/floor/guests/TM_Customer.h"
#include "game/timemanagement/floor/guests/TM_Order.h"
#include "game/timemanagement/floor/guests/TM_OrderTarget.h"
#include "game/timemanagement/floor/service/TM_ServicePoint.h"

namespace TimeManagement {
namespace {

using Action = TM_Customer::Action;

void TurnTo(const TM_Customer& customer, Root::Direction direction) {
    bool flip = false;
    // The call returns the skeleton and writes the flip into its second argument, so the two
    // always belong together.
    const auto skeleton = Root::ROOT_Actor::DirectionToSkeletonType(direction, flip);
    if (customer.Actor()) customer.Actor()->SetSkeleton(skeleton, flip);
}

/// What a guest says takes the place of the wish, which comes back afterwards. A worker who serves hides it too.
void ShowWishAgain(const TM_Customer& customer) {
    const auto order = customer.Order();
    const bool isWaiting = order && !order->itemsLeft.empty() && !customer.HasItemNeededForOrder();
    // Order and TimeoutOrder come here in every frame of their wait; the test for a bubble keeps
    // them from putting up a new one each time.
    if (isWaiting && !customer.Bubble()) order->DisplayOrderBubble();
}

/// While the bubble ticks off what came last.
float SecondsToCheckBubble() {
    return Balance(TM_MasterValuesNames::ORDER_BUBBLE_CHECK_TIME);
}

}  // namespace

void TM_OrderTarget::GroupPlay(const std::string& animationName, bool followersWaitForStopWalking) const {
    // The flag is turned round on its way: useCustomerMoodForAnimations true becomes hardcodedMood
    // false. Without a guest nothing plays, so callers needn't ask first.
    if (Customer)
        Customer->GroupPlayAnimation(animationName, {.hardcodedMood = !useCustomerMoodForAnimations,
                                                     .followersWaitForStopWalking = followersWaitForStopWalking});
}

void TM_OrderTarget::SeatAgain(TM_Customer& customer) {
    TurnTo(customer, workDirection);
}

Routine TM_OrderTarget::Occupy() {
    IsOccupied = true;
    HandleActionObjects(ActionObject::ActionType::Occupy);
    Customer->SettleIn();
    co_return;
}

Routine TM_OrderTarget::Think() {
    // Kept in a local, because Customer can change while the routine is suspended and the step
    // must end with the guest it began with.
    const Ref<TM_Customer> customer = Customer;
    // A delay of 0 leaves out beforeThinkAnimation as well as the wait.
    if (thinkDelay > 0) {
        TurnTo(*customer, workDirection);
        GroupPlay(beforeThinkAnimation, true);
        co_await Seconds(thinkDelay);
    }
    HandleActionObjects(ActionObject::ActionType::Think);
    TurnTo(*customer, workDirection);
    GroupPlay(thinkAnimation, true);
    ShowThoughtBubble();
    // A think time set in the balance for this object's name goes before the guest's own
    // thinkingTime.
    const bool hasOwnTime = Root::Managers::BalanceManager()->HasModifierForObject(
        TM_MasterValuesNames::CUSTOMER_THINK_TIME, object->Name());
    co_await TM_Customer::CountDown(
        customer, hasOwnTime ? BalanceValue(TM_MasterValuesNames::CUSTOMER_THINK_TIME) : customer->thinkingTime);
    FinishThinking(*customer);
}

void TM_OrderTarget::FinishThinking(TM_Customer& customer) {
    // At a terminal the guest doesn't go on from here: the place is registered, and the next step
    // is left to the terminal.
    if (terminal)
        terminal->RegisterOrderTarget(*this);
    else
        customer.PerformNextAction();
}

void TM_OrderTarget::ShowThoughtBubble() const {
    Customer->ShowBubble({.Argument = GuestBubbles::Dots(),
                          .Type = Root::BubbleType::Thought,
                          .TipType = Root::TipType::SimpleCentered});
}

/// It ends when everything was served. Whoever loses patience meanwhile goes by themselves.
Routine TM_OrderTarget::Order() {
    const Ref<TM_Customer> customer = Customer;
    const Ref<TM_Order> order = customer->Order();
    HandleActionObjects(ActionObject::ActionType::Order);
    customer->patience.GoOnWaiting();
    order->DisplayOrderBubble();
    GroupPlay(orderAnimation);
    TM_Managers::EventManager()->OnOrderShown(order, customer->Bubble());
    // With nothing to serve, the loop below doesn't run even once, so the order has to be
    // completed here.
    if (order->itemsLeft.empty()) order->CompleteOrder(true);  // the level has nothing of it
    while (!order->itemsLeft.empty()) {
        ShowWishAgain(*customer);
        co_await NextFrame();
    }
    // The pause gives the bubble time to tick off the last item. It is left out for a guest who
    // pays here and has no further order, and on levels with active hotel rooms. With
    // PaymentType::Here and another order to come, paysHereNow is false, so without hotel rooms
    // the pause is kept.
    const bool paysHereNow = paymentType == PaymentType::Here && !customer->HasNextOrder();
    if (!paysHereNow && Floor::Now()->ActiveHotelRooms().empty())
        co_await TM_Customer::CountDown(customer, SecondsToCheckBubble());
    customer->PerformNextAction();
}

Routine TM_OrderTarget::TimeoutOrder() {
    const Ref<TM_Customer> customer = Customer;
    const Ref<TM_Order> order = customer->Order();
    HandleActionObjects(ActionObject::ActionType::Order);
    order->DisplayOrderBubble();
    GroupPlay(orderAnimation);
    // Waits for Complete and not for an empty itemsLeft as Order does, so an order can also end
    // here without success. One that disappears during the wait counts as failed, and the guest
    // leaves.
    while (order && !order->Complete) {
        ShowWishAgain(*customer);
        co_await NextFrame();
    }
    if (order && order->Success)
        customer->PerformNextAction();
    else
        customer->PerformAction(Action::Leave);
}

bool TM_OrderTarget::HasServed(const TM_Customer& customer) const {
    // A guest without an order counts as not served, one whose order has no items left as served.
    return customer.Order() && customer.Order()->itemsLeft.empty();
}

Routine TM_OrderTarget::Consume() {
    const Ref<TM_Customer> customer = Customer;
    HandleActionObjects(ActionObject::ActionType::Consume);
    GroupPlay(consumeAnimation);
    TM_Managers::EventManager()->OnCustomerConsume(customer);
    // Without this flag there is no wait: the guest goes on to the next action as soon as the
    // animation is started.
    if (consumeEvenIfNotOccupiable) {
        customer->HideBubble();
        float seconds = customer->TakeNextCustomConsumeTime();
        // 0 means that the guest brings no time of their own: 0 is replaced by the balance value,
        // while 2.5 is counted down as it is.
        if (seconds == 0) seconds = BalanceValue(customer->EatTimeName());
        customer->GroupConsume(consumeAnimation);
        co_await TM_Customer::CountDown(customer, seconds);
        co_await LingerAfterConsuming();
    }
    customer->PerformNextAction();
}

Routine TM_OrderTarget::LingerAfterConsuming() {
    // The flag is tested here, so both Consume methods can await this without asking.
    if (!useAfterConsumeAnimation) co_return;
    if (Customer) Customer->GroupPlayAnimation(afterConsumeAnimation, {.hardcodedMood = true});
    co_await TM_Customer::CountDown(Customer, BalanceValue(TM_MasterValuesNames::AFTER_CONSUME_ANIMATION_TIME));
}

// Somebody cheers its guest up

void TM_OrderTarget::OnActionTargetPostPlay() {
    // While this is set, ShowCheckoutBubbleAfterCheck holds the payment bubble back.
    // OnActionTargetPostPlayFinish has to follow, or that bubble doesn't come.
    customerIsUnderOperativesAction = true;
    if (Customer)
        Customer->GroupPlayAnimation(afterActionOperativeWorkAnimation,
                                     {.hardcodedMood = true, .setLastPlayedAnimation = false});
}

void TM_OrderTarget::OnActionTargetPostPlayFinish(const std::string& animationBefore) {
    customerIsUnderOperativesAction = false;
    if (Customer) Customer->GoOnAfter(afterActionOperativeWorkAnimation, animationBefore);
}

// Paying

Routine TM_OrderTarget::ProceedToCheckout() {
    const Ref<TM_Customer> customer = Customer;
    // The guest's other places become dirty whatever their own cleanable says. This one is left
    // out of the loop, because its cleanable decides on the next line.
    for (const Ref<TM_OrderTarget>& place : customer->DirtyTargets())
        if (place && place != this) place->SetDirty(true);
    if (cleanable) SetDirty(true);
    HandleActionObjects(ActionObject::ActionType::Checkout);
    switch (paymentType) {
        case PaymentType::AtDesk:
            if (type == OrderTargetType::HotelRoom) {
                // The company is let go of its places first and only then sent to the targets for
                // afterwards.
                customer->FollowersRelease();
                customer->FollowersWalkTo(followerTargetsAfterRelease, "");
            }
            // Needs Customer, so it runs before the place is released. At its end it has cleared
            // Customer, and TryRelease finds the place without a guest.
            GoToCheckoutPoint();
            TryRelease();
            break;
        case PaymentType::Here:
            StandUp(*customer);
            customer->PerformNextAction();
            break;
        // Pays and leaves in one go, with no checkout step and no payment bubble.
        case PaymentType::Auto:
            customer->Pay(!dontPlayCashMachineSound);
            customer->PerformAction(Action::Leave);
            break;
        case PaymentType::None: customer->PerformAction(Action::ForcedLeave); break;
    }
    co_return;
}

void TM_OrderTarget::GoToCheckoutPoint() {
    const Ref<TM_Customer> customer = Customer;
    customer->MoveToCurrentTarget();
    customer->GoToOrderPoint(GetCheckoutTarget(), false);
    if (!queueAnimation.empty()) customer->PlayAnimation(queueAnimation);
    // From here on GroupPlay and ShowCheckoutBubble find nobody at this place and do nothing.
    Customer = nullptr;
}

/// At the place where the guest pays: here, or in a line of the desk.
Routine TM_OrderTarget::Checkout(Ref<TM_Customer> customer) {
    // The guest comes as an argument because GoToCheckoutPoint has cleared the member at the place
    // they left. It has to be set here, since ShowCheckoutBubble reads it.
    Customer = customer;
    customer->Idle("");
    if (!queueAnimation.empty()) {
        if (customer->Actor()) customer->Actor()->UseHurtIdleAnimation = true;
        customer->PlayAnimation(queueAnimation);
    }
    // During a service animation the bubble waits in a routine of its own, so that the loop below
    // watches for the payment from the start. If the guest pays before the bubble is due,
    // ShowCheckoutBubble shows none.
    if (servicePoint && servicePoint->ServiceAnimating)
        Start(ShowCheckoutBubbleAfterCheck());
    else
        ShowCheckoutBubble();
    while (!customer->Paid()) co_await NextFrame();
    if (customer->Bubble()) customer->Bubble()->PlayCheckoutAnimation();
    if (servicePoint && servicePoint->ServiceAnimating) servicePoint->StopServiceAnimation();
    customer->PerformNextAction();
}

Routine TM_OrderTarget::ShowCheckoutBubbleAfterCheck() {
    constexpr float early = 0.05F;
    // Ends a little ahead of the bubble's check: with a check time of 1 second it waits 0.95.
    co_await TM_Customer::CountDown(Customer, SecondsToCheckBubble() - early);
    while (customerIsUnderOperativesAction) co_await NextFrame();
    ShowCheckoutBubble();
}

void TM_OrderTarget::ShowCheckoutBubble() const {
    // Asked at the moment of showing, since after the delay the guest may have paid or gone. The
    // order must be complete too. If there is no picture for the guest's hearts, no bubble appears
    // either.
    const bool owes = Customer && !Customer->Paid() && Customer->Order() && Customer->Order()->Complete;
    Sprite* const payment = owes ? GuestBubbles::Payment(Customer->patience.Hearts()) : nullptr;
    if (payment)
        Customer->ShowBubble(
            {.Argument = Ref<Sprite>(payment), .Type = Root::BubbleType::Hearts, .IsCheckout = true});
}

}  // namespace TimeManagement
