/*
 * Enters itself in the genre's model as its BalanceManager when it starts.
 */
#include "game/mechanics/BaseBalanceManager.h"

#include "engine/data/Describe.h"
#include "game/core/genre/MechanicsModel.h"

namespace Mechanics {

DESCRIBE(BaseBalanceManager) {}

void BaseBalanceManager::Started() {
    Model().BalanceManager = this;
}

}  // namespace Mechanics
