#pragma once

#include <string>
#include <vector>

#include "game/timemanagement/floor/service/OperativeTarget.h"

namespace Root {
class ROOT_Actor;
}

namespace TimeManagement {

class TM_Customer;
class TM_OrderTarget;

/// The cash desk. A worker who comes here takes the money of all who wait in its lines, one after the other; the
/// more in one visit, the higher the bonus.
class TM_CheckoutRegister : public OperativeTarget {
    DESCRIBED(TM_CheckoutRegister, OperativeTarget)
public:
    struct SceneObjectState {
        RECORD(SceneObjectState)
        Ref<Object> sceneObject;
        bool state = false;
    };
    using Customers = std::vector<Ref<TM_Customer>>;

    bool animate = false;  ///< somebody sits there who works, rests and falls asleep
    std::string workAnimation = "work";
    std::string sleepAnimation = "sleep";
    float sleepDelay = 2;
    std::vector<SceneObjectState> statesWhenGoingToDespawn;  ///< a door that is open while guests leave
    bool changeStatesOnlyForGlobalDespawn = false;
    Ref<Object> bubblePointForComboLabels;

    void Created() override;
    void Enabled() override;
    void Interact(Root::ROOT_PathWalker& walker, Callback onFinish) override;

    /// The place that guests are sent to; its queue's first spots are the lines where they pay.
    TM_OrderTarget* OrderTarget() const { return orderTarget; }
    const std::vector<Ref<TM_OrderTarget>>& CheckoutLines() const { return _checkoutLines; }
    bool IsCheckoutLine(const TM_OrderTarget* place) const;
    std::vector<TM_OrderTarget*> CheckoutLinesWithCustomersToCheckout() const;
    Customers CustomersToCheckout() const;
    /// Somebody has left: the others move up.
    void UpdateQueue() const;
    /// Somebody sets out for a door, or is out.
    void CheckForDespawnStateChange();

protected:
    std::vector<engine::Drawable*> MeshRenderersToBlink() const override;

private:
    void CallThoseOnTheirWay() const;
    Customers CustomersOf(const TM_Operative& worker) const;
    Routine TakePayments(Ref<TM_Operative> worker, Customers customers, Callback onFinish);
    void Take(TM_Operative& worker, TM_Customer& customer);
    void EarnCombo() const;
    void FallAsleepLater();
    bool AnyCustomerGoingToDespawn() const;

    Ref<TM_OrderTarget> orderTarget;
    std::vector<Ref<TM_OrderTarget>> _checkoutLines;
    Ref<Root::ROOT_Actor> _actorComponent;
    int _customerCounter = 0;  ///< paid in this visit
    bool _previousDespawnState = false;
    Running fallingAsleep;
};

}  // namespace TimeManagement
