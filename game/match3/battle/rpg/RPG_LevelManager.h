#pragma once

#include "game/match3/level/M3_LevelManager.h"

namespace RPG {

/// Begins a level with the character that the player has chosen. Whoever starts the level's scene alone packs the
/// character's things first.
class RPG_LevelManager : public Match3::M3_LevelManager {
    DESCRIBED(RPG_LevelManager, Match3::M3_LevelManager)
public:
    void PrepareGameplay() override;
    void InitGameplay();

private:
    void OpenBriefing();
};

}  // namespace RPG
