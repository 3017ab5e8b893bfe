/*
 * Lets the game's autoplay play whole levels and reads what it leaves behind: its results, its
 * enabled flag and the player's profile. A test changes the settings first, starts a range of
 * levels or hands over one already begun, and then steps frames until autoplay has switched itself
 * off. Where there is nothing to play, the flag must be down as soon as the call returns, so those
 * tests step no frames.
 */
#include "engine/collide/Collider.h"
#include "engine/scene/Time.h"
#include "game/core/ROOT_EventManager.h"
#include "game/mechanics/autoplay/ROOT_Autoplay.h"
#include "game/platform/ROOT_AssetsManager.h"
#include "game/profile/ROOT_Slot.h"
#include "game/timemanagement/floor/things/HiddenObject.h"
#include "game/timemanagement/goals/WorkObjectives.h"
#include "game/ui/input/ROOT_ClickCallback.h"
#include "tests/Content.h"
#include "tests/game/LevelGame.h"

namespace Root {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::StartsWith;

/// The game plays by itself, with all that lies between two levels.
class AutoplayTest : public LevelGame {
protected:
    AutoplayTest() { autoplay.SetAutoplaySettings({.gameSpeed = 4}); }

    void AwaitItsEnd() {
        // The limit turns an autoplay that hangs into a failure of the next line rather than a
        // test without end.
        for (int frame = 0; frame < 20000 && autoplay.IsAutoplayEnabled; ++frame) Step();
        EXPECT_FALSE(autoplay.IsAutoplayEnabled);
        EXPECT_TRUE(Managers::MainManager()->IsDuringMap());
        // The higher speed must not outlast autoplay.
        EXPECT_FLOAT_EQ(engine::Time::Scale(), 1);
    }

    ROOT_Autoplay& autoplay = *Managers::Autoplay();
};

TEST_F(AutoplayTest, PlaysARangeOfLevelsAgainAndAgain) {
    // One repeat means two rounds: levels 1 and 2 played twice give four results, round after
    // round.
    autoplay.AutoplaySettings.repeatTimes = 1;
    autoplay.AutoplayLevels(1, 2);
    AwaitItsEnd();
    EXPECT_THAT(autoplay.Results,
                ElementsAre(StartsWith("1_1"), StartsWith("1_2"), StartsWith("1_1"), StartsWith("1_2")));
    EXPECT_THAT(autoplay.Results, Each(Not(HasSubstr("lost"))));
}

TEST_F(AutoplayTest, TakesOverFromThePlayer) {
    PlayLevel("1_1");
    // The level is well under way by then; autoplay has to finish this one and go no further,
    // hence a single result.
    Step(200);
    autoplay.Autoplay();
    AwaitItsEnd();
    EXPECT_THAT(autoplay.Results, ElementsAre(StartsWith("1_1")));
}

/// The seventh level of the story is the second one of the fish market.
TEST_F(AutoplayTest, LeavesOutWhatNobodyKnowsHowToPlay) {
    autoplay.AutoplayLevels(7, 7);
    EXPECT_FALSE(autoplay.IsAutoplayEnabled);
    EXPECT_THAT(autoplay.Results, ElementsAre("Nobody knows how to play 2_2"));
}

TEST_F(AutoplayTest, ChoosesWhatWasEarnedBeforeTheLevel) {
    ROOT_PlayerProfile& player = *Managers::PlayerProfile();
    player.SelectedSlot().itemUsage["green_tea"] = 30;
    player.SelectedSlot().itemUsage["sesame_bun"] = 50;  // all its stages: a notice tells of the last one
    autoplay.AutoplaySettings.upgradeItems = true;
    autoplay.AutoplayLevels(3, 3);
    AwaitItsEnd();
    // The 30 uses of the tea bring its first stage, the 50 of the bun its second.
    EXPECT_EQ(player.GetUpgradeStageForUpgradeId("green_tea_upg"), 1);
    EXPECT_EQ(player.GetUpgradeStageForUpgradeId("sesame_bun_upg"), 2);
}

/// The goal of the level is to find what lies hidden in the room.
TEST_F(AutoplayTest, LooksForHiddenThings) {
    // Connected before the start, so that the level is already changed when its content is
    // announced.
    Managers::EventManager()->ContentLoaded.Connect(&autoplay, [](const std::string&) {
        Object& level = *Managers::AssetsManager()->ContentObject;
        level.GetBelow<ROOT_Objective>()->object->Destroy();
        level.Add<TimeManagement::SideObjectiveHOPA>();
        Object& hidden = Object::Create("Spoon");
        hidden.transform.SetWorldPosition({0, 4, 0});
        hidden.Add<engine::BoxCollider>();
        hidden.Add<ROOT_ClickCallback>();
        hidden.Add<HiddenObject>();
    });
    bool isFound = false;
    Managers::EventManager()->HiddenObjectFound.Connect(&autoplay, [&isFound](auto) { isFound = true; });
    autoplay.AutoplayLevels(1, 1);
    AwaitItsEnd();
    EXPECT_TRUE(isFound);
}

/// In a line of the desk guests can only pay.
TEST_F(AutoplayTest, LeavesAloneWhoOrdersWhereNobodyServes) {
    engine::Content day;
    // Only the sailor stands at CASH; the painter orders the same tea at the Sofa.
    day.Write("Sheets/teahouse/1", R"({"values": [["#event", "#delay", "#actor", "#place", "#arg"],
        ["INIT_PC", "", "heroine", "", ""], ["INVENTORY", "", "heroine", "", ""],
        ["ORDER", "", "sailor", "CASH", "green_tea"], ["ORDER", "", "painter", "Sofa", "green_tea"],
        ["ENDLEVEL", "", "", "", ""]]})");
    autoplay.AutoplayLevels(1, 1);
    AwaitItsEnd();
    EXPECT_THAT(autoplay.Results, ElementsAre(HasSubstr("lost sailor")));
}

TEST_F(AutoplayTest, PlaysNothingBackwards) {
    // A range whose end lies before its start leaves no remark either, unlike a level that nobody
    // can play.
    autoplay.AutoplayLevels(5, 3);
    EXPECT_FALSE(autoplay.IsAutoplayEnabled);
    EXPECT_THAT(autoplay.Results, IsEmpty());
}

}  // namespace
}  // namespace Root
