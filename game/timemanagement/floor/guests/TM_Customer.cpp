/*
 * Leads a guest through its visit, from taking a place over thinking, ordering and consuming to
 * paying and leaving. Plan sets the next step and PerformNextAction carries it out: it stops what
 * is running and starts the matching routine of the place through StartStep. GoToOrderPoint picks
 * a target to walk to, and on arrival that target's Interact takes over. The ways out, Leave and
 * InstantLeave, free the places and close the order before Despawn puts the object back into the
 * pool. Patience, queued orders and the wait for a hotel room call back into these methods.
 */
#include "game/timemanagement/floor/guests/TM_Customer.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/FUNCTIONS.h"
#include "game/core/GameplayRoutines.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_ObjectPoolManager.h"
#include "game/core/Report.h"
#include "game/data/ROOT_BalanceManager.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/platform/ROOT_AudioManager.h"
#include "game/timeline/actors/ROOT_Actor.h"
#include "game/timeline/bubbles/Bubble.h"
#include "game/timeline/bubbles/BubbleComponent.h"
#include "game/timeline/bubbles/BubbleSpeaker.h"
#include "game/timeline/bubbles/ROOT_BubbleShowData.h"
#include "game/timemanagement/core/TM_CONSTANTS.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/core/TM_MasterValuesNames.h"
#include "game/timemanagement/floor/Floor.h"
#include "game/timemanagement/floor/TM_GameplayCore.h"
#include "game/timemanagement/floor/guests/DepartingGuests.h"
#include "game/timemanagement/floor/guests/Follower.h"
#include "game/timemanagement/floor/guests/GuestBubbles.h"
#include "game/timemanagement/floor/guests/TM_CheckoutRegister.h"
#include "game/timemanagement/floor/guests/TM_CustomerSpawnPoint.h"
#include "game/timemanagement/floor/guests/TM_FollowerTarget.h"
#include "game/timemanagement/floor/guests/TM_Order.h"
#include "game/timemanagement/floor/guests/TM_OrderManager.h"
#include "game/timemanagement/floor/guests/TM_OrderTargetChangingRoom.h"
#include "game/timemanagement/goals/OrderObjectives.h"
#include "game/timemanagement/level/TM_LevelManager.h"
#include "game/timemanagement/script/TM_Timeline.h"
#include "game/timemanagement/script/TimelineEventORDER.h"

namespace TimeManagement {

DESCRIBE(TM_Customer) {
    FIELDS(GenericName);
    fields.AddAnswer<&Self::CurrentAction>("CurrentAction");
    fields.AddAnswer<&Self::CurrentTarget>("CurrentTarget");
}

// Makes the guest ready for a new visit, as its object may come from the pool. From here it is in
// the order manager's list, until GiveUpOrder takes it out.
void TM_Customer::Init(float initialSatisfaction) {
    IsActive = true;
    Plan(Action::Occupy);
    actor = object->Get<Root::ROOT_Actor>();
    patience.SetSatisfaction(initialSatisfaction);
    mood = Mood::Neutral;
    hotelWait.Init();
    TM_Managers::OrderManager()->customers.push_back(this);
}

Routine TM_Customer::CountDown(Ref<TM_Customer> guest, float seconds) {
    for (; seconds > 0; co_await NextFrame())
        if (!guest || guest->IsActive) seconds -= Floor::Delta();
}

// Steps

bool TM_Customer::CanDeleteCustomer() const {
    // A guest on its way out is left alone to finish it, except when the gameplay is skipped.
    return TM_Managers::LevelManager()->SkippingGameplay || !IsLeaving();
}

void TM_Customer::PerformAction(Action action) {
    Plan(action);
    PerformNextAction();
}

void TM_Customer::SettleIn() {
    // The step is only planned, not started: the guest stays as it is until the script frees its
    // order and Check plays it.
    if (queuedOrders.IsWaitingForQueuedOrder())
        Plan(Action::ProceedToCheckout);
    else
        PerformNextAction();
}

/// Whatever it was doing ends here, also when it is a step that asks for the next one.
void TM_Customer::PerformNextAction() {
    StopRoutines();
    // The cases below use OrderTarget() without asking. This line vouches for it, and depends on
    // the steps that need a place standing before Leave in the enum.
    if (!OrderTarget() && NextAction() < Action::Leave) Plan(Action::ForcedLeave);  // its place has gone
    switch (NextAction()) {
        case Action::Occupy: TakePlace(); return StartStep(OrderTarget()->Occupy(), false);
        case Action::Think: return StartStep(OrderTarget()->Think(), false);
        case Action::Order:
            TM_Managers::EventManager()->OnCustomerOrder(this);
            Order()->Activate();
            // Remembered now, because the place may already be given up when the guest walks on.
            walkAnimationToNextOrder = OrderTarget()->afterConsumeWalkAnimation;
            // Only ordering and paying start with patience running down; the other steps pass
            // false.
            return StartStep(OrderTarget()->Order(), true);
        case Action::Consume: return StartStep(OrderTarget()->Consume(), false);
        case Action::ProceedToCheckout: return ProceedToCheckout();
        case Action::Checkout:
            TM_Managers::EventManager()->OnCustomerCheckout(this);
            return StartStep(OrderTarget()->Checkout(this), true);
        case Action::Leave:
            // A guest with a renewable order doesn't go here but begins its next round.
            return StartStep(orderEvent && orderEvent->Renewable() ? DelayedRenewableOrder(Action::Order, nullptr)
                                                                   : Leave(false),
                             false);
        // Forced departures end up here, and EndVisit may still turn them into another round.
        default: return EndVisit();
    }
}

void TM_Customer::StartStep(Routine next, bool allowSatisfactionDrop) {
    patience.AllowSatisfactionDrop(allowSatisfactionDrop);
    // Before the routine is started, so that it already finds the new step as the current one. An
    // inactive object changes its step as well, but gets no routine.
    BeginNextAction();
    if (object->IsActive()) Root::GameplayRoutines::TryStartGameplayCoroutine(*this, std::move(next), step);
}

void TM_Customer::TakePlace() {
    for (const Ref<Follower>& follower : Followers)
        if (follower) follower->orderTarget = OrderTarget();
    Visit::TakePlace();
}

void TM_Customer::ProceedToCheckout() {
    // These guests don't pay. Through the forced step they reach EndVisit, which decides whether
    // they order again.
    if (orderEvent && (orderEvent->IsFactory() || orderEvent->Renewable()))
        return PerformAction(Action::ForcedLeave);
    // With no further order the visit goes on to the payment. An order that doesn't depend on the
    // script is played straight away.
    if (!TryGetNextOrder()) return StartStep(OrderTarget()->ProceedToCheckout(), false);
    if (!queuedOrders.IsNext()) return PlayOrder(false);
    // The guest can't help it that the script isn't there yet, so its hearts stand still.
    patience.AllowSatisfactionDrop(false);
    Plan(Action::Checkout);
    queuedOrders.WaitAt(FindPlaceForNextOrder());
}

/// Whoever orders again and again stays for the next round, here or elsewhere. All others leave.
void TM_Customer::EndVisit() {
    const bool isRenewable = orderEvent && orderEvent->Renewable();
    TM_OrderTarget* newPlace = nullptr;
    if (!orderEvent || !orderEvent->OrdersAgain(OrderTarget(), newPlace)) {
        if (isRenewable) orderEvent->RespawnRenewable();
        return StartStep(Leave(true), false);
    }
    // Shown during the delay before the next round: satisfied after a successful order, otherwise
    // as before thinking.
    if (OrderTarget())
        OrderTarget()->GroupPlay(Order() && Order()->Success ? OrderTarget()->afterConsumeAnimation
                                                             : OrderTarget()->beforeThinkAnimation);
    StartStep(DelayedRenewableOrder(Action::Order, newPlace), false);
}

/// At its place it orders again at once; elsewhere it thinks first.
Routine TM_Customer::DelayedRenewableOrder(Action delayedAction, Ref<TM_OrderTarget> newOrderTarget) {
    if (newOrderTarget.Get() != CurrentTarget().Get()) delayedAction = Action::Think;
    HideBubble();
    const std::string placeName = CurrentTarget() ? CurrentTarget()->object->Name() : "";
    co_await Seconds(Root::Managers::BalanceManager()->GetValueForObject(
        TM_MasterValuesNames::SIMPLE_SERVICE_RENEW_DELAY, placeName));
    // Asked again after the delay, in which the order may have ended or stopped being renewable.
    if (!orderEvent || !orderEvent->Renewable()) {
        co_await CancelDelayedRenewableOrder();
        co_return;
    }
    // No new target means that the guest keeps its present place.
    const Ref<TM_OrderTarget> place = newOrderTarget ? newOrderTarget : OrderTarget();
    Order()->Renew();
    patience.SetSatisfaction(Patience::maxSatisfaction);
    if (const Ref<TM_OrderTarget> had = OrderTarget()) {
        had->DisplayConsumeEffects(false);
        // At the same place the reservation stays and only a new round begins. Otherwise the old
        // place is released before the walk, but without LeaveDirt, unlike in LeavePlace.
        if (had == place) {
            had->BeginNextRound();
        } else {
            FollowersRelease();
            had->StandUp(*this);
            GiveUpPlace()->TryRelease();
        }
    }
    // A guest who goes round takes its place from the beginning, whatever step was asked for.
    Plan(orderEvent->GoesRound() ? Action::Occupy : delayedAction);
    GoToOrderPoint(place);
}

Routine TM_Customer::CancelDelayedRenewableOrder() {
    return Leave(false);
}

// Orders

const char* TM_Customer::EatTimeName() const {
    return TM_MasterValuesNames::CUSTOMER_EAT_TIME;
}

/// For the one that it holds already nobody has to make room.
TM_OrderTarget* TM_Customer::FindPlaceForNextOrder() {
    if (IsAtPlaceOfNextOrder()) return OrderTarget();
    TM_OrderTarget* place = nullptr;
    if (!orderEvent) return place;
    const TM_Order& next = NextOrder();
    orderEvent->SetCustomerKey(next.orderKeyName);
    // The place can stay null. PlayOrder then hands the null to GoToOrderPoint, and the guest
    // leaves.
    orderEvent->TryGetOrderTarget(next.orderTargetCategory, GroupSize(), place);
    if (place && place != OrderTarget()) place->ClearIfFilled(*this);
    return place;
}

void TM_Customer::PlayOrder(bool allowSatisfactionDrop) {
    // Sought before TakeUpOrder, because the search asks for the order still to come, and that one
    // becomes the present order in the next line.
    TM_OrderTarget* const place = FindPlaceForNextOrder();
    TakeUpOrder();
    GetConsumeAnimations(Order());
    patience.AllowSatisfactionDrop(allowSatisfactionDrop);
    if (!OrderTarget()) return;  // the queue in which it stands moves it
    if (place == OrderTarget()) return place->Interact(*this, {});
    const bool isInHotel = place && place->type == TM_OrderTarget::OrderTargetType::HotelRoom;
    // Nothing has been given up so far, so the guest waits for a room at the place that it still
    // holds.
    if (isInHotel && TM_OrderTargetChangingRoom::FreeHotelRooms().empty())
        return void(Start(hotelWait.PlayOrderOnceARoomIsFree()));
    // The next guest couldn't use this place before it is cleaned, and this one may not keep it
    // while away. So the order is closed, the dirt is shown and the guest goes.
    if (OrderTarget()->cleanable && !OrderTarget()->stayOccupied) {
        Root::Report::Error(
            "Character force released. Preventing customer to occupy dirty room. "
            "Check if all data in Customer sheets are correct.");
        Order()->CompleteOrder(true);
        OrderTarget()->SetDirty(true);
        return PerformAction(Action::ForcedLeave);
    }
    // On the way to a hotel room the guest only gets up and its present place stays reserved; for
    // other targets it is released.
    if (isInHotel)
        GetUp();
    else
        LeavePlace();
    GoToOrderPoint(place);
}

void TM_Customer::Pay(bool playPaySound) {
    TM_Managers::EventManager()->OnCustomerPaid(this);
    if (playPaySound) Root::Managers::AudioManager()->OnPlayLevelSound(GameSoundMarker::UseCash, object);
    TM_Managers::GameplayCore()->AddCustomerScore(*this, true);
    Visit::Pay();
}

// The way to a place

void TM_Customer::GetUp() {
    // The place itself stays held; LeavePlace is the one that also gives it up.
    FollowersRelease();
    OrderTarget()->StandUp(*this);
    LeaveDirt();
}

void TM_Customer::LeavePlace() {
    GetUp();
    // GiveUpPlace returns the place that the guest had, so it can still be released after the
    // guest has let go of it. There must be one.
    GiveUpPlace()->TryRelease();
}

void TM_Customer::GoOnTo(TM_OrderTarget& next) {
    // The old place is free before the search for the next begins.
    LeavePlace();
    Plan(Action::Occupy);
    GoToOrderPoint(&next);
}

// Ends in one of three ways: the guest walks to the place or to a spot in its queue, waits for a
// hotel room, or is forced to leave. Callers need not check whether anything was free.
void TM_Customer::GoToOrderPoint(TM_OrderTarget* orderTarget, bool withFollowers, bool isRoomChosen) {
    if (!orderTarget) {
        Root::Report::Log("Target for customer: {0} is null", object->Name());
        return PerformAction(Action::ForcedLeave);
    }
    HideBubble();
    if (Order()) Order()->Deactivate();
    // A place that the guest already holds isn't searched for, since the search for a free one
    // would pass it over.
    const bool isMine = orderTarget == OrderTarget() || orderTarget->IsHeldBy(*this);
    const bool isDesk = orderTarget->object->Get<TM_CheckoutRegister>();
    TM_QueueTarget* target = isMine ? orderTarget : orderTarget->GetFreeQueueTarget(true);
    // Once the room has been chosen the guest isn't offered rooms again, or it would never set
    // out.
    const bool mayChoose = !isRoomChosen && hotelWait.TryOfferRooms(target ? *target : *orderTarget);
    if (mayChoose || (!target && hotelWait.IsWaitingForHotelRoom())) return AwaitTarget();
    // One attempt to make room in the queue, then a second search. The desk's queue isn't cleared
    // for a newcomer.
    if (!target && !isDesk) {
        orderTarget->ClearQueueTarget();
        target = orderTarget->GetFreeQueueTarget(true);
    }
    if (target) {
        TakeOver(*target, *orderTarget);
        return WalkToCurrentTarget(withFollowers);
    }
    SetOutFor(nullptr);
    // At the desk a lack of room isn't reported as a warning, but the guest leaves all the same.
    if (!isDesk) Root::Report::Warning("{0} is leaving, there are no possible targets", object->Name());
    PerformAction(Action::ForcedLeave);
}

/// The place that it wants, or a spot to wait for it.
void TM_Customer::TakeOver(TM_QueueTarget& target, TM_OrderTarget& wanted) {
    // Comes first, because OrderTarget() below answers for the new target: it is empty when that
    // is only a spot in a queue.
    SetOutFor(&target);
    if (!OrderTarget()) {
        // A guest that gives up in the queue should use the doors of the place it waited for, and
        // GetDespawnPoint looks them up here.
        if (target.useLocalDespawnPoints) placeWithSameDoors = wanted;
        return;
    }
    placeWithSameDoors = nullptr;
    // The script's list of active guests holds only those whose hearts can run down, so a place in
    // Freeze mode takes the guest off it.
    if (OrderTarget()->satisfactionMode != TM_OrderTarget::SatisfactionChangeMode::Freeze)
        TM_Managers::Timeline()->TryAddActiveCustomer(*this);
    else if (orderEvent)
        orderEvent->RemoveCustomerFromActiveList();
}

/// Nobody waits for ever for somebody who can't get there.
void TM_Customer::WalkToCurrentTarget(bool withFollowers) {
    const Ref<TM_CustomerTarget> target = CurrentTarget();
    // Reserved before the walk, so that nobody else picks the target in the meantime.
    target->Reserve(*this);
    if (withFollowers) {
        const auto places = target->FollowerTargets();
        SendFollowers({places.begin(), places.end()}, walkAnimationToNextOrder,
                      [target](Follower& follower, Root::ROOT_PathTarget& place) {
                          // The target can vanish while the follower walks, therefore it is asked
                          // for again on arrival.
                          if (target) target->FollowerInteract(follower, dynamic_cast<TM_FollowerTarget&>(place));
                      });
    }
    WalkTo(
        target, [this] { OnArrival(); }, [this] { PerformAction(Action::ForcedLeave); }, false,
        walkAnimationToNextOrder);
}

void TM_Customer::OnArrival() {
    // The target may have gone during the walk.
    if (!CurrentTarget()) return PerformAction(Action::ForcedLeave);
    // Only at a real place does the guest wait for the script; on a queue spot it first has to
    // move up.
    if (queuedOrders.IsNext() && OrderTarget()) return queuedOrders.BeginWaiting();
    CurrentTarget()->Interact(*this, {});
}

void TM_Customer::PutOffWay() {
    // Found out before the base class puts the way off, which can change these values.
    // CurrTarget() is where it is walking, CurrentTarget() what it has taken: standing there means
    // only the second is set.
    const bool isThere = !CurrTarget() && !wayPutOff && orderEvent && CurrentTarget() && !IsLeaving();
    CustomerGroup::PutOffWay();
    // A guest who stands gets a way to its own target as well, so that it comes back after the
    // interruption.
    if (isThere) wayPutOff = Way{.target = CurrentTarget().Get(), .onSuccess = [this] { OnReturn(); }};
}

void TM_Customer::OnReturn() {
    if (!CurrentTarget()) return;
    // On a queue spot the arrival can simply be repeated. At a place that would start the step
    // anew, so the guest is only seated again.
    if (!OrderTarget()) return CurrentTarget()->Interact(*this, {});
    // Noted first, because sitting down can play an animation of its own.
    const std::string before = LastPlayedAnimationName;
    OrderTarget()->SeatAgain(*this);
    PlayAnimation(before);
}

// What it shows

void TM_Customer::OnUpdate() {
    CustomerGroup::OnUpdate();
    patience.Update();
    hotelWait.ShowTime();
}

Root::BubbleSpeaker* TM_Customer::Speaker() const {
    return object->Get<Root::BubbleSpeaker>();
}

Root::Bubble* TM_Customer::Bubble() const {
    return Speaker() ? Speaker()->bubble.Get() : nullptr;
}

Root::BubbleSpeaker* TM_Customer::SpeakerOfPlace() const {
    // A guest on its way out no longer uses the bubble settings of the place.
    return CurrentTarget() && !IsLeaving() ? CurrentTarget()->object->Get<Root::BubbleSpeaker>() : nullptr;
}

Root::TipPlace TM_Customer::TipPlace() const {
    const Root::BubbleSpeaker* const place = SpeakerOfPlace();
    return place ? place->tipPlace : Root::TipPlace::Down;
}

Object* TM_Customer::BubblePointTransform() const {
    const Root::BubbleSpeaker* const place = SpeakerOfPlace();
    return place ? place->bubblePointTransform.Get() : nullptr;
}

/// Orders still to come, unless they are what the side goal counts. Who waits with a key, and not for it, shows
/// all.
int TM_Customer::NextOrderMakersCount() const {
    const auto* const counted =
        dynamic_cast<const SideObjectiveServeCharacterNTimes*>(TM_Managers::GameplayCore()->CurrentSideObjective());
    if (counted && counted->customerName == Root::FUNCTIONS::GetDecustomisedName(*object)) return 0;
    // The present order is among those left and already has its bubble: with 3 left, 2 are still
    // to come.
    if (CurrentAction() == Action::Order) return OrdersLeft() - 1;
    const bool waitsForKey = Order() && std::ranges::find(Order()->itemsLeft, Key()) != Order()->itemsLeft.end();
    return CurrentAction() == Action::Occupy && Key() && !waitsForKey ? OrdersLeft() : 0;
}

Root::Bubble* TM_Customer::ShowBubble(Root::ROOT_BubbleShowData shown) const {
    shown.BubbleSpeaker = Speaker();
    return GuestBubbles::Show(shown);
}

void TM_Customer::HideBubble() const {
    Root::BubbleSpeaker::HideBubble(Speaker());
}

void TM_Customer::UpdateBubbleMoodValue() const {
    Root::Bubble* const bubble = Bubble();
    if (!bubble) return;
    // A "Fill" bubble shows the separate bar, all others the hearts, just as Patience runs down
    // one or the other.
    const float value =
        bubble->Type() == Root::BubbleType::Fill ? patience.SimpleServiceSatisfaction() : patience.Satisfaction();
    if (bubble->BubbleComponent()) bubble->BubbleComponent()->OnMoodUpdate(value);
    bubble->SetMood(value);
}

// The way out

void TM_Customer::MakeRoom() {
    StopRoutines();
    Plan(Action::ForcedLeave);
    // Leave is started directly and not through PerformAction, because EndVisit could let the
    // guest order again and keep the place.
    StartStep(Leave(true), false);
    ShowThatItGivesUp();
}

void TM_Customer::ShowThatItGivesUp() const {
    ShowBubble({.Argument = Ref<Sprite>(GuestBubbles::ExclamationMark()), .Type = Root::BubbleType::SimpleNoTip});
}

Routine TM_Customer::Leave(bool forcedLeave) {
    TM_Managers::Timeline()->TryAddLeavingCustomer(*this);
    patience.AllowSatisfactionDrop(false);
    HideBubble();
    const bool paysByItself = OrderTarget() && OrderTarget()->paymentType == TM_OrderTarget::PaymentType::Auto;
    const bool isSatisfied =
        Order() && Order()->Success && patience.Satisfaction() > 0;  // only nobody wants its money
    // A guest driven away unserved counts with no hearts. One whose order succeeded, or whose
    // place pays by itself, keeps its own.
    if (forcedLeave && !paysByItself && !isSatisfied) TM_Managers::EventManager()->OnCustomerHeartsChange(this, 0);
    if (!Current()) Root::Report::Log("Failed to set customer's position: {0}", object->Name());
    MoveToCurrentTarget();
    FollowersRelease();
    // The door is chosen while the guest still has its place, as its doors may decide. The dirt
    // needs the place too, so both come before ReleasePlaces.
    TM_CustomerTarget* const door = GetDespawnPoint(forcedLeave);
    if (Order() && Order()->LeavesMess()) OrderTarget()->SetDirty(true);
    ReleasePlaces(forcedLeave);
    GiveUpOrder();
    GoToDespawnPoint(door);
    // After the release, so that the desk sees a freed line and can move the others up.
    if (const TM_CheckoutRegister* const desk = Floor::Now()->CheckoutRegister()) desk->UpdateQueue();
    co_return;
}

/// That of the door through which they came may say it, then their place, then the level.
TM_CustomerTarget* TM_Customer::GetDespawnPoint(bool forcedLeave) const {
    const auto choose = [forcedLeave](const Ref<TM_CustomerTarget>& usual, const Ref<TM_CustomerTarget>& forced) {
        // Without a special door for forced departures the usual one serves for both.
        return forcedLeave && forced ? forced.Get() : usual.Get();
    };
    const TM_CustomerTarget* const entrance = orderEvent ? orderEvent->SpawnPoint() : nullptr;
    const auto* const way = entrance ? entrance->object->Get<TM_CustomerSpawnPoint>() : nullptr;
    // An entrance with its own doors has the last word, even if none is set; the guest then
    // vanishes on the spot.
    if (way && way->useCustomDespawnPoint) return choose(way->despawnPoint, way->forcedDespawnPoint);
    // For a guest who never got beyond the queue, the place it waited for stands in, if its spot
    // asked for that.
    const Ref<TM_OrderTarget>& place = OrderTarget() ? OrderTarget() : placeWithSameDoors;
    TM_CustomerTarget* const own = place ? choose(place->despawnPoint, place->forcedDespawnPoint) : nullptr;
    const auto floor = Floor::Now();
    return own ? own : choose(floor->GlobalDespawn(), floor->GlobalForceDespawn());
}

void TM_Customer::ReleasePlaces(bool forcedLeave) {
    // Kept in a local reference, since it is needed once more after the other places have been
    // given up.
    const Ref<TM_OrderTarget> place = OrderTarget();
    if (place && place->IsHeldBy(*this)) {
        place->StandUp(*this);
        place->TryRelease();
    } else if (CurrentTarget() && CurrentTarget()->Customer == this) {
        // The guest had only a queue spot. It is freed only if it is still this guest's and not
        // already someone else's.
        CurrentTarget()->TryRelease();
    }
    for (const Ref<TM_OrderTarget>& kept : GiveUpKeptPlaces()) {
        if (!kept) continue;
        // A forced departure leaves the kept places dirty; on a normal one they are released as
        // they are.
        if (forcedLeave && kept->cleanable) kept->SetDirty(true);
        if (kept->IsHeldBy(*this)) kept->ForceRelease();
    }
    if (place && place->IsHeldBy(*this)) place->ForceRelease();  // to be kept, but never reached
}

void TM_Customer::GiveUpOrder() {
    // An order that is already complete keeps its result; only an open one is closed as failed.
    if (Order() && !Order()->Complete) Order()->CompleteOrder(false);
    std::erase(TM_Managers::OrderManager()->customers, this);
}

/// Without a door, or without a way to it, they are gone at once.
void TM_Customer::GoToDespawnPoint(TM_CustomerTarget* target) {
    if (orderEvent) orderEvent->RemoveCustomerFromActiveList();
    // The whole group is registered before anybody walks or vanishes, and Despawn takes the guest
    // off again.
    DepartingGuests::Add(*this);
    for (const Ref<Follower>& follower : Followers)
        if (follower) DepartingGuests::Add(*follower);
    if (!target) return Despawn();
    const auto places = target->FollowerTargets();
    // A door without places for followers takes them all itself.
    SendFollowers(places.empty() ? Targets{target} : Targets(places.begin(), places.end()),
                  walkAnimationToNextOrder, [](Follower& follower, Root::ROOT_PathTarget&) { follower.Despawn(); });
    WalkTo(
        target, [this] { Despawn(); }, [this] { Despawn(); }, false, walkAnimationToNextOrder);
    DepartingGuests::UpdateDoors();
}

void TM_Customer::Despawn() {
    HideBubble();
    SetOutFor(nullptr);
    ForgetOrders();
    // From here on CountDown no longer runs for this guest.
    IsActive = false;
    if (actor) actor->UseHurtIdleAnimation = false;  // the next guest who looks like this one has just come
    DepartingGuests::Remove(*this);
    Root::Managers::LevelLauncher()->SpawnedActors.Remove(object->Name());
    // Otherwise the script would go on calling a guest who lies in the pool.
    queuedOrders.StopListening();
    TM_Managers::Timeline()->TryRemovingLeavingCustomer(*this);
    // Last, because from then on the object can be handed out as another guest.
    Root::Managers::ObjectPoolManager()->AddObjectToPool(object, "Actors", GenericName);
}

void TM_Customer::InstantLeave() {
    HideBubble();
    // Does the work of Leave in one go, without a way to a door. The routines stop first, so that
    // none of them touches a place that is being released.
    StopRoutines();
    FollowersRelease();
    // The list is emptied before the followers go, so that nothing they trigger can change it
    // during the loop.
    for (const Ref<Follower>& follower : std::exchange(Followers, {}))
        if (follower) follower->Despawn();
    ReleasePlaces(false);
    GiveUpOrder();
    Despawn();
}

}  // namespace TimeManagement
