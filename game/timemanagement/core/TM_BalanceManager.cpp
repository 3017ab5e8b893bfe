/*
 * Looks up a guest's thinking time and loss of patience, first in the level's customer sheet by
 * name, then in the general balance values. The sheet may be missing, or may lack the guest; both
 * lead to the general value.
 */
#include "game/timemanagement/core/TM_BalanceManager.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_BalanceManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/core/TM_MasterValuesNames.h"
#include "game/timemanagement/core/tables/TM_CustomerSheet.h"
#include "game/timemanagement/floor/Floor.h"

namespace TimeManagement {

using Names = TM_MasterValuesNames;

DESCRIBE(TM_BalanceManager) {}
TM_LOCATED_AS(BalanceManager, TM_BalanceManager)

float TM_BalanceManager::GetThinkingTime(const std::string& customerName, const Object& customer) const {
    const TM_CustomerSheet* const table = Floor::Now()->CustomerSheet();
    float own = 0;
    // The sheet's value is returned as it stands; own is read only after the lookup has succeeded.
    return table && table->TryGetThinkingTime(customerName, own)
               ? own
               : Root::Managers::BalanceManager()->GetValueForObject(Names::CUSTOMER_THINK_TIME, customer);
}

float TM_BalanceManager::GetSatisfactionDropSpeed(const std::string& customerName) const {
    const TM_CustomerSheet* const table = Floor::Now()->CustomerSheet();
    float own = 0;
    // Here the sheet's value replaces only the base: ApplyModifiers still works on it under the
    // same name as the general value.
    return table && table->TryGetSatisfactionDropSpeed(customerName, own)
               ? Root::Managers::BalanceManager()->ApplyModifiers(Names::ORDER_SATISFACTION_DROP_SPEED, own)
               : Balance(Names::ORDER_SATISFACTION_DROP_SPEED);
}

}  // namespace TimeManagement
