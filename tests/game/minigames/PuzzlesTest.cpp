/*
 * Plays single minigames by simulated input and checks what their rules make of it. Each fixture
 * picks a template by name and may add helpers that press, carry or count, while the tests change
 * the public settings before Begin, since the start is what has to take them up. Input goes two
 * ways: straight into the minigame's button handlers, or through the popup's Touch, where the
 * place of the pointer decides what is hit. Frames pass only in Step and Await, so handler calls
 * that follow each other directly happen within the same frame.
 */
#include "engine/base/Math.h"
#include "engine/collide/Collider.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "game/minigames/action/MinigamePUMP.h"
#include "game/minigames/action/MinigameQTE.h"
#include "game/minigames/action/MinigameSORTITEMS.h"
#include "game/minigames/action/MinigameSTRUGGLE.h"
#include "game/minigames/aim/MinigameAim.h"
#include "game/minigames/buildpath/ROOT_MinigameBuildPath.h"
#include "game/minigames/buttonsequence/ROOT_MinigameButtonSequence.h"
#include "game/minigames/colororder/MinigameCorrectColorOrder.h"
#include "game/minigames/draganddrop/ROOT_DraggedAndDropped.h"
#include "game/minigames/draganddrop/ROOT_MinigameDragAndDrop.h"
#include "game/minigames/fillpoints/PointFillCondition.h"
#include "game/minigames/fillpoints/ROOT_MinigameFillPoints.h"
#include "game/minigames/fillpoints/ROOT_PointToFill.h"
#include "game/minigames/gears/MinigameGears.h"
#include "game/minigames/rotate/ROOT_MinigameRotatePuzzle.h"
#include "game/minigames/rotate/ROOT_RotateMinigameElementButton.h"
#include "game/minigames/search/ROOT_MinigameChoose.h"
#include "game/minigames/trace/ROOT_MinigameTrace.h"
#include "game/minigames/trace/ROOT_TracePainter.h"
#include "game/ui/input/ROOT_ClickCallback.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/popups/ROOT_ConfirmationPopup.h"
#include "game/ui/skins/SkinableWidgets.h"
#include "tests/game/minigames/MinigameGame.h"

/// The rules of those minigames in which something is found out, looked for or put right. That each can be won and
/// lost stands in tests/play.

namespace Root {
namespace {

template <class Kind>
class PuzzleTest : public MinigameGame {
protected:
    // The base class has made the minigame before the cast runs. The cast is to a reference, so a
    // template that holds another kind throws here instead of leaving a null behind. Both game and
    // minigame then name the same object.
    explicit PuzzleTest(const std::string& name) : MinigameGame(name), game(dynamic_cast<Kind&>(*minigame)) {}

    Kind& game;
};

class TableTest : public PuzzleTest<ROOT_MinigameDragAndDrop> {
protected:
    TableTest() : PuzzleTest("SetTheTable") {}
};

TEST_F(TableTest, SlotsReachAsFarAsTheySay) {
    game.forceGlobalSlotFillingDistance = false;
    const auto& thing = *game.pairs[0].draggedElement;
    const Object& near = *game.pairs[1].slotObject;
    // The thing belongs to the first slot and is let go 0.2 beside the second, which reaches only
    // 0.1. One wrong pick is expected all the same, because the third slot reaches 40 and so takes
    // in the whole neighbourhood.
    game.slotsData = {{.slotObject = game.pairs[0].slotObject, .slotFillingDistance = 0.1F},
                      {.slotObject = game.pairs[1].slotObject, .slotFillingDistance = 0.1F},
                      {.slotObject = game.pairs[2].slotObject, .slotFillingDistance = 40}};
    int wrong = 0;
    game.onWrongSlotPicked.Connect([&wrong](auto) { ++wrong; });
    Begin();
    game.OnButtonDown(*game.pairs[0].draggedElement);
    thing.object->transform.SetWorldPosition(Vector2(near.transform.WorldPosition()) + Vector2{0.2F, 0});
    game.OnButtonUp(*game.pairs[0].draggedElement);
    EXPECT_EQ(wrong, 1);
}

TEST_F(TableTest, WhatIsTakenLiesAboveThingsWithADepthOfTheirOwn) {
    game.initialiseElementsBehindBackground = false;
    const engine::Transform& bun = game.pairs[0].draggedElement->object->transform;
    engine::Transform& cup = game.pairs[1].draggedElement->object->transform;
    // The cup keeps its place and moves 0.005 in front of the bun, as a smaller z is nearer to the
    // viewer. Taking the bun has to bring it below even that depth, not merely below the depth the
    // things share.
    cup.SetWorldPosition(engine::Vector3{cup.WorldPosition(), bun.WorldPosition().z - 0.005F});
    Begin();
    game.OnButtonDown(*game.pairs[0].draggedElement);
    EXPECT_LT(bun.WorldPosition().z, cup.WorldPosition().z);
}

TEST_F(TableTest, NobodyWaitsForATableWithoutAnythingToSet) {
    game.useObjectsCount = true;
    // With nothing to set there is no last move that could win, so the minigame has to end by
    // itself. Begin still needs it to be running right after the start, which means that the win
    // may come only later.
    game.objectsCount = 0;
    launcher->reward = launcher->object->Add<ROOT_StoryBasedReward>();
    Begin();
    AwaitEnd();
    EXPECT_EQ(won, 1);
}

class CanalsTest : public PuzzleTest<ROOT_MinigameBuildPath> {
protected:
    CanalsTest() : PuzzleTest("PaperBoat") {}
};

TEST_F(CanalsTest, ARestartLeadsBackToWhereTheRunBegan) {
    Begin();
    const auto& piece = game.elements[4];
    // The direction is copied, whereas piece is a reference and shows each later change.
    const auto first = piece._currentDirection;
    auto& button = piece.transform->Need<MinigameElementButton>();
    game.OnButtonDown(button);
    EXPECT_NE(piece._currentDirection, first);
    game.OnMinigameRestart();
    EXPECT_EQ(piece._currentDirection, first);
    // Four taps must lead round to the first direction again. Coming after the restart, they also
    // show that the piece goes on turning properly from where it was put back, not from where it
    // stood before.
    for (int taps = 0; taps < 4; ++taps) game.OnButtonDown(button);
    EXPECT_EQ(piece._currentDirection, first);
}

class BellsTest : public PuzzleTest<ROOT_MinigameButtonSequence> {
protected:
    using Mode = ROOT_MinigameButtonSequence::MinigameSettingsMode;
    BellsTest() : PuzzleTest("QuayBells") {}

    std::vector<MinigameElementButton*> Bells() const { return object().GetAllBelow<MinigameElementButton>(); }
    // Counts only direct children that are active, so a mark that is merely switched off is no
    // longer counted.
    std::size_t Marks(const std::string& name) const {
        return static_cast<std::size_t>(std::ranges::count_if(game.object->Children(), [&name](const Object* one) {
            return one->Name() == name && one->IsActive();
        }));
    }

private:
    const Object& object() const { return *game.minigameBackground; }
};

TEST_F(BellsTest, AWrongOneIsMarkedForAWhileAndChangesNothing) {
    Begin();
    // The right order begins with bells 0 and 1. Bell 1 is too early here, and the right bell 0
    // then clears the wrong mark at once, without any frame passing.
    game.OnButtonDown(*Bells()[1]);
    EXPECT_EQ(Marks("NoteWrong"), 1U);
    game.OnButtonDown(*Bells()[0]);
    EXPECT_EQ(Marks("NoteWrong"), 0U);
    EXPECT_EQ(Marks("NoteDone"), 1U);
    // This time no right bell follows, so the mark has to go by itself within 90 frames. Bell 1
    // then counts as the second one done, which shows that the mistake didn't throw the sequence
    // back to its start.
    game.OnButtonDown(*Bells()[4]);
    Step(90);
    EXPECT_EQ(Marks("NoteWrong"), 0U);
    game.OnButtonDown(*Bells()[1]);
    EXPECT_EQ(Marks("NoteDone"), 2U);
}

TEST_F(BellsTest, EachShowsTheNext) {
    game.minigameMode = Mode::ClickAndShowNextMode;
    for (int run = 0; run < 2; ++run) {
        Begin();
        // One bell is there at first and each press adds the next, so the newest is the one to
        // press: 1, 2 and so on to 6, where the sixth press wins. The second run must begin with a
        // single bell again.
        for (std::size_t shown = 1; shown <= 6; ++shown) {
            ASSERT_EQ(Bells().size(), shown);
            game.OnButtonDown(*Bells().back());
        }
        EXPECT_TRUE(game.IsWon());
        AwaitEnd();
    }
}

TEST_F(BellsTest, ChancePutsThemApartAndInsideTheirArea) {
    game.minigameMode = Mode::NoClickOrder;
    game.randomPositions = true;
    game.buttonsToSpawn.resize(3);
    Begin();
    const auto bells = Bells();
    ASSERT_EQ(bells.size(), 3U);
    for (const MinigameElementButton* const bell : bells) {
        // The places are drawn by chance, so no fixed position can be expected. What has to hold
        // for any draw is that the whole collider of a bell lies within the area, not just its
        // middle, and that two bells are at least 2.4 apart.
        EXPECT_TRUE(game.object->Need<engine::Collider>().WorldBounds().Contains(
            bell->object->Need<engine::Collider>().WorldBounds()));
        for (const MinigameElementButton* const other : bells)
            if (other != bell)
                EXPECT_GE(
                    Distance(bell->object->transform.WorldPosition(), other->object->transform.WorldPosition()),
                    2.4F);
    }
}

class ToolsTest : public PuzzleTest<MinigameSearch> {
protected:
    ToolsTest() : PuzzleTest("EbbasTools") {}

    // Builds a new list at each call, so a loop over the result isn't disturbed when the clicks in
    // it change which tools are still to be found.
    std::vector<HiddenDifference*> Missing() const {
        std::vector<HiddenDifference*> missing;
        for (const auto& tool : game.differencesToHide)
            if (tool->IsToBeFound()) missing.push_back(tool);
        return missing;
    }
};

TEST_F(ToolsTest, SomeOfManyAreHiddenAndNoneBehindAnother) {
    game.shownDifferencesCount = 10;
    const auto& tools = game.differencesToHide;
    // Ten tools are asked for, but the first two now lie in the same place and only one of them
    // may be hidden. That leaves 9, and exactly one of the two is active.
    tools[1]->object->transform.SetPosition(Vector2(tools[0]->object->transform.Position()));
    Begin();
    ASSERT_EQ(Missing().size(), 9U);
    EXPECT_NE(tools[0]->object->IsActive(), tools[1]->object->IsActive());
    EXPECT_EQ(game.MinigamePopup->counterText->Get(), "0/9");
    HiddenDifference& first = *Missing().front();
    game.OnButtonDown(first);
    // The second click on the same tool must not count, so the counter stands at 1/9 and not at
    // 2/9.
    game.OnButtonDown(first);
    EXPECT_EQ(game.MinigamePopup->counterText->Get(), "1/9");
    game.OnMinigameRestart();
    EXPECT_EQ(Missing().size(), 9U);
    for (HiddenDifference* const tool : Missing()) game.OnButtonDown(*tool);
    EXPECT_TRUE(game.IsWon());
}

TEST_F(ToolsTest, AllAreHiddenUnlessTheTemplateSaysHowMany) {
    // Zero stands for no limit here, not for nothing to look for: all ten tools are hidden.
    game.shownDifferencesCount = 0;
    Begin();
    EXPECT_EQ(Missing().size(), 10U);
}

class ShellsTest : public PuzzleTest<ROOT_MinigameChoose> {
protected:
    ShellsTest() : PuzzleTest("PawPrint") {
        game.mode = ROOT_MinigameChoose::ChooseMode::ChooseItemsAndShowProgress;
        game.progressTemplate = Template<ROOT_MinigameChooseProgressData>("minigames/MissingItem");
        // The two crabs are separate objects of the same name, one in each group. The first group
        // therefore starts with two things to find and the second with one.
        game.hiddenObjectsPairs = {{.hiddenObjects = {&Add("Shell"), &Add("Crab")}},
                                   {.hiddenObjects = {&Add("Crab")}}};
    }
    HiddenDifference& Add(const std::string& name) const {
        Object& thing = Object::Create(name, game.object);
        thing.Add<ROOT_ClickCallback>();
        return thing.Add<HiddenDifference>();
    }
    std::string Shown() const {
        std::string all;
        // Each text is followed by a space, the last one too, so two groups read "x2 x1 ". A group
        // that is complete has to vanish from the panel, not stay there with a zero.
        for (const auto* const count : game.MinigamePopup->bottomPanelContainer->GetAllBelow<engine::Text>())
            all += count->Get() + " ";
        return all;
    }
};

TEST_F(ShellsTest, GroupsCountDownAndEachThingCountsOnce) {
    for (int run = 0; run < 2; ++run) {
        Begin();
        EXPECT_EQ(Shown(), "x2 x1 ");
        HiddenDifference& crab = *game.hiddenObjectsPairs[1].hiddenObjects[0];
        // The crab of the second group is clicked, yet it takes one from both: the second group
        // goes from 1 to 0 and disappears, the first from 2 to 1. The repeated click changes
        // nothing, otherwise the first would be complete too and the game won before the shell is
        // found.
        game.OnButtonDown(crab);
        game.OnButtonDown(crab);
        EXPECT_EQ(Shown(), "x1 ") << "in both groups, and one is complete";
        EXPECT_FALSE(game.IsWon());
        game.OnButtonDown(*game.hiddenObjectsPairs[0].hiddenObjects[0]);
        EXPECT_TRUE(game.IsWon());
        AwaitEnd();
    }
}

TEST_F(ShellsTest, NobodyLooksForWhatIsntThere) {
    // The list takes the fixture's mode before the loop overwrites it, so both ways of choosing
    // are tried.
    for (const auto mode : {game.mode, ROOT_MinigameChoose::ChooseMode::Default}) {
        game.mode = mode;
        game.hiddenObjectsPairs.clear();
        game.differencesToHide = {&Add("Shell")};  // of no kind that is chosen
        // Begin would fail here, as it asserts that the minigame runs. The start has to be refused
        // in each mode and reported through the second callback, which makes two losses in all.
        launcher->OnActionStart(*launcher->object, {}, [this] { ++lost; });
        EXPECT_FALSE(game.IsRunning());
    }
    EXPECT_EQ(lost, 2);
}

class WinchTest : public PuzzleTest<MinigameGears> {
protected:
    WinchTest() : PuzzleTest("Winch") {}

    void Carry(Gear& gear, Vector2 to) {
        // The handlers are given the gear but no place, so the place has to be on its callback
        // before each call. Taking hold at the middle of the gear keeps the grip from shifting
        // where it ends up.
        gear.ClickCallback->eventPosition = gear.object->transform.WorldPosition();
        game.OnButtonDown(gear);
        gear.ClickCallback->eventPosition = to;
        game.OnButtonHold(gear);
        game.OnButtonUp(gear);
    }
    Vector2 Axle(std::size_t index) const {
        return game.gearTargetPositions[index].targetTransorm->transform.WorldPosition();
    }
    Gear& Fitting(std::size_t index) const { return *game.gearTargetPositions[index].targetGear; }
};

TEST_F(WinchTest, AMissingGearJamsItAndCanBeAdded) {
    Begin();
    Carry(Fitting(0), Axle(0) + Vector2{0.6F, 0});
    EXPECT_FALSE(Fitting(0).isPlaced) << "beside the axle";
    Step(30);
    // The gear for axle 2 is left out, so the first try must fail. The gear that was let go 0.6
    // beside its axle before is now carried again and put right on it.
    for (const std::size_t axle : {0, 1, 3}) Carry(Fitting(axle), Axle(axle));
    game.OnPlayButtonMinigame();
    EXPECT_FALSE(game.IsWon());
    Step(120);
    EXPECT_TRUE(Fitting(0).gearIsLocked);
    Carry(Fitting(2), Axle(2));
    // A press on the starting gear sets off the second try, in place of OnPlayButtonMinigame. The
    // gears placed before the failed try still have to be in place, for only the missing one is
    // added.
    game.OnButtonDown(*game.startingGear);
    EXPECT_TRUE(game.IsWon());
}

TEST_F(WinchTest, GearsAreAsLargeAsTheyAreSeen) {
    Fitting(0).object->transform.SetScale(0.3F);
    Begin();
    Fitting(1).object->transform.SetWorldPosition(Axle(0));
    // The second gear lies on the very axle that is to be filled, but it is inactive and must not
    // count as being in the way.
    Fitting(1).object->SetActive(false);
    Carry(Fitting(0), Axle(0));
    EXPECT_TRUE(Fitting(0).isPlaced) << "nothing is in the way";
    game.OnPlayButtonMinigame();
    // At a scale of 0.3 the gear sits properly on its axle and still doesn't reach the motor.
    // Being placed is thus not enough to be driven: the size that is seen has to decide what
    // touches.
    EXPECT_FALSE(Fitting(0).IsTurning()) << "too small to touch the motor";
}

TEST_F(WinchTest, AGearThatIsLetGoBeyondThePictureIsNoLongerHeld) {
    Begin();
    const Gear& gear = Fitting(1);
    const Vector2 home = gear.object->transform.WorldPosition();
    const Vector2 corner = game.Boundaries().max;
    for (const float side : {0.0F, 90.0F, 180.0F, 270.0F}) {
        const float reach = gear.object->Need<engine::Collider>().WorldBounds().Size().x / 2;
        // The gear is gripped near its rim, at nine tenths of half its width, once on each of four
        // sides. Wherever it was held, letting go at the corner of the picture must release it and
        // bring it home within 30 frames, or the next pass would press on an empty place.
        game.MinigamePopup->Touch(ActionButtonEventType::ButtonDown,
                                  home + engine::Rotated({0.9F * reach, 0}, side));
        for (const Vector2 place : {game.Boundaries().Center(), corner})
            game.MinigamePopup->Touch(ActionButtonEventType::ButtonHold, place);
        game.MinigamePopup->Touch(ActionButtonEventType::ButtonUp, corner);
        Step(30);
        EXPECT_LT(Distance(gear.object->transform.WorldPosition(), home), 0.01F) << side;
    }
}

TEST_F(WinchTest, ThreeInARingForceEachOther) {
    Begin();
    Gear& one = Fitting(0);
    Gear& other = Fitting(3);
    game.gears = {game.startingGear, one, other};
    const Vector2 motor = game.startingGear->object->transform.WorldPosition();
    // The first gear sits 1.4 above the motor and touches it, while the other is still elsewhere
    // and stands idle. A gear without drive is enough to keep the game from being won.
    one.object->transform.SetWorldPosition(motor + Vector2{0, 1.4F});
    game.OnPlayButtonMinigame();
    EXPECT_FALSE(game.IsWon()) << "one isn't driven";
    // Now the other gear is about 1.48 from both the motor and the first gear, as 1.3 and 0.7
    // squared make 2.18. All three touch, but neighbours turn opposite ways, which cannot work out
    // in a ring of three. Both are driven and the game still isn't won.
    other.object->transform.SetWorldPosition(motor + Vector2{1.3F, 0.7F});
    game.OnPlayButtonMinigame();
    EXPECT_TRUE(one.IsTurning() && other.IsTurning());
    EXPECT_FALSE(game.IsWon());
}

class CardsTest : public PuzzleTest<MinigameCorrectColorOrder> {
protected:
    // The order isn't drawn by chance, so the marks expected for a guess are fixed.
    CardsTest() : PuzzleTest("BossesCards") { game.drawsOrder = false; }

    /// Red, Yellow, Green, Blue, Magenta by their first letters; answers the marks.
    std::string Guess(const std::string& letters) {
        // The row of marks is fetched before the cards are pressed, because the last press can add
        // a new row, and then the newest would be the wrong one. It can also remove the rows
        // altogether; the Ref is empty in that case and so is the answer.
        const Ref<const Object> marks = RowsOf(*game.correctPointsRow).back();
        for (const char letter : letters)
            for (const auto& color : game.elementColors)
                if (color.colorType.front() == letter) game.OnButtonDown(color.Tr->Need<MinigameElementButton>());
        std::string answer;
        if (!marks) return answer;
        for (const Object* const mark : marks->Children()) {
            const auto& shown = mark->Need<engine::SpriteRenderer>().sprite;
            answer += shown == game.correctPointSprite ? '+' : shown == game.questionPointSprite ? '?' : '-';
        }
        return answer;
    }
    std::vector<const Object*> RowsOf(const Object& first) const {
        std::vector<const Object*> rows;
        for (const Object* const one : game.object->Children())
            if (one->Name() == first.Name()) rows.push_back(one);
        return rows;
    }
};

TEST_F(CardsTest, MarksSayWhatIsRightAndTheLastRowBeginsAnew) {  // the code: Red, Blue, Green, Yellow
    game.ammountOfTries = 4;
    game.maxRowCountPerColumn = 2;
    Begin();
    // Each card is judged by itself. The first Red is in its place, Green belongs elsewhere and
    // Magenta isn't in the code. The last Red gets a question mark as well, although the only Red
    // of the code is already found.
    EXPECT_EQ(Guess("RGMR"), "+?-?");
    EXPECT_EQ(Guess("YYYY"), "???+");
    const auto rows = RowsOf(*game.row);
    ASSERT_EQ(rows.size(), 3U);
    EXPECT_LT(rows[1]->transform.Position().y, rows[0]->transform.Position().y);
    EXPECT_EQ(rows[2]->transform.Position().y, rows[0]->transform.Position().y) << "a second column";
    EXPECT_GT(rows[2]->transform.Position().x, rows[0]->transform.Position().x);
    // These are the third and fourth of four tries. The fourth fails, so the rows go back to a
    // single empty one, and the same code can be guessed again.
    Guess("MMMM");
    Guess("MMMM");
    EXPECT_EQ(RowsOf(*game.row).size(), 1U);
    EXPECT_FALSE(game.row->Children().front()->IsActive());
    EXPECT_EQ(Guess("RBGY"), "++++");
    EXPECT_TRUE(game.IsWon());
}

TEST_F(CardsTest, WhoGuessesQuicklyGetsRowsOfOneSize) {
    Begin();
    for (int row = 0; row < 4; ++row)
        for (int place = 0; place < 4; ++place) {
            Guess("M");
            // The next card is pressed while the one before is still changing its size. Once all
            // is at rest, each card must have the scale of its counterpart in the first row, so no
            // row may keep a size from the middle of a swing.
            Step(6);  // less than a card swings
        }
    Step(60);
    for (const Object* const row : RowsOf(*game.row))
        for (std::size_t i = 0; i < 4; ++i)
            EXPECT_EQ(row->Children()[i]->transform.Scale(), game.row->Children()[i]->transform.Scale());
}

TEST_F(CardsTest, WhenTheirTemplateLeavesOneOutTheLevelGoesOnWithoutThem) {
    game.orderShown.front() = nullptr;
    // The start doesn't go through Begin, which asserts that the minigame is running. A missing
    // card must lead to one loss and one reported mistake, and the input must not stay with a
    // minigame that cannot be played.
    launcher->OnActionStart(
        *launcher->object, [this] { ++won; }, [this] { ++lost; });
    AwaitEnd();
    EXPECT_EQ(lost, 1);
    EXPECT_NE(Managers::InputManager()->CurrentView(), &game);
    EXPECT_THAT(mistakes.lines, testing::SizeIs(1));
}

class StovesTest : public PuzzleTest<MinigameAim> {
protected:
    StovesTest() : PuzzleTest("StoveLogs") { game.rotateBaseCircle = false; }

    void Throw(Vector2 place) const {
        // Down and up come at the same place with no hold in between, which is the shortest way to
        // throw.
        for (const auto type : {ActionButtonEventType::ButtonDown, ActionButtonEventType::ButtonUp})
            game.MinigamePopup->Touch(type, place);
    }
    Vector2 Stove(std::size_t index) const { return game.slotsHolders[index]->object->transform.WorldPosition(); }
    static bool IsAsked() {
        // There may be no such popup at all yet; that counts as not being asked, just like one
        // that is closed.
        const auto* const question = engine::Find<ROOT_ConfirmationPopup>();
        return question && question->IsOpen;
    }
};

TEST_F(StovesTest, WhoHasWonIsNotAskedToTryAgain) {
    game.limitedShots = true;
    game.availableShotsCount = 2;
    game.objectsToShoot.resize(1);
    game.whatToCreateObjects.resize(1);
    // Three of one kind are needed and the first stove already holds two, so the first throw wins
    // with 2 + 1 = 3. The second uses up the last shot while that happens, and running out of
    // shots must not raise the question any more.
    game.whatToCreateObjects[0]->itemToCreate.assign(3, game.objectsToShoot[0]);
    game.slotsHolders[0]->objCells.assign(2, game.objectsToShoot[0]);
    Begin();
    Step(60);
    Throw(Stove(0));
    Step(2);
    Throw(Stove(1));  // the last one, still under way when the other wins
    Step(40);
    EXPECT_TRUE(game.IsWon());
    EXPECT_FALSE(IsAsked());
    AwaitEnd();
    // Without the two in the stove, two shots cannot make three. Now the question has to come, but
    // not before the last throw has landed.
    game.slotsHolders[0]->objCells.clear();
    Begin();
    Step(60);
    Throw(Stove(0));
    Step(2);
    Throw(Stove(1));
    Await(IsAsked);
    EXPECT_FALSE(game.gunScript->IsAnythingUnderWay());
}

TEST_F(StovesTest, WhoAimsFromBesideAStoveThrowsAsWell) {
    int throws = 0;
    game.gunShotEvent.Connect([&throws] { ++throws; });
    Begin();
    Step(60);
    game.MinigamePopup->Touch(ActionButtonEventType::ButtonDown, game.gunScript->object->transform.WorldPosition());
    // The pointer is pressed on the gun and comes over the stove only while it is held. The throw
    // has to follow from the release, wherever the press began.
    game.MinigamePopup->Touch(ActionButtonEventType::ButtonHold, Stove(0));
    game.MinigamePopup->Touch(ActionButtonEventType::ButtonUp, Stove(0));
    EXPECT_EQ(throws, 1);
}

TEST_F(StovesTest, WhatFliesUnderTheFingerTakesNoThrowAway) {
    int throws = 0;
    game.gunShotEvent.Connect([&throws] { ++throws; });
    Begin();
    Step(60);
    const Vector2 between = (Stove(0) + Stove(1)) * 0.5F;
    // What was thrown before flies through the point that is pressed next. Pauses of 1 to 20
    // frames catch it at different stages of its flight, and each press must still give a throw of
    // its own.
    for (int pause = 1; pause <= 20; ++pause) {
        Throw(between);
        Step(pause);
    }
    EXPECT_EQ(throws, 20);
}

class SailTest : public PuzzleTest<ROOT_MinigameTrace> {
protected:
    SailTest() : PuzzleTest("SewTheSail") {}
};

TEST_F(SailTest, ASmallerSeamIsSewnMoreExactly) {
    game.object->transform.SetScale(0.5F);
    Begin();
    const auto& thread = *game.object->GetBelow<ROOT_TraceBezierSpline>();
    ROOT_TracePainter& needle = *game.shapesData[0]->painter;
    const auto sew = [&](Vector2 place) {
        needle.ClickCallback->eventPosition = place;
        game.OnButtonHold(needle);
        return thread.FilledPercent();
    };
    const float before = thread.FilledPercent();
    const Vector2 start = thread.CurvePoints().front().Point.Position;
    // This is the reach at full size. At half scale only 0.5 of it is left, so a place 0.75 away
    // would still sew if the scale were ignored, and must not sew now.
    const float reach = thread.paintingDistance + needle.object->Need<engine::CircleCollider>().radius;
    game.OnButtonDown(needle);
    EXPECT_EQ(sew(start + Vector2{0, 0.75F * reach}), before);
    EXPECT_GT(sew(start), before);
}

TEST_F(SailTest, TheNeedleIsTakenByItsMiddleAndNeverLost) {
    Begin();
    const Object& needle = *game.shapesData[0]->painter->object;
    const auto pull = [&](float to) {
        // The middle is read anew for each pull, from where the needle is by then. After the pull
        // to 100 it has to be within reach again, or the next press would miss it and the last
        // pull would have no effect.
        const Vector2 middle = needle.Need<engine::SpriteRenderer>().WorldBounds().Center();
        const Vector2 goal{to, middle.y};
        game.MinigamePopup->Touch(ActionButtonEventType::ButtonDown, middle);
        game.MinigamePopup->Touch(ActionButtonEventType::ButtonHold, goal);
        game.MinigamePopup->Touch(ActionButtonEventType::ButtonUp, goal);
        return needle.transform.WorldPosition().x;
    };
    EXPECT_NEAR(pull(1), 1, 0.01F);
    pull(100);
    EXPECT_NEAR(pull(-1), -1, 0.01F) << "it was let go beside the picture";
}

/// Its tip jumps to the pointer, and sews on only where the thread ends: that has to lie ahead.
TEST_F(SailTest, WhereverTheNeedleIsTakenTheSeamIsSewnOn) {
    Begin();
    const auto& thread = *game.object->GetBelow<ROOT_TraceBezierSpline>();
    const engine::Transform& needle = game.shapesData[0]->painter->object->transform;
    const auto sew = [&](float along, float end) {
        // The grip lies up and to the left of the tip, by the same amount on both axes.
        Vector2 place = needle.WorldPosition() + Vector2{-along, along};
        game.MinigamePopup->Touch(ActionButtonEventType::ButtonDown, place);
        game.MinigamePopup->Touch(ActionButtonEventType::ButtonHold, place);
        for (const auto& point : thread.CurvePoints()) {
            const Vector2 next = point.Point.Position;
            // Points behind the pointer are skipped, so it moves only to the right and stops at
            // end. The second call goes on from where the first one stopped, with a new grip in
            // the middle of the seam.
            if (next.x <= place.x || next.x > end) continue;
            place = next;
            game.MinigamePopup->Touch(ActionButtonEventType::ButtonHold, place);
        }
        game.MinigamePopup->Touch(ActionButtonEventType::ButtonUp, place);
        return thread.FilledPercent();
    };
    for (const float along : {0.1F, 0.7F, 1.3F}) {
        EXPECT_GT(sew(along, 2), 0.6F) << along;
        EXPECT_GT(sew(along, 3.8F), 0.9F) << along << ", halfway";
        // The seam is emptied, so that the next grip can't profit from what this one has sewn.
        game.OnMinigameRestart();
    }
}

class HullTest : public PuzzleTest<ROOT_MinigameFillPoints> {
protected:
    HullTest() : PuzzleTest("VarnishTheHull") {}

    // The pointer stays down at the end, as no ButtonUp is sent. Whoever wants the next place to
    // count as a new stroke has to lift it first.
    void Hold(Vector2 place, int frames) {
        game.MinigamePopup->Touch(ActionButtonEventType::ButtonDown, place);
        for (; frames > 0; --frames) {
            game.MinigamePopup->Touch(ActionButtonEventType::ButtonHold, place);
            Step();
        }
    }
    float Progress() const { return game.pointsToFill.front()->pointFillCondition->Progress(); }
};

TEST_F(HullTest, ABrushThatIsPutDownElsewhereLeavesNothingInBetween) {
    Begin();
    const engine::Rect hull = game.pointsToFill.front()->object->Need<engine::Collider>().WorldBounds();
    const Vector2 left = hull.Center() - Vector2{3, 0};
    Hold(left, 5);
    const float dab = Progress();
    EXPECT_GT(dab, 0);
    game.MinigamePopup->Touch(ActionButtonEventType::ButtonUp, left);
    Step(5);
    Hold(left + Vector2{6, 0}, 5);
    // The brush was lifted between the two places, 6 apart, so there should be about two dabs.
    // Three leaves some room for uneven edges and is still less than a stripe across would give.
    EXPECT_LT(Progress(), 3 * dab);
    // No ButtonUp comes before this, so it is one fast move back from the right. The way between
    // has to be filled, although no frame showed the brush there.
    Hold(left, 5);
    EXPECT_GT(Progress(), 3 * dab) << "a quick hand leaves no gap";
}

class FishTest : public PuzzleTest<MinigameSTRUGGLE> {
protected:
    FishTest() : PuzzleTest("HoldOnHarke") {}
};

TEST_F(FishTest, HangsInTheNetInTheEnd) {
    Begin();
    // Filling the slider and raising the success by hand skips the struggle itself; only what is
    // shown after a win is of interest.
    game.object->GetBelow<engine::Slider>()->Set(1);
    game.onSuccess.Raise();
    Step(80);
    const auto placeOf = [this](const char* name) {
        return game.object->FindBelow(name)->transform.WorldPosition();
    };
    EXPECT_NEAR(placeOf("Catch").x, placeOf("Net").x, 0.2F);
}

class CatchTest : public PuzzleTest<MinigameSORTITEMS> {
protected:
    CatchTest() : PuzzleTest("HarkesCatch") {}

    void Carry(std::size_t thing, Vector2 to) {
        const Vector2 grip = game.elementButtons[thing]->object->Need<engine::Collider>().WorldBounds().Center();
        game.MinigamePopup->Touch(ActionButtonEventType::ButtonDown, grip);
        game.MinigamePopup->Touch(ActionButtonEventType::ButtonHold, to);
        game.MinigamePopup->Touch(ActionButtonEventType::ButtonUp, to);
        Step(60);
        // Whatever the target was, the element has to end up at the slot with its own index. The
        // comparison is made in two dimensions, so its depth doesn't matter.
        EXPECT_EQ(Vector2(game.elementButtons[thing]->object->transform.WorldPosition()), Hook(thing));
    }
    Vector2 Hook(std::size_t thing) const { return game.slots[thing]->transform.WorldPosition(); }
};

TEST_F(CatchTest, WhatIsCarriedToAHookIsHungUp) {
    Begin();
    Carry(0, Hook(0));
    // Here the target is the middle of another element and not a hook.
    Carry(1, game.elementButtons[3]->object->Need<engine::Collider>().WorldBounds().Center());
}

class BuoyTest : public PuzzleTest<MinigamePUMP> {
protected:
    BuoyTest() : PuzzleTest("PumpTheBuoy") {}
};

TEST_F(BuoyTest, FiftyPushesOfTwoPercentAreEnough) {
    game.fillPercentPerPush = 2;
    game.dropPercentPerSecond = 0;
    Begin();
    auto& pump = *game.object->GetBelow<MinigameElementButton>();
    // Nothing leaks out, so 49 pushes make 98 percent and only the fiftieth reaches 100.
    for (int push = 0; push < 49; ++push) game.OnButtonDown(pump);
    EXPECT_FALSE(game.IsWon());
    game.OnButtonDown(pump);
    EXPECT_TRUE(game.IsWon());
}

class NailsTest : public PuzzleTest<MinigameQTE> {
protected:
    NailsTest() : PuzzleTest("NailTheStep") {}
};

TEST_F(NailsTest, NailsThatAreNotThereNeedNotBeStruck) {
    game.sequences = {"", "0192"};
    Begin();
    // Every nail is clicked in turn without regard to the sequence. The limit of 40 rounds makes a
    // minigame that waits for a nail it doesn't have fail the test instead of hanging it.
    for (int strikes = 0; strikes < 40 && !game.IsWon(); ++strikes)
        for (const auto& nail : game.buttons) nail->Click();
    EXPECT_TRUE(game.IsWon());
}

class RingsTest : public PuzzleTest<ROOT_MinigameRotatePuzzle> {
protected:
    using Mode = ROOT_MinigameRotatePuzzle::MinigameModes;
    RingsTest() : PuzzleTest("LanternGlass") {
        game.rotationElementTrigger = ROOT_MinigameRotatePuzzle::RotationElementTrigger::Click;
        game.rotationSpeed = 0.2F;
    }
    void Tap(std::size_t index) {
        game.OnButtonDown(*game.rotationElements[index]);
        game.OnButtonUp(*game.rotationElements[index]);
    }
};

TEST_F(RingsTest, TapsTurnByStepsAndWhatIsRightStays) {
    // A tap adds 90 degrees. The first piece needs one tap from 270, the second two from 180, and
    // the third gets from 267 only to 357, which leaves 3 degrees.
    game.rotationElementsStartAngles = {270, 180, 267};
    Begin();
    Tap(0);
    Tap(0);  // while it turns
    Tap(2);
    Step(30);
    EXPECT_FALSE(game.IsWon());
    EXPECT_NEAR(engine::AngleBetween(0, game.rotationElements[0]->Angle()), 0, 0.1F);
    // The first piece is right by now, so this tap must not turn it away. The second one goes to
    // 270 and needs one more.
    Tap(0);
    Tap(1);
    Step(30);
    EXPECT_NEAR(engine::AngleBetween(0, game.rotationElements[0]->Angle()), 0, 0.1F);
    Tap(1);
    Step(30);
    EXPECT_TRUE(game.IsWon());
    EXPECT_NEAR(engine::AngleBetween(0, game.rotationElements[2]->Angle()), 0, 0.1F) << "the last bit by itself";
}

TEST_F(RingsTest, PiecesGoBackToWhereTheyWereLaidOut) {
    game.minigameMode = Mode::RotateAndMatchCorrectAngles;
    game.rotationElements.resize(2);
    game.rotationElements[0]->object->transform.SetRotation(179);
    game.rotationElements[1]->object->transform.SetRotation(30);
    // From 120 a tap leads to 210, half a turn away from the 30 it was laid out at. That is right
    // only because the pattern looks the same both ways.
    game.rotationElements[1]->mirrorPattern = true;
    game.rotationElementsStartAngles = {95, 120};  // 185 is 6 beyond 179
    // The second run has to win with the same taps, so the first must not leave its turned angles
    // behind as the new goal.
    for (int run = 0; run < 2; ++run) {
        Begin();
        Tap(0);
        Tap(1);
        Step(30);
        EXPECT_TRUE(game.IsWon());
        AwaitEnd();
    }
}

}  // namespace
}  // namespace Root
