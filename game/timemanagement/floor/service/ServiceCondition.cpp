/*
 * Tells whether a stock condition holds, by comparing the stocker's present count with zero, its
 * maximum or targetCount. The base condition is met unless a subclass overrides it.
 */
#include "game/timemanagement/floor/service/ServiceCondition.h"

#include "engine/data/Describe.h"
#include "game/timemanagement/floor/service/TM_Stocker.h"

namespace TimeManagement {

DESCRIBE(ServiceCondition) {}
DESCRIBE(ServiceConditionStocker) {
    FIELDS(stocker, targetCount, conditionType);
}

bool ServiceConditionStocker::CheckIfMet() const {
    // A condition without a stocker counts as met.
    if (!stocker) return true;
    const int count = stocker->Count();
    switch (conditionType) {
        case ConditionType::Empty: return count == 0;
        case ConditionType::Full: return count == stocker->MaxCount();
        case ConditionType::EqualsTargetCount: return count == targetCount;
        // With a count and a target of 3 this is false, while NotLessThanTargetCount is true.
        case ConditionType::GreaterThanTargetCount: return count > targetCount;
        case ConditionType::LessThanTargetCount: return count < targetCount;
        case ConditionType::NotEmpty: return count != 0;
        case ConditionType::NotFull: return count != stocker->MaxCount();
        case ConditionType::NotEqualsTargetCount: return count != targetCount;
        case ConditionType::NotGreaterThanTargetCount: return count <= targetCount;
        case ConditionType::NotLessThanTargetCount: return count >= targetCount;
    }
    // Reached only by a value outside the enumerators.
    return true;
}

}  // namespace TimeManagement
