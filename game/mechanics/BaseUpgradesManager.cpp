/*
 * Enters the upgrades manager in the shared model, and only then calls the genre's Init().
 */
#include "game/mechanics/BaseUpgradesManager.h"

#include "engine/data/Describe.h"
#include "game/core/genre/MechanicsModel.h"

namespace Mechanics {

DESCRIBE(BaseUpgradesManager) {}

void BaseUpgradesManager::Started() {
    Model().UpgradesManager = this;
    Init();
}

}  // namespace Mechanics
