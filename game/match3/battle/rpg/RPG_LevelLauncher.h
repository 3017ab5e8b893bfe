#pragma once

#include "engine/scene/Template.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"

namespace RPG {

/// Leaves the beginning of a fight to RPG_LevelManager, which may have to ask the player first.
class RPG_LevelLauncher : public Root::ROOT_LevelLauncher {
    DESCRIBED(RPG_LevelLauncher, Root::ROOT_LevelLauncher)
public:
    void PlayGameplay() override;
};

}  // namespace RPG
