#pragma once

#include "game/level/upgrades/ROOT_PreIntroHUD.h"

namespace Root {

/// Over the room before its level begins: there the player also gets to its shop.
class ROOT_UpgradeHUD : public ROOT_PreIntroHUD {
    DESCRIBED(ROOT_UpgradeHUD, ROOT_PreIntroHUD)
public:
    Ref<engine::Button> shopButton;

    void Init() override;
    void Enabled() override;
    void OnShopButtonClick();
};

}  // namespace Root
