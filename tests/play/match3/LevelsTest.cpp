#include "game/match3/level/M3_ObjectivesManager.h"
#include "tests/game/match3/Match3Game.h"
#include "tests/play/match3/Match3Player.h"

namespace Match3 {
namespace {

using testing::Each;
using testing::HasSubstr;

class Match3LevelsTest : public Match3Game, public testing::WithParamInterface<const char*> {};

TEST_P(Match3LevelsTest, IsWonByHand) {
    Begin(GetParam());
    Match3Player player(world, 2);
    while (player.Act()) ASSERT_LT(player.Moves(), 60);
    EXPECT_TRUE(M3_Managers::ObjectivesManager()->AllWinConditionsComplete());
    Await([] { return M3_Managers::LevelManager()->IsLevelCompleted(); });
    EXPECT_THAT(mistakes.lines, Each(HasSubstr("MINIGAME")));
}
INSTANTIATE_TEST_SUITE_P(All, Match3LevelsTest,
                         testing::Values("2_1", "2_2", "2_3", "2_4", "2_5", "2_6", "2_8", "2_9"));

}  // namespace
}  // namespace Match3
