#include <cstdlib>

#include "engine/base/Format.h"
#include "game/merge/board/MRG_BoardManager.h"
#include "game/merge/board/MRG_GameplayCore.h"
#include "tests/game/merge/MergeGame.h"
#include "tests/game/merge/MergePlayer.h"

namespace Merge {
namespace {

/// How three kinds of players fare in the boatyard. LQ_GAMES says how many games of each level they play; then the
/// shares are printed, to be laid beside those that the levels were planned with.
class MergeGamesTest : public MergeGame, public testing::WithParamInterface<int> {
protected:
    MergeGamesTest() {
        const char* const wanted = std::getenv("LQ_GAMES");
        if (wanted) games = std::atoi(wanted);
    }

    /// The stars, or less than 0 for a game that came to nothing.
    int Play(const MergeManner& manner, std::uint64_t seed) {
        PlayLevel(engine::Format("3_{0}", GetParam()));
        MRG_Managers::BoardManager()->Chance().Seed(seed);
        MergePlayer player(world, seed, manner);
        while (!Level().IsLevelCompleted())
            if (player.Actions() > 600 || !player.Act()) break;
        const int stars =
            Level().IsLevelCompleted() ? static_cast<int>(Level().GameplayCore()->StarsReached()) : -1;
        Root::Managers::LevelLauncher()->SkipOutro = true;
        Root::Managers::MainManager()->LoadMap();
        ReachMap();
        return stars;
    }

    int games = 0;
};

TEST_P(MergeGamesTest, PlayersFareAsPlanned) {
    if (games == 0) GTEST_SKIP() << "LQ_GAMES says how many";
    for (const MergeManner& manner : {carelessManner, averageManner, goodManner}) {
        std::array<int, 5> results{};
        for (int game = 0; game < games; ++game)
            ++results[static_cast<std::size_t>(Play(manner, static_cast<std::uint64_t>(game) + 1) + 1)];
        const int won = games - results[0];
        const auto share = [won](int count) { return won == 0 ? 0 : 100 * count / won; };
        std::printf("3_%d %s: %d%% won, stars %d/%d/%d/%d%%\n", GetParam(), manner.name, 100 * won / games,
                    share(results[1]), share(results[2]), share(results[3]), share(results[4]));
        std::fflush(stdout);
    }
}
INSTANTIATE_TEST_SUITE_P(Boatyard, MergeGamesTest, testing::Range(1, 11));

}  // namespace
}  // namespace Merge
