#include "tests/game/match3/Match3Game.h"
#include "tests/play/match3/Match3Player.h"

namespace Match3 {
namespace {

using testing::Each;
using testing::HasSubstr;

class Match3LevelsTest : public Match3Game, public testing::WithParamInterface<const char*> {};

/// Somebody who looks for good moves wins most of the time, and then tries again.
TEST_P(Match3LevelsTest, IsWonByHandInAFewTries) {
    Begin(GetParam());
    Match3Player player(world, 1);
    const auto isWon = [] { return M3_Managers::LevelManager()->IsLevelCompleted(); };
    for (int tries = 1; !isWon(); ++tries) {
        ASSERT_LT(tries, 6);
        while (player.Act()) continue;
        Await([&] { return isWon() || Question().IsOpen; });
        if (!isWon()) Answer(true);
    }
    EXPECT_THAT(mistakes.lines, Each(HasSubstr("MINIGAME")));
}
INSTANTIATE_TEST_SUITE_P(All, Match3LevelsTest,
                         testing::Values("2_1", "2_2", "2_3", "2_4", "2_5", "2_6", "2_8", "2_9"));

}  // namespace
}  // namespace Match3
