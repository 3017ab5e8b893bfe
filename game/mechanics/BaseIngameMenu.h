#pragma once

#include "game/mechanics/GenreIngameMenu.h"
#include "game/ui/level/ROOT_HUD.h"

namespace Mechanics {

/// The base of a genre's menu in a level, by the class of its HUD.
template <class THUDType>
class BaseIngameMenu : public GenreIngameMenu {
public:
    /// None until one was shown.
    THUDType* CurrentHUD() const { return static_cast<THUDType*>(currentHUD.Get()); }
    THUDType* HudVertical() const { return static_cast<THUDType*>(hudVertical.Get()); }
    THUDType* HudHorizontal() const { return static_cast<THUDType*>(hudHorizontal.Get()); }

protected:
    bool IsOwnHUD(const Root::ROOT_HUD& hud) const override { return dynamic_cast<const THUDType*>(&hud); }
};

}  // namespace Mechanics
