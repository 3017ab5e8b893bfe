#pragma once

#include <string>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// Leads from the map to the shop of a place, once its page is open to the player.
class ROOT_GoToUpgradesShopView : public Component {
    DESCRIBED(ROOT_GoToUpgradesShopView, Component)
public:
    std::string locationName;

    void Created() override;
    void Enabled() override;
    void SetUpLocationName(const std::string& location) { locationName = location; }
    bool DoesLocationExist() const;
    void ShowLocationUpgradesShop();
};

}  // namespace Root
