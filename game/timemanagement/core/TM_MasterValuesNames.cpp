/*
 * Looks a balance value up by its key in the game's shared balance manager, with 0 as the
 * fallback.
 */
#include "game/timemanagement/core/TM_MasterValuesNames.h"

#include "game/core/Managers.h"
#include "game/data/ROOT_BalanceManager.h"

namespace TimeManagement {

float Balance(const char* name) {
    return Root::Managers::BalanceManager()->GetValueFloat(name, 0);
}

}  // namespace TimeManagement
