#pragma once

#include "game/core/genre/ILevelManager.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "tests/game/Game.h"
#include "tests/game/genre/Trial.h"

namespace Trial {

/// The whole game with the tests' genre, for tests of what happens in and around a level.
class TrialGame : public Root::GameTest {
protected:
    TrialGame() { engine::Assets::AddFolder("tests/game/genre/content"); }
    ~TrialGame() override { Root::MechanicsConnector::Clear(); }

    void SetUp() override {
        Start(world);
        Root::Managers::PlayerProfile()->SetCurrentName("Marina");
    }

    /// Until it is played.
    void PlayLevel(const std::string& id) {
        Root::Managers::MainManager()->Play(id, Root::Difficulty::Medium, true);
        ASSERT_TRUE(PlayUntil(
            world, [] { return Core() && Core()->IsRunning; }, 2000));
    }
    static Trial_GameplayCore* Core() { return Trial_GameplayCore::Present(); }
    static Trial_LevelManager& Level() {
        return dynamic_cast<Trial_LevelManager&>(*Root::MechanicsConnector::GetMechanicsModel(TRIAL)->LevelManager);
    }

    engine::World world;
};

}  // namespace Trial
