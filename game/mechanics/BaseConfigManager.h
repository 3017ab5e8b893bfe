#pragma once

#include "game/core/genre/IConfigManager.h"
#include "game/core/genre/MechanicComponent.h"

namespace Mechanics {

/// Hands out a genre's configuration objects, which come by themselves. The first of each kind stays.
class BaseConfigManager : public MechanicComponent, public IConfigManager {
    DESCRIBED(BaseConfigManager, MechanicComponent)
public:
    Ref<BaseBalanceConfig> balanceConfig;
    Ref<BaseUpgradesConfig> upgradesConfig;

    void Started() override;

    BaseBalanceConfig* BalanceConfig() const final;
    void SetBalanceConfig(BaseBalanceConfig* config) final;
    BaseUpgradesConfig* UpgradesConfig() const final;
    void SetUpgradesConfig(BaseUpgradesConfig* config) final;
};

}  // namespace Mechanics
