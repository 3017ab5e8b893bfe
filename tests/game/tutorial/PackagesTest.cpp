/*
 * Plays levels and the map in a running game and checks how tutorial packages begin, hold the
 * input and let it go again. Some tests go through "first_swap", which level 2_1 brings with a
 * question before it; others write small packages as JSON content and start them or let them start
 * by their trigger. They act as a player does, by taps, drags and keys with frames stepped in
 * between, then ask the profile whether a package is completed and the input holds whether a
 * lesson is on. Content must be written before it is loaded, and a lesson must be there before it
 * is answered.
 */
#include <fmt/format.h>

#include "engine/input/Input.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/pieces/M3_PiecesManager.h"
#include "game/minigames/ROOT_Minigame.h"
#include "game/timeline/bubbles/BubbleComponentTutorialQuestion.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/guests/TM_OrderTarget.h"
#include "game/timemanagement/floor/service/MinigameLauncher.h"
#include "game/timemanagement/level/TM_LevelManager.h"
#include "game/tutorial/Lesson.h"
#include "game/tutorial/packages/TutorialPackageSO.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/popups/ROOT_Popup.h"
#include "game/ui/selection/FlyingSelectionFrame.h"
#include "game/ui/selection/SelectableObject.h"
#include "game/ui/widgets/Button.h"
#include "tests/Content.h"
#include "tests/game/tutorial/LessonGame.h"

namespace Root {
namespace {

using testing::IsEmpty;

/// The first move of all at the fish market, which asks before it teaches.
class PackagesTest : public LessonGame {
protected:
    // Leaves the test with the question on the screen. The 60 frames at the end matter: a press
    // right after the question appears is no answer yet, as the test on presses further down
    // shows.
    void Begin() {
        PlayLevel("2_1");
        Until([] { return Packages().TutorialActive() && engine::Find<BubbleComponentTutorialQuestion>(); });
        Step(60);
    }
    // Static, so that it can be handed to Until() as it is.
    static bool IsBehind() { return Managers::PlayerProfile()->CheckTutorialPackageCompleted("first_swap"); }
    // Needs the question to be there, so Begin() comes first.
    void Answer(bool isKnown) {
        const auto& question = engine::Find<BubbleComponentTutorialQuestion>();
        hand.Tap(hand.PixelOf(*(isKnown ? question->tutorialButtonYes : question->tutorialButtonNo)->object));
    }
};

TEST_F(PackagesTest, WhoKnowsItIsLeftAlone) {
    Begin();
    Answer(true);
    Step(60);
    ExpectFreedom("a yes");
    // A yes completes the package although no swap was made, and this entry in the profile is what
    // the second visit relies on.
    EXPECT_TRUE(IsBehind());
    Managers::MainManager()->LoadMap();
    ReachMap();
    PlayLevel("2_1");
    // Gives the question enough time to come up again, if it were to, before freedom is expected.
    Step(120);
    ExpectFreedom("the second time");
}

/// Many press on until the board is there.
TEST_F(PackagesTest, APressThatWasMeantForTheTalkIsNoAnswer) {
    PlayLevel("2_1");
    // Return is pressed on every twentieth turn and one frame is stepped on the others. The limit
    // of 1200 turns makes a question that doesn't come end in a failed expectation below instead
    // of an endless loop.
    for (int frame = 0; frame < 1200 && !engine::Find<BubbleComponentTutorialQuestion>(); ++frame)
        frame % 20 == 0 ? Press(engine::Key::Return) : Step(1);
    // The question has only just appeared, so this press still belongs to the hurried ones before
    // it and must not choose a button.
    Press(engine::Key::Return);
    Step(60);
    EXPECT_TRUE(engine::Find<BubbleComponentTutorialQuestion>()) << "it waits";
    EXPECT_FALSE(IsBehind());
    // After 60 frames the same key counts. It picks the yes, as the package is completed without a
    // swap.
    Press(engine::Key::Return);
    Step(60);
    EXPECT_TRUE(IsBehind());
}

/// Either piece may be carried to the other one, or is only tapped.
class FirstSwapTest : public PackagesTest, public testing::WithParamInterface<std::pair<int, int>> {};

TEST_P(FirstSwapTest, IsMadeByWhoeverDoesntKnowIt) {
    Begin();
    Answer(false);
    Until([] { return Lights().size() == 4; });  // both, and those that wait in the line
    Step(30);
    // Both numbers are indices into the lit places, of which 0 and 1 are the pieces to be swapped.
    // (0, 1) and (1, 0) drag one piece onto the other, while (0, 0) and (1, 1) only tap one.
    const auto [from, to] = GetParam();
    // Kept from before the wrong drags, so that the right move below starts from the same pixels.
    const std::vector<Vector2> places = Lights();
    for (const Vector2 piece : {places[0], places[1]}) {
        // A hundred pixels to the right isn't the way to the other lit piece. Such a drag must
        // neither complete the package nor spoil the swap that follows.
        hand.Drag(piece, piece + Vector2{100, 0}, 10);
        Step(60);
        EXPECT_FALSE(IsBehind()) << "another swap";
    }
    from == to ? hand.Tap(places[from]) : hand.Drag(places[from], places[to], 20);
    Until(IsBehind);
    ExpectFreedom("the swap");
    // The refused swaps mustn't have been reported as mistakes either.
    EXPECT_THAT(mistakes.lines, IsEmpty());
}
INSTANTIATE_TEST_SUITE_P(Of, FirstSwapTest,
                         testing::Values(std::pair(0, 1), std::pair(1, 0), std::pair(0, 0), std::pair(1, 1)));

TEST_F(PackagesTest, BothAnswersCanBeGivenByKeys) {
    Begin();
    Press(engine::Key::Right);  // the first one only shows what is selected
    Press(engine::Key::Right);
    // The selection has moved on to the no by now, which is why four lights follow and not
    // freedom.
    Press(engine::Key::Return);
    Until([] { return Lights().size() == 4; });
    Step(30);
    // No arrow key is needed first: the selection already lies on one of the lit pieces, and one
    // press makes the swap as a single tap does in FirstSwapTest.
    Press(engine::Key::Return);
    Until(IsBehind);
    ExpectFreedom("the swap");
    Step(300);
    EXPECT_TRUE(Managers::InputManager()->SelectionFrame(0)->IsCursorVisible()) << "the pieces fall and rest";
}

TEST_F(PackagesTest, KeysAreAtThePieceThatIsToBeTapped) {
    // Puts the first lesson into the profile beforehand, so that its question doesn't stand in the
    // way when the level opens.
    Managers::PlayerProfile()->AddTutorialPackageData("first_swap");
    PlayLevel("2_1");
    Step(300);
    // Wakes the selection by keys, which is what the end of the test looks at.
    Press(engine::Key::Right);
    Match3::PieceTypeId sweeper;
    ASSERT_TRUE(Match3::M3_Managers::PiecesManager()->IsPieceSheetIdValid("power_row", sweeper));
    // The new piece itself sets off the next lesson, and the single light awaited below is its
    // sign. The id had to be looked up first, since the board takes a piece type and not a name
    // from the sheet.
    Match3::M3_Managers::BoardManager()->Spawning().ForceChangeValueAtPoint({3, 3}, sweeper);
    Until([] { return Lights().size() == 1; });
    Step(30);
    // No key was pressed since the piece appeared, so the lesson must have moved the selection to
    // it. The name carries the same 3 and 3 as the forced point.
    const SelectableObject* const selected = Managers::InputManager()->SelectedBy(0);
    ASSERT_TRUE(selected);
    EXPECT_EQ(selected->object->Name(), "Piece[3][3]");
}

/// One that a designer writes: a tap on a thing.
class WrittenPackagesTest : public PackagesTest {
protected:
    // Builds a lesson from assets that name one another by path: the package holds a phase, and
    // the phase waits for a tap on the thing below the given place. The package is started
    // directly, so its trigger, the settings popup, needn't appear. On return the lesson holds the
    // input, and callers go on from there.
    void Teach(const std::string& thing, const std::string& place) {
        content.Write("Tutorial/own/appears", R"({"class": "PopupShownSO", "popupName": "SettingsPopup"})");
        // The doubled braces come out of fmt::format as single ones for the JSON, and the two
        // plain pairs take the thing and the place.
        content.Write("Tutorial/own/tap", fmt::format(R"({{"class": "ClickObjectToContinueSO",
                                                           "objectTargetName": "{}", "parentObjectTargetName": "{}"}})",
                                                      thing, place));
        content.Write("Tutorial/own/look",
                      R"({"class": "TutorialPhaseSO", "tutorialPhaseType": "Tutorial/own/tap", "delay": 0.5})");
        content.Write("Tutorial/own/all", R"({"class": "TutorialPackageSO", "tutorialPhases": ["Tutorial/own/look"],
                                              "packageTriggerEvent": "Tutorial/own/appears"})");
        // Loads by path, so this must come after the four writes.
        Packages().StartTutorial(
            *engine::Assets::Load<TutorialSystemPrototype::TutorialPackageSO>("Tutorial/own/all"));
        // Lets the phase's delay of 0.5 run out. Before that the hold can't be relied on.
        Step(60);
        EXPECT_TRUE(InputHold::ForLesson());
    }

    const engine::Content content;
};

/// A guest's wish is played over the room, where somebody may leave a dirty table meanwhile.
TEST_F(WrittenPackagesTest, WhatLiesBehindASmallGameIsTaughtAfterIt) {
    content.Write("Tutorial/own/dirty", R"({"class": "CleanEventSO"})");
    content.Write("Tutorial/own/tap", R"({"class": "ClickObjectToContinueSO", "objectTargetName": "Table3"})");
    content.Write("Tutorial/own/look", R"({"class": "TutorialPhaseSO", "tutorialPhaseType": "Tutorial/own/tap"})");
    // Unlike the others this package lies under Tutorial/Packages, and no test line starts it. It
    // has to be found there and set off by its trigger.
    content.Write("Tutorial/Packages/wipe",
                  R"({"class": "TutorialPackageSO", "tutorialPhases": ["Tutorial/own/look"],
                                                "packageTriggerEvent": "Tutorial/own/dirty"})");
    // Must follow the writes and precede the level, so that the package is known when the table
    // gets dirty.
    Packages().Init();
    Managers::PlayerProfile()->AddSeenTutorial("tm_1_3_wipe");
    PlayLevel("1_3");
    Until([] { return !InputHold::InLevel(); });
    auto& wish = engine::FindObject("clues")->Need<MinigameLauncher>();
    // Begins the small game at once by calling the launcher itself with two empty callbacks,
    // without anybody having to walk there.
    const auto play = [&wish] {
        wish.OnActionStart(
            *wish.object, [] {}, [] {});
    };
    const auto level = TimeManagement::TM_Managers::LevelManager();
    play();
    Until([&] { return level->MinigameNested(); });
    const Object& table = *engine::FindObject("Table3");
    // Sets off the trigger while the small game covers the room, so the thing to be tapped is out
    // of reach.
    table.Need<TimeManagement::TM_OrderTarget>().SetDirty(true);
    Step(60);
    ExpectFreedom("what nobody can reach");
    // The trigger came long before, so the lesson must have been put off and not dropped; it
    // begins once the room is back.
    level->NestedMinigame()->OnMinigameFinish(false);
    Await([] { return Packages().TutorialActive() && InputHold::ForLesson(); });

    play();  // somebody was on the way there
    Until([&] { return level->MinigameNested(); });
    Step(2);
    // A lesson that is already running has to let go as well while a small game lies over its
    // table, or that game couldn't be played.
    EXPECT_FALSE(InputHold::ForLesson());
    level->NestedMinigame()->OnMinigameFinish(false);
    // It takes hold again by itself, without a new trigger. The tap has to wait for this, since
    // only a lesson that is on can be completed.
    Await([] { return bool(InputHold::ForLesson()); });
    Step(2);
    hand.Tap(hand.PixelOf(table));
    // The profile knows the package by the last part of its path, Tutorial/Packages/wipe.
    Await([] { return Managers::PlayerProfile()->CheckTutorialPackageCompleted("wipe"); });
    ExpectFreedom("the lesson");
}

/// It stops the game, in which nobody could do anything.
TEST_F(WrittenPackagesTest, WhatBeginsWithAPopupIsTaughtThere) {
    Managers::PlayerProfile()->AddTutorialPackageData("first_swap");
    PlayLevel("2_1");
    ROOT_Popup* popup = nullptr;
    ASSERT_TRUE(Managers::UIManager()->TryGetPopupByName("SettingsPopup", popup));
    popup->Open();
    Step(60);
    // The parent is named here because the lesson is about the "Close" of this popup; the tap
    // below looks for it in the same place.
    Teach("Close", "SettingsPopup");
    hand.Tap(hand.PixelOf(*popup->object->FindBelow("Close")));
    // The tap does two things: it ends the lesson and still reaches the button, which closes the
    // popup.
    Until([&] { return !popup->IsOpen; });
    ExpectFreedom("the lesson");
}

/// One that stops time may have another step, which comes later.
TEST_F(WrittenPackagesTest, NobodyWaitsForTimeThatALessonHasStopped) {
    Managers::MainManager()->LoadMap();
    ReachMap();
    // Time stands still before the phase begins. Its delay of 0.5 must pass all the same, or the
    // expectation at the end of Teach() fails.
    Lesson::StopTime(true);
    Teach("Next", "");
    hand.Tap(hand.PixelOf(*engine::FindObject("Next")));
    Step(2);
    ExpectFreedom("the lesson");
}

TEST_F(WrittenPackagesTest, AStepMayHearItsMomentAgain) {
    content.Write("Tutorial/own/opened", R"({"class": "PopupShownSO", "popupName": "SettingsPopup"})");
    content.Write("Tutorial/own/tap", R"({"class": "ClickObjectToContinueSO", "objectTargetName": "Next"})");
    // Here the phase has the trigger and the package has none, so the started package waits at
    // this phase until the popup opens.
    content.Write("Tutorial/own/look", R"({"class": "TutorialPhaseSO", "tutorialPhaseType": "Tutorial/own/tap",
                                           "phaseTriggerEvent": "Tutorial/own/opened"})");
    content.Write("Tutorial/own/all", R"({"class": "TutorialPackageSO", "tutorialPhases": ["Tutorial/own/look"]})");
    Managers::MainManager()->LoadMap();
    ReachMap();
    Packages().StartTutorial(*engine::Assets::Load<TutorialSystemPrototype::TutorialPackageSO>("Tutorial/own/all"));
    ROOT_Popup* popup = nullptr;
    ASSERT_TRUE(Managers::UIManager()->TryGetPopupByName("SettingsPopup", popup));
    // The first opening begins the phase, and the other two repeat its trigger while it is
    // running. Closing the popup mustn't end the lesson either.
    for (int times = 0; times < 3; ++times) {
        popup->Open();
        Step(60);
        popup->Close();
        Step(60);
        EXPECT_TRUE(InputHold::ForLesson());
    }
    // One tap has to be enough after three triggers; a phase begun three times over would still
    // hold the input.
    hand.Tap(hand.PixelOf(*engine::FindObject("Next")));
    Step(2);
    ExpectFreedom("the lesson");
}

TEST_F(WrittenPackagesTest, NothingIsLitAfterAThingThatIsMissing) {
    // The things are lit in the order of this list, and the first one that can't be found ends it.
    // "Moon" is missing, so "Picture" after it stays dark and only "Next" is lit.
    content.Write("Tutorial/own/light", R"({"class": "ShowSpotlightSO", "searchlights": [
        {"objectTargetName": "Next"}, {"objectTargetName": "Moon"}, {"objectTargetName": "Picture"}]})");
    // Waits for a click that the test doesn't make, so the phase is still on when the lights are
    // read.
    content.Write("Tutorial/own/any", R"({"class": "ClickToContinueSO"})");
    content.Write("Tutorial/own/look", R"({"class": "TutorialPhaseSO", "tutorialPhaseType": "Tutorial/own/any",
                                           "actionsOnStartPhase": ["Tutorial/own/light"]})");
    content.Write("Tutorial/own/all", R"({"class": "TutorialPackageSO", "tutorialPhases": ["Tutorial/own/look"]})");
    Managers::MainManager()->LoadMap();
    ReachMap();
    Packages().StartTutorial(*engine::Assets::Load<TutorialSystemPrototype::TutorialPackageSO>("Tutorial/own/all"));
    Step(2);
    EXPECT_THAT(Lights(), testing::ElementsAre(hand.PixelOf(*engine::FindObject("Next"))));
}

TEST_F(WrittenPackagesTest, WhatIsNotLitCanBeKnownToo) {
    Managers::MainManager()->LoadMap();
    ReachMap();
    Teach("Next", "");
    // Declines the lesson instead of doing what it asks: "Next" isn't touched, and the player is
    // free nevertheless.
    hand.Tap(hand.PixelOf(*engine::FindObject("DeclineLesson")));
    ExpectFreedom("the lesson");
}

TEST_F(WrittenPackagesTest, OneThatOnlyStartsItselfIsOver) {
    // Closes a circle: the package holds the phase, the phase starts this action, and the action
    // starts the package again. The phase names nothing to wait for, so only the circle could keep
    // it going.
    content.Write("Tutorial/own/again",
                  R"({"class": "StartTutorialPackageSO", "tutorialPackage": "Tutorial/own/all"})");
    content.Write("Tutorial/own/look",
                  R"({"class": "TutorialPhaseSO", "actionsOnStartPhase": ["Tutorial/own/again"]})");
    content.Write("Tutorial/own/all", R"({"class": "TutorialPackageSO", "tutorialPhases": ["Tutorial/own/look"]})");
    Managers::MainManager()->LoadMap();
    ReachMap();
    // The call has to find its way out of the circle, and no frame is stepped before freedom is
    // expected.
    Packages().StartTutorial(*engine::Assets::Load<TutorialSystemPrototype::TutorialPackageSO>("Tutorial/own/all"));
    ExpectFreedom("the lesson");
}

/// The window may change its shape, and with it what stands around a level.
TEST_F(WrittenPackagesTest, WhatGoesOutOfSightHoldsNobody) {
    Managers::MainManager()->LoadMap();
    ReachMap();
    Teach("Next", "");
    // Takes the lit thing away in the middle of the lesson. Without a tap the hold must be gone
    // two frames later, since nobody could tap it any more.
    engine::FindObject("Next")->SetActive(false);
    Step(2);
    ExpectFreedom("the lesson");
}

}  // namespace
}  // namespace Root
