#include "game/platform/ROOT_AssetsManager.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"

namespace Root {

LOCATED_AS(AssetsManager, ROOT_AssetsManager)
DESCRIBE(ROOT_AssetsManager) {}

engine::Routine ROOT_AssetsManager::PrepareAssetsForContent(std::string) {
    co_return;
}

}  // namespace Root
