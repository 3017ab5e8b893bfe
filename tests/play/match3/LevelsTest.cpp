/*
 * Measures how a simulated player fares in single levels. Play takes one game through to its
 * result and adds it to the counters of the fixture; the test repeats this and then judges the
 * totals, leniently by default and more strictly when a number of games is asked for.
 */
#include <cstdlib>

#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/level/summary/ROOT_SummaryManager.h"
#include "game/level/summary/ROOT_SummaryPopup.h"
#include "game/match3/level/M3_LevelFinishManager.h"
#include "tests/game/match3/Match3Game.h"
#include "tests/play/match3/Match3Player.h"

namespace Match3 {
namespace {

using Root::Managers;
using testing::Each;
using testing::HasSubstr;

/// Plays the levels of the fish market by hand. LQ_GAMES says how many games of each, and then their results are
/// told: to set a level's moves and stars by.
class Match3LevelsTest : public Match3Game, public testing::WithParamInterface<const char*> {
protected:
    /// From the map to the map.
    void Play(std::uint64_t seed) {
        engine::Random::Shared().Seed(seed);
        Begin(GetParam());
        Managers::LevelLauncher()->SkipOutro = true;
        Match3Player player(world, seed);
        while (player.Act()) continue;
        moves += player.Moves();
        ++games;
        const M3_LevelManager& level = *M3_Managers::LevelManager();
        std::uint32_t reached = 0;
        // The stars are read on each poll until the level counts as completed, so the last value
        // before completion is kept. A lost game ends the wait through the question instead.
        Await([&] {
            if (!level.IsLevelCompleted()) reached = M3_Managers::GameplayCore()->StarsReached();
            return level.IsLevelCompleted() || Question().IsOpen;
        });
        // A lost game is already in games and moves but gets no entry in stars.
        if (!level.IsLevelCompleted()) return Answer(false);
        ++stars.at(reached);
        Root::ROOT_SummaryPopup* summary = nullptr;
        Await([&] { return Managers::UIManager()->TryGetUIElement(summary) && summary->IsOpen; });
        Managers::SummaryManager()->OnContinueButtonClicked();
        ReachMap();
    }
    // stars[0] is left out: a level completed without a star is no win here.
    int Wins() const { return stars[1] + stars[2] + stars[3]; }

    int games = 0;
    int moves = 0;
    std::array<int, 4> stars{};  ///< how many games were won with so many
};

TEST_P(Match3LevelsTest, IsWonByMostPeople) {
    const char* const wanted = std::getenv("LQ_GAMES");
    const int least = wanted ? std::atoi(wanted) : 1;
    // Without LQ_GAMES this stops at the first win or after five games. Play raises games, so a
    // retry gets the next seed.
    while (!HasFatalFailure() && (games < least || (Wins() == 0 && games < 5)))
        Play(static_cast<std::uint64_t>(games + 1));
    // Of 20 games asked for, 11 must be won; without LQ_GAMES one win is enough.
    EXPECT_GT(Wins(), wanted ? games / 2 : 0);
    EXPECT_THAT(mistakes.lines, Each(HasSubstr("MINIGAME")));
    // Shares are of the games played, not of those won, and are cut to whole numbers: 2 of 3 gives
    // 66.
    const auto percent = [this](int count) { return 100 * count / games; };
    if (wanted)
        fmt::print("{}: won {} %, with 1, 2 and 3 stars {} {} {} %, {:.1f} moves\n", GetParam(), percent(Wins()),
                   percent(stars[1]), percent(stars[2]), percent(stars[3]), static_cast<double>(moves) / games);
}
INSTANTIATE_TEST_SUITE_P(All, Match3LevelsTest,
                         testing::Values("2_1", "2_2", "2_3", "2_4", "2_5", "2_6", "2_8", "2_9"));

}  // namespace
}  // namespace Match3
