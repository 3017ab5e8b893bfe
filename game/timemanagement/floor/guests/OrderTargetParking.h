#pragma once

#include <deque>
#include <vector>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace TimeManagement {

class OrderTargetSlot;
class TM_OrderTargetBoat;

/// Where boats come back to. Each waits until one of its slots is free, and docks there.
class OrderTargetParking : public Component {
    DESCRIBED(OrderTargetParking, Component)
public:
    std::vector<Ref<OrderTargetSlot>> orderTargetSlots;  ///< the first free one is taken
    std::deque<Ref<TM_OrderTargetBoat>> orderTargets;    ///< those that wait

    void Update() override;

private:
    static Routine CallOrderTarget(Ref<TM_OrderTargetBoat> boat, Ref<OrderTargetSlot> slot);
};

}  // namespace TimeManagement
