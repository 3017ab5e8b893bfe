#pragma once

#include <vector>

#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/timemanagement/floor/guests/PlaceSwitches.h"

namespace Root {
class ROOT_MovementGraphNode;
}  // namespace Root

namespace TimeManagement {

class OrderTerminal;
class TM_CustomerTarget;
class TM_Order;
class TM_OrderTarget;
class TM_QueueTarget;

/// Room for a guests' place that comes and goes: a boat that docks, a corner that is furnished for somebody. It
/// lends the place its node, its doors and its queue. Beside it lie a service point, which says how the place is
/// served, and a spot for each of a guest's company.
class OrderTargetSlot : public Component {
    DESCRIBED(OrderTargetSlot, Component)
public:
    Ref<TM_OrderTarget> orderTarget;  ///< the one that is here now
    Ref<TM_CustomerTarget> spawnPoint;
    Ref<TM_CustomerTarget> despawnPoint;
    std::vector<Ref<TM_QueueTarget>> queueTargets;
    Ref<Root::ROOT_MovementGraphNode> node;
    bool factorySlot = false;  ///< places are made for it, and go with the level
    Ref<OrderTerminal> terminal;
    std::vector<ActionObject> actionObjects;
    Ref<Object> queueSpot;              ///< from where a boat comes
    bool releaseBeforeConsume = false;  ///< a made place leaves room for the next one once its guest is served

    void Created() override;
    void Update() override;

    bool IsFree() const;
    void Take(TM_OrderTarget& place);
    /// The place is somewhere else now.
    void Leave(const TM_OrderTarget& place);
    /// Before another run of the level.
    void Clear();
    /// For the animation with which a place appears.
    void OnSpawnAnimationEnd() { Open(); }
    /// The place takes its first guest.
    void Open() const;

private:
    void MoveUp(TM_Order* order);
};

}  // namespace TimeManagement
