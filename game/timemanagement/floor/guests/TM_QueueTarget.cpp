/*
 * Handles the spots where guests wait as a tree of links, each spot pointing at those behind it.
 * The searches walk that tree depth first and compare Depth, so PrepareQueueData has to hand out
 * the depths before a nearest or last spot is asked for. CutCircles removes links that lead back,
 * because the other walks have no guard of their own against a loop. A guest who arrives at a spot
 * may lose patience from then on, and shows the key it brings.
 */
#include "game/timemanagement/floor/guests/TM_QueueTarget.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Report.h"
#include "game/timeline/actors/ROOT_Actor.h"
#include "game/timeline/bubbles/ROOT_BubbleShowData.h"
#include "game/timemanagement/floor/guests/Follower.h"
#include "game/timemanagement/floor/guests/Queue.h"
#include "game/timemanagement/floor/guests/TM_Customer.h"
#include "game/timemanagement/floor/guests/TM_FollowerTarget.h"
#include "game/timemanagement/floor/guests/TM_Order.h"
#include "game/timemanagement/floor/guests/TM_OrderTarget.h"
#include "game/timemanagement/floor/service/Item.h"

namespace TimeManagement {

DESCRIBE(TM_QueueTarget) {
    FIELDS(queueTargets, useLocalDespawnPoints, queueAnimation);
}

void TM_QueueTarget::Started() {
    TM_CustomerTarget::Started();
    // An empty entry is reported but stays in the list, which is why the walks below test each
    // link before they use it.
    if (std::ranges::find(queueTargets, nullptr) != queueTargets.end())
        Root::Report::InspectorError("{0} contains empty element. Remove it or assign proper queue target",
                                     object->Name());
}

// One for the guest and one for each follower target: two of those give 3, none gives 1, and then
// FollowersAllowed is false.
int TM_QueueTarget::Capacity() const {
    return static_cast<int>(FollowerTargets().size()) + 1;
}

// The spots

void TM_QueueTarget::CutCircles(std::vector<const TM_QueueTarget*>& way) {
    // The way includes this spot itself, so a link from a spot to itself is cut as well.
    way.push_back(this);
    std::erase_if(queueTargets, [&](const Ref<TM_QueueTarget>& next) {
        const bool leadsBack = next && std::ranges::find(way, next.Get()) != way.end();
        if (leadsBack)
            Root::Report::InspectorError("{0} leads back to {1}: the queue ends here", object->Name(),
                                         next->object->Name());
        return leadsBack;
    });
    // Safe to descend only now that the links back are gone; with them the recursion would not
    // end.
    for (const Ref<TM_QueueTarget>& next : queueTargets)
        if (next) next->CutCircles(way);
    // Only spots on the present way count as a circle. One that two branches share has to be
    // reachable from both, so each spot takes itself off again.
    way.pop_back();
}

void TM_QueueTarget::PrepareQueueData(Queue& queue) {
    for (const Ref<TM_QueueTarget>& next : queueTargets) {
        if (!next) continue;
        // Counted from the depth of this spot: with 0 here the next gets 1, and the one behind it
        // 2. A spot shared by several branches keeps the depth of the last walk that reached it.
        next->Depth = Depth + 1;
        queue.Add(*next);
        next->PrepareQueueData(queue);
    }
}

TM_QueueTarget* TM_QueueTarget::GetLastQueueTarget() {
    TM_QueueTarget* last = this;
    for (const Ref<TM_QueueTarget>& next : queueTargets) {
        TM_QueueTarget* const found = next && next->IsActive() ? next->GetLastQueueTarget() : nullptr;
        // At equal depth the later branch wins. The result can be this spot itself, and it may be
        // free or taken.
        if (found && found->Depth >= last->Depth) last = found;
    }
    return last;
}

TM_QueueTarget* TM_QueueTarget::GetFreeQueueTarget(bool includeSelf) {
    if (includeSelf && CanBeTaken()) return this;
    TM_QueueTarget* nearest = nullptr;
    for (const Ref<TM_QueueTarget>& next : queueTargets) {
        TM_QueueTarget* const found = next && next->IsActive() ? next->GetFreeQueueTarget(true) : nullptr;
        // At equal depth the earlier branch wins, so the order of queueTargets decides. An
        // inactive spot hides all that is behind it.
        if (found && (!nearest || found->Depth < nearest->Depth)) nearest = found;
    }
    return nearest;
}

bool TM_QueueTarget::QueueContainsTarget(const TM_QueueTarget& target) const {
    // Inactive spots count here, unlike in the two searches above.
    return &target == this || std::ranges::any_of(queueTargets, [&](const Ref<TM_QueueTarget>& next) {
        return next && next->QueueContainsTarget(target);
    });
}

void TM_QueueTarget::ClearQueueTarget() {
    TM_QueueTarget* const last = GetLastQueueTarget();
    const Ref<TM_Customer> latest = last->Customer;
    // Nothing to clear when the last spot is free, or when its guest already has a place with a
    // queueDestination.
    if (!last->IsReserved() || (latest && latest->OrderTarget() && latest->OrderTarget()->queueDestination)) return;
    if (latest) latest->MakeRoom();
    last->TryRelease();
}

// Who waits here

void TM_QueueTarget::Interact(Root::ROOT_PathWalker& walker, std::function<void()>) {
    if (Customer) {
        Customer->patience.AllowSatisfactionDrop(true);
        if (!queueAnimation.empty()) {
            if (walker.Actor()) walker.Actor()->UseHurtIdleAnimation = true;
            Customer->PlayAnimation(queueAnimation);
        }
        if (Customer->Key()) {
            Customer->ShowBubble(
                {.Argument = Ref<Sprite>(Customer->Key()->InventorySprite()), .Type = Root::BubbleType::Hearts});
            // Reached only with a key: a guest without one gets neither bubble nor activation from
            // this spot.
            if (Customer->Order()) Customer->Order()->Activate();
        }
    }
    walker.Idle("");
}

void TM_QueueTarget::FollowerInteract(Follower& follower, const TM_FollowerTarget&) {
    if (!queueAnimation.empty() && follower.Actor()) follower.Actor()->UseHurtIdleAnimation = true;
    follower.Idle("");
}

std::vector<Ref<Item>> TM_QueueTarget::GetOrderItems() const {
    if (!Customer || !Customer->Key()) return {};
    return {Customer->Key()};
}

}  // namespace TimeManagement
