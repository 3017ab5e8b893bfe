#include "game/mechanics/BaseAudioManager.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/flow/ROOT_GameInitializer.h"

namespace Mechanics {

DESCRIBE(BaseAudioManager) {}

Routine BaseAudioManager::Begin() {
    co_await Until([] {
        const Root::ROOT_GameInitializer* const start = Root::Managers::GameInitializer();
        return start && start->ManagersPrefabsLoaded;
    });
    Init();
}

}  // namespace Mechanics
