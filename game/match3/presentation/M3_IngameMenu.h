#pragma once

#include "game/match3/presentation/M3_HUD.h"
#include "game/mechanics/BaseIngameMenu.h"

namespace Match3 {

/// The menu in a match-3 level, with the HUD in two layouts.
class M3_IngameMenu : public Mechanics::BaseIngameMenu<M3_HUD> {
    DESCRIBED(M3_IngameMenu, Mechanics::BaseIngameMenu<M3_HUD>)
public:
    bool HandlesFadeInOnStart() const override { return true; }

    void ShowHudVerticalLeft() override;
    void ShowHudHorizontalBottom() override;
};

}  // namespace Match3
