/*
 * Plays small drawn boards to check pieces that give out other pieces: what a tap brings, how
 * lives run down, where things go when there is no room, and how an orb spends its energy. A test
 * draws a board of six rows of six letters, changes a producer's data if it needs to, taps cells
 * and lets frames pass. It then reads the board back as letters, counts them, or looks at what was
 * heard. Lives and amounts are set after Draw, because Draw puts the pieces there.
 */
#include <gmock/gmock.h>

#include <map>

#include "engine/motion/Animator.h"
#include "game/merge/board/MRG_EnergyManager.h"
#include "game/merge/items/MRG_EnergyOrbNodeData.h"
#include "game/merge/items/MRG_ProductablePieceNodeData.h"
#include "tests/game/merge/board/MergeBoard.h"

namespace Merge {
namespace {

class ProducersTest : public MergeBoard {
protected:
    // The cast is to a reference, so a cell with another kind of piece throws std::bad_cast and
    // ends the test instead of giving a null to trip over.
    static MRG_ProductablePieceNodeData& Producer(Cell cell) {
        return dynamic_cast<MRG_ProductablePieceNodeData&>(At(cell));
    }
    // Counting '.' gives the free cells: of 36, a result of 32 means that four are taken.
    static std::size_t Count(char letter) {
        std::size_t count = 0;
        for (const std::string& row : Drawn()) count += static_cast<std::size_t>(std::ranges::count(row, letter));
        return count;
    }
};

TEST_F(ProducersTest, ATapTakesOneLifeUntilNoneIsLeft) {
    Draw({"p.....", "......", "......", "......", "......", "......"});
    // Two lives of two things each: the first tap leaves the producer and two 'a', the second
    // makes four 'a' and empties the producer's own cell.
    Producer({0, 0}).ProductablePieceData->lives = 2;
    Producer({0, 0}).ProductablePieceData->amount = "2";
    Tap({0, 0});
    EXPECT_EQ(Drawn()[0] + Drawn()[1], "pa....a.....") << "on the nearest free cells";
    Tap({0, 0});
    EXPECT_EQ(Count('a'), 4U);
    EXPECT_EQ(Drawn()[0][0], '.');

    Draw({"p.....", "......", "......", "......", "......", "......"});
    // Lives below zero are not counted down, so four taps leave -1 as it was.
    Producer({0, 0}).ProductablePieceData->lives = -1;
    for (int i = 0; i < 4; ++i) Tap({0, 0});
    EXPECT_EQ(Producer({0, 0}).ProductablePieceData->lives, -1);
}

TEST_F(ProducersTest, QuickTapsAskForMoreAndLeaveWhatComesOutAlone) {
    for (const char* const id : {"producer-shell-bed-half", "energy-bottle"}) {  // one tap would sell or spend it
        SCOPED_TRACE(id);
        Draw({"......", "......", "......", "......", "......", "......"});
        Board().MakeItem(MergeLevelDataSheetObjectData(id), {2, 2});
        Producer({2, 2}).ProductablePieceData->amount = "1";
        // Three taps of one thing each, and the producer itself, take four cells and leave 32
        // free. The later tap on the neighbour at {2, 1} takes one of the things, which makes 33.
        Tap({2, 2}, 3);
        Step(120);
        EXPECT_EQ(Count('.'), 32U);
        Tap({2, 1});
        EXPECT_EQ(Count('.'), 33U) << "in its own cell it can be taken";
    }
}

TEST_F(ProducersTest, ACrateIsOpenedOnce) {
    Draw({"x.....", "......", "......", "......", "......", "......"});
    Tap({0, 0});
    EXPECT_EQ(heard, "crate ");
    EXPECT_EQ(Count('.'), 32U);
}

TEST_F(ProducersTest, AFullBoardHasNewThingsWaitInBubblesAndAlwaysAWayOut) {
    Draw({"p$bcde", "bcdebc", "cdebcd", "debcde", "ebcdeb", "bcd..."});
    Producer({0, 0}).ProductablePieceData->amount = "4";
    Tap({0, 0});
    ASSERT_EQ(Board().ItemsInBubble.size(), 4U);
    const engine::Rect board = Board().boardParent->transform.WorldBounds();
    // Drawn in by 0.1 on each side, so that a bubble at the very edge of the board doesn't count
    // as lying over a cell.
    const engine::Rect cells{board.min + Vector2{0.1F, 0.1F}, board.max - Vector2{0.1F, 0.1F}};
    const auto placeOf = [](const Ref<MRG_NodeData>& item) -> Vector2 {
        return item->clickableNode->object->transform.WorldPosition();
    };
    for (const Ref<MRG_NodeData>& item : Board().ItemsInBubble) {
        EXPECT_FALSE(cells.Contains(placeOf(item))) << "it covers no cell more than it must";
        EXPECT_GT(Distance(placeOf(item), At({0, 0}).clickableNode->object->transform.WorldPosition()),
                  Board().SizeOfAPiece())
            << "there is more to come from there";
        // An item has no distance to itself, so it is left out of the comparison; two others must
        // be more than a piece apart, or one would hide the other from a tap.
        for (const Ref<MRG_NodeData>& other : Board().ItemsInBubble)
            EXPECT_TRUE(item == other || Distance(placeOf(item), placeOf(other)) > Board().SizeOfAPiece());
    }
    // Copied before the tap, which takes the entry out of ItemsInBubble; a reference to the front
    // would no longer mean the same item.
    const Ref<MRG_NodeData> waiting = Board().ItemsInBubble.front();
    player.Tap(*waiting);
    EXPECT_EQ(Board().ItemsInBubble.size(), 3U);
    EXPECT_EQ(Count('a'), 1U);
    EXPECT_FALSE(waiting->IsOutOfBoard);
    EXPECT_EQ(waiting->clickableNode->object->Parent(), Board().boardParent.Get());
}

TEST_F(ProducersTest, ATreeTakesItsTimeAndStopsAtATouch) {
    Draw({"t.....", "......", "......", "......", "......", "......"});
    Producer({0, 0}).ProductablePieceData->lives = 4;
    Tap({0, 0});
    Step(240);
    EXPECT_EQ(Count('.'), 35U) << "one tap isn't enough";
    // A second start is broken off: after 60 frames one more tap stops the work, so 240 frames
    // later there is still only the tree, with all four lives.
    Tap({0, 0}, 2);
    Step(60);
    Tap({0, 0});
    Step(240);
    EXPECT_EQ(Count('.'), 35U);
    EXPECT_EQ(Producer({0, 0}).ProductablePieceData->lives, 4);
    // Left alone this time, the tree gives three things, one life each: with the tree that is four
    // cells, and 36 - 4 = 32.
    Tap({0, 0}, 2);
    Step(240);
    EXPECT_EQ(Count('.'), 32U);
    EXPECT_EQ(heard, "harvest harvest harvest ");
    // One of the four lives is left. It brings one thing and takes the tree away, so the number of
    // free cells stays at 32.
    Tap({0, 0}, 2);
    Step(240);
    EXPECT_EQ(Count('.'), 32U) << "one life gives one thing, and the tree is gone";
}

TEST_F(ProducersTest, ATreeGivesToImpatientHandsAndToSlowOnes) {
    engine::Hand hand(world);
    // Nine quick taps of 2 frames or two slow ones of 22 must end alike. Further taps while the
    // tapping goes on must not stop the tree, as a late one does in the test above.
    for (const auto& [taps, frames] : {std::pair{9, 2}, {2, 22}}) {
        Draw({"t.....", "......", "......", "......", "......", "......"});
        const engine::Vector2 tree = engine::Hand::PixelOf(*At({0, 0}).clickableNode->object);
        for (int i = 0; i < taps; ++i) {
            // Start and end are the same pixel, which makes the drag a press in place.
            hand.Drag(tree, tree, frames);
            hand.Wait(frames);
        }
        Step(240);
        EXPECT_EQ(Count('.'), 32U) << taps << " taps";
    }
}

TEST_F(ProducersTest, HeavierThingsComeMoreOften) {
    Draw({"p.....", "......", "......", "......", "......", "......"});
    MRG_ProductablePieceNodeData& producer = Producer({0, 0});
    // The number in brackets is the weight: 3 against the 1 that goes without saying gives boat-1
    // three quarters of 4000 draws, so 3000. "many" is no number, and boat-3 never comes, which
    // leaves two names. Ids come out in small letters. The list is replaced before
    // GenerateItemsToProduce reads it.
    producer.ProductablePieceData->itemsToProduct = {"Boat-1(3)", "boat-2", "boat-3(many)"};
    producer.GenerateItemsToProduce();
    std::map<std::string, int> drawn;
    for (int i = 0; i < 4000; ++i) ++drawn[producer.RandomizeItem()];
    EXPECT_EQ(drawn.size(), 2U);
    EXPECT_NEAR(drawn["boat-1"], 3000, 150);
}

TEST_F(ProducersTest, AnOrbSharesItsEnergyFromTheNearestOn) {
    // By distance from the orb come B and C, then D, then E. Three locks of 4 use up the 12, so E
    // keeps its 4.
    Draw({"OB....", "C.....", "......", "...D..", "......", ".....E"});
    Tap({0, 0});
    EXPECT_EQ(MRG_Managers::EnergyManager()->EnergyOrbInAction.size(), 1U);
    // Put there while the orb is still at work, since the orb has left its cell by then; its end
    // must not clear away the newcomer.
    MRG_NodeData& newcomer = Board().MakeItem(MergeLevelDataSheetObjectData("boat-6"), {0, 0});
    Step(600);
    EXPECT_EQ(heard, "unlock unlock unlock ") << "12 are enough for three of 4";
    EXPECT_EQ(At({5, 5}).LockLevel(), 4);
    EXPECT_TRUE(MRG_Managers::EnergyManager()->EnergyOrbInAction.empty());
    EXPECT_EQ(&At({0, 0}), &newcomer) << "the orb's former cell belongs to whoever came there";

    // The smaller orb takes E's lock from 4 to 1, so a lock can be opened in part and stays so.
    Put({3, 0}, 'o');
    Tap({3, 0});
    Step(600);
    EXPECT_EQ(At({5, 5}).LockLevel(), 1);
}

TEST_F(ProducersTest, AnOrbThatIsTakenWhileItStillRisesIsAtRest) {
    Draw({"......", "......", "......", "......", "......", "......"});
    MRG_NodeData& bottle = Board().MakeItem(MergeLevelDataSheetObjectData("energy-bottle"), {0, 0});
    bottle.OnInsideBoardItemTap();
    // Few enough frames that the orb is still in "Create" when it is pressed.
    Step(5);
    MRG_NodeData& orb = At({1, 0});
    EXPECT_TRUE(orb.clickableNode->animator->IsIn("Create"));
    orb.OnPointerDown();
    Step(2);
    EXPECT_TRUE(orb.clickableNode->animator->IsIn("Idle"));
}

TEST_F(ProducersTest, TheSameMovesGiveTheSameThingsHoweverLongTheyTake) {
    std::vector<std::string> first;
    for (const int pause : {0, 25}) {
        // The same seed for both rounds, so that only the pause between the taps differs.
        engine::Random::Shared().Seed(7);
        Board().ResetBoard();
        Step();
        Draw({"p.....", "......", "..xx..", "......", "......", ".....t"});
        for (const Cell& cell : {Cell{0, 0}, Cell{2, 2}, Cell{0, 0}, Cell{3, 2}, Cell{0, 0}}) {
            Tap(cell);
            Step(pause);
        }
        // The first round is compared with itself; the check counts in the second, which pauses
        // for 25 frames after each tap.
        if (first.empty()) first = Drawn();
        EXPECT_EQ(Drawn(), first);
    }
}

}  // namespace
}  // namespace Merge
