/*
 * Checks how achievements count, unlock, are saved and are told to the player, using the game's
 * own configuration on a loaded map. Most tests raise an event such as OnResourceEarned, which
 * moves an achievement's progress, and then compare that progress with the stage status kept in
 * the player's slot. Others reload or switch profiles to see what survives, or follow the message
 * popup, which tells its queued messages one at a time. Find gives the live achievement out of the
 * shared configuration, so what a test changes on it is what the game goes on using.
 */
#include "engine/storage/FileWriter.h"
#include "engine/storage/Files.h"
#include "engine/ui/Text.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/ROOT_TimeManager.h"
#include "game/core/genre/LevelRewardData.h"
#include "game/data/ROOT_ConfigManager.h"
#include "game/data/ROOT_ExternalLinksConfig.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/data/Tables.h"
#include "game/meta/achievements/LevelAchievements.h"
#include "game/meta/achievements/MessagePlace.h"
#include "game/meta/achievements/ROOT_AchievementStar.h"
#include "game/meta/achievements/ROOT_AchievementsConfig.h"
#include "game/meta/achievements/ROOT_AchievementsMessagePopup.h"
#include "game/meta/achievements/ROOT_AchievementsPopup.h"
#include "game/meta/achievements/ROOT_AchievementsPopupRow.h"
#include "game/meta/achievements/ROOT_StoryAchievement.h"
#include "game/meta/achievements/ROOT_StoryAchievementPopup.h"
#include "game/profile/ROOT_AchievementSlotData.h"
#include "game/profile/ROOT_CollectiblesSlotData.h"
#include "game/profile/ROOT_Slot.h"
#include "game/tutorial/packages/TutorialConditionSO.h"
#include "game/tutorial/packages/TutorialPackageSO.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/level/ROOT_IngameMenu.h"
#include "game/ui/popups/ROOT_ConfirmationPopup.h"
#include "game/ui/selection/SelectableObject.h"
#include "tests/game/LevelGame.h"

namespace Root {
namespace {

/// The game's own achievements, of a player who has just come to the map.
class AchievementsTest : public LevelGame {
protected:
    // ReachMap follows the loading, so that the test bodies begin on a map that has been reached.
    AchievementsTest() {
        Managers::MainManager()->LoadMap();
        ReachMap();
    }
    // The result of the search is dereferenced unchecked, so the ID must exist in the
    // configuration.
    static ROOT_Achievement& Find(const char* id) {
        const auto& all = Managers::ConfigManager()->AchievementsConfig->Achievements;
        return **std::ranges::find_if(all, [id](const auto& one) { return one->AchievementID == id; });
    }
    // Gives an empty list if the player has no data for the achievement. In the tests below 0 is a
    // stage not reached, 1 one that is unlocked and 2 one that was also watched.
    static std::vector<int> StatusOf(const ROOT_Achievement& achievement) {
        ROOT_AchievementSlotData* data = nullptr;
        Managers::PlayerProfile()->TryGetAchievementSlotData(achievement.AchievementID, data);
        return data ? data->StagesStatus : std::vector<int>();
    }
};

TEST_F(AchievementsTest, ThePictureIsFoundWhateverLettersItsNameHas) {
    // A copy, so that the changed file name doesn't get into the configuration.
    ROOT_AchievementStage stage = Find("pearl").stages.front();
    const Ref<Sprite> picture = stage.LoadIcon();
    ASSERT_TRUE(picture);
    // Must be the same letter in the other case. The expected result is the very same sprite, not
    // just some picture.
    stage.iconFileName.front() = 'A';
    EXPECT_EQ(stage.LoadIcon(), picture);
}

TEST_F(AchievementsTest, StagesAreUnlockedOnceAndKept) {
    ROOT_Achievement& pearl = Find("pearl");  // 10, 40 and 70 diamonds
    std::vector<std::string> told;
    Managers::EventManager()->AchievementUnlocked.Connect(
        [&](const ROOT_Achievement* one) { told.push_back(one->AchievementID); });
    const auto earn = [](std::uint32_t amount) {
        Managers::EventManager()->OnResourceEarned("premium_currency", amount, "", "");
    };
    earn(9);
    EXPECT_THAT(told, testing::IsEmpty());
    // 9 + 36 = 45 passes the goals 10 and 40 together. The event still comes once, both stages
    // become 1, and the next target is the stage with index 2.
    earn(36);  // over two goals at once
    EXPECT_THAT(told, testing::ElementsAre("pearl"));
    EXPECT_THAT(StatusOf(pearl), testing::ElementsAre(1, 1, 0));
    EXPECT_EQ(pearl.TargetStageByProgress(), 2);

    // Turns the two unlocked stages from 1 into 2; the third has to be watched separately later.
    pearl.SetAchievementAsWatched();
    // 45 + 1000 = 1045 reaches the last goal and is kept uncut for now. The 1 that follows neither
    // raises the event nor adds to the progress.
    earn(1000);
    earn(1);  // there is nothing left to reach
    EXPECT_EQ(told.size(), 2U);
    EXPECT_TRUE(pearl.FullComplete());
    EXPECT_EQ(pearl.Progress, 1045);

    // Loading cuts 1045 down to 70 but keeps the status: two stages watched, the third unlocked
    // and still unseen, so it can yet be shown.
    Managers::PlayerProfile()->LoadAchievements();
    EXPECT_EQ(pearl.Progress, 70) << "cut down to the last goal";
    EXPECT_FALSE(pearl.WatchedLastUnlockedStage);
    EXPECT_THAT(StatusOf(pearl), testing::ElementsAre(2, 2, 1));
}

TEST_F(AchievementsTest, TheListNeverCountsBeyondTheLastGoal) {
    // One more than the last goal of 70. The row has to cut the number itself, since progress may
    // run past the goal until the next load.
    Managers::EventManager()->OnResourceEarned("premium_currency", 71, "", "");
    Managers::UIManager()->OpenPopup<ROOT_AchievementsPopup>();
    std::vector<std::string> counts;
    // Rows without a progress text are skipped, so exactly one row of this achievement may carry
    // one.
    for (const ROOT_AchievementsPopupRow* const row : engine::FindAll<ROOT_AchievementsPopupRow>())
        if (row->Achievement == &Find("pearl") && row->progressText) counts.push_back(row->progressText->Get());
    EXPECT_THAT(counts, testing::ElementsAre("70 / 70"));
}

TEST_F(AchievementsTest, WhoPlaysByKeysIsWhereTheListHasGone) {
    Press(engine::Key::Right);  // the pointer is in use until then
    // Reaches pearl's first goal of 10, which makes its row the one with something new.
    Managers::EventManager()->OnResourceEarned("premium_currency", 10, "", "");
    Managers::UIManager()->OpenPopup<ROOT_AchievementsPopup>();
    const auto isAtNews = [] {
        // Nothing may be selected yet while the list is opening, so null counts as not there yet.
        // The selected object can lie deeper inside the row, hence the search upwards.
        const SelectableObject* const selected = Managers::InputManager()->SelectedBy(0);
        auto* const row = selected ? selected->object->GetAbove<ROOT_AchievementsPopupRow>() : nullptr;
        return row && row->Achievement == &Find("pearl");
    };
    Await(isAtNews);
}

TEST_F(AchievementsTest, WhoComesBackHearsNothingAgain) {
    ROOT_Achievement& pearl = Find("pearl");
    // 72 is past the goal of 70, so loading has to cut it down. Doing so must not look like
    // reaching the goal once more.
    Managers::EventManager()->OnResourceEarned("premium_currency", 72, "", "");  // more than its last goal
    pearl.SetAchievementAsWatched();
    int told = 0;
    Managers::EventManager()->AchievementUnlocked.Connect([&told](const ROOT_Achievement*) { ++told; });
    Managers::PlayerProfile()->CreateProfileOnEmptySlot("Anna");
    // Ends with the player who earned the diamonds, so that StatusOf below reads that slot and not
    // Anna's.
    for (const char* const player : {"Anna", "Marina"}) Managers::PlayerProfile()->SelectProfile(player);
    EXPECT_EQ(told, 0);
    EXPECT_THAT(StatusOf(pearl), testing::ElementsAre(2, 2, 2));
}

/// Each purchase is saved at once, and counted a moment later.
TEST_F(AchievementsTest, WhoWasKilledAfterAPurchaseStillHasItCounted) {
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    // Writes the purchases straight into the slot, as a save would hold them, without the
    // achievements hearing of it.
    for (const char* const thing : {"lamp", "teapot"})
        profile.AddCollectibleData("attic").SetCollectibleAsPurchased(thing);
    profile.SelectedSlot().locationUpgrades.Add("decor_pots_1");
    // The stored count is once two behind and once one behind. Both must come out as 2, so loading
    // counts what is owned instead of adding to the old number.
    for (const int before : {0, 1}) {
        profile.GetAchievementsSlotData()["the_cushion"].Progress = before;
        profile.LoadAchievements();
        EXPECT_EQ(Find("the_cushion").Progress, 2);
    }
    EXPECT_FALSE(Find("the_cushion").WatchedLastUnlockedStage);
    EXPECT_EQ(Find("good_cup").Progress, 1);
    EXPECT_THAT(StatusOf(Find("good_cup")), testing::ElementsAre(1, 0, 0));
}

TEST_F(AchievementsTest, NoSaveHasASceneCountedThatWasntSeen) {
    Managers::MainManager()->Play("1_1", Difficulty::Easy, false);
    const ROOT_LevelLauncher& launcher = *Managers::LevelLauncher();
    Await([&] { return launcher.IsPlayingIntro(); });
    Step(2400);  // until the next save is written at once
    // Clicks through the intro, ten steps at a time. The limit of 100 rounds lets a scene that
    // never ends fail the test instead of hanging it.
    for (int i = 0; i < 100 && launcher.IsPlayingIntro(); ++i) {
        engine::Find<ROOT_IngameMenu>()->continueButton->Click();
        Step(10);
    }
    // Waits for the writing to be done, otherwise the file read next could still be the old one.
    engine::FileWriter::Finish();
    const auto text = engine::ReadFile(ROOT_PlayerProfile::SaveDirectoryPath() / "PlayerProfile_Marina.sav");
    // A file that is missing is read as an empty object. The two checks then look at the same
    // save: a counted scene must come with an intro marked as watched.
    engine::Json save = engine::Json::parse(text.value_or("{}"));
    EXPECT_EQ(save["achievementSlotData"]["forty_letters"]["Progress"], 1);
    EXPECT_EQ(save["levelsDatas"]["1_1"]["_levelData"]["Item1"]["introWatched"], CONSTANTS::CUTSCENE_WATCHED);
}

TEST_F(AchievementsTest, ALessonCanWaitForOneThatIsUnseen) {
    TutorialSystemPrototype::AchievementUnlockedConditionSO isAnyNew;
    // Sets both flags: the condition asks about achievements in general and holds when something
    // unseen exists. Earning 10 diamonds makes it true, and watching the stage makes it false
    // again.
    isAnyNew.anyAchievement = isAnyNew.expectedValue = true;
    EXPECT_FALSE(isAnyNew.Check());
    Managers::EventManager()->OnResourceEarned("premium_currency", 10, "", "");
    EXPECT_TRUE(isAnyNew.Check());
    Find("pearl").SetAchievementAsWatched();
    EXPECT_FALSE(isAnyNew.Check());
}

TEST_F(AchievementsTest, StagesWithTheSameGoalAreReachedTogether) {
    ROOT_Achievement& pearl = Find("pearl");
    // Two goals of 5 and one of 10. Adding 10 at once must unlock all three, so equal goals may
    // not hold up the walk through the stages.
    pearl.stages = {{.goal = 5}, {.goal = 5}, {.goal = 10}};
    pearl.Reset();
    pearl.AddProgress(10, false);
    EXPECT_THAT(StatusOf(pearl), testing::ElementsAre(1, 1, 1));
}

TEST_F(AchievementsTest, StagesThatANewGameHasMoreFindTheirPlace) {
    ROOT_AchievementSlotData& old = Managers::PlayerProfile()->GetAchievementsSlotData()["pearl"];
    // A save with one stage only, already watched, and a progress of 45. Loading keeps its 2, adds
    // a 1 for the goal of 40, which 45 has passed, and a 0 for 70.
    old = {.Progress = 45, .StagesStatus = {2}};
    Managers::PlayerProfile()->LoadAchievements();
    EXPECT_THAT(StatusOf(Find("pearl")), testing::ElementsAre(2, 1, 0));
}

TEST_F(AchievementsTest, TheStorysPostersNeedNoOtherAchievements) {
    const ROOT_ConfigManager& configs = *Managers::ConfigManager();
    CONSTANTS::IF_ENABLE_ACHIEVEMENTS = false;
    for (const auto& config : {configs.AchievementsConfig, configs.StoryAchievementsConfig}) {
        // Cleared first, so that a true afterwards can only come from the Init on the next line.
        config->Initialized = false;
        config->Init();
    }
    EXPECT_FALSE(configs.AchievementsConfig->Initialized);
    EXPECT_TRUE(configs.StoryAchievementsConfig->Initialized);
}

TEST_F(AchievementsTest, StarsCountWhenTheyAreNew) {
    ROOT_Achievement& stars = Find("master_and_pupil");  // levels with three stars
    // Builds new rewards for each win and hands them to the launcher before the event is raised.
    // The last flag of each star says whether it is new.
    const auto win = [](std::vector<bool> areNew, bool isFirst) {
        auto& rewards = Managers::LevelLauncher()->LevelRewardData;
        rewards = std::make_shared<LevelRewardData>();
        for (const bool isNew : areNew) {
            LevelRewardEntity star("SummaryStar", 1, true, isNew);
            rewards->AddMainReward(star);
        }
        Managers::EventManager()->OnLevelComplete("1_1", isFirst);
        return 0;
    };
    // Two stars don't count, even if both are new. Three with one new star do, which gives 1;
    // three old ones leave it at 1, so replaying a perfect level gains nothing.
    win({true, true}, true);
    EXPECT_EQ(stars.Progress, 0);
    win({false, false, true}, false);
    EXPECT_EQ(stars.Progress, 1);
    win({false, false, false}, false);
    EXPECT_EQ(stars.Progress, 1) << "nothing new";
}

TEST_F(AchievementsTest, DaysCountOneAfterAnother) {
    Object& own = Object::Create("Days");
    auto& inARow = own.Add<ROOT_AchievementPlayConsecutiveDays>();
    auto& inADay = own.Add<ROOT_AchievementWinLevelsInDay>();
    // The list type is spelled out because the two pointers have different types, from which the
    // loop couldn't deduce a common one.
    for (ROOT_Achievement* const one : std::initializer_list<ROOT_Achievement*>{&inARow, &inADay}) {
        // The type's name serves as ID, which gives the two achievements separate data in the
        // slot. A goal of 10 is more than this test reaches.
        one->AchievementID = one->GetType().Name();
        one->stages = {{.goal = 10}};
        one->Init();
        one->Reset();
    }
    const auto come = [this](const char* date) {
        Managers::TimeManager()->TestDateNow(date);
        // The new date isn't acted on at once; the steps give the game time to notice it.
        Step(70);
    };
    come("2126-12-24 23:59:00");
    const int first = inARow.Progress;
    Managers::EventManager()->OnLevelComplete("1_1", true);
    EXPECT_EQ(inADay.Progress, 1);
    // Two minutes later, but another date: the row grows by one, while the wins of the day start
    // again at 0.
    come("2126-12-25 00:01:00");
    EXPECT_EQ(inARow.Progress, first + 1);
    EXPECT_EQ(inADay.Progress, 0);
    // A later hour of the same day and then a clock set back to the day before. Neither may
    // lengthen the row, nor may they break it.
    come("2126-12-25 20:00:00");
    come("2126-12-24 23:00:00");
    EXPECT_EQ(inARow.Progress, first + 1) << "a clock that is set back makes no day";
    // The 26th is left out, so the row starts again at 1 with this day.
    come("2126-12-27");
    EXPECT_EQ(inARow.Progress, 1) << "the row is broken";
}

TEST_F(AchievementsTest, OneLessonCountsByItsName) {
    auto& lesson = Object::Create("Lesson").Add<ROOT_AchievementCompleteTutorialById>();
    lesson.stages = {{.goal = 1}};
    lesson.Init();
    lesson.Reset();
    const auto packages = engine::Assets::LoadAll<TutorialSystemPrototype::TutorialPackageSO>("Tutorial/Packages");
    ASSERT_GT(packages.size(), 1U);
    lesson.targetTutorialID = packages[1]->TutorialPackageID();
    for (std::size_t i = 0; i < 2; ++i) {
        // Checked before each event, so the second round proves that the first lesson, which isn't
        // the wanted one, didn't count.
        EXPECT_EQ(lesson.Progress, 0);
        Managers::EventManager()->OnTutorialPackageFinished(packages[i].Get());
    }
    EXPECT_EQ(lesson.Progress, 1);
}

TEST_F(AchievementsTest, APostersLinkIsFoundBesideAMistake) {
    ROOT_ExternalLinksConfig links;
    links.whitelistLinks = {"https://quay.example/lantern"};
    const_cast<ROOT_MainConfig*>(tables::Config())->externalLinksConfig = &links;
    // The first entry has a number for a title and the second a null language. The faulty entry
    // must be passed over without giving up the list, and the null must not rule out the right
    // one.
    const char* const file = R"([{"Title": 5}, {"Title": "poster_1", "GameLanguage": null,
                                               "Link": "https://quay.example/lantern"}])";
    EXPECT_EQ(ROOT_StoryAchievementPopup::ChooseLink(file, "poster_1"), links.whitelistLinks.front());
}

TEST_F(AchievementsTest, MessagesWaitForOneAnother) {
    ROOT_AchievementsMessagePopup* popup = nullptr;
    ASSERT_TRUE(Managers::UIManager()->TryGetUIElement(popup));
    popup->InitRow("first", Find("pearl"));
    popup->InitRow("second", *ROOT_StoryAchievementsConfig::Find("poster_1"));
    popup->Open(true);
    const auto shown = [&] { return popup->achievementRow->titleText->Get(); };
    EXPECT_EQ(shown(), "first");
    // Opening the popup while it is open must not skip ahead. The second message comes by itself
    // when the first has had its time.
    popup->Open(true);
    EXPECT_EQ(shown(), "first");
    Await([&] { return shown() == "second"; });
    EXPECT_EQ(popup->achievementRow->descriptionText->Get(), "The first lantern");
    // A third message is waiting when the profile is selected. Selecting even the same player
    // again empties the queue, so the popup closes with the second title still on it.
    popup->InitRow("third", Find("pearl"));
    Managers::PlayerProfile()->SelectProfile(Managers::PlayerProfile()->CurrentName());
    Await([&] { return !popup->IsOpen; });
    EXPECT_EQ(shown(), "second") << "the next player doesn't hear of it";
}

TEST_F(AchievementsTest, MessagesTellTheStagesOfOneAchievementApart) {
    ROOT_AchievementsMessagePopup* popup = nullptr;
    ASSERT_TRUE(Managers::UIManager()->TryGetUIElement(popup));
    const auto stars = [&](const char* id) {
        popup->InitRow("", Find(id));
        popup->Open(true);
        // Gives the popup a few steps before the stars are read, as a gold star is told from an
        // empty one by its scale.
        Step(10);
        std::string gold;
        for (const ROOT_AchievementStar* const star : popup->object->GetAllBelow<ROOT_AchievementStar>())
            gold += star->object->FindChild("Gold")->transform.Scale().x > 0 ? '*' : '-';
        // Closed before returning, so that the next call doesn't find its message waiting behind
        // this one.
        Await([&] { return !popup->IsOpen; });
        return gold;
    };
    // 20 of the goals 10, 20 and 30 makes two gold stars and an empty one. An achievement with a
    // single stage shows no stars at all, hence the empty text.
    Find("every_light").SetProgress(20, false);  // of 10, 20 and 30
    EXPECT_EQ(stars("every_light"), "**-");
    EXPECT_EQ(stars("first_lantern"), "") << "it has a single stage";
}

TEST_F(AchievementsTest, MessagesStandWhereTheScreenHasRoom) {
    ROOT_AchievementsMessagePopup* popup = nullptr;
    ASSERT_TRUE(Managers::UIManager()->TryGetUIElement(popup));
    const auto tell = [&] {
        popup->InitRow("", Find("pearl"));
        popup->Open(true);
        // Read right after opening, so the message has to stand in its place from the start rather
        // than move there.
        const Vector2 place(popup->achievementRow->object->transform.WorldPosition());
        Await([&] { return !popup->IsOpen; });
        return place;
    };
    Object& place = Object::Create("place");
    place.Add<MessagePlace>();
    // Worked out from the popup's own space and turned into world coordinates, so that it can be
    // compared with the row's position.
    const Vector2 room = popup->object->transform.ToWorld(Vector2(50, 70));
    place.transform.SetWorldPosition(room);
    EXPECT_EQ(tell(), room);
    popup->InitRow("", Find("pearl"));
    popup->Open(true);
    // The window opens while the message is already showing, so the row has to give way at once
    // and not just with the next message.
    ROOT_ConfirmationPopup::Tell({.title = "news"});
    EXPECT_NE(Vector2(popup->achievementRow->object->transform.WorldPosition()), room)
        << "the window lies there now";
    Await([&] { return !popup->IsOpen; });
    EXPECT_NE(tell(), room) << "and still does";
    // With the window gone, only the place's position beyond the screen is left as a reason to
    // avoid it.
    engine::Find<ROOT_ConfirmationPopup>()->Close();
    place.transform.SetWorldPosition(room + Vector2(100, 0));  // it has slid out of the screen
    EXPECT_NE(tell(), room + Vector2(100, 0));
}

TEST_F(AchievementsTest, MessagesAreReadWhateverScreenComesNext) {
    ROOT_AchievementsMessagePopup* popup = nullptr;
    ROOT_UIManager& ui = *Managers::UIManager();
    ASSERT_TRUE(ui.TryGetUIElement(popup));
    ui.FadeIn(0);
    popup->InitRow("first", Find("pearl"));
    popup->InitRow("second", Find("pearl"));
    popup->Open(true);
    // Both ways of closing are tried, and the steps after them leave time for the slower one. A
    // message has to outlast a change of screen.
    for (const bool instant : {true, false}) ui.CloseOpenedPopups({.instant = instant});
    Step(30);
    EXPECT_TRUE(popup->IsOpen);
    ui.FadeOut(0);
    // The first message may run out in the dark, but the second stays in the queue until the
    // picture is faded in again.
    Await([&] { return !popup->IsOpen; });
    Step(30);
    EXPECT_FALSE(popup->IsOpen) << "the second one would be told in the dark";
    ui.FadeIn(0);
    Await([&] { return popup->IsOpen; });
    EXPECT_EQ(popup->achievementRow->titleText->Get(), "second");
}

}  // namespace
}  // namespace Root
