/*
 * Checks the popup that follows a won level: how it counts up coins and diamonds, which stars it
 * shows, how it is left, and what a coin bonus adds. The fixture puts its own gameplay core and
 * config manager into the model of TIME_MANAGEMENT, so that a test decides how many stars were
 * reached and upgrades exist. Show turns a Won into reward data, earns the same sums in the
 * profile and then opens the popup. The profile therefore holds the new total before the popup
 * appears, and the labels have to catch up with it from the old one.
 */
#include "engine/draw/Group.h"
#include "engine/scene/Time.h"
#include "engine/ui/Widget.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/ROOT_TimeManager.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/level/summary/ROOT_SummaryCurrencyLabel.h"
#include "game/level/summary/ROOT_SummaryManager.h"
#include "game/level/summary/ROOT_SummaryPopup.h"
#include "game/level/summary/SummaryStar.h"
#include "game/level/upgrades/BaseUpgradesConfig.h"
#include "game/profile/ROOT_ResourcesManager.h"
#include "tests/game/PlainGenre.h"
#include "tests/game/WholeGame.h"

namespace Root {
namespace {

constexpr auto coins = CONSTANTS::VIRTUAL_CURRENCY_RESOURCE_NAME;
constexpr auto diamonds = CONSTANTS::PREMIUM_CURRENCY_RESOURCE_NAME;

// Show writes the stars of the win into this core before the popup opens, so the core and the
// reward data agree on how many there were.
struct Play : Mechanics::PlainGameplayCore, engine::Referable {
    std::uint32_t stars = 0;
    std::uint32_t StarsReached() const override { return stars; }
};

/// With upgrades, and so with coins.
struct Configs : Mechanics::PlainConfigManager, engine::Referable {
    engine::Ref<Mechanics::BaseUpgradesConfig> upgrades;
    Mechanics::BaseUpgradesConfig* UpgradesConfig() const override { return upgrades; }
};

struct Won {
    int stars;                 ///< of three, all for the first time
    std::uint32_t each;        ///< diamonds for a star
    std::uint32_t forTheRest;  ///< diamonds for the critter
    std::uint32_t coins;
};

/// The whole game, in which somebody has just won the third level.
class SummaryTest : public WholeGame {
protected:
    // The model gets pointers to two members of this fixture, and the mechanic is made current
    // after both are in place. The level just won, 1_3, comes after 1_1, which is set as the one
    // required for upgrades.
    SummaryTest() {
        GoToTitle();
        engine::Object& home = engine::Object::Create("Upgrades");
        home.SetActive(false);
        configs.upgrades = home.Add<Mechanics::BaseUpgradesConfig>();
        auto& genre = *MechanicsConnector::GetMechanicsModel(MechanicsEnum::TIME_MANAGEMENT);
        genre.GameplayCore = &play;
        genre.ConfigManager = &configs;
        MechanicsConnector::SetCurrentMechanic(MechanicsEnum::TIME_MANAGEMENT);
        CONSTANTS::UPGRADES_REQUIRED_LEVEL = "1_1";
        Managers::LevelLauncher()->LevelID = "1_3";
    }
    // This setting belongs to no object of the fixture and would outlast it, so it is emptied for
    // the next test.
    ~SummaryTest() override { CONSTANTS::UPGRADES_REQUIRED_LEVEL.clear(); }

    // Won{3, 2, 1, 50} brings 3 * 2 + 1 = 7 diamonds and 50 coins. The critter is added just when
    // it has diamonds to give.
    ROOT_SummaryPopup& Show(const Won& won) {
        play.stars = static_cast<std::uint32_t>(won.stars);
        LevelRewardData rewards(1000);
        // Three stars are listed however many were won. With two won, both flags run true, true,
        // false, since a star reached here is also reached for the first time.
        for (int i = 0; i < 3; ++i) rewards.AddMainReward({"SummaryStar", 0, i < won.stars, i < won.stars});
        if (won.forTheRest > 0) rewards.AddBonusReward({"Critter", 1, true, true}, RewardGroup::Second);
        Earn(rewards, diamonds, ROOT_ResourcesIds::Premium, play.stars * won.each + won.forTheRest);
        Earn(rewards, coins, ROOT_ResourcesIds::Virtual, won.coins);
        return Show(rewards);
    }
    static ROOT_SummaryPopup& Show(const LevelRewardData& rewards) {
        Managers::SummaryManager()->ShowSummaryPopup(rewards);
        return *Managers::SummaryManager()->summaryPopup;
    }
    // Profile and reward data must get the same amount, or the labels could not end at what the
    // profile holds.
    static void Earn(LevelRewardData& rewards, const char* resource, ROOT_ResourceId id, std::uint32_t amount) {
        Managers::ResourcesManager()->EarnResource(resource, amount);
        rewards.AddGatheredResource(id, amount);
    }
    static std::uint32_t Has(const char* resource) {
        return Managers::ResourcesManager()->GetResourceValueByName(resource);
    }

    Play play;
    Configs configs;
};

TEST_F(SummaryTest, EverySumEndsRightHoweverItIsWatched) {
    // Among the cases are a win without diamonds, {2, 0, 0, 25}, and one without coins, {3, 1, 1,
    // 0}. The profile is not reset between rounds, so the amounts from before are read anew each
    // time.
    for (const Won& won : {Won{3, 1, 0, 50}, Won{3, 2, 1, 50}, Won{1, 1, 0, 10}, Won{2, 0, 0, 25}, Won{3, 1, 1, 0}})
        for (const bool isSeenToItsEnd : {true, false}) {
            SCOPED_TRACE(testing::Message()
                         << won.stars << " stars, " << won.coins << " coins, " << isSeenToItsEnd);
            const std::uint32_t coinsBefore = Has(coins);
            const std::uint32_t diamondsBefore = Has(diamonds);
            Managers::TimeManager()->TimeScalePopup(true);  // it was won by a developer's key, during a pause
            ROOT_SummaryPopup& popup = Show(won);
            // The win is in the profile by now, yet the labels must still stand at the old
            // amounts, or there would be nothing to count up.
            EXPECT_EQ(popup.virtualCurrencyLabel->Amount(), coinsBefore);
            EXPECT_EQ(popup.premiumCurrencyLabel->Amount(), diamondsBefore);

            std::uint32_t lastCoins = coinsBefore;
            // After 420 frames the counting must be done. The 190 frames break it off, and then
            // just the closing and the time scale are checked.
            for (int frame = 0; frame < (isSeenToItsEnd ? 420 : 190); ++frame) {
                if (frame == 60) popup.TryHandlingEscape();  // there is no way on yet
                Step();
                // The label may rest but not run backwards. The assertion ends the test at the
                // first wrong frame instead of reporting hundreds of them.
                ASSERT_GE(popup.virtualCurrencyLabel->Amount(), lastCoins) << "in frame " << frame;
                lastCoins = popup.virtualCurrencyLabel->Amount();
            }
            if (isSeenToItsEnd) {
                EXPECT_EQ(popup.virtualCurrencyLabel->Amount(), Has(coins));
                EXPECT_EQ(popup.premiumCurrencyLabel->Amount(), Has(diamonds));
                EXPECT_EQ(popup.stars[0]->rewardLabel->IsActiveSelf(), won.coins > 0) << "promises what came";
                // Escape was pressed in frame 60, so this also shows that it did not close the
                // popup.
                EXPECT_TRUE(popup.IsOpen);
            }
            Managers::SummaryManager()->OnContinueButtonClicked();
            Step(60);
            EXPECT_FALSE(popup.IsOpen);
            // The pause from before the popup must be lifted too, or the game would stand still
            // after the summary.
            EXPECT_EQ(engine::Time::Scale(), 1);
        }
}

TEST_F(SummaryTest, ShowsAsManyStarsAsTheLevelHas) {
    const auto seen = [](const Ref<SummaryStar>& star) { return engine::Group::AlphaOf(*star->object) > 0; };
    // A single star takes the middle place and two take the outer ones. The counts go 1, 3, 2, 1,
    // so that stars seen in one round have to be gone in the next.
    for (const auto& [count, expected] :
         std::vector<std::pair<int, std::vector<bool>>>{{1, {false, true, false}},
                                                        {3, {true, true, true}},
                                                        {2, {true, false, true}},
                                                        {1, {false, true, false}}}) {
        SCOPED_TRACE(count);
        LevelRewardData rewards;
        for (int i = 0; i < count; ++i) rewards.AddMainReward({"SummaryStar", 0, true, false});
        const ROOT_SummaryPopup& popup = Show(rewards);
        Step(170);
        for (std::size_t i = 0; i < 3; ++i) EXPECT_EQ(seen(popup.stars[i]), expected[i]) << i;
        Managers::SummaryManager()->OnContinueButtonClicked();
        Step(60);
    }
}

TEST_F(SummaryTest, IsLeftOnceWhateverIsPressed) {
    int closed = 0;
    Managers::EventManager()->SummaryPopupClosed.Connect([&closed] { ++closed; });
    ROOT_SummaryPopup& popup = Show(Won{3, 1, 0, 50});
    Step(240);
    // If the button were not active yet, a count of one below would say little about the repeated
    // clicks.
    ASSERT_TRUE(popup.buttonSuccContinue->object->IsActive());
    popup.buttonSuccContinue->Click();
    popup.buttonSuccContinue->Click();
    popup.buttonSuccReplay->Click();
    popup.TryHandlingEscape();
    Step(90);
    EXPECT_EQ(closed, 1);
}

TEST_F(SummaryTest, LeavesNothingBehind) {
    std::vector<std::size_t> left;
    for (int round = 0; round < 6; ++round) {
        Show(Won{3, 1, 1, 50});
        // Even rounds run for 400 frames, odd ones are left after 200, so both a finished and an
        // interrupted summary have to be cleared away.
        Step(round % 2 == 0 ? 400 : 200);
        Managers::SummaryManager()->OnContinueButtonClicked();
        Step(200);
        left.push_back(engine::FindAll<engine::Component>(engine::Seek::All).size());
    }
    // Rounds 1 and 5 have the same length and can be compared. What is created once, in the first
    // round, does not disturb the result.
    EXPECT_EQ(left[1], left[5]);
}

TEST_F(SummaryTest, ABonusMultipliesTheCoinsOfTheLevelAndNeverTakesAny) {
    struct Case {
        float multiplier;
        std::uint32_t more;
    };
    // The level brought 35 coins. Twice that is 35 more, and 1.5 times is 17.5 more, cut to 17.
    // The factors 0.5, 0 and -3 would take coins away, so they add nothing.
    for (const auto& [multiplier, more] : {Case{0, 0}, Case{2, 35}, Case{1.5F, 17}, Case{0.5F, 0}, Case{-3, 0}}) {
        SCOPED_TRACE(multiplier);
        const ROOT_SummaryPopup& popup = Show(Won{3, 1, 0, 35});
        // Read after Show, so that the level's own 35 coins are already in it and the difference
        // is the bonus alone.
        const std::uint32_t before = Has(coins);
        Managers::SummaryManager()->SetCoinBonus(multiplier, false);
        EXPECT_EQ(Has(coins), before + more);
        Step(420);
        // The bonus came while the popup was open, so the label must end at the raised sum and not
        // at the one it was opened with.
        EXPECT_EQ(popup.virtualCurrencyLabel->Amount(), Has(coins));
    }
}

}  // namespace
}  // namespace Root
