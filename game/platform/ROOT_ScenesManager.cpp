#include "game/platform/ROOT_ScenesManager.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"

namespace Root {

LOCATED_AS(ScenesManager, ROOT_ScenesManager)
DESCRIBE(ROOT_ScenesManager) {}

bool ROOT_ScenesManager::TryGetCurrentLocationName(std::string& locationName) const {
    locationName.clear();
    return false;
}

}  // namespace Root
