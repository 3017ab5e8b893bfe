/*
 * Holds back Init, which derived classes supply, until Managers::AreThere gives true.
 */
#include "game/mechanics/BaseAudioManager.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"

namespace Mechanics {

DESCRIBE(BaseAudioManager) {}

Routine BaseAudioManager::Begin() {
    co_await Until(Root::Managers::AreThere);
    Init();
}

}  // namespace Mechanics
