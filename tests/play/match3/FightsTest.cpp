#include <cstdlib>

#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/level/summary/ROOT_SummaryManager.h"
#include "game/level/summary/ROOT_SummaryPopup.h"
#include "game/match3/battle/M3_CharactersManager.h"
#include "game/match3/level/M3_LevelFinishManager.h"
#include "game/profile/ROOT_ResourcesManager.h"
#include "game/ui/level/ROOT_ScoreManager.h"
#include "tests/game/match3/Match3Game.h"
#include "tests/play/match3/DuelPlayer.h"

namespace Match3 {
namespace {

using Root::Managers;

int Players() {
    const char* const wanted = std::getenv("LQ_GAMES");
    return wanted ? std::atoi(wanted) : 0;
}

/// Plays the game of duels by hand, from the first fight to the last, with what is won on the way. LQ_GAMES says
/// how many players do so, and then each fight's result is told: to set hearts and stars by.
class FightsTest : public Match3Game, public testing::WithParamInterface<int> {
protected:
    FightsTest() : Match3Game("duels") { Managers::PlayerProfile()->SetCurrentCharacterId("character_1"); }

    /// False when it was lost.
    bool Fight(const std::string& level, std::uint64_t seed) {
        engine::Random::Shared().Seed(seed);
        Begin(level);
        Managers::LevelLauncher()->SkipOutro = true;
        DuelPlayer player(world, seed);
        while (player.Act()) continue;
        turns = player.Moves();
        const M3_LevelManager& finished = *M3_Managers::LevelManager();
        Await([&] { return finished.IsLevelCompleted() || Question().IsOpen; });
        score = Managers::ScoreManager()->Score();
        if (!finished.IsLevelCompleted()) return Answer(false), false;
        Root::ROOT_SummaryPopup* summary = nullptr;
        Await([&] { return Managers::UIManager()->TryGetUIElement(summary) && summary->IsOpen; });
        Managers::SummaryManager()->OnContinueButtonClicked();
        return true;
    }

    int turns = 0;
    std::uint32_t score = 0;
};

TEST_P(FightsTest, LeadFromTheFirstToTheLast) {
    constexpr int patience = 8;
    for (int number = 1; number <= 10; ++number) {
        const std::string level = fmt::format("2_{}", number);
        bool won = false;
        for (int game = 0; game < patience && !won; ++game) {
            won = Fight(level, static_cast<std::uint64_t>(100 * GetParam() + game));
            if (HasFatalFailure()) return;
            if (Players() > 0)
                fmt::print("{}: {} with {} points in {} moves\n", level, won ? "won" : "lost", score, turns);
        }
        ASSERT_TRUE(won) << level;
        if (number < 10) ReachMap();
    }
    EXPECT_THAT(mistakes.lines, testing::ElementsAre());
}
INSTANTIATE_TEST_SUITE_P(All, FightsTest, testing::Range(1, std::max(2, 1 + Players())));

}  // namespace
}  // namespace Match3
