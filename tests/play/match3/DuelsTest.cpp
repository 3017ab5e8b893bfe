/*
 * Plays complete duels with a seeded player and checks that they come to a decision without
 * recorded mistakes. A round seeds the game, begins the level, lets the player act until it stops,
 * reads the result while the level still stands, and returns to the map for the next round.
 */
#include <cstdlib>

#include "engine/data/Asset.h"
#include "game/match3/battle/M3_CharactersManager.h"
#include "game/match3/level/M3_LevelFinishManager.h"
#include "tests/game/match3/Match3Game.h"
#include "tests/play/match3/DuelPlayer.h"

namespace Match3 {
namespace {

using testing::ElementsAre;

struct Duel {
    const char* level;
    bool isPractice;
    friend void PrintTo(const Duel& duel, std::ostream* out) {
        *out << duel.level << (duel.isPractice ? " of those to practise with" : "");
    }
};

/// Plays duels by hand. LQ_GAMES says how many of each, and then their results are told.
class DuelsTest : public Match3Game, public testing::WithParamInterface<Duel> {
protected:
    // The practice duels share their level ids with the others; this folder, added before a level
    // begins, is what sets them apart.
    DuelsTest() {
        if (GetParam().isPractice) engine::Assets::AddFolder("tests/game/match3/practice");
    }
};

TEST_P(DuelsTest, GoOnUntilSomebodyHasLost) {
    const char* const wanted = std::getenv("LQ_GAMES");
    const int games = wanted ? std::atoi(wanted) : 1;
    int wins = 0;
    int moves = 0;
    for (int game = 0; game < games && !HasFatalFailure(); ++game) {
        // Game and player get the same seed, counted from 1, so a game can be repeated by its
        // number.
        engine::Random::Shared().Seed(static_cast<std::uint64_t>(game + 1));
        Begin(GetParam().level);
        DuelPlayer player(world, static_cast<std::uint64_t>(game + 1));
        while (player.Act()) continue;
        // Act also returns false when it runs out of frames, so its end alone does not prove that
        // the duel was decided.
        ASSERT_TRUE(M3_Managers::LevelFinishManager()->IsGameEndInProgress());
        wins += M3_Managers::CharactersManager()->RightCharacter()->CurrentHp() <= 0 ? 1 : 0;
        moves += player.Moves();
        Root::Managers::MainManager()->LoadMap();
        ReachMap();
    }
    EXPECT_GT(moves, games);
    EXPECT_THAT(mistakes.lines, ElementsAre());
    if (wanted)
        fmt::print("{}: won {} %, {:.1f} moves\n", testing::PrintToString(GetParam()), 100 * wins / games,
                   static_cast<double>(moves) / games);
}
INSTANTIATE_TEST_SUITE_P(All, DuelsTest,
                         testing::Values(Duel{"2_7", false}, Duel{"2_10", false}, Duel{"2_7", true},
                                         Duel{"2_10", true}));

}  // namespace
}  // namespace Match3
