#include "game/timemanagement/floor/guests/TM_Customer.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/scene/Time.h"
#include "game/core/GameplayRoutines.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/data/ROOT_BalanceManager.h"
#include "game/platform/ROOT_AudioManager.h"
#include "game/timeline/ROOT_Timeline.h"
#include "game/timeline/actors/ROOT_Actor.h"
#include "game/timemanagement/core/TM_CONSTANTS.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/core/TM_MasterValuesNames.h"
#include "game/timemanagement/floor/Floor.h"
#include "game/timemanagement/floor/TM_GameplayCore.h"
#include "game/timemanagement/floor/guests/Follower.h"
#include "game/timemanagement/floor/guests/TM_CheckoutRegister.h"
#include "game/timemanagement/floor/guests/TM_FollowerTarget.h"
#include "game/timemanagement/floor/guests/TM_Order.h"
#include "game/timemanagement/floor/guests/TM_OrderManager.h"
#include "game/timemanagement/floor/guests/TM_OrderTargetChangingRoom.h"
#include "game/timemanagement/level/TM_LevelManager.h"
#include "game/timemanagement/script/TM_Timeline.h"
#include "game/timemanagement/script/TimelineEventORDER.h"

namespace TimeManagement {
namespace {

TM_Customer::Action Shifted(TM_Customer::Action action, int steps) {
    return static_cast<TM_Customer::Action>(static_cast<int>(action) + steps);
}

}  // namespace

DESCRIBE(TM_Customer) {
    FIELDS(GenericName, TimelineId, Paid, NextAction, CurrentTarget, OrderTarget, IsWaitingForQueuedOrder,
           Satisfaction, SimpleServiceSatisfaction, satisfactionDropAllowed);
}

void TM_Customer::Init(float initialSatisfaction) {
    IsActive = true;
    NextAction = Action::Occupy;
    actor = object->Get<Root::ROOT_Actor>();
    SetSatisfaction(initialSatisfaction);
    mood = PrepareMood();
    hotelWait.Init(
        Root::Managers::BalanceManager()->GetValueForObject(TM_MasterValuesNames::HOTEL_BUBBLE_TIMER, *object));
    TM_Managers::OrderManager()->customers.push_back(this);
}

void TM_Customer::SetTimelineId(const std::string& timelineId) {
    TimelineId = timelineId;
    queuedOrders.ListenToScript();
}

Routine TM_Customer::CountDown(Ref<TM_Customer> guest, float seconds) {
    for (; seconds > 0; co_await NextFrame()) {
        const bool stands = guest && (!guest->IsActive || Floor::IsCovered());
        if (!stands) seconds -= engine::Time::Delta();
    }
}

// Steps

TM_Customer::Action TM_Customer::CurrentAction() const {
    return NextAction == Action::Occupy ? Action::Occupy : Shifted(NextAction, -1);
}

bool TM_Customer::IsLeaving() const {
    return CurrentAction() == Action::Leave || CurrentAction() == Action::ForcedLeave;
}

bool TM_Customer::CanBeStraightHandled() const {
    const Action present = CurrentAction();
    return present != Action::Think && present != Action::ProceedToCheckout && !IsLeaving();
}

bool TM_Customer::CanDeleteCustomer() const {
    return TM_Managers::LevelManager()->SkippingGameplay || !IsLeaving();
}

void TM_Customer::PerformAction(Action action) {
    NextAction = action;
    PerformNextAction();
}

/// Whatever it was doing ends here, also when it is a step that asks for the next one.
void TM_Customer::PerformNextAction() {
    StopRoutines();
    if (!OrderTarget && NextAction < Action::Leave) NextAction = Action::ForcedLeave;  // its place has gone
    switch (NextAction) {
        case Action::Occupy: TakePlace(); return StartStep(OrderTarget->Occupy(), false);
        case Action::Think: return StartStep(OrderTarget->Think(), false);
        case Action::Order:
            TM_Managers::EventManager()->OnCustomerOrder(this);
            Order->Activate();
            return StartStep(OrderTarget->Order(), true);
        case Action::Consume: return StartStep(OrderTarget->Consume(), false);
        case Action::ProceedToCheckout: return ProceedToCheckout();
        case Action::Checkout:
            TM_Managers::EventManager()->OnCustomerCheckout(this);
            return StartStep(OrderTarget->Checkout(this), true);
        case Action::Leave:
            return StartStep(orderEvent && orderEvent->Renewable() ? DelayedRenewableOrder(Action::Order, nullptr)
                                                                   : Leave(false),
                             false);
        default: return EndVisit();
    }
}

void TM_Customer::StartStep(Routine next, bool allowSatisfactionDrop) {
    satisfactionDropAllowed = allowSatisfactionDrop;
    NextAction = Shifted(NextAction, 1);
    if (object->IsActive()) Root::GameplayRoutines::TryStartGameplayCoroutine(*this, std::move(next), step);
}

void TM_Customer::TakePlace() {
    for (const Ref<Follower>& follower : Followers)
        if (follower) follower->orderTarget = OrderTarget;
    Key = nullptr;
    const bool isNew = std::ranges::find(_occupiedTargets, OrderTarget) == _occupiedTargets.end();
    if (OrderTarget->stayOccupied && isNew) _occupiedTargets.push_back(OrderTarget);
    VisitedTargetsTypes.push_back(static_cast<int>(OrderTarget->type));
}

void TM_Customer::ProceedToCheckout() {
    if (orderEvent && (orderEvent->IsFactory() || orderEvent->Renewable()))
        return PerformAction(Action::ForcedLeave);
    if (!TryGetNextOrder()) return StartStep(OrderTarget->ProceedToCheckout(), false);
    if (!queuedOrders.IsNext()) return PlayNextOrder(false);
    satisfactionDropAllowed = false;
    NextAction = Action::Checkout;
    queuedOrders.WaitAt(FindPlaceFor(*Orders[static_cast<std::size_t>(_currentOrderIndex)]));
}

/// Whoever orders again and again stays for the next round, here or elsewhere. All others leave.
void TM_Customer::EndVisit() {
    const bool isRenewable = orderEvent && orderEvent->Renewable();
    TM_OrderTarget* const newPlace = GoesRound() ? orderEvent->GetOrderTargetBySuccessCount() : nullptr;
    if (!OrdersAgainAt(newPlace)) {
        if (isRenewable) orderEvent->RespawnRenewable();
        return StartStep(Leave(true), false);
    }
    if (OrderTarget)
        OrderTarget->GroupPlay(Order && Order->Success ? OrderTarget->afterConsumeAnimation
                                                       : OrderTarget->beforeThinkAnimation);
    StartStep(DelayedRenewableOrder(Action::Order, newPlace), false);
}

bool TM_Customer::OrdersAgainAt(const TM_OrderTarget* newPlace) const {
    if (!orderEvent) return false;
    TimelineEventORDER::Params parameters;
    const bool hasParameters =
        OrderTarget && orderEvent->TryGetPlaceWithParamsByPlace(OrderTarget->object->Name(), parameters);
    if (orderEvent->Renewable()) return !hasParameters || !parameters.Contains(TM_CONSTANTS::FACTORY_ID);
    return orderEvent->IsFactory() && hasParameters && parameters.Contains(TM_CONSTANTS::RENEWABLE_ID) &&
           OrderTarget == newPlace;
}

/// At its place it orders again at once; elsewhere it thinks first.
Routine TM_Customer::DelayedRenewableOrder(Action delayedAction, Ref<TM_OrderTarget> newOrderTarget) {
    if (newOrderTarget.Get() != CurrentTarget.Get()) delayedAction = Action::Think;
    HideBubble();
    const std::string placeName = CurrentTarget ? CurrentTarget->object->Name() : "";
    co_await Seconds(Root::Managers::BalanceManager()->GetValueForObject(
        TM_MasterValuesNames::SIMPLE_SERVICE_RENEW_DELAY, placeName));
    if (!orderEvent || !orderEvent->Renewable()) {
        co_await CancelDelayedRenewableOrder();
        co_return;
    }
    const Ref<TM_OrderTarget> place = newOrderTarget ? newOrderTarget : OrderTarget;
    Order->Renew();
    if (OrderTarget) {
        OrderTarget->TryRelease();
        OrderTarget->DisplayConsumeEffects(false);
    }
    GoToOrderPoint(place);
    NextAction = delayedAction;
}

Routine TM_Customer::CancelDelayedRenewableOrder() {
    return Leave(false);
}

// Orders

const char* TM_Customer::EatTimeName() const {
    return TM_MasterValuesNames::CUSTOMER_EAT_TIME;
}

void TM_Customer::ForgetOrders() {
    Order = nullptr;
    Orders.clear();
    _currentOrderIndex = 0;
    Paid = false;
}

bool TM_Customer::GoesRound() const {
    return orderEvent && orderEvent->HasMultiplePlaces && (orderEvent->Renewable() || orderEvent->IsFactory());
}

bool TM_Customer::TryGetNextOrder() {
    if (orderEvent && orderEvent->IsFactory() && orderEvent->SuccessLimitAchieved()) return false;
    return ++_currentOrderIndex < static_cast<int>(Orders.size());
}

/// For the one that it holds already nobody has to make room.
TM_OrderTarget* TM_Customer::FindPlaceFor(const TM_Order& order) {
    TM_OrderTarget* place = nullptr;
    if (!orderEvent) return place;
    orderEvent->SetCustomerKey(order.orderKeyName);
    orderEvent->TryGetOrderTarget(order.orderTargetCategory, GroupSize(), place);
    if (place && place != OrderTarget) place->ClearIfFilled();
    return place;
}

void TM_Customer::PlayNextOrder(bool allowSatisfactionDrop) {
    PlayOrder(*Orders[static_cast<std::size_t>(_currentOrderIndex)], allowSatisfactionDrop);
}

void TM_Customer::PlayOrder(TM_Order& order, bool allowSatisfactionDrop) {
    Order = order;
    IsWaitingForQueuedOrder = false;
    GetConsumeAnimations(&order);
    TM_OrderTarget* const place = FindPlaceFor(order);
    NextAction = Action::Occupy;
    satisfactionDropAllowed = allowSatisfactionDrop;
    if (!OrderTarget) return;  // the queue in which it stands moves it
    if (place == OrderTarget) return place->Interact(*this, {});
    const bool isInHotel = place && place->type == TM_OrderTarget::OrderTargetType::HotelRoom;
    if (isInHotel) {
        if (TM_OrderTargetChangingRoom::FreeHotelRooms().empty())
            return void(Start(hotelWait.PlayOrderOnceARoomIsFree()));
        HotelMechanic = true;
    }
    if (OrderTarget->cleanable && !OrderTarget->stayOccupied) {
        Root::Report::Error(
            "Character force released. Preventing customer to occupy dirty room. "
            "Check if all data in Customer sheets are correct.");
        order.CompleteOrder(true);
        OrderTarget->SetDirty(true);
        return PerformAction(Action::ForcedLeave);
    }
    if (OrderTarget->cleanable) DirtyTargets.push_back(OrderTarget);
    FollowersRelease();
    OrderTarget->StandUp(*this);
    if (!isInHotel) std::exchange(OrderTarget, nullptr)->TryRelease();
    GoToOrderPoint(place);
}

void TM_Customer::Pay(bool playPaySound) {
    TM_Managers::EventManager()->OnCustomerPaid(this);
    if (playPaySound) Root::Managers::AudioManager()->OnPlayLevelSound(GameSoundMarker::UseCash, object);
    TM_Managers::GameplayCore()->AddCustomerScore(*this, true);
    Paid = true;
}

// The way to a place

void TM_Customer::GoToOrderPoint(TM_OrderTarget* orderTarget, bool withFollowers, bool isRoomChosen) {
    if (!orderTarget) {
        Root::Report::Log("Target for customer: {0} is null", object->Name());
        return PerformAction(Action::ForcedLeave);
    }
    HideBubble();
    if (Order) Order->Deactivate();
    const bool isMine = orderTarget == OrderTarget || orderTarget->IsHeldBy(*this);
    CurrentTarget = isMine ? orderTarget : orderTarget->GetFreeQueueTarget(true);
    if (!dynamic_cast<TM_OrderTarget*>(CurrentTarget.Get())) OrderTarget = nullptr;
    if (!CurrentTarget && orderTarget->object->Get<TM_CheckoutRegister>())
        return PerformAction(Action::ForcedLeave);

    if (!isRoomChosen) hotelWait.OfferRooms(*orderTarget);
    if (!CurrentTarget && !IsWaitingForHotelRoom) {
        orderTarget->ClearQueueTarget();
        CurrentTarget = orderTarget->GetFreeQueueTarget(true);
    }
    if (CurrentTarget) {
        TakeOver(*orderTarget);
        WalkToCurrentTarget(withFollowers);
    } else if (!IsWaitingForHotelRoom) {
        Root::Report::Warning("{0} is leaving, there are no possible targets", object->Name());
        PerformAction(Action::ForcedLeave);
    }
}

/// The place, or a spot to wait for it.
void TM_Customer::TakeOver(const TM_OrderTarget& orderTarget) {
    auto* const place = dynamic_cast<TM_OrderTarget*>(CurrentTarget.Get());
    const auto* const spot = dynamic_cast<TM_QueueTarget*>(CurrentTarget.Get());
    if (place) {
        OrderTarget = place;
        _despawnPoint = _forcedDespawnPoint = nullptr;
        if (place->satisfactionMode != TM_OrderTarget::SatisfactionChangeMode::Freeze)
            TM_Managers::Timeline()->TryAddActiveCustomer(*this);
        else if (orderEvent)
            orderEvent->RemoveCustomerFromActiveList();
    } else if (spot->useLocalDespawnPoints) {
        _despawnPoint = orderTarget.despawnPoint;
        _forcedDespawnPoint = orderTarget.forcedDespawnPoint;
    }
}

/// Nobody waits for ever for somebody who can't get there.
void TM_Customer::WalkToCurrentTarget(bool withFollowers) {
    const Ref<TM_CustomerTarget> target = CurrentTarget;
    target->Reserve(*this);
    if (withFollowers) {
        const auto places = target->FollowerTargets();
        SendFollowers({places.begin(), places.end()}, WalkAnimationToNextOrder,
                      [target](Follower& follower, Root::ROOT_PathTarget& place) {
                          if (target) target->FollowerInteract(follower, dynamic_cast<TM_FollowerTarget&>(place));
                      });
    }
    WalkTo(
        target, [this] { OnArrival(); }, [this] { PerformAction(Action::ForcedLeave); }, false,
        WalkAnimationToNextOrder);
}

void TM_Customer::OnArrival() {
    if (!CurrentTarget) return PerformAction(Action::ForcedLeave);
    if (queuedOrders.IsNext() && dynamic_cast<TM_OrderTarget*>(CurrentTarget.Get()))
        return queuedOrders.BeginWaiting();
    CurrentTarget->Interact(*this, {});
}

}  // namespace TimeManagement
