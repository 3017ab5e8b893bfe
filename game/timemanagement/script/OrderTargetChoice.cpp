/*
 * Turns the place word of an order into one place on the floor. An active order target whose
 * object bears exactly that name wins at once; otherwise the word is read as a category, and its
 * unlocked places are narrowed down in stages: the guest's own place, one kept for them, then by
 * room, use, key and reservation. Nothing is remembered between calls and nothing is reserved
 * here, so the answer holds for the floor as it is at that moment.
 */
#include "game/timemanagement/script/OrderTargetChoice.h"

#include <algorithm>

#include "engine/scene/Object.h"
#include "engine/scene/Search.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/Floor.h"
#include "game/timemanagement/floor/guests/TM_CheckoutRegister.h"
#include "game/timemanagement/floor/guests/TM_Customer.h"
#include "game/timemanagement/floor/guests/TM_OrderTargetBoat.h"
#include "game/timemanagement/floor/guests/TM_OrderTargetChangingRoom.h"
#include "game/timemanagement/floor/guests/TM_OrderTargetSimple.h"
#include "game/timemanagement/floor/guests/TM_OrderTargetTable.h"
#include "game/timemanagement/floor/service/Item.h"

namespace TimeManagement {
namespace {

using Places = OrderTargetChoice::Places;
using Type = TM_OrderTarget::OrderTargetType;

template <class Place, class Test>
Places AllOf(const Test& suits) {
    Places found;
    for (Place* const place : engine::FindAll<Place>())
        if (suits(place->type)) found.push_back(place);
    return found;
}

template <class Place>
Places AllOf(Type type) {
    return AllOf<Place>([type](Type other) { return other == type; });
}

template <class Place>
Places AllOf() {
    return AllOf<Place>([](Type) { return true; });
}

/// The nearest to the door first.
Places Tables() {
    Places tables = AllOf<TM_OrderTargetTable>([](Type type) { return type != Type::Visit; });
    const TM_CustomerTarget* const door = Floor::Now()->GlobalSpawn();
    // Without a door, or a node for it, the tables stay in the order in which they were found. The
    // order matters later: among tables of equal capacity the first in the list is taken, so of
    // three tables for 2, 4 and 2 a couple gets the nearer of the small ones.
    if (door && door->node)
        std::ranges::stable_sort(tables, {}, [&](const auto* table) { return table->GuideDistance(*door->node); });
    return tables;
}

Places LinesOfDesk() {
    const TM_CheckoutRegister* const desk = Floor::Now()->CheckoutRegister();
    if (!desk) return {};
    Places lines(desk->CheckoutLines().begin(), desk->CheckoutLines().end());
    // Only() dereferences each entry, so empty lines must be gone before the list is returned.
    std::erase(lines, nullptr);
    return lines;
}

Places Only(Places places, const auto& suits) {
    // The list was passed by value, so the caller's own list stays whole and can be filtered again
    // in another way.
    std::erase_if(places, [&](const TM_OrderTarget* place) { return !suits(*place); });
    return places;
}

}  // namespace

Places OrderTargetChoice::GetTargetsInCategory(const std::string& category) {
    if (category == "TABLE") return Tables();
    if (category == "VISIT") return AllOf<TM_OrderTargetTable>(Type::Visit);
    if (category == "CLOTHES") return AllOf<TM_OrderTargetChangingRoom>(Type::ChangingRoom);
    if (category == "HOTEL") return AllOf<TM_OrderTargetChangingRoom>(Type::HotelRoom);
    if (category == "FUNERAL") return AllOf<TM_OrderTargetChangingRoom>(Type::Funeral);
    if (category == "MEASURE_SPOT") return AllOf<TM_OrderTarget>(Type::MeasureSpot);
    if (category == "BOAT") return AllOf<TM_OrderTargetBoat>();
    if (category == "SIMPLE_SERVICE") return AllOf<TM_OrderTargetSimple>();
    if (category == "CASH") return LinesOfDesk();
    // An unknown word gives an empty list, with which Find ends in null.
    return {};
}

TM_OrderTarget* OrderTargetChoice::GetSmallestTarget(const Places& places, int groupSize) {
    const Places large = Only(places, [&](const TM_OrderTarget& place) { return place.Capacity() >= groupSize; });
    const auto smallest = std::ranges::min_element(large, {}, &TM_OrderTarget::Capacity);
    return smallest == large.end() ? nullptr : *smallest;
}

TM_OrderTarget* OrderTargetChoice::Find(const std::string& place, const TM_Customer* customer, int groupSize) {
    // A place called by its name is returned even if it is locked, reserved or too small; none of
    // the tests below apply to it.
    for (const Ref<TM_OrderTarget>& named : Floor::Now()->OrderTargets)
        if (named && named->IsActive() && named->object->Name() == place) return named;

    const Places open =
        Only(GetTargetsInCategory(place), [](const TM_OrderTarget& other) { return !other.Locked; });
    // The guest's present place comes before the test of capacity, so a guest who already has one
    // keeps it whatever the size of the group.
    for (TM_OrderTarget* const own : open)
        if (customer && own->Customer == customer) return own;
    for (TM_OrderTarget* const kept : open)
        if (customer && kept->VirtualCustomer == customer) return kept;

    Places pool = Only(open, [&](const TM_OrderTarget& other) {
        const bool isInUse = other.ServicePoint() && other.cleanable && (other.IsDirty || other.IsOccupied);
        return other.Capacity() >= groupSize && !isInUse;
    });
    // When nothing suitable is left, places in use come back into the choice. Room is still tested
    // by GetSmallestTarget: five guests with places for 2 and 4 get null.
    if (pool.empty()) pool = open;
    const Ref<Item> key = customer ? customer->Key() : nullptr;
    // A guest without a key matches the places that ask for none.
    const Places withKey = Only(pool, [&](const TM_OrderTarget& other) { return other.key == key; });
    const Places free = Only(withKey, [](const TM_OrderTarget& other) { return !other.IsReserved(); });
    TM_OrderTarget* found = GetSmallestTarget(free, groupSize);
    // A reserved place with the right key is better than none. Only a guest without a key may go
    // on to places that have one; a guest with a key never gets a place with a different one.
    if (!found) found = GetSmallestTarget(withKey, groupSize);
    if (!found && !key) found = GetSmallestTarget(pool, groupSize);
    return found;
}

}  // namespace TimeManagement
