/*
 * Checks how an objective counts towards its goal, pays its reward and tells its outcome, and how
 * its panel follows. The fixture builds the panel and the objectives by hand on the launcher's
 * object. A handler gathers the announced outcomes in a list, so a test can see both what was
 * decided and how often.
 */
#include <gmock/gmock.h>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/ROOT_EventManager.h"
#include "game/debug/ROOT_DebugManager.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/ui/level/ROOT_Objective.h"
#include "game/ui/level/ROOT_ObjectivesUI.h"
#include "game/ui/level/ROOT_ScoreManager.h"
#include "tests/game/Game.h"

namespace Root {
namespace {

using engine::Object;

class ObjectivesTest : public GameTest {
protected:
    void SetUp() override {
        Start(world);
        Object& panelObject = Object::Create("panel", Lasting());
        panel = panelObject.Add<ROOT_ObjectivesUI>();
        panel->progressText = Object::Create("text", &panelObject).Add<engine::Text>();
        panel->progressBar = Object::Create("bar", &panelObject).Add<engine::Image>();
        // The handler keeps the flag and drops the objective, so a test with several outcomes
        // tells them apart by their order.
        Managers::EventManager()->SideObjectiveComplete.Connect(
            [this](Subject<ROOT_Objective>, bool success) { decisions.push_back(success); });
    }
    static Object* Lasting() { return Managers::LevelLauncher()->object; }  // the title's scene comes and goes
    ROOT_Objective& Make(int goal) {
        auto& objective = Object::Create("goal", Lasting()).Add<ROOT_Objective>();
        objective.goal = goal;
        objective.reward = 50;
        return objective;
    }

    engine::World world;
    engine::Ref<ROOT_ObjectivesUI> panel;
    std::vector<bool> decisions;
};

TEST_F(ObjectivesTest, TheGoalIsReachedOnceAndPaysOnce) {
    ROOT_Objective& objective = Make(3);
    objective.Init();
    // Five points go to a goal of three. The count stays at 3 and the reward of 50 is paid one
    // time, so points four and five change nothing.
    for (int i = 0; i < 5; ++i) objective.Score();
    EXPECT_EQ(objective.Count(), 3);
    EXPECT_EQ(objective.ObjectiveStatus, ROOT_Objective::ObjectiveStatusEnum::Success);
    EXPECT_EQ(Managers::ScoreManager()->Score(), 50U);
    EXPECT_THAT(decisions, testing::ElementsAre(true));

    objective.Clear();
    // The flag is set by hand after Clear, so it has to be Complete(false) that takes it back.
    objective.succeedAtTimelineEnd = true;
    objective.Complete(false);
    EXPECT_FALSE(objective.succeedAtTimelineEnd);
    Managers::DebugManager()->ForceCompleted = true;
    objective.Clear();
    objective.Complete(true);
    EXPECT_EQ(Managers::ScoreManager()->Score(), 50U) << "neither a failure nor a developer earns anything";
    EXPECT_THAT(decisions, testing::ElementsAre(true, false, true));
}

TEST_F(ObjectivesTest, ThePanelFollowsTheCountAndClosesByItself) {
    ROOT_Objective& objective = Make(4);
    panel->Init(&objective);
    EXPECT_EQ(panel->progressText->Get(), "0/4");
    objective.Score();
    // One of four is 0.25, which a float holds exactly, so the bar can be compared without a
    // tolerance.
    EXPECT_EQ(panel->progressText->Get(), "1/4");
    EXPECT_EQ(panel->progressBar->fillAmount, 0.25F);
    const auto isOpen = [this] { return panel->IsOpen; };
    EXPECT_TRUE(PlayUntil(world, isOpen, 60)) << "when it has slid in";
    // Still open after a limit of 240, then closed within 120 more: the panel closes by itself
    // between those two bounds.
    EXPECT_FALSE(PlayUntil(
        world, [&] { return !isOpen(); }, 4 * 60));
    EXPECT_TRUE(PlayUntil(
        world, [&] { return !isOpen(); }, 2 * 60));
    // Opened with false, the panel outlasts a limit of 360, in which it closed by itself above.
    panel->Open(false);
    EXPECT_FALSE(PlayUntil(
        world, [&] { return !isOpen(); }, 6 * 60));

    objective.showProgressGoal = false;
    panel->Init(&objective);
    // The objective keeps its count of 1 when the panel is set up anew; without the goal the text
    // is the bare count.
    EXPECT_EQ(panel->progressText->Get(), "1");
    panel->SetCompleted(true);
    objective.Score();
    EXPECT_EQ(panel->progressText->Get(), "1") << "it has been told the end";
}

}  // namespace
}  // namespace Root
