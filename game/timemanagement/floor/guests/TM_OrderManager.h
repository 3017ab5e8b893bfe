#pragma once

#include <vector>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace TimeManagement {

class Item;
class TM_CheckoutRegister;
class TM_Customer;
class TM_Order;
class TM_OrderTarget;
class TM_QueueTarget;

/// Knows all guests of a level with their orders, the places where they are served, and the goods on their way to
/// them. It counts how long each order has been waited for.
class TM_OrderManager : public Component {
    DESCRIBED(TM_OrderManager, Component)
public:
    using Orders = std::vector<Ref<TM_Order>>;
    using Places = std::vector<TM_OrderTarget*>;

    std::vector<Ref<TM_OrderTarget>> orderPoints;
    std::vector<Ref<TM_Customer>> customers;
    Orders orders;
    int orderCount = 0;  ///< made since the level began
    std::vector<Ref<Item>> currentlyDeliveringItems;
    std::vector<Ref<Item>> deliveredItems;
    Ref<TM_CheckoutRegister> checkoutRegister;

    void Init(bool collectOrderTargets);

    void AddOrder(TM_Order& order);
    void RemoveOrder(TM_Order& order);
    void RemoveLongAwaitingOrder(TM_Order& order);
    /// The one that has been shown for longest; none when there is none.
    TM_Order* TakeLongAwaitingOrder();
    std::vector<TM_Order*> GetActiveOrders() const;
    TM_Order* FindActiveOrderContainingItem(const Item* item) const;
    /// Those for which a guest may wait at this spot.
    Places GetOrderTargetsByQueueTarget(const TM_QueueTarget& spot) const;
    /// Those whom hints may point at. A row can leave its guests out; the game's own player still sees them.
    std::vector<TM_Customer*> HintableCustomers() const;
    void OnItemDelivered(Item& item);

    void Update() override;

private:
    Orders longAwaitingOrders;
};

}  // namespace TimeManagement
