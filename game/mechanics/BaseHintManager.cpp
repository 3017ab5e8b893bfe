/*
 * Enters the genre's hint manager in the shared model when the component starts.
 */
#include "game/mechanics/BaseHintManager.h"

#include "engine/data/Describe.h"
#include "game/core/genre/MechanicsModel.h"

namespace Mechanics {

DESCRIBE(BaseHintManager) {}

void BaseHintManager::Started() {
    Model().HintManager = this;
}

}  // namespace Mechanics
