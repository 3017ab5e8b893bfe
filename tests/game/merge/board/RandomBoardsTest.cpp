/*
 * Plays many boards by chance and checks after each move that board, pictures and counts still
 * agree. Most moves follow within a few frames of the last, while things are still flying or
 * growing. About one in four waits until all is at rest, drops a piece, and compares the number of
 * things before and after with what merging allows. The item handlers are called directly, without
 * a hand or a screen. The first failure ends the run, and the traces name the board and the move.
 */
#include <gmock/gmock.h>

#include <cstdlib>
#include <map>

#include "game/merge/board/MRG_EnergyManager.h"
#include "game/merge/board/MRG_FlyingManager.h"
#include "game/merge/board/MRG_MergeManager.h"
#include "game/merge/core/MRG_ConfigSpreadsheet.h"
#include "game/merge/goals/MRG_ObjectivesManager.h"
#include "game/merge/items/MRG_EnergyOrbNodeData.h"
#include "game/merge/items/MRG_FlyingNodeData.h"
#include "tests/game/merge/board/MergeBoard.h"

namespace Merge {
namespace {

/// Plays boards by random legal moves, without waiting for what is still on its way. LQ_BOARDS says how many.
class RandomBoardsTest : public MergeBoard {
protected:
    using Counts = std::map<std::string, int>;

    // 24 boards unless the variable is set. Text that is no number is read as 0, and then no board
    // is played.
    static int Boards() {
        const char* const wanted = std::getenv("LQ_BOARDS");
        return wanted ? std::atoi(wanted) : 24;
    }
    static Counts CountThings() {
        Counts things;
        for (const MRG_NodeData* const item :
             Board().GetNodes([](const MRG_NodeData& one) { return one.objectType != MRG_ObjectTypeEnum::Empty; }))
            ++things[item->MergePieceData()->id];
        return things;
    }
    /// Each cell holds one thing that knows its place; what is seen is there, and what is there is seen.
    void ExpectWhole(bool isAtRest) const {
        std::size_t things = 0;
        for (int y = 0; y < Board().BoardHeight(); ++y) {
            for (int x = 0; x < Board().BoardWidth(); ++x) {
                const MRG_NodeData* const item = Board().NodeAt({x, y});
                ASSERT_TRUE(item) << x << ", " << y;
                ASSERT_EQ(item->Index, (Cell{x, y}));
                if (item->objectType == MRG_ObjectTypeEnum::Empty) continue;
                ++things;
                // A picture may still be on its way to its cell, so places are compared only when
                // all is at rest.
                if (isAtRest)
                    EXPECT_LT(Distance(item->clickableNode->AnchoredPosition(), item->AnchoredPosition()), 1e-4F);
            }
        }
        // An orb at work has left its cell but still has its picture on the board, so there may be
        // that many pictures more than things.
        const std::size_t orbs = MRG_Managers::EnergyManager()->EnergyOrbInAction.size();
        const auto seen = [](const Object& layer) {
            return layer.GetAllBelow<MRG_ClickableNode>(engine::Seek::All).size();
        };
        // The difference is unsigned: were there fewer pictures than things, it would wrap to a
        // huge number and fail here too.
        EXPECT_LE(seen(*Board().boardParent) - things, orbs);
        EXPECT_EQ(seen(*Board().outsideBoardParent), Board().ItemsInBubble.size());
        EXPECT_EQ(seen(*Board().flyingObjectsParent), MRG_Managers::FlyingManager()->FlyingObjects.size());
        if (isAtRest) {
            EXPECT_EQ(Board().boardParent->Children().size(), things + orbs) << "pictures that flew together";
        }
    }
    /// Of every three or five that went there came one or two, and nothing else came or went.
    static void ExpectMerged(Counts before, Counts after) {
        // Goes through the rows in the order of the table and books each merge on to the next
        // piece. Three boat-1 gone add one to the boat-2 expected, and that row then finds nothing
        // missing. So a piece must stand above what it becomes, or its result would look like
        // something from nowhere. The counts come by value because they are changed, and an id
        // that isn't there reads as 0.
        const MRG_PiecesSheet& pieces = *MRG_ConfigSpreadsheet::Now()->PiecesSheet;
        for (const auto& [id, piece] : pieces.Rows) {
            const int gone = before[id] - after[id];
            ASSERT_GE(gone, 0) << id;
            if (gone == 0) continue;
            const auto [next, left] = MRG_MergeManager::CalculateMergeResult(gone);
            // For six, 6 % 5 is 1. Two merges of three give two pieces, as many as one merge of
            // five.
            const bool areTwoMerges = gone > 5 && gone % 5 == 1;  // twice three: what was pushed aside merged too
            ASSERT_TRUE(left == 0 || areTwoMerges) << gone << " of " << id;
            before[piece.exceptionalMerge.empty()
                       ? pieces.GetNextPieceInHierarchy(piece.type, piece.hierarchy, piece.hierarchyLvl)->id
                       : piece.exceptionalMerge] += next;
        }
    }
    // Only pieces that can be moved and whose picture is active; null if there are none, which
    // both callers check.
    MRG_NodeData* Pick() {
        const auto movable = Board().GetNodes([](const MRG_NodeData& one) {
            return one.objectType != MRG_ObjectTypeEnum::Empty && one.IsMovable() && one.clickableNode->isActive;
        });
        return movable.empty() ? nullptr : chance.Pick(movable);
    }
    void Drop() {
        MRG_NodeData* const item = Pick();
        if (!item) return;
        // The cell may be taken, or be the piece's own, so swaps and moves to nowhere are tried
        // too.
        const Cell to{chance.Below(Board().BoardWidth()), chance.Below(Board().BoardHeight())};
        item->OnPointerDown();
        item->EndDraggingByCursor();
        item->PointerUpOnNodeMove(to);
    }
    void TapSomething() {
        // Half the time, things that wait outside are let in first; otherwise they would pile up
        // while the board is tapped.
        if (!Board().ItemsInBubble.empty() && chance.Chance(0.5F))
            return Board().ItemsInBubble.front()->OnOutOfBoardItemTap();
        MRG_NodeData* const item = Pick();
        if (!item) return;
        item->OnPointerDown();
        item->EndDraggingByCursor();
        item->OnInsideBoardItemTap();
        // The tap may have used the piece up and taken its picture, so that is looked at again
        // before a double tap follows.
        if (item->clickableNode && chance.Chance(0.3F)) item->PointerUpOnDoubleTapNode();
    }

    // A fixed seed, so that the test's own choices can be repeated.
    engine::Random chance{11};
};

TEST_F(RandomBoardsTest, NothingIsLostDoubledOrLeftBehind) {
    // An ASSERT in a helper leaves only that helper, so the loops ask HasFailure themselves.
    for (int board = 0; board < Boards() && !HasFailure(); ++board) {
        SCOPED_TRACE(board);
        // Goes up by one every four boards and starts again after ten: boards 4 to 7 give level 2,
        // boards 36 to 39 level 10. It is used only where a level is loaded; the three boards
        // after that reset the same one.
        const int level = board / 4 % 10 + 1;
        if (board % 4 == 0 && board > 0) {  // left in the middle of everything
            Root::Managers::MainManager()->LoadMap();
            ReachMap();
            PlayLevel("3_" + std::to_string(level));
        } else {
            Board().ResetBoard();
        }
        MRG_Managers::ObjectivesManager()->GetObjective(ObjectiveOrderEnum::MAIN)->goal = 1000000;  // it goes on
        ExpectWhole(false);
        for (int move = 0; move < 30 && !HasFailure(); ++move) {
            SCOPED_TRACE(move);
            // A quarter of the moves is counted. Both counts need a board at rest, or a tree or a
            // merge begun earlier would change the numbers.
            if (chance.Chance(0.25F)) {
                Step(200);  // so that all is at rest, trees too
                ExpectWhole(true);
                const Counts before = CountThings();
                Drop();
                Step(45);
                ExpectMerged(before, CountThings());
            } else {
                chance.Chance(0.6F) ? TapSomething() : Drop();
                // Too short for much to arrive, so the next move meets things on their way.
                Step(chance.Between(1, 12));
            }
            ExpectWhole(false);
        }
    }
}

}  // namespace
}  // namespace Merge
