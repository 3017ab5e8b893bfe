#pragma once

#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Mechanics {
class BaseUpgradesConfig;
}

namespace Root {

class ROOT_UpgradeData;

/// What a player's upgrades do in every genre: a good that was used often can be raised from stage to stage, and
/// things bought for a place adorn it. Each changes a balance value. The genre shows them in the scene.
class ROOT_UpgradesManager : public Component {
    DESCRIBED(ROOT_UpgradesManager, Component)
public:
    void Started() override;

    /// Of the genre that is played; none for one without upgrades.
    static const Mechanics::BaseUpgradesConfig* CurrentMechanicUpgradesConfig();
    /// All stages, at the present place, that change the look of the thing of this name.
    static std::vector<const ROOT_UpgradeData*> ItemUpgradesByItemName(const std::string& itemName);
    void ClearUpgradeNotifications() {}

private:
    Routine Subscribe();
    /// For the run that begins.
    void AddUpgradesModifiersToBalanceSystem();
};

}  // namespace Root
