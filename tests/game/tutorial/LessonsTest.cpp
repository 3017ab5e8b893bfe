/*
 * Plays the game's lessons with simulated taps, drags and keys, and checks which lessons appear,
 * which are recorded as seen, and whether the player is free again afterwards. The fixtures build
 * on LessonGame, which switches lessons on in the profile; a test then prepares the profile or the
 * tables, loads a level or the map, waits for a lesson and usually lets DoWhatIsLit act on its
 * lights. WrittenLessonsTest puts rows of its own in place of the game's lessons. Everything runs
 * through the shared Managers, so completed levels, money and rows are set before the level or map
 * that should react to them is loaded.
 */
#include <optional>

#include <fmt/format.h>

#include "engine/app/App.h"
#include "engine/draw/Screen.h"
#include "engine/scene/Template.h"
#include "game/core/ROOT_EventManager.h"
#include "game/data/Tables.h"
#include "game/data/sheets/MechanicConfigSpreadsheet.h"
#include "game/data/sheets/ROOT_MainSpreadSheet.h"
#include "game/data/sheets/TutorialsSheet.h"
#include "game/flow/ROOT_MainManager.h"
#include "game/meta/map/ROOT_MapMenu.h"
#include "game/minigames/ROOT_Minigame.h"
#include "game/minigames/rewards/ResourceBasedReward.h"
#include "game/profile/LevelData.h"
#include "game/profile/ROOT_ResourcesManager.h"
#include "game/timeline/ROOT_Timeline.h"
#include "game/timeline/ROOT_TimelineSheet.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/guests/TM_Order.h"
#include "game/timemanagement/floor/guests/TM_OrderManager.h"
#include "game/timemanagement/floor/guests/TM_OrderTarget.h"
#include "game/timemanagement/floor/service/MinigameLauncher.h"
#include "game/timemanagement/floor/service/OperativeTarget.h"
#include "game/timemanagement/floor/service/TM_Operative.h"
#include "game/timemanagement/level/TM_LevelManager.h"
#include "game/tutorial/packages/TutorialCursor.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/input/InputView.h"
#include "game/ui/level/ROOT_IngameMenu.h"
#include "game/ui/level/ROOT_ObjectivesUI.h"
#include "game/ui/popups/ROOT_ConfirmationPopup.h"
#include "game/ui/popups/ROOT_Popup.h"
#include "tests/game/tutorial/LessonGame.h"
#include "tests/play/timemanagement/TeaHousePlayer.h"

namespace Root {
namespace {

using testing::IsEmpty;
using testing::IsSupersetOf;
using testing::Not;

/// The first lessons of each kind of level, which teach the game.
class FirstLessonsTest : public LessonGame {
protected:
    // Looks only at CurrentTutorial, while IsLessonShown also counts a lesson that is active in
    // Packages(). Between two lessons there is no current one, hence the check before ID().
    static bool IsShown(const std::string& id) {
        return Lessons().CurrentTutorial && Lessons().CurrentTutorial->ID() == id;
    }
    // Does the lessons strictly in the given order, awaiting each by its id before its lights are
    // followed.
    void Follow(const std::vector<std::string>& lessons) {
        for (const std::string& id : lessons) {
            SCOPED_TRACE(id);
            Await([&] { return IsShown(id); });
            // A fatal failure inside a helper ends only that helper. Without this check the loop
            // would go on tapping for a lesson that never came.
            if (HasFatalFailure()) return;
            DoWhatIsLit();
            // DoWhatIsLit returns as soon as the current lesson has changed, however that
            // happened. Only the profile tells whether it was done or merely went away.
            EXPECT_TRUE(HasSeen(id));
        }
        // Asked once, after the whole list, so a hold that lasts from one lesson to the next is no
        // failure.
        ExpectFreedom("the last lesson");
    }
};

TEST_F(FirstLessonsTest, InTheTeaHouseAGuestIsServedAndPays) {
    PlayLevel("1_1");
    Follow({"tm_1_1_tea", "tm_1_1_serve"});
    // The player takes over only when the first two lessons are done. The loop below also ends
    // with the evening, so if the lesson on paying never appears it is the Await in Follow that
    // notices.
    TimeManagement::TeaHousePlayer player(world, TimeManagement::TeaHousePlayer::good, 1);
    while (TimeManagement::TM_Managers::LevelManager()->IsDuringGameplay() && !IsShown("tm_1_1_pay")) player.Act();
    Follow({"tm_1_1_pay"});
    EXPECT_THAT(mistakes.lines, IsEmpty());
}

TEST_F(FirstLessonsTest, InTheBoatyardAThingIsMerged) {
    PlayLevel("3_1");
    Follow({"merge_3_1_merge", "merge_3_1_coins"});
    EXPECT_THAT(mistakes.lines, IsEmpty());
}

// Does the same two lessons as the test before, but with Return as the only input: no light is
// tapped and nothing is dragged.
TEST_F(FirstLessonsTest, AreFollowedByKeys) {
    PlayLevel("3_1");
    for (const char* const id : {"merge_3_1_merge", "merge_3_1_coins"}) {
        Until([&] { return Lessons().CurrentTutorial && Lessons().CurrentTutorial->ID() == id; });
        Step(60);
        Press(engine::Key::Return);
        Until([&] { return HasSeen(id); });
    }
    ExpectFreedom("the last lesson");
}

/// The key for it does nothing else: it served the guest, and the next lesson came.
TEST_F(FirstLessonsTest, AreKnownByAKey) {
    // A completed 1_2 and 90 of this money are also what MapLessonsTest prepares for map_shop,
    // there together with an unlocked 1_3. The key pressed in the level must leave that lesson
    // unseen.
    Managers::PlayerProfile()->GetLevelData("1_2")->completed = true;
    Managers::ResourcesManager()->EarnResource("virtual_currency", 90);
    PlayLevel("1_1");
    Await([] { return IsShown("tm_1_1_tea"); });
    Step(60);
    Press(engine::Key::Q);
    // Only tm_1_1_tea has been on the screen. The key has to record the serving lesson as seen
    // too, although it was never shown.
    EXPECT_TRUE(HasSeen("tm_1_1_serve")) << "no other one of this evening comes";
    EXPECT_FALSE(HasSeen("map_shop")) << "that one is for the map";
    EXPECT_THAT(TimeManagement::TM_Managers::LevelManager()->GetMainOperative()->PlannedPlaces(), IsEmpty());
    ExpectFreedom("the lesson");
}

/// Whoever is quicker than the lesson is right, too.
TEST_F(FirstLessonsTest, NobodyIsSentTwiceToTheSameGuest) {
    using namespace TimeManagement;
    PlayLevel("1_1");
    Await([] { return IsShown("tm_1_1_tea"); });
    DoWhatIsLit();
    const auto& table = engine::FindObject("TableEbba")->Need<OperativeTarget>();
    // Counts by address, so only visits to this very table matter, whatever else is planned.
    const auto visits = [&table] {
        return std::ranges::count(TM_Managers::LevelManager()->GetMainOperative()->PlannedPlaces(), &table);
    };
    // This tap comes before the lesson that asks for it, and already plans one visit.
    hand.Tap(hand.PixelOf(*table.object));
    Await([] { return IsShown("tm_1_1_serve"); });
    hand.Tap(Lights().back());
    Await([] { return HasSeen("tm_1_1_serve"); });
    // Two taps were made, one on the table and one on the lesson's light. A count of 2 would mean
    // that the second was queued behind the first.
    EXPECT_EQ(visits(), 1);
}

/// The tree takes three seconds, and begins anew when it is touched.
TEST_F(FirstLessonsTest, WhoTapsOnAndOnGetsTheWoodTooHoweverSlowly) {
    PlayLevel("3_7");
    Await([] { return IsShown("merge_3_7_harvest"); });
    // The light is looked up again for each tap, so the tap follows it if it moves. Ten taps are
    // the limit; after them the expectation below fails instead of the loop running on.
    for (int taps = 0; taps < 10 && !HasSeen("merge_3_7_harvest"); ++taps) {
        hand.Tap(Lights().back());
        hand.Wait(75);
    }
    EXPECT_TRUE(HasSeen("merge_3_7_harvest"));
}

TEST_F(FirstLessonsTest, EachOfTwoLitThingsCanBeTapped) {
    PlayLevel("1_4");
    Await([] { return IsShown("tm_1_4_hurry"); });
    hand.Wait(30);
    // Stops the test at once, since back() needs a light to return. With two lights DoWhatIsLit
    // would drag from the first to the last, which is why the tap is made by hand here.
    ASSERT_EQ(Lights().size(), 2U);
    hand.Tap(Lights().back(), 2);  // Tilo; the samovar is what others tap
    Until([] { return HasSeen("tm_1_4_hurry"); });
    ExpectFreedom("the lesson");
}

/// It came while the lady who takes three lumps still waited for a table.
TEST_F(FirstLessonsTest, SugarIsTaughtWhenSomebodyWantsIt) {
    using namespace TimeManagement;
    PlayLevel("1_7");
    TeaHousePlayer player(world, TeaHousePlayer::good, 1);
    // Earlier lessons of the evening are done by their lights, and the player acts only while none
    // is shown. The loop ends with the sugar lesson or with the evening, and the assertion after
    // it tells the two apart.
    while (TM_Managers::LevelManager()->IsDuringGameplay() && !IsShown("tm_1_7_sugar"))
        IsLessonShown() ? DoWhatIsLit() : player.Act();
    ASSERT_TRUE(IsShown("tm_1_7_sugar"));
    // No frame passes between the end of the loop and this line, so these are the orders of the
    // moment in which the lesson was found.
    EXPECT_TRUE(std::ranges::any_of(TM_Managers::OrderManager()->GetActiveOrders(),
                                    [](const TM_Order* order) { return order->ContainsItemName("sugar"); }));
}

/// Each lesson of each level is done by whoever does what is lit, and plays on in between.
class EveryLessonTest : public LessonGame, public testing::WithParamInterface<const char*> {
protected:
    // Reads the table of the current mechanics, so the level must be loaded first. A row counts
    // only if its whole list of conditions is the one for this level: for 1_4 that is exactly
    // "curLevel(1_4)", and a row with a second condition beside it is left out.
    static std::vector<std::string> LessonsOfLevel() {
        std::vector<std::string> ids;
        const auto& tables = MechanicsConnector::CurrentMechanicsModel()->ConfigSpreadsheet->tutorialsSheet->Rows;
        for (const auto& [id, row] : tables)
            if (row.conditions == std::vector{fmt::format("curLevel({})", GetParam())}) ids.push_back(id);
        return ids;
    }
    // Moves the game on while no lesson is shown. The tea house player is made on the first call
    // that finds its gameplay running and is kept from then on; before that, and in levels without
    // a tea house, a plain step passes.
    void PlayOn() {
        const auto level = TimeManagement::TM_Managers::LevelManager();
        if (!player && level && level->IsDuringGameplay())
            player.emplace(world, TimeManagement::TeaHousePlayer::good, 1);
        player ? player->Act() : Step();
    }

    // Empty until tea house gameplay has begun, because only then can PlayOn build it.
    std::optional<TimeManagement::TeaHousePlayer> player;
};

TEST_P(EveryLessonTest, CanBeDone) {
    PlayLevel(GetParam());
    const std::vector<std::string> lessons = LessonsOfLevel();
    // With an empty list both all_of and IsSupersetOf would hold, and a level whose lessons
    // weren't found would pass without a single one being done.
    EXPECT_THAT(lessons, Not(IsEmpty()));
    const auto areDone = [&] { return std::ranges::all_of(lessons, HasSeen); };
    // The limit counts rounds rather than frames, as a round that does a lesson waits many frames
    // inside DoWhatIsLit. A fatal failure in there has to be asked about here, or the loop would
    // carry on after it.
    for (int frame = 0; frame < 60'000 && !areDone() && !HasFatalFailure(); ++frame)
        IsLessonShown() ? DoWhatIsLit() : PlayOn();
    EXPECT_THAT(Managers::PlayerProfile()->SeenTutorials(), IsSupersetOf(lessons));
    ExpectFreedom("the lessons");
}
// Only levels with rows of their own can stand here, since CanBeDone fails on an empty list. A
// level that gets its first lesson has to be added by hand.
INSTANTIATE_TEST_SUITE_P(Each, EveryLessonTest,
                         testing::Values("1_1", "1_2", "1_3", "1_4", "1_5", "1_6", "1_7", "1_8", "1_9", "1_10",
                                         "2_2", "2_3", "2_4", "2_5", "2_6", "2_8", "2_9", "3_1", "3_2", "3_3",
                                         "3_4", "3_5", "3_6", "3_7", "3_8", "3_9", "3_10"));

/// However a lesson ends, the player is free afterwards, and it comes back unless it was done.
class BrokenOffLessonsTest : public LessonGame, public testing::WithParamInterface<const char*> {
protected:
    // With false it returns as soon as a tutorial is under way, which may be before anything is on
    // the screen. With true it waits until the lesson is shown, and 40 steps more.
    void BeginLesson(bool isShown) {
        PlayLevel(GetParam());
        Until([&] { return isShown ? IsLessonShown() : Lessons().DuringTutorial() || IsLessonShown(); });
        if (isShown) Step(40);
    }
};

TEST_P(BrokenOffLessonsTest, LeaveThePlayerFree) {
    const auto goToMap = [this] {
        Managers::MainManager()->LoadMap();
        ReachMap();
    };
    // Three ways out, each tried with a lesson that has just begun and with one on the screen,
    // make 2 * 3 = 6 broken-off lessons in one game. The list of seen lessons is checked once at
    // the end and must still be empty after all of them.
    for (const bool isShown : {false, true}) {
        BeginLesson(isShown);
        goToMap();
        ExpectFreedom("the level was left");

        BeginLesson(isShown);
        // Raises the event directly, so the level is won without being played. Freedom is expected
        // at once, with no step in between for a slow clean-up.
        Managers::EventManager()->OnLevelFinished(GetParam());
        ExpectFreedom("the level was won");
        goToMap();

        BeginLesson(isShown);
        Managers::LevelLauncher()->SkipIntro = true;
        Managers::LevelLauncher()->Restart();
        // Has to be asked before the next step, because the restarted level brings a lesson again,
        // as the Await below demands.
        ExpectFreedom("the level starts over");
        Await([] { return IsLessonShown(); });
        goToMap();
    }
    EXPECT_THAT(Managers::PlayerProfile()->SeenTutorials(), IsEmpty());
    EXPECT_THAT(mistakes.lines, IsEmpty());
}

TEST_P(BrokenOffLessonsTest, GoOnWhenThePlayerComesBack) {
    BeginLesson(true);
    // Stands for the player leaving the window and, with true, coming back to it.
    engine::App::FocusChanged().Raise(false);
    Step(30);
    engine::App::FocusChanged().Raise(true);
    Step(30);
    EXPECT_TRUE(IsLessonShown());
    // DuringTutorial can still be true when one lesson has gone and the next isn't shown yet, so
    // each is awaited in turn until the whole sequence is over.
    while (Lessons().DuringTutorial() && !HasFatalFailure()) {
        Until([] { return IsLessonShown(); });
        DoWhatIsLit();
    }
    ExpectFreedom("the lesson");
}
INSTANTIATE_TEST_SUITE_P(Each, BrokenOffLessonsTest, testing::Values("1_1", "2_2", "3_1"));

/// Each of their hints has the game for itself, until what it asks for is done.
TEST_F(LessonGame, ScriptsTeachToo) {
    // With the level's own lessons off, whatever is lit below comes from the script. This must
    // precede PlayLevel, or 1_1 would begin with its usual lessons.
    Managers::PlayerProfile()->SetShowTutorials(false);
    PlayLevel("1_1");
    Until([] { return !InputHold::InLevel(); });
    auto sheet = std::make_shared<ROOT_TimelineSheet>();
    sheet->Rows = {{.ev = "TUTORIAL_HINT", .places = {"green_tea(apt=green_tea)"}, .text = "tut_1_1_tea"},
                   {.ev = "TUTORIAL_HINT",
                    .places = {"TableEbba(apt=TableEbba)"},
                    .args = {"pointerOnly"},
                    .text = "tut_1_1_serve"}};
    const Ref script =
        ROOT_Timeline::Builder(Managers::LevelLauncher()->object).PopulateFrom(std::move(sheet)).Collect();
    script->Play();
    Until([] { return !Lights().empty(); });
    Step(60);
    EXPECT_EQ(engine::Time::Scale(), 0) << "while somebody speaks";
    const Vector2 tea = Lights().front();
    const Vector2 elsewhere{900, 500};
    hand.Tap(elsewhere);
    // A tap beside the light must change nothing: the first hint stays until the tea itself is
    // tapped.
    EXPECT_EQ(Lights(), std::vector{tea});
    hand.Tap(tea);
    // The lights may be out between the two hints, so emptiness is checked before front(). A light
    // in another place than the tea's shows that the second hint has begun.
    Until([&] { return !Lights().empty() && Lights().front() != tea; });
    Step(60);
    // The same spot did nothing for the first hint. The second has pointerOnly among its
    // arguments, and after this tap the script must reach its end.
    hand.Tap(elsewhere);
    // A script that has already gone counts as finished too, and that is asked first so that its
    // flag isn't read from nothing.
    Until([&] { return !script || script->AllEventsFinished; });
    ExpectFreedom("the script");
}

TEST_F(LessonGame, WhoDoesntWantLessonsGetsNone) {
    Managers::PlayerProfile()->SetShowTutorials(false);
    PlayLevel("3_1");
    // That nothing comes can be told only after a while; asked at once, a lesson that was merely
    // late would go unnoticed.
    Step(300);
    ExpectFreedom("the beginning");
}

/// Several letters fly at once, all of one name, and some of them are still outside.
TEST_F(LessonGame, WhatFliesIsLitWhenItIsWellInSight) {
    PlayLevel("3_6");
    Until(IsLessonShown);
    Step(30);
    const Vector2 size = engine::Screen::Size();
    // Although the letters share one name, just one of them may be lit. The test stops here
    // otherwise, as front() needs a light.
    ASSERT_EQ(Lights().size(), 1U);
    const Vector2 light = Lights().front();
    EXPECT_TRUE((engine::Rect{size * 0.14F, size * 0.86F}.Contains(light))) << light.x << ", " << light.y;
}

TEST_F(LessonGame, TheGoalDoesntLieUnfoldedInTheLight) {
    PlayLevel("1_4");
    const ROOT_ObjectivesUI& goal = *Managers::UIManager()->GameplayMenu()->Objectives();
    // The goal must have been open before the lesson came. Without this wait, a goal that never
    // unfolded would pass the check below.
    Await([&] { return goal.IsOpen; });
    Await(IsLessonShown);
    EXPECT_FALSE(goal.IsOpen);
}

TEST_F(LessonGame, TheHandShowsTheWayInAnotherWindowToo) {
    PlayLevel("3_1");
    Await(IsLessonShown);
    // The window changes while the lesson is already on the screen, so places worked out for the
    // old size would now be wrong.
    engine::Screen::Resize(1366, 1024);
    Step(120);
    const Object& shown = *engine::Find<TutorialSystemPrototype::TutorialCursor>()->object;
    // The hand may be anywhere on its way in a given frame, so the smallest distance over 100
    // frames is what counts. The start value only has to lie above the limit of 5, so that a hand
    // which never comes near fails.
    float nearest = 1000;
    for (int frame = 0; frame < 100; ++frame) {
        Step();
        nearest = std::min(nearest, Distance(engine::Hand::PixelOf(shown), Lights().front()));
    }
    EXPECT_LT(nearest, 5);
}

TEST_F(LessonGame, LessonsForLaterHoldNobodyUp) {
    PlayLevel("1_7");  // the one on the sugar bowl comes in the middle of the evening
    Step(60);
    ExpectFreedom("the beginning");
}

/// The one on the newspapers comes later in the same evening.
TEST_F(LessonGame, NobodyIsKeptByWhatCantBeDone) {
    const auto& boatyard = *MechanicsConnector::PeekMechanicsModel(MechanicsEnum::MERGE)->ConfigSpreadsheet;
    auto& table = boatyard.tutorialsSheet->Rows;
    table.Clear();
    table["plank"] = {.uniqueId = "plank",
                      .tutorialId = "tut_PointOnElement",
                      .triggerEvent = "GameplayStarted(delay=0.6)",
                      .objectsToSelect = {"boat-1[2,0]"}};
    // Comes one second after plank has finished, and so also proves that plank ended. Its target
    // column, 40, is the cell that isn't there.
    table["nowhere"] = {.uniqueId = "nowhere",
                        .tutorialId = "tut_MoveItemOnBoard(40,0)",
                        .triggerEvent = "TutorialFinished(tutr=plank,delay=1)",
                        .objectsToSelect = {"boat-1[2,0]"}};
    // The rows are changed first, then the lessons are reset, and only then is the level loaded.
    // Teach keeps to the same order.
    Lessons().ResetTutorials();
    PlayLevel("3_1");
    for (const char* const id : {"plank", "nowhere"}) {
        Await(IsLessonShown);
        DoWhatIsLit();
        // Neither lesson can be carried out as asked, yet each has to end and be recorded as seen,
        // or the player would meet it again.
        EXPECT_TRUE(HasSeen(id));
    }
    ExpectFreedom("a plank that gives nothing, and a cell that isn't there");
}

TEST_F(LessonGame, WhatGoesWhileItIsLitTakesOnlyItsOwnLessonAlong) {
    PlayLevel("1_6");
    Until(IsLessonShown);
    Object& kettle = *engine::FindObject("soup_kettle");
    kettle.SetActive(false);
    Step(2);
    ExpectFreedom("what was lit has gone");
    kettle.SetActive(true);
    // The later lesson must still come, though the first was broken off when its kettle vanished.
    // The limit keeps the loop from running for ever if it doesn't.
    for (int frame = 0; frame < 12'000 && !HasSeen("tm_1_6_news"); ++frame)
        IsLessonShown() ? DoWhatIsLit() : Step();
    EXPECT_TRUE(HasSeen("tm_1_6_news"));
}

/// A guest's wish is played over the room, where somebody may leave a dirty table meanwhile.
TEST_F(LessonGame, WhatLiesBehindASmallGameIsTaughtAfterIt) {
    PlayLevel("1_3");
    Until([] { return !InputHold::InLevel(); });
    auto& wish = engine::FindObject("clues")->Need<MinigameLauncher>();
    // Starts the small game directly, with callbacks that do nothing, so no operative has to walk
    // there first.
    wish.OnActionStart(
        *wish.object, [] {}, [] {});
    const auto level = TimeManagement::TM_Managers::LevelManager();
    Until([&] { return level->MinigameNested(); });
    // The table gets dirty while the small game covers the room. The lesson on wiping must neither
    // show now nor be lost, for it is expected once the small game is over.
    engine::FindObject("Table3")->Need<TimeManagement::TM_OrderTarget>().SetDirty(true);
    Step(60);
    ExpectFreedom("what nobody can reach");
    level->NestedMinigame()->OnMinigameFinish(false);
    Await(IsLessonShown);
    DoWhatIsLit();
    EXPECT_TRUE(HasSeen("tm_1_3_wipe"));
}

/// Lessons as a designer may write them, in place of all others.
class WrittenLessonsTest : public LessonGame {
protected:
    // Empties the lesson tables of all available genres and of the main sheet, then fills the main
    // one with the given rows. They are keyed by uniqueId, so of two rows with the same id only
    // the later stays. The reset comes before the map is loaded, so that the new rows are in force
    // when a MapLoaded trigger fires; rows for a level need a PlayLevel afterwards.
    void Teach(const std::vector<TutorialsSheetData>& rows) {
        for (const MechanicsEnum genre : MechanicsConnector::AvailableMechanicsKeys())
            MechanicsConnector::GetMechanicsModel(genre)->ConfigSpreadsheet->tutorialsSheet->Rows.Clear();
        auto& table = tables::Main()->tutorialsSheet->Rows;
        table.Clear();
        for (const TutorialsSheetData& row : rows) table[row.uniqueId] = row;
        Lessons().ResetTutorials();
        Managers::MainManager()->LoadMap();
        ReachMap();
    }
    // Opens the settings over whatever is on the screen and returns them, so that a test can close
    // them or ask whether they are open.
    static ROOT_Popup& OpenSettings() {
        ROOT_Popup* popup = nullptr;
        Managers::UIManager()->TryGetPopupByName("SettingsPopup", popup);
        popup->Open();
        return *popup;
    }
};

TEST_F(WrittenLessonsTest, AChainMayTakeItsTime) {
    Teach({{.uniqueId = "first", .tutorialId = "tut_ShowBubble(startTutorialChain)", .triggerEvent = "MapLoaded"},
           {.uniqueId = "second",
            .tutorialId = "tut_ShowBubble(finishTutorialChain)",
            .triggerEvent = "TutorialFinished(tutr=first,delay=2)"}});
    Await([] { return HasSeen("first"); });
    EXPECT_TRUE(InputHold::ForLesson()) << "from one to the other";
    Await([] { return HasSeen("second"); });
    ExpectFreedom("the chain");
    // ExpectFreedom has just shown that nothing holds the player, so the hold found below belongs
    // to this object, which lives until the test ends.
    const Lesson next;
    // AChainLetsGoAlsoWhereAPopupCoversTheNext expects an unfinished chain to have let go after as
    // many steps. A release left over from the finished chain would therefore have struck by now.
    Step(660);
    EXPECT_TRUE(InputHold::ForLesson()) << "nothing of the chain lets go of what comes later";
}

/// Whoever waits for the next one is held, but not for good.
TEST_F(WrittenLessonsTest, AChainWithoutAnEndLetsGo) {
    for (const char* const held : {"startTutorialChain", "blockMovement"}) {
        Teach({{.uniqueId = held,
                .tutorialId = fmt::format("tut_TutorialDummy({})", held),
                .triggerEvent = "GameplayStarted"}});
        PlayLevel("3_1");
        Await([&] { return HasSeen(held); });
        // Still held after 120 steps and free after 600 more, so the hold must run out somewhere
        // between step 120 and step 720.
        Step(120);
        EXPECT_TRUE(InputHold::ForLesson());
        Step(600);
        ExpectFreedom(held);

        // The lesson has been seen, so the profile is cleared and the lessons are reset to let it
        // come again. The event raised by hand then starts it without loading the level anew, and
        // this time ResetTutorials alone must end the hold, with no steps to wait for.
        Managers::PlayerProfile()->SetSeenTutorials({});
        Lessons().ResetTutorials();
        Managers::EventManager()->OnGamePlayStarted("3_1");
        EXPECT_TRUE(InputHold::ForLesson());
        Lessons().ResetTutorials();
        ExpectFreedom("another player");
    }
}

/// Nobody could close the popup.
TEST_F(WrittenLessonsTest, AChainLetsGoAlsoWhereAPopupCoversTheNext) {
    Teach(
        {{.uniqueId = "first", .tutorialId = "tut_TutorialDummy(startTutorialChain)", .triggerEvent = "PopupShown"},
         {.uniqueId = "second",
          .tutorialId = "tut_PointOnElement",
          .triggerEvent = "TutorialFinished(tutr=first)",
          .objectsToSelect = {"Map/Next"}}});
    // Opening the settings both triggers the first lesson and covers Map/Next, which the second
    // points at. Nothing else in these rows would end the chain.
    OpenSettings();
    Await([] { return HasSeen("first"); });
    Step(660);
    EXPECT_FALSE(InputHold::ForLesson());
}

TEST_F(WrittenLessonsTest, AStepThatIsOverAtOnceHandsOn) {
    // Each lesson is triggered by the end of the one before. If the middle one, which is over as
    // soon as it begins, didn't report its end, the last would never start and the chain would not
    // be finished.
    Teach(
        {{.uniqueId = "first", .tutorialId = "tut_TutorialDummy(startTutorialChain)", .triggerEvent = "MapLoaded"},
         {.uniqueId = "second", .tutorialId = "tut_TutorialDummy", .triggerEvent = "TutorialFinished(tutr=first)"},
         {.uniqueId = "last",
          .tutorialId = "tut_TutorialDummy(finishTutorialChain)",
          .triggerEvent = "TutorialFinished(tutr=second,delay=0.5)"}});
    Await([] { return HasSeen("last"); });
    ExpectFreedom("the chain");
}

TEST_F(WrittenLessonsTest, WhatLiesUnderAPopupWaitsForItsEnd) {
    Teach({{.uniqueId = "page",
            .tutorialId = "tut_PointOnElement",
            .triggerEvent = "PopupShown",
            .objectsToSelect = {"Map/Next"}}});
    ROOT_Popup& popup = OpenSettings();
    Step(120);
    ExpectFreedom("the popup");
    popup.Close();
    // No second PopupShown is raised after the close, so the lesson that was triggered under the
    // popup must have been kept until now.
    Await(IsLessonShown);
}

TEST_F(WrittenLessonsTest, WhatOpensOverALessonComesFirst) {
    Teach({{.uniqueId = "page",
            .tutorialId = "tut_PointOnElement",
            .triggerEvent = "MapLoaded(delay=10)",
            .objectsToSelect = {"Map/Next"}}});
    Await(IsLessonShown);
    ROOT_Popup& popup = OpenSettings();
    Step(60);
    ExpectFreedom("the popup");
    popup.Close();
    Step(120);
    EXPECT_TRUE(IsLessonShown()) << "its moment has come already";
    DoWhatIsLit();
    EXPECT_TRUE(HasSeen("page"));
}

/// In a level a popup stops the game.
class PopupLessonsTest : public WrittenLessonsTest, public testing::WithParamInterface<const char*> {};

TEST_P(PopupLessonsTest, DontWaitForTheGameThatItHasStopped) {
    // The moment goes into the trigger and the id alike: ",delay=1" gives
    // "PopupShown(popup=SettingsPopup,delay=1)" and the id "close,delay=1". With different ids, a
    // lesson seen in one round doesn't keep the next from appearing.
    for (const char* const moment : {"", ",delay=1", ",delay=2"}) {
        SCOPED_TRACE(moment);
        Teach({{.uniqueId = fmt::format("close{}", moment),
                .parameter = "SettingsPopup",
                .tutorialId = "tut_ShowOnPopup",
                .triggerEvent = fmt::format("PopupShown(popup=SettingsPopup{})", moment),
                .objectsToSelect = {"Close"}}});
        PlayLevel(GetParam());
        Await([] { return !InputHold::InLevel(); });
        const ROOT_Popup& popup = OpenSettings();
        // The delay has to run although the open popup has stopped the game. Counted in the game's
        // own time it would never pass.
        Await(IsLessonShown);
        DoWhatIsLit();
        Await([&] { return !popup.IsOpen; });
        ExpectFreedom("the lesson");
    }
}
INSTANTIATE_TEST_SUITE_P(Each, PopupLessonsTest, testing::Values("1_1", "2_2", "3_1"));

TEST_F(WrittenLessonsTest, WhoMayOnlyUseTheSettingsReachesAllOfThem) {
    Teach({{.uniqueId = "wait",
            .tutorialId = "tut_TutorialDummy(allowOnlySettingsAfterTutorial)",
            .triggerEvent = "GameplayStarted",
            .objectsToSelect = {}}});
    PlayLevel("1_1");
    Await([] { return HasSeen("wait"); });
    OpenSettings();
    Step(60);
    hand.Tap(hand.PixelOf(*engine::FindObject("mapButton")));
    // Stays null if there is no such popup, so IsOpen is read only after the search has succeeded.
    // An open one shows that the tap got through to the button in the settings.
    ROOT_ConfirmationPopup* answer = nullptr;
    EXPECT_TRUE(Managers::UIManager()->TryGetUIElement(answer) && answer->IsOpen);
}

/// Its things stand elsewhere in the world, and are seen in a picture.
TEST_F(WrittenLessonsTest, PointAtTheThingsOfASmallGame) {
    Teach({{.uniqueId = "cup",
            .tutorialId = "tut_PointOnElement",
            .triggerEvent = "MinigameStarted(delay=0.5)",
            .objectsToSelect = {"Cup"}},
           {.uniqueId = "pot",
            .tutorialId = "tut_PointOnElement",
            .triggerEvent = "TutorialFinished(tutr=cup)",
            .objectsToSelect = {"Teapot"}}});
    PlayLevel("1_1");
    // The launcher is made on the spot, so the test doesn't depend on a small game of the level.
    // Its game and its reward are both set before OnActionStart begins it.
    auto& launcher = Object::Create("Launcher").Add<MinigameLauncher>();
    launcher.singleMinigame = Template<ROOT_Minigame>("minigames/SetTheTable").Copy();
    launcher.reward = launcher.object->Add<ROOT_CoinReward>();
    launcher.OnActionStart(
        *launcher.object, [] {}, [] {});
    for (const char* const lesson : {"cup", "pot"}) {
        Await([&] { return Lessons().CurrentTutorial && Lessons().CurrentTutorial->ID() == lesson; });
        DoWhatIsLit();
        EXPECT_TRUE(HasSeen(lesson));
    }
    EXPECT_FALSE(InputHold::ForLesson());
}

TEST_F(WrittenLessonsTest, WhatLiesHiddenIsShownAfterAWhile) {
    auto& menu = *engine::Find<ROOT_MapMenu>(engine::Seek::All);
    // The parcel is created under this same object, which keeps the place where the lesson's
    // things belong and the parcel together.
    menu.tutorialObjectsParent = menu.object;
    Object& surprise = Object::Create("Parcel", menu.object);
    // Hidden to begin with, so the first wait below proves that the lesson showed it, and the
    // second that a tap anywhere hid it again.
    surprise.SetActive(false);
    Teach({{.uniqueId = "parcel",
            .tutorialId = "tut_ShowGameObject",
            .triggerEvent = "MapLoaded(delay=2)",
            .objectsToSelect = {"Parcel"}}});
    Await([&] { return surprise.IsActive(); });
    hand.Tap({900, 500});
    Await([&] { return !surprise.IsActive(); });
    ExpectFreedom("the lesson");
}

// One case of TellWhatMoneyIsFor: the lesson expected on the map, the level that must be completed
// for it, and the money to earn. For example, map_attic is expected after 1_5 with 90 of
// premium_currency.
struct MapLesson {
    const char* id;
    const char* lastLevel;
    const char* money;
};
class MapLessonsTest : public LessonGame, public testing::WithParamInterface<MapLesson> {};

/// What they light moves with the map, or stands in its menu.
TEST_P(MapLessonsTest, TellWhatMoneyIsFor) {
    Managers::PlayerProfile()->GetLevelData("1_3")->unlocked = true;  // with it, the shop opens
    Managers::PlayerProfile()->GetLevelData(GetParam().lastLevel)->completed = true;
    Managers::ResourcesManager()->EarnResource(GetParam().money, 90);
    Managers::MainManager()->LoadMap();
    ReachMap();
    Press(engine::Key::Down);  // the pointer is in use until then
    Await(IsLessonShown);
    EXPECT_TRUE(Lessons().CurrentTutorial && Lessons().CurrentTutorial->ID() == GetParam().id);
    EXPECT_EQ(Lights().size(), 1U);
    Step(60);
    // The key must record the lesson as seen without opening what it points to, so the view is
    // still the map's menu afterwards.
    Press(engine::Key::Q);
    Step(60);
    EXPECT_TRUE(HasSeen(GetParam().id));
    EXPECT_EQ(Managers::InputManager()->CurrentView()->object->Name(), "MapMenu")
        << "who knows it needn't go there";
}
INSTANTIATE_TEST_SUITE_P(Each, MapLessonsTest,
                         testing::Values(MapLesson{"map_shop", "1_2", "virtual_currency"},
                                         MapLesson{"map_attic", "1_5", "premium_currency"}));

TEST_F(LessonGame, NothingIsLitBesideTheScreen) {
    // With the same profile MapLessonsTest gets map_shop, so that nothing shows here must come
    // from the pages turned below.
    Managers::PlayerProfile()->GetLevelData("1_3")->unlocked = true;
    Managers::PlayerProfile()->GetLevelData("1_2")->completed = true;
    Managers::ResourcesManager()->EarnResource("virtual_currency", 90);
    Managers::MainManager()->LoadMap();
    ReachMap();
    for (int page = 0; page < 3; ++page) {
        engine::FindObject("Map/Next")->Need<engine::Button>().Click();
        Step(45);
    }
    Step(600);
    EXPECT_FALSE(IsLessonShown());
    ExpectFreedom("the way to the ferry");
}

TEST_F(LessonGame, LessonsForLaterWaitForWhoHasGoneElsewhere) {
    Managers::PlayerProfile()->GetLevelData("1_5")->completed = true;
    Managers::ResourcesManager()->EarnResource("premium_currency", 9);
    Managers::MainManager()->LoadMap();
    ReachMap();
    engine::FindObject("MapMenu/Column/Attic")
        ->Need<engine::Button>()
        .Click();  // before the map has a word about it
    // Time enough for the lesson to come up in the wrong place. It must not show there, nor be
    // recorded as seen, or the return to the map below would bring nothing.
    Step(900);
    ExpectFreedom("the way to the attic");
    EXPECT_FALSE(HasSeen("map_attic"));

    Managers::MainManager()->LoadMap();
    ReachMap();
    Await(IsLessonShown);
    EXPECT_EQ(Lessons().CurrentTutorial->ID(), "map_attic");
}

TEST_F(LessonGame, LessonsForLaterGoWithTheirPlayer) {
    Managers::PlayerProfile()->GetLevelData("1_5")->completed = true;
    Managers::ResourcesManager()->EarnResource("premium_currency", 9);
    Managers::MainManager()->LoadMap();
    ReachMap();
    // Another player is chosen right after the map is reached, while the lesson may still be
    // waiting for its moment. The steps that follow give anything left of it time to act, and it
    // would betray itself in the list of mistakes.
    Managers::EventManager()->OnPlayerProfileSelected("Berta");
    Step(600);
    EXPECT_THAT(mistakes.lines, IsEmpty());
}

}  // namespace
}  // namespace Root
