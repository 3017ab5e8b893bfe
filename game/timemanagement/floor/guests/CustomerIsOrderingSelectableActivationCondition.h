#pragma once

#include "engine/scene/Component.h"
#include "game/ui/selection/SelectableStation.h"

namespace TimeManagement {

class TM_OrderTarget;

/// Stands beside a place that players choose by gamepad, and lets them only while its guest orders.
class CustomerIsOrderingSelectableActivationCondition : public Component,
                                                        public Root::ISelectableActivationCondition {
    DESCRIBED(CustomerIsOrderingSelectableActivationCondition, Component)
public:
    void Started() override;
    bool ConditionIsMet() const override;

private:
    Ref<TM_OrderTarget> _orderTarget;
};

}  // namespace TimeManagement
