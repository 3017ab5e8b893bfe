#include <cstdlib>

#include "game/level/ROOT_LevelLauncher.h"
#include "game/match3/level/M3_LevelFinishManager.h"
#include "tests/game/match3/Match3Game.h"
#include "tests/play/match3/Match3Player.h"

namespace Match3 {
namespace {

using Root::Managers;
using testing::ElementsAre;

class DuelsTest : public Match3Game, public testing::WithParamInterface<const char*> {};

TEST_P(DuelsTest, GoesOnUntilSomebodyHasLost) {
    engine::Random::Shared().Seed(1);
    Begin(GetParam());
    Match3Player player(world, 1);
    while (player.Act()) continue;
    EXPECT_GT(player.Moves(), 5);
    EXPECT_TRUE(M3_Managers::LevelFinishManager()->IsGameEndInProgress());
    EXPECT_THAT(mistakes.lines, ElementsAre());
}
INSTANTIATE_TEST_SUITE_P(All, DuelsTest, testing::Values("2_7", "2_10"));

}  // namespace
}  // namespace Match3
