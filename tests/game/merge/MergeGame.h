#pragma once

#include "engine/collide/Colliders.h"
#include "engine/motion/Animators.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/Pointer.h"
#include "game/flow/MapState.h"
#include "game/level/ROOT_LevelLauncher.h"
#include "game/mechanics/MechanicsConnector.h"
#include "game/merge/level/MRG_LevelManager.h"
#include "game/merge/level/MRG_Managers.h"
#include "tests/game/WholeGame.h"

namespace Merge {

/// The whole game, in a level of the boatyard.
class MergeGame : public Root::WholeGame {
protected:
    MergeGame() {
        engine::World::Part<engine::Pointers>();
        engine::World::Part<engine::Colliders>();
        engine::World::Part<engine::Tweens>();
        engine::World::Part<engine::Animators>();
        GoToTitle();
    }
    ~MergeGame() override { Root::MechanicsConnector::Clear(); }

    template <class Test>
    void Await(const Test& test) {
        for (int frame = 0; frame < 3000 && !test(); ++frame) Step();
        ASSERT_TRUE(test());
    }
    /// Until it is played.
    void PlayLevel(const std::string& id) {
        Root::Managers::MainManager()->Play(id, Root::Difficulty::Medium, true);
        Await([] { return Root::Managers::LevelLauncher()->IsPlayingGameplay() && Level().IsDuringGameplay(); });
        Step(60);
    }
    void ReachMap() {
        const Root::StateManager& states = *Root::Managers::MainManager()->StateManager;
        Await([&] { return states.IsDuring<Root::MapState>() && !states.DuringSetOrPush; });
    }
    static MRG_LevelManager& Level() { return *MRG_Managers::LevelManager(); }
};

}  // namespace Merge
