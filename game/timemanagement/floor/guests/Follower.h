#pragma once

#include "game/timeline/walking/ROOT_PathWalker.h"

namespace TimeManagement {

class TM_Customer;
class TM_OrderTarget;

/// Somebody who came with a guest, and does what the guest does.
class Follower : public Root::ROOT_PathWalker {
    DESCRIBED(Follower, Root::ROOT_PathWalker)
public:
    Ref<TM_OrderTarget> orderTarget;  ///< where it sits
    Ref<TM_Customer> customer;

    /// It is out of the door.
    void Despawn();
};

}  // namespace TimeManagement
