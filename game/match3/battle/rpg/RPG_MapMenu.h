#pragma once

#include "game/meta/map/ROOT_MapMenu.h"

namespace RPG {

/// Over the map of a game of duels: how much experience the character has.
class RPG_MapMenu : public Root::ROOT_MapMenu {
    DESCRIBED(RPG_MapMenu, Root::ROOT_MapMenu)
public:
    Root::ROOT_ResourcesIdsBitMap ResourcesToShow() const override;
    /// It has no way back to another map.
    void ActivateObjects() override;
};

}  // namespace RPG
