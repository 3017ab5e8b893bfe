/*
 * Lends a guests' place its position on the floor for as long as the place is here. Take hands
 * over node, doors and queue, and Open switches the place on and calls its first guest. Leave,
 * Clear and, for some factory slots, Update drop the link again, after which an active slot counts
 * as free.
 */
#include "game/timemanagement/floor/guests/OrderTargetSlot.h"

#include <algorithm>
#include <utility>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/timeline/walking/ROOT_MovementGraph.h"
#include "game/timeline/walking/ROOT_MovementGraphNode.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/TM_GameplayCore.h"
#include "game/timemanagement/floor/guests/OrderTerminal.h"
#include "game/timemanagement/floor/guests/TM_Customer.h"
#include "game/timemanagement/floor/guests/TM_FollowerTarget.h"
#include "game/timemanagement/floor/guests/TM_OrderTarget.h"
#include "game/timemanagement/floor/service/TM_PlayerController.h"
#include "game/timemanagement/floor/service/TM_ServicePoint.h"

namespace TimeManagement {
namespace {

/// With the ways there.
void Put(Root::ROOT_PathTarget& target, const Ref<Root::ROOT_MovementGraphNode>& node) {
    target.node = node;
    // The graph is expected on the parent of the node's object; without one the target gets its
    // node but no guides.
    const Object* const ways = node ? node->object->Parent() : nullptr;
    if (auto* const graph = ways ? ways->Get<Root::ROOT_MovementGraph>() : nullptr) graph->SetGuides(target);
}

}  // namespace

DESCRIBE(OrderTargetSlot) {
    FIELDS(orderTarget, spawnPoint, despawnPoint, queueTargets, node, factorySlot, terminal, actionObjects,
           queueSpot, releaseBeforeConsume);
    CALLS(OnSpawnAnimationEnd);
}

void OrderTargetSlot::Created() {
    const auto events = TM_Managers::EventManager();
    // Only factory slots listen for new orders, so that a guest who starts to wait can be called
    // to a place that is already open.
    if (factorySlot && events) events->OrderActivated.Connect(this, &OrderTargetSlot::MoveUp);
}

bool OrderTargetSlot::IsFree() const {
    return !orderTarget && object->IsActive();
}

void OrderTargetSlot::Take(TM_OrderTarget& place) {
    orderTarget = place;
    place.spawnPoint = spawnPoint;
    place.despawnPoint = despawnPoint;
    place.queueTargets = queueTargets;
    Put(place, node);
    // The service point takes its node from the one beside this slot; if either is missing, it
    // keeps the node it had.
    if (place.ServicePoint())
        if (const auto* const own = object->Get<TM_ServicePoint>()) Put(*place.ServicePoint(), own->node);
    const auto spots = object->GetAll<TM_FollowerTarget>();
    const auto seats = place.FollowerTargets();
    // Spots and seats are paired by order. With two spots and three seats, the third seat keeps
    // its old node.
    for (std::size_t i = 0; i < std::min(spots.size(), seats.size()); ++i) Put(*seats[i], spots[i]->node);
}

void OrderTargetSlot::Leave(const TM_OrderTarget& place) {
    // A place that leaves late must not free the slot if another has taken it since.
    if (orderTarget == &place) orderTarget = nullptr;
}

void OrderTargetSlot::Clear() {
    // The link is emptied before the place is destroyed, so the slot is free at once. Other places
    // are only let go, since just those of a factory slot are made for it.
    const Ref<TM_OrderTarget> place = std::exchange(orderTarget, nullptr);
    if (place && factorySlot) place->object->Destroy();
}

void OrderTargetSlot::Open() const {
    if (!orderTarget) return;
    // The place must be active before its floor is added and its guest is called, so these steps
    // keep their order.
    orderTarget->object->SetActive(true);
    if (const auto play = TM_Managers::GameplayCore()) TM_PlayerController::AddFloorTo(*play);
    orderTarget->CallCustomerFromQueue();
}

/// Somebody has come to wait, perhaps for just this place.
void OrderTargetSlot::MoveUp(TM_Order*) {
    // A place that isn't active yet is passed over; Open calls its first guest later.
    if (orderTarget && orderTarget->IsActive()) orderTarget->CallCustomerFromQueue();
}

void OrderTargetSlot::Update() {
    if (!factorySlot || !releaseBeforeConsume || !orderTarget) return;
    const TM_Customer* const guest = orderTarget->Customer;
    // Relies on the order of the actions: Consume and whatever is listed after it count as served.
    // Only the link is dropped, so the place and its guest stay while the slot can already take
    // the next one.
    if (guest && guest->CurrentAction() >= TM_Customer::Action::Consume) orderTarget = nullptr;
}

}  // namespace TimeManagement
