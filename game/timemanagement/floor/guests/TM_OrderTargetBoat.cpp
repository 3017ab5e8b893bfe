/*
 * Sails a guest and their company away while they consume, and settles the payment when they are
 * back. Consume moves the boat out, lets the distant boat cross the background, then either leaves
 * the boat with an OrderTargetParking or brings it home itself. Hull and passengers are shifted by
 * equal steps, with the guest first in the list of passengers. From Consume until Arrive the guest
 * may not leave, so each way back has to end in Arrive, which also starts the guest's next step.
 */
#include "game/timemanagement/floor/guests/TM_OrderTargetBoat.h"

#include <algorithm>
#include <cmath>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Search.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/data/ROOT_BalanceManager.h"
#include "game/timeline/actors/ROOT_Actor.h"
#include "game/timeline/walking/ROOT_Chair.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/core/TM_MasterValuesNames.h"
#include "game/timemanagement/floor/Floor.h"
#include "game/timemanagement/floor/guests/Follower.h"
#include "game/timemanagement/floor/guests/OrderTargetParking.h"
#include "game/timemanagement/floor/guests/OrderTargetSlot.h"
#include "game/timemanagement/floor/guests/TM_Customer.h"
#include "game/timemanagement/floor/guests/TM_FollowerTarget.h"
#include "game/timemanagement/floor/service/TM_ServicePoint.h"

namespace TimeManagement {

using Action = TM_Customer::Action;
using SkeletonType = Root::ROOT_Actor::SkeletonType;

namespace {

// Searches depth first: a thing, then all below it, then its next sibling. The first match wins,
// and null means there is none.
const Object* FindTagged(const std::vector<Object*>& things, std::string_view tag) {
    for (const Object* const thing : things) {
        if (thing->tag == tag) return thing;
        if (const Object* const found = FindTagged(thing->Children(), tag)) return found;
    }
    return nullptr;
}

}  // namespace

DESCRIBE(TM_OrderTargetBoat) {
    FIELDS(speed, sailingOutDistance, distantBoat);
}

void TM_OrderTargetBoat::Init() {
    // The first Init finds home empty and remembers where the scene has the hull. Later ones put
    // it back first: a boat that began at x 3 and was left at 9 starts at 3 again.
    if (home) Hull().transform.SetWorldPosition(*home);
    home = Hull().transform.WorldPosition();
    // Takes back the mirroring that FaceTowards may have left.
    object->transform.SetScale(1);
    isMoving = false;
    if (distantBoat) distantBoat->SetActive(false);
    TM_OrderTargetOccupiable::Init();
}

/// What all of the boat's pictures belong to.
Object& TM_OrderTargetBoat::Hull() const {
    return object->Parent() ? *object->Parent() : *object;
}

// The guest is first, if there is one. Missing followers are skipped and the others move up, so an
// index here is a seat in the boat, not a position in Followers.
std::vector<Root::ROOT_PathWalker*> TM_OrderTargetBoat::Passengers() const {
    if (!Customer) return {};
    std::vector<Root::ROOT_PathWalker*> aboard{Customer};
    for (const Ref<Follower>& follower : Customer->Followers)
        if (follower) aboard.push_back(follower);
    return aboard;
}

// Getting on and off

void TM_OrderTargetBoat::SitDown(std::size_t chairIndex, Root::ROOT_PathWalker& walker) {
    TM_OrderTargetOccupiable::SitDown(chairIndex, walker);
    if (chairs.empty()) return;
    // Whoever exceeds the chairs shares the last one: with two chairs, indices 0, 1 and 2 give
    // chairs 0, 1 and 1.
    const Ref<Root::ROOT_Chair>& chair = chairs[std::min(chairIndex, chairs.size() - 1)];
    walker.object->transform.SetWorldPosition(chair->object->transform.WorldPosition());
    if (walker.Actor())
        walker.Actor()->SetSkeleton(SkeletonType::Boat, Root::ROOT_Actor::ShouldFlipSkin(chair->direction));
}

void TM_OrderTargetBoat::StandUp(Root::ROOT_PathWalker& walker) {
    // Gives up the Boat skeleton from SitDown before the base class takes over.
    if (walker.Actor()) walker.Actor()->PlayAnimation(SkeletonType::Default, "ambient", true, false);
    TM_OrderTargetOccupiable::StandUp(walker);
}

Routine TM_OrderTargetBoat::Occupy() {
    IsOccupied = true;
    HandleActionObjects(ActionObject::ActionType::Occupy);
    // Only the guest is seated here, on the first chair. There is nothing to wait for, so the next
    // step follows at once.
    SitDown(0, *Customer);
    Customer->PerformNextAction();
    co_return;
}

// The trip

Routine TM_OrderTargetBoat::Consume() {
    const Ref<TM_Customer> customer = Customer;
    HandleActionObjects(ActionObject::ActionType::Consume);
    TM_Managers::EventManager()->OnCustomerConsume(customer);
    customer->HideBubble();
    customer->patience.AllowToLeave(false);  // until they are back
    customer->PlayAnimation("row");
    // Must be noted before the boat moves, since ComeBack returns to it.
    berth = Hull().transform.WorldPosition();
    for (OrderTargetSlot* const slot : engine::FindAll<OrderTargetSlot>()) slot->Leave(*this);
    // Only x changes: from a berth at x 4 and with a distance of -7 the boat sails to -3.
    co_await Move(berth + Vector3(sailingOutDistance, 0, 0));
    co_await DistantBoatMove();
    // With a parking the routine ends here without Arrive, so the guest takes no further step
    // until the boat has been brought back and Arrive is called.
    if (auto* const parking = engine::Find<OrderTargetParking>()) {
        parking->orderTargets.emplace_back(this);
        co_return;
    }
    co_await ComeBack();
}

Routine TM_OrderTargetBoat::ComeBack() {
    co_await Move(berth);
    Arrive();
}

void TM_OrderTargetBoat::ComeBackFrom(const Object& queueSpot, const Object& slot) {
    // Sets the hull alone; where there are chairs, passengers get back onto them in FaceTowards
    // when the next Move starts.
    Hull().transform.SetWorldPosition(queueSpot.transform.WorldPosition());
    if (servicePoint)
        if (auto* const model = slot.Get<TM_ServicePoint>()) {
            servicePoint->SetCleaningServicePointParent(model);
            servicePoint->operativeRole = model->operativeRole;
        }
    const auto seats = FollowerTargets();
    const auto passengers = Passengers();
    for (std::size_t i = 0; i < passengers.size(); ++i) {
        // The guest gets the boat's own node and followers the seats in turn, the last seat
        // serving for any surplus. With two seats, passengers 1, 2 and 3 get seats 0, 1 and 1;
        // without seats everybody gets the boat's node.
        const auto& spot = i == 0 || seats.empty() ? node : seats[std::min(i, seats.size()) - 1]->node;
        passengers[i]->SetNodes(spot, spot);
    }
}

void TM_OrderTargetBoat::Arrive() {
    if (!Customer) return;
    // Allowed again before the next step begins, ending what Consume forbade.
    Customer->patience.AllowToLeave(true);
    Customer->PerformNextAction();
}

Routine TM_OrderTargetBoat::Move(Vector3 target) {
    isMoving = true;
    FaceTowards(target.x);
    while (true) {
        const float left = target.x - Hull().transform.WorldPosition().x;
        const float way = speed * Floor::Delta();
        // The last step is cut to what is left, so the boat can't overshoot. At speed 2 and a
        // delta of 0.1 a step is 0.2; with -0.15 left it shifts by -0.15 and stops.
        if (std::abs(left) <= way) {
            Shift(left);
            break;
        }
        // The boat waits while its guest is inactive; an empty one sails on.
        if (!Customer || Customer->IsActive) Shift(std::copysign(way, left));
        co_await NextFrame();
    }
    // The steps change x only, so y and z of the target are taken over here, for the hull.
    Hull().transform.SetWorldPosition(target);
    isMoving = false;
}

void TM_OrderTargetBoat::Shift(float way) const {
    const auto move = [way](Object& thing) {
        thing.transform.SetWorldPosition(thing.transform.WorldPosition() + Vector3(way, 0, 0));
    };
    move(Hull());
    for (const Root::ROOT_PathWalker* const passenger : Passengers()) move(*passenger->object);
}

/// All turn round, the seats too: who sat in front still does.
void TM_OrderTargetBoat::FaceTowards(float x) {
    const bool sailsRight = x >= Hull().transform.WorldPosition().x;
    // Unmirrored, the boat points left. The scale is set before the chairs' positions are read, so
    // that passengers land on the turned seats.
    object->transform.SetScale(Vector2(sailsRight ? -1.0F : 1.0F, 1));
    const auto passengers = Passengers();
    for (std::size_t i = 0; i < passengers.size(); ++i) {
        if (!chairs.empty())
            passengers[i]->object->transform.SetWorldPosition(
                chairs[std::min(i, chairs.size() - 1)]->object->transform.WorldPosition());
        if (passengers[i]->Actor()) passengers[i]->Actor()->SetSkeleton(SkeletonType::Boat, !sailsRight);
    }
}

Routine TM_OrderTargetBoat::DistantBoatMove() {
    const std::vector<Object*>& scene = object->GetScene()->Roots();
    const Object* const launcher = FindTagged(scene, "DistantBoatLauncher");
    const Object* const catcher = FindTagged(scene, "DistantBoatCatcher");
    if (!launcher) Root::Report::InspectorError("Could not find distant boat launcher object");
    if (!catcher) Root::Report::InspectorError("Could not find distant boat catcher object");
    // Without one of these the crossing is left out and takes no time; the trip itself goes on.
    if (!launcher || !catcher || !distantBoat) co_return;
    const Vector3 from = launcher->transform.WorldPosition();
    const float way = catcher->transform.WorldPosition().x - from.x;
    const float seconds = BalanceValue(TM_MasterValuesNames::BOAT_AWAY_TIME);
    distantBoat->SetActive(true);
    // Position follows the share of time passed: with a way of 10 and 5 seconds, it is 4 along
    // after 2 seconds. A duration of 0 skips the loop, and with it the division. The boat is
    // tested each frame as it may vanish meanwhile.
    for (float time = 0; time < seconds && distantBoat; co_await NextFrame()) {
        distantBoat->transform.SetWorldPosition(from + Vector3(way * time / seconds, 0, 0));
        time += Floor::Delta();
    }
    if (distantBoat) distantBoat->SetActive(false);
}

// Paying

/// Who has had enough on the water leaves without. What they have left dirty on land stays as it is.
Routine TM_OrderTargetBoat::ProceedToCheckout() {
    // Kept apart from Customer, which TryRelease clears.
    const Ref<TM_Customer> customer = Customer;
    HandleActionObjects(ActionObject::ActionType::Checkout);
    if (cleanable) SetDirty(true);
    const bool pays = customer->patience.Satisfaction() > 0;
    if (pays && paymentType == PaymentType::AtDesk) {
        customer->FollowersRelease();
        GoToCheckoutPoint();
        TryRelease();
    } else if (pays && paymentType == PaymentType::Here) {
        StandUp(*customer);
        customer->PerformNextAction();
    } else {
        // Reached with Auto or None, and with every payment type once satisfaction is down to 0.
        // Only Auto with some satisfaction left pays, and all of them go by ForcedLeave, contented
        // guests too.
        if (pays && paymentType == PaymentType::Auto) customer->Pay(!dontPlayCashMachineSound);
        customer->PerformAction(Action::ForcedLeave);
    }
    co_return;
}

}  // namespace TimeManagement
