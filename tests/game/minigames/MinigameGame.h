/*
 * Plays a level, copies one minigame from its template and hands the copy to a launcher with a
 * coin reward. Tests adjust the copy first, then Begin starts it through the launcher, and
 * AwaitEnd waits until it has stopped and the level is no longer paused.
 */
#pragma once

#include <string>

#include "engine/scene/Template.h"
#include "game/core/genre/IGameplayCore.h"
#include "game/minigames/ROOT_Minigame.h"
#include "game/minigames/ROOT_MinigamePopup.h"
#include "game/minigames/rewards/ResourceBasedReward.h"
#include "game/timemanagement/floor/service/MinigameLauncher.h"
#include "tests/game/LevelGame.h"

namespace Root {

/// A level that is played, and in it a minigame of the game, ready to be started.
class MinigameGame : public LevelGame {
protected:
    explicit MinigameGame(const std::string& name) {
        PlayLevel("1_1");
        minigame = Template<ROOT_Minigame>("minigames/" + name).Copy();
        launcher = Object::Create("Launcher").Add<MinigameLauncher>();
        launcher->singleMinigame = minigame;
        launcher->reward = launcher->object->Add<ROOT_CoinReward>();
    }

    void Begin() {
        // The callbacks only count, so one test can run the minigame several times and read won
        // and lost afterwards. The assertion below makes Begin unfit for a minigame that ends at
        // once.
        launcher->OnActionStart(
            *launcher->object, [this] { ++won; }, [this] { ++lost; });
        ASSERT_TRUE(minigame->IsRunning());
        EXPECT_TRUE(Core().IsPaused());
        Step(30);  // the popup opens
    }
    void AwaitEnd() {
        Await([this] { return !minigame->IsRunning(); });
        Step(30);
        EXPECT_FALSE(Core().IsPaused()) << "the level goes on";
        EXPECT_FALSE(minigame->MinigamePopup && minigame->MinigamePopup->IsOpen);
    }
    static Mechanics::IGameplayCore& Core() { return *MechanicsConnector::CurrentMechanicsModel()->GameplayCore; }

    Ref<ROOT_Minigame> minigame;
    Ref<MinigameLauncher> launcher;
    int won = 0;
    int lost = 0;
};

}  // namespace Root
