#pragma once

#include <functional>
#include <vector>

#include "game/timemanagement/floor/service/TM_PathTarget.h"

namespace TimeManagement {

class Follower;
class Item;
class TM_Customer;
class TM_FollowerTarget;

/// A place that one guest at a time can hold: a door, a spot to wait, a table. It is held from the moment the guest
/// sets out for it.
class TM_CustomerTarget : public TM_PathTarget {
    DESCRIBED(TM_CustomerTarget, TM_PathTarget)
public:
    Ref<Item> key;  ///< from a queue only a guest with the same one comes here
    Ref<TM_Customer> Customer;

    virtual bool IsReserved() const { return Customer; }
    virtual void Reserve(TM_Customer& customer);
    virtual void TryRelease() { Customer = nullptr; }

    void Interact(Root::ROOT_PathWalker& walker, std::function<void()> onFinish) override;
    /// One of the guest's company is here too.
    virtual void FollowerInteract(Follower& follower, const TM_FollowerTarget& followerTarget);
    /// What the guest here still waits for.
    virtual std::vector<Ref<Item>> GetOrderItems() const { return {}; }

    /// For each of a guest's company where to stand.
    std::vector<TM_FollowerTarget*> FollowerTargets() const;
    Color DebugMaterial() const override;
};

}  // namespace TimeManagement
