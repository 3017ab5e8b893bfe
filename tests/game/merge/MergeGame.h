#pragma once

#include "game/level/ROOT_LevelLauncher.h"
#include "game/mechanics/MechanicsConnector.h"
#include "game/merge/level/MRG_LevelManager.h"
#include "game/merge/level/MRG_Managers.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "tests/game/Game.h"

namespace Merge {

/// The whole game, in a level of the boatyard.
class MergeGame : public Root::GameTest {
protected:
    ~MergeGame() override { Root::MechanicsConnector::Clear(); }

    void SetUp() override {
        Start(world);
        Root::Managers::PlayerProfile()->SetCurrentName("Marina");
    }

    /// Until it is played.
    void PlayLevel(const std::string& id) {
        Root::Managers::MainManager()->Play(id, Root::Difficulty::Medium, true);
        const auto isPlayed = [] {
            return Root::Managers::LevelLauncher()->IsPlayingGameplay() && Level().IsDuringGameplay();
        };
        ASSERT_TRUE(PlayUntil(world, isPlayed, 2000));
        world.Step();
    }
    static MRG_LevelManager& Level() { return *MRG_Managers::LevelManager(); }

    engine::World world;
};

}  // namespace Merge
