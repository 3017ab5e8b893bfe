/*
 * Checks how points become stars, how stars are shown and kept in the profile, and how the score
 * display counts up. ScoreTest puts a bare core that counts its stars in place of a genre's own,
 * so that the score manager can be driven directly without playing a level. The two fixtures at
 * the end play real levels, for what depends on the level before or on the story's table.
 */
#include <gmock/gmock.h>

#include "engine/data/Describe.h"
#include "engine/motion/Animator.h"
#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/genre/IDebugManager.h"
#include "game/core/genre/LevelRewardData.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/data/sheets/ROOT_MainSpreadSheet.h"
#include "game/data/sheets/ROOT_StoryLevelsSheet.h"
#include "game/data/sheets/SheetReader.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/profile/LevelData.h"
#include "game/profile/ROOT_Slot.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/flying/ROOT_FlyingCanvas.h"
#include "game/ui/level/ROOT_ScoreManager.h"
#include "game/ui/level/ROOT_ScoreUI.h"
#include "tests/game/Game.h"
#include "tests/game/LevelGame.h"
#include "tests/game/PlainGenre.h"
#include "tests/game/genre/Trial.h"

namespace Root {
namespace {

/// Counts the stars of a run, as every genre does.
class CountingCore : public Component, public Mechanics::PlainGameplayCore {
    DESCRIBED(CountingCore, Component)
public:
    std::uint32_t stars = 0;
    std::uint32_t StarsReached() const override { return stars; }
    // It grants a star whenever it is asked and has no upper limit, so the count shows exactly how
    // often the score manager asked.
    bool TryReachNextStar(std::uint32_t& reached) override {
        reached = ++stars;
        return true;
    }
};
DESCRIBE(CountingCore) {}

using engine::Object;

/// In the first level of the story, which has three stars.
class ScoreTest : public GameTest {
protected:
    void SetUp() override {
        Start(world);
        world.Step();
        core = Object::Create("core", Managers::LevelLauncher()->object).Add<CountingCore>();
        // The core and the level's id are set before the gameplay is announced as initialised; by
        // then the score manager must find the core and the three stars of "1_1".
        MechanicsConnector::GetMechanicsModel(Trial::TRIAL)->GameplayCore = core;
        MechanicsConnector::SetCurrentMechanic(Trial::TRIAL);
        Managers::LevelLauncher()->SetLevelID("1_1");
        Managers::EventManager()->OnGameplayInitialised();
        score = Managers::ScoreManager();
        ASSERT_EQ(score->StarsCount(), 3);
    }
    // The connector is static and would otherwise carry this core into the next test.
    ~ScoreTest() override { MechanicsConnector::Clear(); }
    // Stars are counted from 0. A missing threshold fails the test but still returns 0, as a
    // function with a result can't use a fatal assertion.
    std::uint32_t Threshold(int star) const {
        int threshold = 0;
        EXPECT_TRUE(score->TryGetStarThresholdByIndex(star, threshold));
        return static_cast<std::uint32_t>(threshold);
    }
    void Play(float seconds) {
        // A second is 60 steps, so 2.1 seconds are about 126.
        for (int frame = 0; frame < seconds * 60; ++frame) world.Step();
    }

    engine::World world;
    engine::Ref<CountingCore> core;
    engine::Ref<ROOT_ScoreManager> score;
};

TEST_F(ScoreTest, EachThresholdIsAStarAndManyPointsReachSeveral) {
    // One sum that reaches the second threshold passes the first as well, so two stars come at
    // once.
    score->AddScore(Threshold(1), nullptr);
    EXPECT_EQ(core->stars, 2U);
    score->AddScore(Threshold(2) - Threshold(1) - 1, nullptr);
    EXPECT_EQ(core->stars, 2U);
    // AdjustScore takes the total to reach, not points to add. A total of 1 lies below the score
    // and changes nothing; the third threshold lies one point above it and brings the last star.
    score->AdjustScore(1);
    EXPECT_EQ(score->Score(), Threshold(2) - 1) << "points are never taken back";
    score->AdjustScore(Threshold(2));
    EXPECT_EQ(core->stars, 3U);
    Managers::EventManager()->OnGameplayCoreCleared();
    EXPECT_EQ(score->Score(), 0U);
    // Clearing empties the score without asking the core for another star.
    EXPECT_EQ(core->stars, 3U);
}

TEST_F(ScoreTest, AStarIsNewOnceAndKeepsTheHighestDifficulty) {
    struct Case {
        std::vector<int> before;
        Difficulty difficulty;
        std::uint32_t reached;
        std::vector<int> after;
        std::string shown;  ///< for each star: new, had, or none
    };
    // In the first case two stars are reached on hard, which is 2: the first was had at 1 and
    // rises to 2, the second is new. In the second case one star is reached on easy: the profile
    // keeps its 2, 2, but the second star shows none, as what is shown follows the stars of this
    // run.
    for (const Case& run : {Case{{1, -1, -1}, Difficulty::Hard, 2, {2, 2, -1}, "had new none "},
                            {{2, 2, -1}, Difficulty::Easy, 1, {2, 2, -1}, "had none none "},
                            {{-1, -1, -1}, Difficulty::Easy, 3, {0, 0, 0}, "new new new "}}) {
        ROOT_LevelData level;
        level.stars = run.before;
        LevelRewardData rewards;
        score->HandleStars({rewards, nullptr, "1_1", level, run.reached, run.difficulty});
        std::string shown;
        for (const LevelRewardEntity& star : rewards.MainRewards)
            shown += star.IsNewlyEarned ? "new " : star.IsEarned ? "had " : "none ";
        EXPECT_EQ(shown, run.shown);
        EXPECT_EQ(level.stars, run.after);
    }
}

TEST_F(ScoreTest, TheDisplayCountsUpInTwoSecondsAndItsBarReachesTheStars) {
    Object& hud = Object::Create("hud", Managers::LevelLauncher()->object);
    // The display stays inactive while its parts are handed over, so that they are there when
    // SetActive(true) lets it run.
    hud.SetActive(false);
    auto& display = hud.Add<ROOT_ScoreUI>();
    display.progressSlider = Object::Create("bar", &hud).Add<engine::Slider>();
    display.scoreLabel = Object::Create("label", &hud).Add<engine::Text>();
    for (const float place : {0.1F, 0.3F, 0.6F, 0.9F}) {  // one more than the level has stars
        Object& star = Object::Create("star", &hud);
        star.transform.SetPosition(engine::Vector2{place, 0});
        display.starsData.push_back({star.Add<engine::Animator>(), place, star.Add<engine::Image>()});
    }
    hud.SetActive(true);
    std::vector<float> places;
    for (const auto& star : display.starsData)
        if (star.starAnimator->object->IsActive())
            places.push_back(star.starAnimator->object->transform.Position().x);
    // Four stars are offered for three thresholds, and the spare one is the first, at 0.1. The
    // last three stay.
    EXPECT_THAT(places, testing::ElementsAre(0.3F, 0.6F, 0.9F));

    const std::uint32_t second = Threshold(1);
    score->AddScore(second, nullptr);
    Play(1);
    const int halfway = std::stoi(display.scoreLabel->Get());
    // One second of two should show half. For 1000 points that is 500, give or take 50.
    EXPECT_NEAR(halfway, static_cast<int>(second) / 2, static_cast<int>(second) / 20);
    // More points come while the label is still counting. About two seconds later it must show the
    // whole sum, with the bar at 0.9, the place of the last star.
    score->AddScore(Threshold(2) - second, nullptr);
    Play(2.1F);
    EXPECT_EQ(display.scoreLabel->Get(), std::to_string(Threshold(2)));
    EXPECT_FLOAT_EQ(display.progressSlider->Get(), 0.9F);
    score->AddScore(Threshold(2), nullptr);
    Play(2.1F);
    // Well past the last threshold the bar leaves the star's place and is full.
    EXPECT_EQ(display.progressSlider->Get(), 1);
    display.StartGameplay();
    // The label's "0" and the slider's "0.000000" are compared as one text, as to_string writes
    // six decimals.
    EXPECT_EQ(display.scoreLabel->Get() + std::to_string(display.progressSlider->Get()), "00.000000");
}

class ScoreAfterAnotherLevelTest : public LevelGame {};

TEST_F(ScoreAfterAnotherLevelTest, PointsFlyNowhereInTheBoatyardThatWasLeft) {
    PlayLevel("3_1");
    Managers::LevelLauncher()->Leave(false);
    ReachMap();
    PlayLevel("2_1");
    Managers::ScoreManager()->AddScore(1, nullptr);
    // No step is made after the points are added, so a flight begun by that call would still be
    // under way here.
    EXPECT_FALSE(Managers::UIManager()->FlyingCanvas()->DuringFlyAnimation());
}

class LevelWithoutStarsTest : public LevelGame {};

TEST_F(LevelWithoutStarsTest, IsWonAllTheSameAndOpensTheNextOne) {
    auto& story = Managers::MainManager()->mainSpreadSheet->storyLevelsSheet;
    ASSERT_TRUE(SheetReader::TryLoad(R"({"values": [["#level", "#number", "#S1"],
        ["1_1", "1", ""], ["1_2", "2", "100"], ["1_3", "3", "100"]]})",
                                     "Main/StoryLevels", story));
    ROOT_PlayerProfile& player = *Managers::PlayerProfile();
    // The slot was filled from the former table, so it is brought up to date with the new one
    // first. The first level is unlocked after that, as the loop starts with it.
    player.SelectedSlot().UpdateData();
    player.UnlockFirstLevel();
    for (const auto& [level, difficulty, next] : {std::tuple{"1_1", Difficulty::Medium, "1_2"},
                                                  {"1_2", Difficulty::Easy, "1_3"}}) {  // its star is for medium
        PlayLevel(level, difficulty);
        EXPECT_FALSE(player.IsLevelUnlocked(next));
        // No points were added, so neither level has a star when it ends. The next one must open
        // because the level was won.
        MechanicsConnector::CurrentMechanicsModel()->DebugManager->FinishLevelWithCurrentState();
        Await([&] { return player.IsLevelUnlocked(next); });
        Managers::MainManager()->LoadMap();
        ReachMap();
    }
}

}  // namespace
}  // namespace Root
