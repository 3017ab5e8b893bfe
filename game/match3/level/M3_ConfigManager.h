#pragma once

#include "game/mechanics/BaseConfigManager.h"

namespace Match3 {

class M3_MainConfig;

/// Hands out the genre's configuration.
class M3_ConfigManager : public Mechanics::BaseConfigManager {
    DESCRIBED(M3_ConfigManager, Mechanics::BaseConfigManager)
public:
    M3_MainConfig* MainConfig() const;

private:
    mutable Ref<M3_MainConfig> mainConfig;
};

}  // namespace Match3
