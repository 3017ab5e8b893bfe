/*
 * Matches free rooms with guests who wait for one and runs the stay inside. The static methods
 * read the floor's list of active hotel rooms anew at each call, so they hold no state of their
 * own. HandleWaitingCustomer sends a waiting guest here and marks the room occupied; Consume later
 * walks the guest and the company inside, counts down the stay and goes on to the guest's next
 * action.
 */
#include "game/timemanagement/floor/guests/TM_OrderTargetChangingRoom.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/Report.h"
#include "game/timeline/ROOT_Timeline.h"
#include "game/timeline/actors/ROOT_Actor.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/core/TM_MasterValuesNames.h"
#include "game/timemanagement/floor/Floor.h"
#include "game/timemanagement/floor/guests/TM_Customer.h"
#include "game/timemanagement/script/TM_Timeline.h"

namespace TimeManagement {
namespace {

bool IsFree(const TM_OrderTargetChangingRoom* room) {
    return !room->IsOccupied && !room->IsDirty;
}

}  // namespace

DESCRIBE(TM_OrderTargetChangingRoom) {
    FIELDS(insideTarget, followersInsideTargets, outline);
}

// Hotel rooms

bool TM_OrderTargetChangingRoom::HasHotelRooms() {
    return !Floor::Now()->ActiveHotelRooms().empty();
}

bool TM_OrderTargetChangingRoom::HasFreeRoom() {
    return std::ranges::any_of(Floor::Now()->ActiveHotelRooms(), IsFree);
}

/// The level's list has its other rooms too: without a real hotel room among them there is none to wait for.
std::vector<TM_OrderTargetChangingRoom*> TM_OrderTargetChangingRoom::FreeHotelRooms() {
    auto rooms = Floor::Now()->ActiveHotelRooms();
    // The search has to come before the erase, so that it sees taken hotel rooms too. With one
    // hotel room occupied and one changing room free, the result is the changing room; the other
    // way round it would be empty.
    if (std::ranges::find(rooms, OrderTargetType::HotelRoom, &TM_OrderTarget::type) == rooms.end()) return {};
    std::erase_if(rooms, std::not_fn(IsFree));
    return rooms;
}

void TM_OrderTargetChangingRoom::HideOutlines() {
    for (const TM_OrderTargetChangingRoom* const room : Floor::Now()->ActiveHotelRooms())
        room->ToggleOutline(false);
}

void TM_OrderTargetChangingRoom::ToggleOutline(bool active) const {
    if (outline)
        outline->SetActive(active);
    else
        Root::Report::Warning("Outline game object on {0} is empty in Inspector", object->Name());
}

TM_Customer* TM_OrderTargetChangingRoom::TryGetAnyWaitingCustomer() {
    for (const Ref<TM_Customer>& customer : TM_Managers::Timeline()->SpawnedCustomers)
        if (customer && customer->hotelWait.IsWaitingForHotelRoom()) return customer;
    return nullptr;
}

void TM_OrderTargetChangingRoom::HandleWaitingCustomer(TM_Customer* customer) {
    // The null that TryGetAnyWaitingCustomer returns when nobody waits can come straight in here
    // and changes nothing.
    if (!customer || !customer->hotelWait.IsWaitingForHotelRoom()) return;
    customer->hotelWait.StopHotelTimer();
    if (customer->OrderTarget()) customer->OrderTarget()->TryRelease();
    customer->GoToOrderPoint(this, true, true);
    // Set now and not left to the arrival, so that HasFreeRoom and FreeHotelRooms stop offering
    // this room while the guest is still on the way.
    IsOccupied = true;
    customer->patience.AllowSatisfactionDrop(false);
}

// Inside

Routine TM_OrderTargetChangingRoom::Consume() {
    const Ref<TM_Customer> customer = Customer;
    customer->HideBubble();
    customer->WalkTo(
        insideTarget,
        [this, customer] {
            customer->Idle("");
            if (customer->Actor()) customer->Actor()->PlayAnimation(consumeAnimation, true);
            HandleActionObjects(ActionObject::ActionType::Consume);
        },
        [customer] { customer->Idle(""); }, false, "");
    customer->FollowersWalkTo(followersInsideTargets, consumeAnimation);
    GroupPlay(consumeAnimation);
    // Nothing awaits the walk above, so the way in is already part of the counted time.
    co_await TM_Customer::CountDown(customer, BalanceValue(customer->EatTimeName()));
    const Root::ROOT_Timeline* const script = Root::PlayedContent::Now().CurrentTimeline();
    if (stayConsumingOnFinish && script && script->AllEventsFinished) StayedConsuming = true;
    customer->PerformNextAction();
}

}  // namespace TimeManagement
