#pragma once

#include <vector>

#include "game/match3/core/M3_MainConfig.h"
#include "game/mechanics/BaseConfigManager.h"

namespace Match3 {

/// Hands out the genre's configuration. A level may bring one of its own, which counts until the level is gone.
class M3_ConfigManager : public Mechanics::BaseConfigManager {
    DESCRIBED(M3_ConfigManager, Mechanics::BaseConfigManager)
public:
    Ref<M3_MainConfig> MainConfig() const;
    /// Each comes by itself when it is made.
    void SetMainConfig(M3_MainConfig& config);

private:
    std::vector<Ref<M3_MainConfig>> configs;  ///< the last one counts
};

}  // namespace Match3
