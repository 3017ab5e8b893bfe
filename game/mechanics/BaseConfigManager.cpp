/*
 * Enters itself in the genre's model and keeps its two configuration objects. BaseBalanceConfig
 * waits for that entry before it hands itself in.
 */
#include "game/mechanics/BaseConfigManager.h"

#include "engine/data/Describe.h"
#include "game/core/genre/MechanicsModel.h"
#include "game/level/upgrades/BaseUpgradesConfig.h"
#include "game/mechanics/BaseBalanceConfig.h"

namespace Mechanics {

DESCRIBE(BaseConfigManager) {
    FIELDS(balanceConfig, upgradesConfig);
}

void BaseConfigManager::Started() {
    Model().ConfigManager = this;
}

BaseBalanceConfig* BaseConfigManager::BalanceConfig() const {
    return balanceConfig;
}
void BaseConfigManager::SetBalanceConfig(BaseBalanceConfig* config) {
    // A config already in the field wins, and a later one is dropped without a report.
    if (!balanceConfig) balanceConfig = config;
}

BaseUpgradesConfig* BaseConfigManager::UpgradesConfig() const {
    return upgradesConfig;
}
void BaseConfigManager::SetUpgradesConfig(BaseUpgradesConfig* config) {
    if (!upgradesConfig) upgradesConfig = config;
}

}  // namespace Mechanics
