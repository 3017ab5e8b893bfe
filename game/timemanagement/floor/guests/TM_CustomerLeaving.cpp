// How a guest leaves with all company, and how it waits for a hotel room.

#include <algorithm>

#include "engine/scene/Object.h"
#include "engine/scene/Time.h"
#include "game/core/Extensions.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_ObjectPoolManager.h"
#include "game/core/Report.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/timeline/ROOT_Timeline.h"
#include "game/timeline/actors/ROOT_Actor.h"
#include "game/timeline/bubbles/Bubble.h"
#include "game/timeline/bubbles/BubbleSpeaker.h"
#include "game/timeline/bubbles/ROOT_BubbleShowData.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/Floor.h"
#include "game/timemanagement/floor/guests/DepartingGuests.h"
#include "game/timemanagement/floor/guests/Follower.h"
#include "game/timemanagement/floor/guests/GuestBubbles.h"
#include "game/timemanagement/floor/guests/TM_CheckoutRegister.h"
#include "game/timemanagement/floor/guests/TM_Customer.h"
#include "game/timemanagement/floor/guests/TM_CustomerSpawnPoint.h"
#include "game/timemanagement/floor/guests/TM_FollowerTarget.h"
#include "game/timemanagement/floor/guests/TM_Order.h"
#include "game/timemanagement/floor/guests/TM_OrderManager.h"
#include "game/timemanagement/floor/guests/TM_OrderTargetChangingRoom.h"
#include "game/timemanagement/script/TM_Timeline.h"
#include "game/timemanagement/script/TimelineEventORDER.h"

namespace TimeManagement {

// Takes a guest out of the level, on foot or at once. MakeRoom stops what the guest was doing and
// starts Leave, which chooses a door, frees the places, gives up the order and sends the guest and
// its followers walking. InstantLeave needs no door and no walk. Both ways end in Despawn, which
// clears the guest and puts its object into the pool, so whatever needs the order or the place has
// to run before it.
void TM_Customer::MakeRoom() {
    StopRoutines();
    NextAction = Action::ForcedLeave;
    StartStep(Leave(true), false);
}

// Waits for nothing itself: the walk goes on through the callbacks that GoToDespawnPoint hands
// over. The timeline is told here that the guest is leaving, and told in Despawn that this is
// over.
Routine TM_Customer::Leave(bool forcedLeave) {
    TM_Managers::Timeline()->TryAddLeavingCustomer(*this);
    satisfactionDropAllowed = false;
    HideBubble();
    const bool paysByItself = OrderTarget && OrderTarget->paymentType == TM_OrderTarget::PaymentType::Auto;
    const bool isSatisfied = Order && Order->Success && Satisfaction > 0;  // only nobody wants its money
    // A guest who is pushed out reports 0 hearts, unless its place takes the payment by itself or
    // its order succeeded with patience left. After a success, Satisfaction 1.5 sends nothing
    // here, while Satisfaction 0 does.
    if (forcedLeave && !paysByItself && !isSatisfied) TM_Managers::EventManager()->OnCustomerHeartsChange(this, 0);
    if (!Current()) Root::Report::Log("Failed to set customer's position: {0}", object->Name());
    MoveToCurrentTarget();
    FollowersRelease();
    // Chosen before ReleasePlaces, because the choice depends on OrderTarget.
    TM_CustomerTarget* const door = GetDespawnPoint(forcedLeave);
    if (Order && Order->LeavesMess()) OrderTarget->SetDirty(true);
    ReleasePlaces(forcedLeave);
    // Has to come before GoToDespawnPoint: without a door that one despawns the guest right away,
    // and Clear drops Order, which could then no longer be closed as failed.
    GiveUpOrder();
    GoToDespawnPoint(door);
    if (const TM_CheckoutRegister* const desk = Floor::Now()->CheckoutRegister()) desk->UpdateQueue();
    co_return;
}

/// That of the door through which they came may say it, then their place, then the level.
TM_CustomerTarget* TM_Customer::GetDespawnPoint(bool forcedLeave) const {
    // A forced door counts only if it is set, otherwise the usual one of the same owner serves. So
    // a forced leave from a place that has just a usual door goes through that door, not through
    // the level's forced one.
    const auto choose = [forcedLeave](const Ref<TM_CustomerTarget>& usual, const Ref<TM_CustomerTarget>& forced) {
        return forcedLeave && forced ? forced.Get() : usual.Get();
    };
    const TM_CustomerTarget* const entrance = orderEvent ? orderEvent->SpawnPoint() : nullptr;
    const auto* const way = entrance ? entrance->object->Get<TM_CustomerSpawnPoint>() : nullptr;
    // Final even if it yields null: neither the place nor the level is asked then, and the guest
    // is gone at once.
    if (way && way->useCustomDespawnPoint) return choose(way->despawnPoint, way->forcedDespawnPoint);
    TM_CustomerTarget* const own = OrderTarget ? choose(OrderTarget->despawnPoint, OrderTarget->forcedDespawnPoint)
                                               : choose(_despawnPoint, _forcedDespawnPoint);
    const auto floor = Floor::Now();
    return own ? own : choose(floor->GlobalDespawn(), floor->GlobalForceDespawn());
}

void TM_Customer::ReleasePlaces(bool forcedLeave) {
    // A reference of its own, so that both calls below reach the same place even if standing up
    // changes OrderTarget.
    const Ref<TM_OrderTarget> place = OrderTarget;
    if (place && place->IsHeldBy(*this)) {
        place->StandUp(*this);
        place->TryRelease();
    } else if (CurrentTarget && CurrentTarget->Customer == this) {
        CurrentTarget->TryRelease();
    }
    // The member list is emptied before the loop, so a second call finds nothing to release, and
    // nothing called from here can change the list being walked through.
    for (const Ref<TM_OrderTarget>& kept : std::exchange(_occupiedTargets, {})) {
        if (!kept) continue;
        if (forcedLeave && kept->cleanable) kept->SetDirty(true);
        if (kept->IsHeldBy(*this)) kept->ForceRelease();
    }
}

// An order that is already complete keeps its result. Erasing a guest who is not in the list
// changes nothing, so a repeated call does no harm there.
void TM_Customer::GiveUpOrder() {
    if (Order && !Order->Complete) Order->CompleteOrder(false);
    std::erase(TM_Managers::OrderManager()->customers, this);
}

/// Without a door, or without a way to it, they are gone at once.
void TM_Customer::GoToDespawnPoint(TM_CustomerTarget* target) {
    if (orderEvent) orderEvent->RemoveCustomerFromActiveList();
    DepartingGuests::Add(*this);
    for (const Ref<Follower>& follower : Followers)
        if (follower) DepartingGuests::Add(*follower);
    if (!target) return Despawn();
    const auto places = target->FollowerTargets();
    SendFollowers(places.empty() ? Targets{target} : Targets(places.begin(), places.end()),
                  WalkAnimationToNextOrder, [](Follower& follower, Root::ROOT_PathTarget&) { follower.Despawn(); });
    // Both callbacks end in Despawn, as a guest whose walk fails would otherwise not get back to
    // the pool.
    WalkTo(
        target, [this] { Despawn(); }, [this] { Despawn(); }, false, WalkAnimationToNextOrder);
}

void TM_Customer::Despawn() {
    HideBubble();
    Clear();
    DepartingGuests::Remove(*this);
    Root::Managers::LevelLauncher()->SpawnedActors.Remove(object->Name());
    queuedOrders.StopListening();
    TM_Managers::Timeline()->TryRemovingLeavingCustomer(*this);
    // Comes last, since from here on the object may be given out again as another guest.
    // GenericName names the pool, so Clear must not empty it.
    Root::Managers::ObjectPoolManager()->AddObjectToPool(object, "Actors", GenericName);
}

void TM_Customer::Clear() {
    CurrentTarget = OrderTarget = nullptr;
    Order = nullptr;
    Orders.clear();
    Paid = IsWaitingForQueuedOrder = IsActive = false;
    if (actor) actor->UseHurtIdleAnimation = false;  // the next guest who looks like this one has just come
}

void TM_Customer::InstantLeave() {
    HideBubble();
    StopRoutines();
    // Runs before Followers is emptied, since it finds their places through that list.
    FollowersRelease();
    for (const Ref<Follower>& follower : std::exchange(Followers, {}))
        if (follower) follower->Despawn();
    ReleasePlaces(false);
    GiveUpOrder();
    Despawn();
}

void TM_Customer::Destroyed() {
    for (const Ref<Follower>& follower : Followers)
        if (follower) follower->object->Destroy();
}

void TM_Customer::FollowersRelease() {
    for (const Ref<Follower>& follower : Followers) {
        const Ref<TM_OrderTarget> place = follower ? std::exchange(follower->orderTarget, nullptr) : nullptr;
        if (!place) return;
        place->StandUp(*follower);
        // Just the last follower calls the next guest, when those before it have stood up: of
        // three, the first two only leave their seats and the third one calls.
        if (follower == Followers.back() && !place->stayOccupied) place->CallCustomerFromQueue();
    }
}

}  // namespace TimeManagement
