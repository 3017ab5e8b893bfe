#pragma once

#include "engine/scene/Search.h"
#include "engine/ui/Widget.h"
#include "game/core/genre/ILevelManager.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/level/upgrades/ROOT_PreIntroHUD.h"
#include "game/meta/map/MapState.h"
#include "tests/game/WholeGame.h"

namespace Root {

/// The game itself in one of its levels, of whatever genre.
class LevelGame : public WholeGame {
protected:
    /// Whoever plays knows how: lessons are for those tests that want them. `edition` is a folder beside the
    /// content.
    explicit LevelGame(const char* edition = nullptr) {
        if (edition) engine::Assets::AddFolder(edition);
        GoToTitle();
        Managers::PlayerProfile()->SetShowTutorials(false);
    }

    template <class Test>
    void Await(const Test& test) {
        for (int frame = 0; frame < 3000 && !test(); ++frame) Step();
        ASSERT_TRUE(test());
    }
    /// Without its story, until it is played.
    void PlayLevel(const std::string& id, Difficulty difficulty = Difficulty::Medium) {
        Managers::MainManager()->Play(id, difficulty, true);
        AwaitPlay();
    }
    void AwaitPlay() {
        Await([] {
            // Whoever has upgrades looks at the room first.
            const auto* const room = engine::Find<ROOT_PreIntroHUD>();
            if (room && room->playButton->IsInteractable()) room->playButton->Click();
            const auto* const genre = MechanicsConnector::CurrentMechanicsModel();
            return Managers::LevelLauncher()->IsPlayingGameplay() && genre &&
                   genre->LevelManager->IsDuringGameplay();
        });
    }
    void ReachMap() {
        const StateManager& states = *Managers::MainManager()->StateManager;
        Await([&] { return states.IsDuring<MapState>() && !states.DuringSetOrPush; });
    }
};

}  // namespace Root
