/*
 * Brings waiting boats back to the docking slots, first come, first served. Update pairs the front
 * boat with the first free slot, and CallOrderTarget takes the slot, moves the boat there and lets
 * it arrive.
 */
#include "game/timemanagement/floor/guests/OrderTargetParking.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "game/core/GameplayRoutines.h"
#include "game/timemanagement/floor/guests/OrderTargetSlot.h"
#include "game/timemanagement/floor/guests/TM_OrderTargetBoat.h"

namespace TimeManagement {

namespace {

bool HasGuests(const Ref<OrderTargetSlot>& slot) {
    return slot && slot->object->IsActive() && slot->orderTarget && slot->orderTarget->Customer;
}

}  // namespace

DESCRIBE(OrderTargetParking) {
    FIELDS(orderTargetSlots);
}

/// One in each frame. Where no slot will be free again, since nobody is about to row out from one, nobody waits for
/// it.
void OrderTargetParking::Update() {
    if (orderTargets.empty()) return;
    const auto free =
        std::ranges::find_if(orderTargetSlots, [](const auto& slot) { return slot && slot->IsFree(); });
    const bool isFull = free == orderTargetSlots.end();
    // A full parking with at least one active slot whose boat has a guest keeps the queue waiting.
    // If two slots are taken and neither has guests, the front boat comes back without a slot.
    if (isFull && std::ranges::any_of(orderTargetSlots, &HasGuests)) return;
    const Ref<TM_OrderTargetBoat> boat = orderTargets.front();
    // Removed before the test below, so a boat that no longer exists doesn't hold up those behind
    // it.
    orderTargets.pop_front();
    if (boat)
        Root::GameplayRoutines::StartGameplayCoroutine(*boat,
                                                       isFull ? boat->ComeBack() : CallOrderTarget(boat, *free));
}

Routine OrderTargetParking::CallOrderTarget(Ref<TM_OrderTargetBoat> boat, Ref<OrderTargetSlot> slot) {
    // Taken before the move, not on arrival, so that IsFree is already false while the boat is on
    // its way and no other boat is sent here.
    slot->Take(*boat);
    boat->ComeBackFrom(slot->queueSpot ? *slot->queueSpot : *slot->object, *slot->object);
    co_await boat->Move(slot->object->transform.WorldPosition());
    // The boat may have gone during the move, so it is tested again after the wait.
    if (boat) boat->Arrive();
}

}  // namespace TimeManagement
