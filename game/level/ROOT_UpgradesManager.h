#pragma once

#include "engine/scene/Component.h"

namespace Root {

/// Keeps the upgrades that were bought, and their badges. There are none yet.
class ROOT_UpgradesManager : public engine::Component {
    DESCRIBED(ROOT_UpgradesManager, engine::Component)
public:
    void ClearUpgradeNotifications() {}
};

}  // namespace Root
