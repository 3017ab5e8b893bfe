#pragma once

#include "game/level/upgrades/BaseUpgradesConfig.h"

namespace TimeManagement {

/// The upgrades of the places where guests are served.
class TM_UpgradesConfig : public Mechanics::BaseUpgradesConfig {
    DESCRIBED(TM_UpgradesConfig, Mechanics::BaseUpgradesConfig)
};

}  // namespace TimeManagement
