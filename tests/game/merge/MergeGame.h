#pragma once

#include "game/merge/core/MRG_Managers.h"
#include "game/merge/level/MRG_LevelManager.h"
#include "tests/game/LevelGame.h"

namespace Merge {

/// The whole game, in a level of the boatyard.
class MergeGame : public Root::LevelGame {
protected:
    /// Until its things have come to rest.
    void PlayLevel(const std::string& id) {
        LevelGame::PlayLevel(id);
        Step(60);
    }
    static MRG_LevelManager& Level() { return *MRG_Managers::LevelManager(); }
};

}  // namespace Merge
