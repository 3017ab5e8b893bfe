/*
 * Checks which moves the hints find, when they are shown, and how a board without any move ends.
 * The first test compares the groups found on drawn boards with their expected text and demands
 * that a dead end is reported exactly where no group is found. The others follow the clock: hints
 * that take turns, the question that opens some time after the last move, and things beside the
 * board that count as a way on only while they can land or are landing.
 */
#include <gmock/gmock.h>

#include "engine/base/Format.h"
#include "engine/motion/Animator.h"
#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"
#include "game/data/ROOT_LangManager.h"
#include "game/merge/board/MRG_HintManager.h"
#include "game/merge/board/MRG_SoftFailManager.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/popups/ROOT_ConfirmationPopup.h"
#include "tests/game/merge/board/MergeBoard.h"

namespace Merge {
namespace {

class HintsTest : public MergeBoard {
protected:
    /// "boat-1: 0,0 1,0 ", and so on.
    static std::string Found() {
        // Stays empty without a group, which the first test takes for a dead end. The expected
        // texts list the cells of a group by column first and by row second.
        std::string found;
        for (const auto& [id, items] : MRG_HintManager::GetGroupsToHint()) {
            found += id + ":";
            for (const MRG_NodeData* const item : items)
                found += engine::Format(" {0},{1}", item->Index.x, item->Index.y);
            found += "; ";
        }
        return found;
    }
};

TEST_F(HintsTest, WhatCanBeDoneIsFound) {
    struct Case {
        const char* what;
        std::vector<std::string> board;
        const char* found;
    };
    const std::string none = "......";
    // Small letters are free and capitals are chained. A chained thing joins if a free one can be
    // dropped next to it: with A at 0,5 and B at 0,4 and 1,5 there is no such cell, while without
    // the B at 0,4 that cell will do. In "A.A" the gap touches both, so one free thing is enough;
    // in "A..A" no cell touches both. The five f of the first board are no group, since the last
    // step of a boat doesn't merge.
    for (const Case& one : std::initializer_list<Case>{
             {"nothing", {"aabbcc", "ddeeff", "fff...", none, none, none}, ""},
             {"three of a kind, wherever they are",
              {"a....a", none, none, none, none, "...a.."},
              "boat-1: 0,0 3,5 5,0; "},
             {"a tap", {none, ".p....", none, none, none, none}, "producer-driftwood-half: 1,1; "},
             {"two free a third", {"aa....", none, none, none, none, "A....."}, "boat-1: 0,0 0,5 1,0; "},
             {"through any gap", {"aa....", none, none, none, "B.....", "AB...."}, ""},
             {"over a single cell", {"aa....", none, none, none, "......", "AB...."}, "boat-1: 0,0 0,5 1,0; "},
             {"one frees two", {"a.....", none, none, none, none, "A.A..."}, "boat-1: 0,0 0,5 2,5; "},
             {"but not two that are apart", {"a.....", none, none, none, none, "A..A.."}, ""},
             {"also when it lies between them", {none, none, none, none, none, "Aa.A.."}, ""},
             {"nor one", {"a.....", none, none, none, none, "A....."}, ""},
             {"nor with nothing to move", {none, none, none, none, none, "AAA..."}, ""},
             {"nor three whose places touch nowhere",
              {"aBBBBB", "BBaBBB", "BBBBaB", "BBBBBB", "BBBBBB", "BBBBBB"},
              ""},
             {"two of them are enough",
              {"aaBBBB", "BBBBBB", "BBBBaB", "BBBBBB", "BBBBBB", "BBBBBB"},
              "boat-1: 0,0 1,0 4,2; "}}) {
        SCOPED_TRACE(one.what);
        Draw(one.board);
        EXPECT_EQ(Found(), one.found);
        // Holds although SetUp has turned enableSoftFail off, so the answer doesn't depend on that
        // switch.
        EXPECT_EQ(MRG_SoftFailManager::CheckSoftFail(), std::string_view(one.found).empty());
    }
}

TEST_F(HintsTest, TheyComeInTurnsAndByThemselvesAfterSomeRest) {
    Draw({"aaa...", "bbb...", "ccc...", "......", "......", "......"});
    // Waits, notes which rows are hinting, and then lets 150 more frames pass so that the hint is
    // over before the next look. Those frames count for the clock of the hints too.
    const auto shown = [this](int frames) {
        Step(frames);
        std::string rows;
        for (const int row : {0, 1, 2})
            if (At({0, row}).clickableNode->animator->IsIn("Hint")) rows += static_cast<char>('a' + row);
        Step(150);
        return rows;
    };
    MRG_HintManager& hints = *MRG_Managers::HintManager();
    // Keeps the clock from adding hints of its own while they are asked for one by one.
    hints.ItemTouchDown();  // the player isn't at rest
    for (const char* const next : {"b", "c", "a", "b"}) {
        hints.ShowHintOnDemand();
        EXPECT_EQ(shown(1), next);
    }
    hints.ItemTouchUp();
    Step(290);
    // Nothing yet at 290 frames. The 150 frames that shown adds then pass the 5 seconds, so the
    // turn of "c" goes by unseen, and the next hint expected below is "a".
    EXPECT_EQ(shown(0), "");
    hints.ItemTouchUp();
    Step(290);
    EXPECT_EQ(shown(20), "a") << "after 5 seconds";
    Root::Managers::InputManager()->TutorialBlockActive = true;  // by a lesson that says what to do
    hints.ItemTouchUp();
    EXPECT_EQ(shown(310), "");
    Root::Managers::InputManager()->TutorialBlockActive = false;
    // It is "b" that follows "a", so the blocked wait has used up no turn.
    EXPECT_EQ(shown(150), "b") << "once the lesson is over";
    // Ends only the hints that come by themselves; the one on demand below still has to appear.
    Root::Managers::PlayerProfile()->SetShowHints(false);
    hints.ItemTouchUp();
    EXPECT_EQ(shown(310), "");
    hints.ShowHintOnDemand();
    EXPECT_NE(shown(1), "");
}

TEST_F(HintsTest, ADeadEndIsAskedAboutOnce) {
    // Turned on again for this test, as SetUp turns it off and the question wouldn't come.
    MRG_Managers::ConfigManager()->MainConfig->enableSoftFail = true;
    Root::ROOT_ConfirmationPopup* question = nullptr;
    ASSERT_TRUE(Root::Managers::UIManager()->TryGetUIElement(question));
    Draw({"aa.d..", "......", "......", "......", "......", "a....."});
    Drag({3, 0}, {3, 3});
    Step(60);
    EXPECT_FALSE(question->IsOpen) << "three are left";
    // Merges the last three alike. One b and one d remain, and neither has anything to merge with.
    Drag({0, 5}, {2, 0});
    Step(60);
    EXPECT_FALSE(question->IsOpen) << "first the player hears why";
    // With the 60 frames before, 150 have passed since the merge.
    Step(90);
    EXPECT_TRUE(question->IsOpen);
    EXPECT_EQ(question->titleText->Get(), Root::Managers::LangManager()->Item("ui_level_failed"));
    EXPECT_EQ(question->reasonText->Get(), Root::Managers::LangManager()->Item("board_softfail_title"));
    question->declineButton->Click();
    ReachMap();
    EXPECT_FALSE(Root::Managers::PlayerProfile()->IsLevelCompleted("3_1"));
}

TEST_F(HintsTest, WhatWaitsBesideAFullBoardIsNoWayOn) {
    Draw({"fffeee", "eeefff", "......", "......", "......", "......"});
    // Replaces the whole drawn board with a checkerboard: no cell is free and f is the last step
    // of a boat, so nothing can be done.
    for (int y = 0; y < 6; ++y)
        for (int x = 0; x < 6; ++x) Put({x, y}, (x + y) % 2 ? 'f' : '~');
    Step();
    EXPECT_TRUE(MRG_SoftFailManager::CheckSoftFail());
    // Makes a first step of a boat outside the board and puts it in a bubble, where it waits for a
    // tap.
    const auto putBeside = []() -> MRG_NodeData& {
        MRG_NodeData& item = MRG_NodeData::SetItemOutsideBoard({}, "boat-1", MRG_ObjectLocationEnum::OUTSIDE);
        item.clickableNode->PutItemInBubble();
        return item;
    };
    MRG_NodeData& waiting = putBeside();
    EXPECT_TRUE(MRG_SoftFailManager::CheckSoftFail()) << "it can't land anywhere";
    // A single free cell is enough for the waiting thing to count as a way on.
    Put({0, 0}, '.');
    EXPECT_FALSE(MRG_SoftFailManager::CheckSoftFail());
    Board().DestroyPiece(waiting);
    EXPECT_TRUE(MRG_SoftFailManager::CheckSoftFail()) << "nothing waits any more";
    // A tap sends the thing to the free cell. On its way it still counts, but once landed it is
    // one boat alone, and the board is a dead end again.
    putBeside().OnOutOfBoardItemTap();
    EXPECT_FALSE(MRG_SoftFailManager::CheckSoftFail()) << "it has yet to land";
    Step(60);
    EXPECT_TRUE(MRG_SoftFailManager::CheckSoftFail());
}

}  // namespace
}  // namespace Merge
