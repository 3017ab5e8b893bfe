#pragma once

#include <memory>
#include <utility>
#include <vector>

#include "game/Forward.h"

namespace TimeManagement {

class Item;
class TM_CustomerTarget;
class TM_Operative;
class TM_Order;
class TM_OrderTarget;

/// What a guest is here for, and how far it has come: its orders, its places, and the step that comes next. They
/// change by what happens to the guest, and always together. Everybody may read it; only the guest itself moves on.
class Visit {
public:
    enum class Action {
        Occupy = 0,
        Think = 1,
        Order = 2,
        Consume = 3,
        ProceedToCheckout = 4,
        Checkout = 5,
        Leave = 6,
        Despawn = 7,
        ForcedLeave = 8,
    };
    using Places = std::vector<Ref<TM_OrderTarget>>;

    // Steps
    Action NextAction() const { return nextAction; }
    /// The one in progress.
    Action CurrentAction() const;
    bool IsLeaving() const;
    bool CanBeStraightHandled() const;

    // Orders
    const std::vector<std::shared_ptr<TM_Order>>& Orders() const { return orders; }  ///< one after the other
    const Ref<TM_Order>& Order() const { return order; }                             ///< the present one
    int CurrentOrderIndex() const { return currentOrderIndex; }
    int OrdersLeft() const { return static_cast<int>(orders.size()) - currentOrderIndex; }
    bool HasNextOrder() const { return OrdersLeft() > 1; }
    void AddOrder(std::shared_ptr<TM_Order> added);
    /// Who brings one takes only a place with the same one.
    const Ref<Item>& Key() const { return key; }
    void BringKey(const Ref<Item>& brought) { key = brought; }

    // Service
    /// A worker is here, perhaps with the right goods.
    void BeginService(const TM_Operative& worker);
    void EndService() { hasItemNeededForOrder = false; }
    bool HasItemNeededForOrder() const { return hasItemNeededForOrder; }
    void Receive(const Item& good);
    /// For what it received last; 0 when the place leaves that to the balance.
    float TakeNextCustomConsumeTime() { return std::exchange(nextCustomConsumeTime, 0.0F); }
    bool Paid() const { return paid; }

    // Places
    /// It goes there, or is there.
    const Ref<TM_CustomerTarget>& CurrentTarget() const { return currentTarget; }
    /// The same, unless it is a spot to wait.
    const Ref<TM_OrderTarget>& OrderTarget() const { return orderTarget; }
    /// The kinds of all places that it has had, in order.
    const std::vector<int>& VisitedTargetsTypes() const { return visitedTargetsTypes; }
    /// They get dirty when it goes to pay.
    const Places& DirtyTargets() const { return dirtyTargets; }

protected:
    void Plan(Action next) { nextAction = next; }
    void BeginNextAction() { nextAction = static_cast<Action>(static_cast<int>(nextAction) + 1); }

    /// False after the last one. The present one stays until the next is taken up.
    bool TryGetNextOrder() { return ++currentOrderIndex < static_cast<int>(orders.size()); }
    TM_Order& NextOrder() const { return *orders[static_cast<std::size_t>(currentOrderIndex)]; }
    /// The next order wants the same place as the one for which the guest came here, or queues. Where it is may
    /// have another name: a queue has led there, or the place was made for it.
    bool IsAtPlaceOfNextOrder() const;
    void TakeUpOrder();
    void ForgetOrders();
    void Pay() { paid = true; }

    void SetOutFor(TM_CustomerTarget* target);
    /// Somebody chooses where it goes. Until then it keeps its place.
    void AwaitTarget() { currentTarget = nullptr; }
    void TakePlace();
    /// Its place gets dirty now, or if it keeps the place, when it goes to pay.
    void LeaveDirt();
    Ref<TM_OrderTarget> GiveUpPlace() { return std::exchange(orderTarget, nullptr); }
    /// Those that it has kept after it had gone on.
    Places GiveUpKeptPlaces() { return std::exchange(keptTargets, {}); }

private:
    Action nextAction = Action::Occupy;

    std::vector<std::shared_ptr<TM_Order>> orders;
    Ref<TM_Order> order;
    int currentOrderIndex = 0;
    Ref<Item> key;
    bool hasItemNeededForOrder = false;
    float nextCustomConsumeTime = 0;
    bool paid = false;

    Ref<TM_CustomerTarget> currentTarget;
    std::size_t orderOfTarget = 0;  ///< the index of the one that has led it there
    Ref<TM_OrderTarget> orderTarget;
    Places keptTargets;
    Places dirtyTargets;
    std::vector<int> visitedTargetsTypes;
};

}  // namespace TimeManagement
