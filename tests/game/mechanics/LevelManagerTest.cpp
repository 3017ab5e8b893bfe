/*
 * Plays trial levels and checks what the level manager does around them: recording a result,
 * pausing, nesting minigames and restarting. A nested minigame takes over from the level's own
 * core until it finishes, and its reward is gained only if it was not interrupted. Further
 * minigames wait in a queue that moves on when the current one ends, and that is dropped with the
 * level.
 */
#include <gmock/gmock.h>

#include "game/core/ROOT_EventManager.h"
#include "game/core/genre/LevelRewardData.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/minigames/ROOT_Minigame.h"
#include "game/minigames/rewards/ROOT_MinigameReward.h"
#include "game/profile/LevelData.h"
#include "tests/game/genre/TrialGame.h"

namespace Trial {

struct TrialReward : Root::ROOT_MinigameReward {
    DESCRIBED(TrialReward, Root::ROOT_MinigameReward)
public:
    int gained = 0;

protected:
    void Gain() override { ++gained; }
};
DESCRIBE(TrialReward) {}

struct TrialPuzzle : Root::ROOT_Minigame {
    DESCRIBED(TrialPuzzle, Root::ROOT_Minigame)
public:
    std::string Name() const override { return "TrialPuzzle"; }
    bool WithoutPopup() const override { return true; }
};
DESCRIBE(TrialPuzzle) {}

namespace {

using Root::Managers;
using testing::ElementsAre;

class LevelManagerTest : public TrialGame {
protected:
    static Root::ROOT_Minigame& MakeMinigame() {
        Object& object = Object::Create("Puzzle");
        auto& minigame = object.Add<TrialPuzzle>();
        // The reward sits on the minigame's own object, which is where Gained looks for it.
        minigame.Reward = object.Add<TrialReward>();
        return minigame;
    }
    static int Gained(const Root::ROOT_Minigame& minigame) { return minigame.object->Get<TrialReward>()->gained; }
};

TEST_F(LevelManagerTest, ALevelRecordsWhatWasReached) {
    PlayLevel("1_1");
    Core()->AddScore(800);  // enough for two stars
    EXPECT_TRUE(Level().IsLevelCompleted());
    Core()->RingBell();
    // Completion is reached by score alone, but the level goes on until the bell is rung and the
    // ending has played out.
    ASSERT_TRUE(PlayUntil(world, [] { return !Level().IsDuringGameplay(); }));
    EXPECT_THAT(Managers::PlayerProfile()->GetLevelData("1_1")->stars, ElementsAre(1, 1, -1));
    EXPECT_EQ(Managers::PlayerProfile()->GetLevelData("1_1")->bestScore, 800U);
    EXPECT_TRUE(Managers::PlayerProfile()->IsLevelUnlocked("1_2"));
    EXPECT_EQ(Managers::LevelLauncher()->LevelRewardData->Score, 800U);
}

TEST_F(LevelManagerTest, APopupPausesTheMinigameAndNotTheLevelAroundIt) {
    PlayLevel("1_1");
    Root::ROOT_Minigame& minigame = MakeMinigame();
    // The core is paused before nesting, so the later checks can tell its pause from that of the
    // minigame.
    Level().Pause();
    Level().NestGameplay(&minigame);
    // Here false pauses and true resumes, and only the nested minigame is affected.
    Level().PauseGame(false);
    EXPECT_TRUE(minigame.IsPaused());
    Level().PauseGame(true);
    EXPECT_FALSE(minigame.IsPaused());
    EXPECT_TRUE(Core()->IsPaused());

    // Finishing without interruption gives the reward and also lifts the pause of the core.
    minigame.OnMinigameFinish(false);
    EXPECT_FALSE(Core()->IsPaused());
    EXPECT_EQ(Gained(minigame), 1);
}

TEST_F(LevelManagerTest, MinigamesWaitForOneAnotherAndNotForTheNextLevel) {
    PlayLevel("1_1");
    std::vector<int> begun;
    Root::ROOT_Minigame& first = MakeMinigame();
    Level().NestGameplay(&first);
    for (int i = 1; i <= 4; ++i)
        Level().AddMinigameStartIntoQueue([&begun, i] {
            begun.push_back(i);
            // The second start nests nothing, so the queue must go straight on to the third
            // instead of waiting for an end that never comes.
            if (i != 2) Level().NestGameplay(&MakeMinigame());
        });
    first.OnMinigameFinish(true);
    EXPECT_EQ(Gained(first), 0);  // interrupted
    EXPECT_THAT(begun, ElementsAre(1));
    // Ending the first queued minigame runs start 2, which leaves the place free, and then start
    // 3, which fills it. Start 4 has to wait.
    Level().NestedMinigame()->OnMinigameFinish(false);
    EXPECT_THAT(begun, ElementsAre(1, 2, 3)) << "the second one no longer wants to be played";

    const Ref<Root::ROOT_Minigame> last = Level().NestedMinigame();
    // Completing the level interrupts the third minigame. That would normally let the fourth
    // begin, but the queue must not run on into the next level.
    Level().CompleteLevel("1_1", false);
    EXPECT_TRUE(last->Interrupted);
    EXPECT_THAT(begun, ElementsAre(1, 2, 3));
}

TEST_F(LevelManagerTest, APauseEndsWithItsLevel) {
    PlayLevel("1_1");
    Level().Pause();
    Level().Restart();
    // Core() can be null while the level is loaded again, so it is tested before its state is
    // read.
    ASSERT_TRUE(PlayUntil(
        world, [] { return Core() && Core()->IsRunning; }, 2000));
    EXPECT_FALSE(Core()->IsPaused());
}

}  // namespace
}  // namespace Trial
