#pragma once

#include "game/ui/ROOT_View.h"

namespace Root {

/// Sells the upgrades of a location. It has nothing to sell yet.
class ROOT_UpgradesShopView : public ROOT_View {
    DESCRIBED(ROOT_UpgradesShopView, ROOT_View)
protected:
    void OnShow() override {}
    void OnHide() override {}
};

}  // namespace Root
