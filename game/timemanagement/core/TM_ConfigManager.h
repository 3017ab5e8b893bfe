#pragma once

#include "game/mechanics/BaseConfigManager.h"

namespace TimeManagement {

class TM_MainConfig;

/// Hands out the genre's configuration objects, which come by themselves.
class TM_ConfigManager : public Mechanics::BaseConfigManager {
    DESCRIBED(TM_ConfigManager, Mechanics::BaseConfigManager)
public:
    Ref<TM_MainConfig> MainConfig;
};

}  // namespace TimeManagement
