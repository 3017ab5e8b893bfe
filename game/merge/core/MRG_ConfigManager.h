#pragma once

#include "game/mechanics/BaseConfigManager.h"

namespace Merge {

class MRG_MainConfig;
class MRG_UIConfig;

/// Hands out the merge genre's configuration objects, which come by themselves.
class MRG_ConfigManager : public Mechanics::BaseConfigManager {
    DESCRIBED(MRG_ConfigManager, Mechanics::BaseConfigManager)
public:
    Ref<MRG_MainConfig> MainConfig;
    Ref<MRG_UIConfig> UIConfig;
};

}  // namespace Merge
