#pragma once

#include "game/Forward.h"
#include "game/level/upgrades/ROOT_UpgradesShopView.h"
#include "game/ui/StateWithView.h"

namespace Root {

/// The shop with a location's upgrades, over the screen that it was opened from. What was bought works at once.
class ROOT_UpgradesShopState : public StateWithView<ROOT_UpgradesShopView> {
    DESCRIBED(ROOT_UpgradesShopState, State)
public:
    Routine Init() override;
    void Clear() override;
    void OnTransition() override;
};

}  // namespace Root
