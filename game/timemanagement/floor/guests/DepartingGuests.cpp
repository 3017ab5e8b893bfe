/*
 * Keeps the floor's list of departing guests and tells the cash desk when it shrinks. Adding tells
 * nobody, so UpdateDoors has to be called separately afterwards.
 */
#include "game/timemanagement/floor/guests/DepartingGuests.h"

#include <algorithm>

#include "game/timeline/walking/ROOT_PathWalker.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/Floor.h"
#include "game/timemanagement/floor/guests/TM_CheckoutRegister.h"

namespace TimeManagement {

void DepartingGuests::Add(Root::ROOT_PathWalker& guest) {
    auto& guests = Floor::Now()->customersGoingToDespawn;
    // A guest sent off twice is listed once.
    if (std::ranges::find(guests, Ref(guest)) == guests.end()) guests.push_back(&guest);
}

void DepartingGuests::Remove(Root::ROOT_PathWalker& guest) {
    // The desk hears only of a real removal; a guest who wasn't listed changes nothing.
    if (std::erase(Floor::Now()->customersGoingToDespawn, &guest) > 0) UpdateDoors();
}

void DepartingGuests::UpdateDoors() {
    if (TM_CheckoutRegister* const desk = Floor::Now()->CheckoutRegister()) desk->CheckForDespawnStateChange();
}

}  // namespace TimeManagement
