#include "engine/scene/Time.h"
#include "game/mechanics/ROOT_Autoplay.h"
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
        for (int frame = 0; frame < 20000 && autoplay.IsAutoplayEnabled; ++frame) Step();
        EXPECT_FALSE(autoplay.IsAutoplayEnabled);
        EXPECT_TRUE(Managers::MainManager()->IsDuringMap());
        EXPECT_FLOAT_EQ(engine::Time::Scale(), 1);
    }

    ROOT_Autoplay& autoplay = *Managers::Autoplay();
};

TEST_F(AutoplayTest, PlaysARangeOfLevelsAgainAndAgain) {
    autoplay.AutoplaySettings.repeatTimes = 1;
    autoplay.AutoplayLevels(1, 2);
    AwaitItsEnd();
    EXPECT_THAT(autoplay.Results,
                ElementsAre(StartsWith("1_1"), StartsWith("1_2"), StartsWith("1_1"), StartsWith("1_2")));
    EXPECT_THAT(autoplay.Results, Each(Not(HasSubstr("lost"))));
}

TEST_F(AutoplayTest, TakesOverFromThePlayer) {
    PlayLevel("1_1");
    Step(200);
    autoplay.Autoplay();
    AwaitItsEnd();
    EXPECT_THAT(autoplay.Results, ElementsAre(StartsWith("1_1")));
}

TEST_F(AutoplayTest, PlaysNothingBackwards) {
    autoplay.AutoplayLevels(5, 3);
    EXPECT_FALSE(autoplay.IsAutoplayEnabled);
    EXPECT_THAT(autoplay.Results, IsEmpty());
}

}  // namespace
}  // namespace Root
