#include "game/mechanics/BaseConfigManager.h"

#include "engine/data/Describe.h"
#include "game/core/MechanicsModel.h"
#include "game/mechanics/BaseBalanceConfig.h"
#include "game/mechanics/BaseUpgradesConfig.h"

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
    if (!balanceConfig) balanceConfig = config;
}

BaseUpgradesConfig* BaseConfigManager::UpgradesConfig() const {
    return upgradesConfig;
}
void BaseConfigManager::SetUpgradesConfig(BaseUpgradesConfig* config) {
    if (!upgradesConfig) upgradesConfig = config;
}

}  // namespace Mechanics
