/*
 * Follows the letters that fly past in level 3_6, from their appearance to the cell they land on
 * or to their end. The tests wait for a letter with NextLetter, act on it by tap, pause, event or
 * change of level, and then compare the manager's list with the visuals that really hang in the
 * sky. A Ref to a letter turns false once the letter is destroyed, and several tests use that as
 * their sign that it is gone.
 */
#include <gmock/gmock.h>

#include "game/mechanics/board/BoardBordersController.h"
#include "game/merge/board/MRG_BoardManager.h"
#include "game/merge/board/MRG_ClickableNode.h"
#include "game/merge/board/MRG_FlyingManager.h"
#include "game/merge/core/MRG_ConfigSpreadsheet.h"
#include "game/merge/core/MRG_EventManager.h"
#include "game/merge/items/MRG_FlyingNodeData.h"
#include "game/merge/items/MRG_PiecesSheet.h"
#include "game/merge/lessons/MRG_TutorialManager.h"
#include "game/tutorial/TutorialData.h"
#include "tests/game/merge/MergeGame.h"
#include "tests/game/merge/MergePlayer.h"

namespace Merge {
namespace {

class FlyingThingsTest : public MergeGame {
protected:
    FlyingThingsTest() { PlayLevel("3_6"); }

    static MRG_FlyingManager& Sky() { return *MRG_Managers::FlyingManager(); }
    static MRG_BoardManager& Board() { return *MRG_Managers::BoardManager(); }
    // Counts visuals and not entries of FlyingObjects, so that a visual without an entry shows up.
    static std::size_t InTheAir() {
        return Board().flyingObjectsParent->GetAllBelow<MRG_ClickableNode>(engine::Seek::All).size();
    }
    /// Of the next one that is seen, but not yet behind the page beside the board.
    Ref<MRG_FlyingNodeData> NextLetter() {
        // The list is asked for being empty first, since front() needs an entry.
        Await([] { return !Sky().FlyingObjects.empty() && Sky().FlyingObjects.front()->AppearsOnScreen; });
        Step(30);
        return Sky().FlyingObjects.front();
    }
};

TEST_F(FlyingThingsTest, ATappedLetterLandsOnTheNearestFreeCell) {
    int caught = 0;
    MRG_Managers::EventManager()->CatchFlyingObject.Connect(nullptr, [&](MRG_NodeData*) { ++caught; });
    const Ref<MRG_FlyingNodeData> letter = NextLetter();
    // Read before the tap, because the landing uses up one cell.
    const int room = Board().GetEmptyNodesAmount();
    MergePlayer(world, 1).Tap(*letter);
    Step(30);
    // Stops the test if the letter was destroyed, since the lines below reach through it.
    ASSERT_TRUE(letter);
    // The caught letter itself becomes the node of its cell; no copy is put there in its stead.
    EXPECT_EQ(Board().NodeAt(letter->Index), letter.Get());
    EXPECT_EQ(Board().GetEmptyNodesAmount(), room - 1);
    EXPECT_EQ(caught, 1);
    EXPECT_TRUE(letter->isMergable && letter->IsMovable() && !letter->IsOutOfBoard);
    EXPECT_THAT(Sky().FlyingObjects, testing::Not(testing::Contains(letter)));
}

TEST_F(FlyingThingsTest, WhatIsNotCaughtIsGoneAndAPauseHoldsTheSkyStill) {
    const Ref<MRG_FlyingNodeData> letter = NextLetter();
    const std::size_t flock = InTheAir();
    // The argument says whether the game runs: false pauses it and true lets it go on.
    Level().PauseGame(false);
    // Taken after the pause has begun, so that any movement from here on is a failure.
    const Vector2 place = letter->clickableNode->object->transform.WorldPosition();
    Step(1200);
    EXPECT_EQ(Vector2(letter->clickableNode->object->transform.WorldPosition()), place);
    EXPECT_EQ(InTheAir(), flock) << "no further ones wait for the end of the pause";
    Level().PauseGame(true);
    // Nobody taps it, so it has to be destroyed by itself once the sky moves again.
    Await([&] { return !letter; });
    EXPECT_LE(InTheAir(), 12U);
}

TEST_F(FlyingThingsTest, ALessonAtTheirSightPointsAtWhatItsRowNames) {
    const Ref<MRG_FlyingNodeData> letter = NextLetter();
    const auto listen = engine::Find<MRG_TutorialManager>()->TutorialTrigger("FlyingObjectShown");
    for (const std::string name : {"letter-1[-1,-1]", "energy-bottle[7,0]"}) {
        Root::TutorialData lesson;
        lesson.ObjectsToSpotlight = {{.ObjectToSelect = name}};
        // Stays null unless the lesson finds its object. It is declared before the event that
        // writes to it and so outlives it.
        const Object* told = nullptr;
        Root::ROOT_TutorialTriggerEvent moment;
        moment.Init(
            listen, lesson, [] {}, [&told](const std::string&, Object& object) { told = &object; });
        // The event has to be listening before the letter is announced below.
        moment.AssignEvent();
        MRG_Managers::EventManager()->OnFlyingObjectShown(letter);
        // The row that bears the letter's own name must yield its object, the other one must yield
        // nothing.
        EXPECT_EQ(told, name == letter->object->Name() ? letter->object : nullptr);
    }
}

TEST_F(FlyingThingsTest, NobodyWaitsForWhatCantFly) {
    // The type has to change before Init, which complains of it and then has nothing to release.
    MRG_ConfigSpreadsheet::Now()->PiecesSheet->Rows["letter-1"].type = "Normal";
    Sky().Init();
    EXPECT_THAT(mistakes.lines, testing::Contains("letter-1 can't fly"));
    EXPECT_FALSE(MRG_FlyingManager::IsFlyingAvailable()) << "a board without a way on is a dead end";
    Sky().ReleaseObjects(1);
    EXPECT_EQ(InTheAir(), 0U);
}

TEST_F(FlyingThingsTest, ALevelThatIsLeftInTheirMidstLeavesNothingBehind) {
    for (int i = 0; i < 3; ++i) {
        const Ref<MRG_FlyingNodeData> letter = NextLetter();
        MergePlayer(world, 1).Tap(*letter, 0);
        // Begins the catch and leaves the level at once, so the letter is on its way when its
        // board goes.
        letter->CatchFlyingObject();
        Root::Managers::MainManager()->LoadMap();
        ReachMap();
        // The rounds go to 3_1, 3_6 and 3_1. After 3_1 the test returns to 3_6 below, because the
        // next round waits for a letter again.
        PlayLevel(i % 2 ? "3_6" : "3_1");
        EXPECT_FALSE(letter);
        EXPECT_EQ(InTheAir(), Sky().FlyingObjects.size());
        if (i % 2 == 0) {
            EXPECT_TRUE(Sky().FlyingObjects.empty());
            Sky().ReleaseObjects(3);
            EXPECT_EQ(InTheAir(), 0U) << "nothing flies in this level";
            PlayLevel("3_6");
        }
    }
}

}  // namespace
}  // namespace Merge
