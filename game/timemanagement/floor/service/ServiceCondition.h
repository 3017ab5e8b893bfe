#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace TimeManagement {

class TM_Stocker;

/// Beside a service point: guests are served there only while all of its conditions hold.
class ServiceCondition : public Component {
    DESCRIBED(ServiceCondition, Component)
public:
    virtual bool CheckIfMet() const { return true; }
};

/// A certain stock has so much.
class ServiceConditionStocker : public ServiceCondition {
    DESCRIBED(ServiceConditionStocker, ServiceCondition)
public:
    enum class ConditionType {
        Empty = 0,
        Full = 1,
        EqualsTargetCount = 2,
        GreaterThanTargetCount = 3,
        LessThanTargetCount = 4,
        NotEmpty = 5,
        NotFull = 6,
        NotEqualsTargetCount = 7,
        NotGreaterThanTargetCount = 8,
        NotLessThanTargetCount = 9,
    };

    Ref<TM_Stocker> stocker;
    int targetCount = 0;
    ConditionType conditionType = ConditionType::Empty;

    bool CheckIfMet() const override;
};

}  // namespace TimeManagement
