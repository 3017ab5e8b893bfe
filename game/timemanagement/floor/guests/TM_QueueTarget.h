#pragma once

#include <string>
#include <vector>

#include "game/timemanagement/floor/guests/TM_CustomerTarget.h"

namespace TimeManagement {

class Queue;

/// A spot where guests wait for a place. The place is the first spot of its queue, and each spot knows those right
/// behind it, so that queues can branch, and places can share one.
class TM_QueueTarget : public TM_CustomerTarget {
    DESCRIBED(TM_QueueTarget, TM_CustomerTarget)
public:
    /// Right behind this one; the first free one is taken. Those that a level doesn't have are passed over.
    std::vector<Ref<TM_QueueTarget>> queueTargets;
    bool useLocalDespawnPoints = false;  ///< who gives up here leaves through the doors of the place
    std::string queueAnimation;
    int Depth = 0;  ///< how many steps from the place

    int Capacity() const;  ///< a guest with company
    bool FollowersAllowed() const { return Capacity() > 1; }

    /// The one nearest to the place; none when all are taken.
    TM_QueueTarget* GetFreeQueueTarget(bool includeSelf);
    TM_QueueTarget* GetLastQueueTarget();
    /// Whether a spot is this one, or behind it.
    bool QueueContainsTarget(const TM_QueueTarget& target) const;
    /// Whoever came last has to leave, to make room.
    void ClearQueueTarget();

    void Interact(Root::ROOT_PathWalker& walker, std::function<void()> onFinish) override;
    void FollowerInteract(Follower& follower, const TM_FollowerTarget& followerTarget) override;
    std::vector<Ref<Item>> GetOrderItems() const override;

    void Started() override;

protected:
    virtual bool CanBeTaken() const { return !IsReserved(); }
    /// Collects the spots behind this one.
    void PrepareQueueData(Queue& queue);
    /// A spot that leads back to one on the way to it would let people wait for themselves.
    void CutCircles(std::vector<const TM_QueueTarget*>& way);
};

}  // namespace TimeManagement
