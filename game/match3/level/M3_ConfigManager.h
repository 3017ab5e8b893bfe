#pragma once

#include "game/match3/level/M3_MainConfig.h"
#include "game/mechanics/BaseConfigManager.h"

namespace Match3 {

/// Hands out the genre's configuration, which comes by itself when it is made.
class M3_ConfigManager : public Mechanics::BaseConfigManager {
    DESCRIBED(M3_ConfigManager, Mechanics::BaseConfigManager)
public:
    Ref<M3_MainConfig> MainConfig;
};

}  // namespace Match3
