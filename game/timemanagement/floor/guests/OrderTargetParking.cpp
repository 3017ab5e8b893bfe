#include "game/timemanagement/floor/guests/OrderTargetParking.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "game/core/GameplayRoutines.h"
#include "game/timemanagement/floor/guests/OrderTargetSlot.h"
#include "game/timemanagement/floor/guests/TM_OrderTargetBoat.h"

namespace TimeManagement {

DESCRIBE(OrderTargetParking) {
    FIELDS(orderTargetSlots);
}

/// One in each frame.
void OrderTargetParking::Update() {
    if (orderTargets.empty()) return;
    const auto free =
        std::ranges::find_if(orderTargetSlots, [](const auto& slot) { return slot && slot->IsFree(); });
    if (free == orderTargetSlots.end()) return;
    const Ref<TM_OrderTargetBoat> boat = orderTargets.front();
    orderTargets.pop_front();
    if (boat) Root::GameplayRoutines::StartGameplayCoroutine(*this, CallOrderTarget(boat, *free));
}

Routine OrderTargetParking::CallOrderTarget(Ref<TM_OrderTargetBoat> boat, Ref<OrderTargetSlot> slot) {
    slot->Take(*boat);
    boat->ComeBackFrom(slot->queueSpot ? *slot->queueSpot : *slot->object, *slot->object);
    co_await boat->Move(slot->object->transform.WorldPosition());
    if (boat) boat->Arrive();
}

}  // namespace TimeManagement
