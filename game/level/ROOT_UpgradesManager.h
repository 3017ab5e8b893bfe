#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// Keeps the upgrades that were bought, and their badges. There are none yet.
class ROOT_UpgradesManager : public Component {
    DESCRIBED(ROOT_UpgradesManager, Component)
public:
    void ClearUpgradeNotifications() {}
};

}  // namespace Root
