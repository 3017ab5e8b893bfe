#include <array>
#include <cstdlib>
#include <ranges>

#include "game/core/FUNCTIONS.h"
#include "game/profile/ROOT_Slot.h"
#include "tests/play/timemanagement/TeaHouseGame.h"
#include "tests/play/timemanagement/TeaHousePlayer.h"

namespace TimeManagement {
namespace {

using testing::IsEmpty;

/// Every level is won by good players. LQ_GAMES says how many games each of the three kinds plays, and then their
/// results are told: to set a level's stars by. People, who need half a second for each tap, reach a tenth to a
/// quarter less. LQ_DIFFICULTY=Hard and LQ_UPGRADES=4 make other evenings of them, the latter with so many
/// decorations, and with stations that were used for a while.
class TeaHouseLevelsTest : public TeaHouseGame, public testing::WithParamInterface<const char*> {
protected:
    TeaHouseLevelsTest() {
        if (const char* const wanted = std::getenv("LQ_DIFFICULTY"))
            Root::FUNCTIONS::TryParseStringToEnum(wanted, difficulty);
        const char* const owned = std::getenv("LQ_UPGRADES");
        if (!owned) return;
        constexpr std::array decorations{"pots",    "fishbowl", "clock",    "carpet",
                                         "flowers", "lamps",    "aquarium", "piano"};
        Root::ROOT_PlayerProfile& player = *Root::Managers::PlayerProfile();
        for (const char* const name : std::views::take(decorations, std::atoi(owned)))
            player.SelectedSlot().locationUpgrades.Add(fmt::format("decor_{}_1", name));
        for (const char* const station :
             {"green_tea", "sesame_bun", "plum_cake", "lantern_tea", "soup_kettle", "oven", "skewer"})
            player.AddUpgradedItem(fmt::format("{}_upg", station), 1);
    }

    static void Tell(const std::string& what, std::vector<Result> games) {
        std::ranges::sort(games, {}, &Result::score);
        const auto share = [&](int stars) {
            return 100.0 * static_cast<double>(std::ranges::count(games, stars, &Result::stars)) /
                   static_cast<double>(games.size());
        };
        const auto scoreAt = [&](double part) {
            return games[static_cast<std::size_t>(part * static_cast<double>(games.size() - 1))].score;
        };
        double seconds = 0;
        for (const Result& game : games) seconds += game.seconds / static_cast<double>(games.size());
        fmt::print("{:<14} lost {:3.0f} %, stars {:3.0f} {:3.0f} {:3.0f} %, score {:5} {:5} {:5}, {:3.0f} s\n",
                   what, share(0), share(1), share(2), share(3), scoreAt(0.1), scoreAt(0.5), scoreAt(0.9), seconds);
    }

    Root::Difficulty difficulty = Root::Difficulty::Medium;
};

TEST_P(TeaHouseLevelsTest, IsWonByTapsOnWhatIsSeen) {
    const char* const wanted = std::getenv("LQ_GAMES");
    const int games = wanted ? std::atoi(wanted) : 1;
    for (const TeaHousePlayer::Kind& kind : TeaHousePlayer::kinds) {
        const bool isGood = &kind == &TeaHousePlayer::good;
        if (HasFailure() || (!isGood && !wanted)) continue;
        std::vector<Result> results;
        for (int game = 1; game <= games; ++game) {
            SCOPED_TRACE(fmt::format("game {} of the {} player", game, kind.name));
            Begin(GetParam(), static_cast<std::uint64_t>(game), difficulty);
            TeaHousePlayer player(world, kind, static_cast<std::uint64_t>(game));
            results.push_back(PlayToTheEnd(player));
            if (wanted && isGood)
                fmt::print("{} game {}{}\n", GetParam(), game, TM_Managers::Autoplay()->Remarks());
            EXPECT_THAT(player.UnheardTaps(), IsEmpty());
            if (isGood) EXPECT_GT(results.back().stars, 0);
            GoOn();
        }
        if (wanted) Tell(fmt::format("{} {}", GetParam(), kind.name), results);
    }
    EXPECT_THAT(mistakes.lines, IsEmpty());
}
INSTANTIATE_TEST_SUITE_P(All, TeaHouseLevelsTest,
                         testing::Values("1_1", "1_2", "1_3", "1_4", "1_5", "1_6", "1_7", "1_8", "1_9", "1_10"));

/// Plays for a while, and then never again. A small game would wait for ever: it is played to its end first.
class ForgetfulPlayer : public TeaHousePlayer {
public:
    ForgetfulPlayer(engine::World& world, std::uint64_t seed, double seconds)
        : TeaHousePlayer(world, good, seed), stops(engine::Time::Now() + seconds) {}
    void Act() { engine::Time::Now() < stops || Floor::IsCovered() ? TeaHousePlayer::Act() : Rest(); }

private:
    const double stops;
};

TEST_P(TeaHouseLevelsTest, EndsAlsoWhenThePlayerHasGoneAway) {
    const char* const wanted = std::getenv("LQ_GAMES");
    for (int game = 1; game <= (wanted ? std::atoi(wanted) : 1) && !HasFailure(); ++game) {
        SCOPED_TRACE(game);
        Begin(GetParam(), static_cast<std::uint64_t>(game));
        ForgetfulPlayer player(world, static_cast<std::uint64_t>(game), 25 + 15 * game);
        PlayToTheEnd(player);
        GoOn();
    }
}

/// With the points of every frame.
class RecordedPlayer : public TeaHousePlayer {
public:
    using TeaHousePlayer::TeaHousePlayer;
    void Act() {
        TeaHousePlayer::Act();
        points.push_back(Root::Managers::ScoreManager()->Score());
    }

    std::vector<std::uint32_t> points;
};

TEST_F(TeaHouseGame, TheSameSeedAndTheSameTapsGiveTheSameLevel) {
    const auto play = [this](std::uint64_t seed) {
        Begin("1_3", seed);
        RecordedPlayer player(world, TeaHousePlayer::good, seed);
        PlayToTheEnd(player);
        GoOn();
        return player.points;
    };
    const auto first = play(1);
    EXPECT_TRUE(first == play(1));
    EXPECT_FALSE(first == play(2)) << "chance plays a part";
}

}  // namespace
}  // namespace TimeManagement
