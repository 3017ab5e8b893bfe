/*
 * Keeps the main configurations in their order of arrival and hands out the latest that still
 * exists, so an earlier one counts again once a later one is gone.
 */
#include "game/match3/core/M3_ConfigManager.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "game/match3/core/M3_Managers.h"

namespace Match3 {

M3_LOCATED_AS(ConfigManager, M3_ConfigManager)

DESCRIBE(M3_ConfigManager) {}

Ref<M3_MainConfig> M3_ConfigManager::MainConfig() const {
    const auto last =
        std::find_if(configs.rbegin(), configs.rend(), [](const auto& config) { return bool(config); });
    // Null when the list is empty or holds nothing but null references.
    return last == configs.rend() ? nullptr : *last;
}

void M3_ConfigManager::SetMainConfig(M3_MainConfig& config) {
    // Entries that have become null are dropped here, so the list doesn't grow with every level.
    std::erase(configs, nullptr);
    configs.emplace_back(config);
}

}  // namespace Match3
