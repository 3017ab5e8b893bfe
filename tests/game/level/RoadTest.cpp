/*
 * Plays whole levels from the map through scenes, gameplay and summary back to the map, and checks
 * what is told, saved and left behind. The fixture writes the level events as short texts into one
 * list, so a test can compare their order. Begin starts a level and waits for its core,
 * Trial_GameplayCore::Play ends the gameplay with a number of points, and Skip, Question and
 * LeaveSummary take the steps after it. Things happen over many frames, so the helpers wait for a
 * state before they act on it.
 */
#include <malloc.h>

#include <gmock/gmock.h>

#include "engine/app/App.h"
#include "engine/scene/Search.h"
#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"
#include "game/core/ROOT_EventManager.h"
#include "game/data/ROOT_LangManager.h"
#include "game/data/Tables.h"
#include "game/data/sheets/LocationsSheet.h"
#include "game/data/sheets/ROOT_MainSpreadSheet.h"
#include "game/flow/MainStates.h"
#include "game/level/briefing/ROOT_BriefingManager.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/level/summary/ROOT_SummaryManager.h"
#include "game/level/summary/ROOT_SummaryPopup.h"
#include "game/meta/achievements/ROOT_StoryAchievement.h"
#include "game/meta/map/MapState.h"
#include "game/profile/LevelData.h"
#include "game/profile/ROOT_ResourcesManager.h"
#include "game/profile/ROOT_Slot.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/level/ROOT_ScoreManager.h"
#include "game/ui/popups/ROOT_ConfirmationPopup.h"
#include "game/ui/popups/ROOT_SettingsPopup.h"
#include "tests/game/genre/TrialGame.h"

namespace Trial {
namespace {

using Root::Managers;
using Root::ROOT_LevelLauncher;
using Texts = std::vector<std::string>;

/// From the map into a level and back.
class RoadTest : public TrialGame {
protected:
    void SetUp() override {
        TrialGame::SetUp();
        Root::ROOT_EventManager& events = *Managers::EventManager();
        // The name is captured by value, because the handler is called long after this lambda's
        // argument is gone. An entry is the name, a blank and the level, such as "started 1_1".
        const auto tell = [this](engine::Signal<std::string>& event, const std::string& name) {
            event.Connect([this, name](const std::string& level) { told.push_back(name + " " + level); });
        };
        tell(events.LevelStarted, "started");
        tell(events.CutsceneStarted, "scene");
        tell(events.CutsceneFinished, "scene over");
        tell(events.GameplayStarted, "play");
        tell(events.GameplayFinished, "play over");
        tell(events.LevelSoftFailed, "lost");
        tell(events.LevelFailed, "given up");
        tell(events.LevelFinished, "finished");
        // This event carries the rewards as a second argument, so it doesn't fit the helper above.
        events.LevelEnded.Connect(
            [this](const std::string& level, Root::LevelRewardData*) { told.push_back("ended " + level); });
    }

    static ROOT_LevelLauncher& Launcher() { return *Managers::LevelLauncher(); }
    // A failed wait prints the events told so far, which shows how far the level came. The fatal
    // assertion leaves this function and not the test that called it, so later lines of the test
    // still run.
    template <class Test>
    void Await(const Test& test) {
        ASSERT_TRUE(PlayUntil(world, test, 3000)) << testing::PrintToString(told);
    }
    void Skip() {
        // A scene starts some frames after it is asked for, so the skip has to wait until there is
        // one to skip.
        Await([] { return Launcher().IsPlayingCutscene(); });
        Launcher().SkipCurrentTimeline(true, true);
    }
    void Begin(const std::string& level, bool withIntro) {
        // The last argument is the reverse of withIntro: true starts the level without its opening
        // scene, and then there is nothing to skip.
        Managers::MainManager()->Play(level, Root::Difficulty::Easy, !withIntro);
        if (withIntro) Skip();
        Await([] { return Core() && Core()->IsRunning; });
    }
    void ReachMap() {
        const Root::StateManager& states = *Managers::MainManager()->StateManager;
        // Being in the map's state isn't enough: the change of state must be over too, or the next
        // Play would come in the middle of it.
        Await([&] { return states.IsDuring<Root::MapState>() && !states.DuringSetOrPush; });
    }
    void LeaveSummary() {
        Root::ROOT_SummaryPopup* summary = nullptr;
        ASSERT_TRUE(Managers::UIManager()->TryGetUIElement(summary));
        Await([summary] { return summary->IsOpen; });
        Managers::SummaryManager()->OnContinueButtonClicked();
        ReachMap();
    }
    // It returns a reference, and a fatal assertion needs a function that returns nothing, hence
    // EXPECT_TRUE. After the popup says that it is open, 60 more steps pass before a caller may
    // click its buttons.
    Root::ROOT_ConfirmationPopup& Question() {
        Root::ROOT_ConfirmationPopup* question = nullptr;
        Managers::UIManager()->TryGetUIElement(question);
        EXPECT_TRUE(PlayUntil(
            world, [question] { return question->IsOpen; }, 3000));
        for (int frame = 0; frame < 60; ++frame) world.Step();
        return *question;
    }

    Texts told;
};

TEST_F(RoadTest, ALevelTellsItsWholeWayInOrder) {
    Begin("1_1", true);
    Trial_GameplayCore::Play(860);
    Skip();
    LeaveSummary();
    // The scene is told twice: first the one before the gameplay, then the one after it. The level
    // is ended and finished after the second.
    EXPECT_EQ(told, (Texts{"started 1_1", "scene 1_1", "scene over 1_1", "play 1_1", "play over 1_1", "scene 1_1",
                           "scene over 1_1", "ended 1_1", "finished 1_1"}));
    Root::ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    // A star holds the difficulty it was won at, counted from 0 for easy, and -1 means not won.
    // Here 860 points on easy give two stars, so 0, 0, -1.
    EXPECT_THAT(profile.GetLevelData("1_1")->stars, testing::ElementsAre(0, 0, -1));
    EXPECT_EQ(profile.CurrentLevel(), "1_2");
    EXPECT_FALSE(Launcher().IsDuringContent() || Launcher().LevelStateManager);
    EXPECT_FALSE(Root::MechanicsConnector::IsMechanicConnected());
}

TEST_F(RoadTest, ALevelThatNobodyCanTellOfIsPlayedAllTheSame) {
    Managers::UIManager()->SetWaitingPopups({});
    // With the popups gone there is neither a briefing nor a summary. The briefing then has to
    // call back at once, as no step is made before isBegun is read, and the outro has to lead
    // straight to the map.
    for (const auto* const popup : engine::FindAll<Root::ROOT_Popup>(engine::Seek::All)) popup->object->Destroy();
    bool isBegun = false;
    Managers::BriefingManager()->OpenBriefingForLevel("1_1", Root::Difficulty::Easy, [&] { isBegun = true; });
    EXPECT_TRUE(isBegun);
    Begin("1_1", false);
    Trial_GameplayCore::Play(860);
    Skip();
    ReachMap();
    EXPECT_EQ(Managers::PlayerProfile()->CurrentLevel(), "1_2");
}

TEST_F(RoadTest, ALostLevelIsTriedAgainOrGivenUp) {
    bool isCalledWon = false;
    Managers::EventManager()->LevelComplete.Connect([&](const std::string&, bool) { isCalledWon = true; });
    Begin("1_1", false);
    Trial_GameplayCore::Play(10);
    Question().confirmButton->Click();
    // The lost core must be gone first. Otherwise the next wait could be met by the old core, and
    // the test would go on before the new try has begun.
    Await([] { return !Core(); });
    Await([] { return Core() && Core()->IsRunning; });
    // The second start has no scene before its play. The lost round is still told as ended and
    // finished before the new one starts.
    EXPECT_EQ(told, (Texts{"started 1_1", "play 1_1", "play over 1_1", "scene over 1_1", "lost 1_1", "ended 1_1",
                           "finished 1_1", "started 1_1", "play 1_1"}))
        << "the story was told";
    told.clear();
    Trial_GameplayCore::Play(10);
    Question().declineButton->Click();
    ReachMap();
    // Declining adds "given up" between ended and finished; the try above, which was taken up
    // again, has no such entry.
    EXPECT_EQ(told,
              (Texts{"play over 1_1", "scene over 1_1", "lost 1_1", "ended 1_1", "given up 1_1", "finished 1_1"}));
    EXPECT_FALSE(Managers::PlayerProfile()->IsLevelCompleted("1_1") || isCalledWon);
    EXPECT_EQ(Managers::PlayerProfile()->CurrentLevel(), "1_1");
}

TEST_F(RoadTest, ALevelThatIsLeftEarlyCountsForNothingAndTheNextHasAllItsScenes) {
    Begin("1_1", false);
    // Set by hand to see that it doesn't outlive this visit. The second round below waits in Skip
    // for a scene after the win, and that wait would fail if the flag were still set.
    Launcher().SkipOutro = true;
    Core()->AddScore(900);
    bool isInterrupted = false;
    // Read inside the handler, while the core is still there; after the return to the map it could
    // no longer be asked.
    Managers::EventManager()->LevelGameplayClear.Connect([&] { isInterrupted = Core()->Interrupted; });
    Launcher().Leave(false);
    Launcher().OnTransition();  // it is over behind the curtain
    ReachMap();
    EXPECT_TRUE(isInterrupted) << "nothing is celebrated";
    // The end of play is told last here, after the level is finished, whereas a lost level tells
    // it first.
    EXPECT_EQ(told, (Texts{"started 1_1", "play 1_1", "given up 1_1", "finished 1_1", "play over "}));
    EXPECT_FALSE(Managers::PlayerProfile()->IsLevelCompleted("1_1"));
    Begin("1_1", true);
    Trial_GameplayCore::Play(900);
    Skip();
    LeaveSummary();
    EXPECT_TRUE(Managers::PlayerProfile()->IsLevelCompleted("1_1"));
}

TEST_F(RoadTest, APauseThatLeadsToTheMapGivesTheLevelUp) {
    Begin("1_1", false);
    Root::ROOT_SettingsPopup* pause = nullptr;
    ASSERT_TRUE(Managers::UIManager()->TryGetUIElement(pause));
    pause->Open();
    // The button isn't taken to be active as soon as the popup is opened, so the click waits for
    // it.
    Await([pause] { return pause->mapButton->object->IsActive(); });
    pause->mapButton->Click();
    Question().confirmButton->Click();
    ReachMap();
    EXPECT_THAT(told, testing::Contains("given up 1_1"));
}

TEST_F(RoadTest, WhoLeavesTheSceneAfterAWinIsToldThatNothingIsLost) {
    const auto& texts = *Managers::LangManager();
    // Leaving during the scene after a win asks with another text than leaving during play, which
    // is checked with the first question below.
    const auto leave = [&] {
        Launcher().AskToLeave(false, {});
        EXPECT_EQ(Question().descriptionText->Get(), texts["escape_scene_message"]);
        Question().confirmButton->Click();
        ReachMap();
    };
    Begin("1_5", false);
    Launcher().AskToLeave(false, {});
    EXPECT_EQ(Question().descriptionText->Get(), texts["escape_gameplay_message"]);
    Question().declineButton->Click();
    Trial_GameplayCore::Play(1000);
    // The first win is left while its scene plays, the second before its scene has begun. Both
    // must count as completed, with the scene marked as watched.
    Await([] { return Launcher().IsPlayingOutro(); });
    leave();
    EXPECT_TRUE(Root::ROOT_StoryAchievementsConfig::Find("poster_1")->FullComplete());

    Begin("3_10", false);
    Trial_GameplayCore::Play(6000);
    leave();  // before it has begun
    for (const char* const level : {"1_5", "3_10"}) {
        EXPECT_TRUE(Managers::PlayerProfile()->IsLevelCompleted(level));
        EXPECT_EQ(Managers::PlayerProfile()->GetLevelData(level)->outroWatched, 1) << "the journal has it";
    }
    EXPECT_THAT(told, testing::Not(testing::Contains(testing::StartsWith("given up"))));
}

TEST_F(RoadTest, WhoQuitsBeforeTheSummaryHasWonAllTheSame) {
    Begin("1_2", false);  // it has no outro
    Core()->AddScore(2000);
    engine::App::Quitting().Raise();
    // The 2000 points are there, but the gameplay hasn't ended, so quitting saves no win. Once
    // Play has ended it, quitting at once is enough, with no summary opened.
    EXPECT_FALSE(Managers::PlayerProfile()->IsLevelCompleted("1_2")) << "it isn't over";
    Trial_GameplayCore::Play(2000);
    engine::App::Quitting().Raise();
    EXPECT_TRUE(Managers::PlayerProfile()->IsLevelCompleted("1_2"));
}

TEST_F(RoadTest, WhoQuitsInTheSceneAfterAWinHasItsPoster) {
    Begin("1_5", false);
    Trial_GameplayCore::Play(1000);
    Await([] { return Launcher().IsPlayingOutro(); });
    engine::App::Quitting().Raise();
    // The poster is earned although the scene was neither finished nor skipped when the game quit.
    EXPECT_TRUE(Root::ROOT_StoryAchievementsConfig::Find("poster_1")->FullComplete());
}

TEST_F(RoadTest, ALevelThatBeginsAgainSaysSoAndForgetsItsPoints) {
    std::vector<bool> restarts;
    // The flag is noted at the moment of the event. One entry of true means that the event came
    // once, within Restart itself, as the list is checked before another step is made.
    Managers::EventManager()->LevelRestarted.Connect(
        [&](const std::string&) { restarts.push_back(Launcher().IsRestarting); });
    Begin("1_1", false);
    Core()->AddScore(900);
    Launcher().Restart();
    EXPECT_THAT(restarts, testing::ElementsAre(true));
    Await([] { return Core() && Core()->IsRunning; });
    EXPECT_EQ(Managers::ScoreManager()->Score(), 0U);
    EXPECT_FALSE(Launcher().IsRestarting || Managers::PlayerProfile()->IsLevelCompleted("1_1"));
}

TEST_F(RoadTest, WithoutItsTableALevelLeadsBackToTheMap) {
    // The row now names a document that has no table. The level then has to end on the map, not
    // completed, with a line in the log that names it.
    Root::tables::Main()->locationsSheet->Rows["1_teahouse"].gameplayDocument = "gone";
    Managers::MainManager()->Play("1_1", Root::Difficulty::Easy, false);
    ReachMap();
    EXPECT_FALSE(Managers::PlayerProfile()->IsLevelCompleted("1_1"));
    EXPECT_THAT(mistakes.lines, testing::Contains("Level 1_1 has no gameplay that could be played."));
}

TEST_F(RoadTest, AStepOfTheStoryEarnsItsStarOnce) {
    // The type is kept both in the sheet's row and in the profile's level data, so the two are
    // changed together. Begin isn't used, because such a level has no gameplay to wait for and
    // goes on to its outro.
    Root::tables::Main()->locationsSheet->Rows["1_teahouse"].type = "NG";
    Managers::PlayerProfile()->GetLevelData("1_1")->levelType = "NG";
    const auto diamonds = [] { return Managers::ResourcesManager()->GetResourceValueByName("premium_currency"); };
    const auto before = diamonds();
    // Hard comes first, so the star becomes 2, and the easy round must not lower it. The diamond
    // is paid once: from 5 it would be 6 after the first round and still 6 after the second.
    for (const Root::Difficulty difficulty : {Root::Difficulty::Hard, Root::Difficulty::Easy}) {
        Managers::MainManager()->Play("1_1", difficulty, true);
        Skip();  // the outro
        LeaveSummary();
        EXPECT_EQ(diamonds(), before + 1);
        EXPECT_EQ(Managers::PlayerProfile()->GetLevelData("1_1")->stars[0], 2);
    }
}

TEST_F(RoadTest, AHundredLevelsLeaveNothingBehind) {
    struct Left {
        std::size_t components;
        std::size_t memory;  ///< the least of all levels: some are followed by a save
    };
    // Plays the levels and returns the components after the last one, with the lowest memory seen
    // after one of them. The two lists are emptied before measuring, because their own growth
    // would count as a leak.
    const auto play = [this](int levels) {
        Left left{0, SIZE_MAX};
        for (int i = 0; i < levels; ++i) {
            Begin("1_2", false);  // it has no outro
            Trial_GameplayCore::Play(2000);
            LeaveSummary();
            told.clear();
            mistakes.lines.clear();
            // The field uordblks is the number of bytes that malloc has handed out and not got
            // back.
            left = {engine::FindAll<engine::Component>(engine::Seek::All).size(),
                    std::min<std::size_t>(left.memory, mallinfo2().uordblks)};
        }
        return left;
    };
    play(40);  // tables find their size
    // Routines and subscriptions take memory: one routine more with each level, or a few handlers, would be more.
    constexpr std::size_t little = 40 * 250;
    bool hasGrown = true;
    // The first and last measures lie 40 levels apart, so the allowance of 40 * 250 = 10000 bytes
    // is 250 for a level. One round without larger growth is enough, while the number of
    // components must match exactly in each round. With the 40 levels above, one round of 60 makes
    // the hundred.
    for (int tries = 0; tries < 3 && hasGrown; ++tries) {  // a table may still find a larger size once
        const Left first = play(20);
        play(20);
        const Left last = play(20);
        EXPECT_EQ(last.components, first.components);
        hasGrown = last.memory > first.memory + little;
    }
    EXPECT_FALSE(hasGrown);
}

}  // namespace
}  // namespace Trial
