/*
 * Enters the genre's inventory manager in the shared model when the component starts.
 */
#include "game/mechanics/BasePlayerInventoryManager.h"

#include "engine/data/Describe.h"
#include "game/core/genre/MechanicsModel.h"

namespace Mechanics {

DESCRIBE(BasePlayerInventoryManager) {}

void BasePlayerInventoryManager::Started() {
    Model().PlayerInventoryManager = this;
}

}  // namespace Mechanics
