#pragma once

#include "game/flow/ROOT_BaseSceneLauncher.h"

namespace Match3 {

/// Starts the game with a level of its place, as a certain character, who is chosen in the level's briefing.
class M3_SceneLauncher : public Root::ROOT_BaseSceneLauncher {
    DESCRIBED(M3_SceneLauncher, Root::ROOT_BaseSceneLauncher)
public:
    std::string characterID;

    void Created() override;
};

}  // namespace Match3
