/*
 * Checks what a drop makes of the things around it: which ones merge, how many new ones come of
 * them, where those and the leftovers lie, and which events are heard. Most of it is a table of
 * boards before and after a single drag. The other tests go through the arithmetic for many sizes,
 * the marker and the lights that help the player to find the third thing, and the light that a
 * merge gives to chained things nearby.
 */
#include <optional>

#include <gmock/gmock.h>

#include "game/merge/board/MRG_MergeManager.h"
#include "game/merge/items/MRG_ItemDescription.h"
#include "game/merge/ui/MRG_GrowthRow.h"
#include "game/merge/ui/MRG_UIManager.h"
#include "tests/game/merge/board/MergeBoard.h"

namespace Merge {
namespace {

using MergingTest = MergeBoard;
using Rows = std::vector<std::string>;

// Each case draws a board, makes one drag and compares the whole board, so a thing that moved
// without need fails as well.
TEST_F(MergingTest, ADropMergesThreeAndMore) {
    struct Case {
        const char* what;
        Rows before;
        // Column first and row second, so {2, 3} is the third letter of the fourth row.
        Cell from;
        Cell to;
        Rows after;
        const char* heard;
    };
    const std::string none = "......";
    // With four, b lands on the drop at 3,0 and the spare a stays beside it at 2,0. With seven,
    // five become two b and the other two a stay next to them. In "what makes way" the a that lay
    // at 1,0 is the third, besides the held one and the one at 0,0. A drop on a chained B goes to
    // the free cell above, where it finds its two neighbours, while a drop on a free b pushes that
    // to the next cell. The drop at home has the same cell twice and still merges.
    for (const Case& one : std::initializer_list<Case>{{"three round a corner",
                                                        {"a.....", ".a....", none, "..a...", none, none},
                                                        {2, 3},
                                                        {0, 1},
                                                        {none, "b.....", none, none, none, none},
                                                        "merge "},
                                                       {"four leave one, above before beside",
                                                        {"aaa...", none, none, none, none, "a....."},
                                                        {0, 5},
                                                        {3, 0},
                                                        {"..ab..", none, none, none, none, none},
                                                        "merge "},
                                                       {"five make two",
                                                        {"aa.aa.", none, none, none, none, "a....."},
                                                        {0, 5},
                                                        {2, 0},
                                                        {".bb...", none, none, none, none, none},
                                                        "merge five "},
                                                       {"seven make two and leave two",
                                                        {"aa.aa.", "..a...", "..a...", none, none, "a....."},
                                                        {0, 5},
                                                        {2, 0},
                                                        {".bba..", "..a...", none, none, none, none},
                                                        "merge five "},
                                                       {"what makes way counts, its neighbours don't",
                                                        {"aa....", none, none, none, "a.....", none},
                                                        {0, 4},
                                                        {1, 0},
                                                        {".b....", none, none, none, none, none},
                                                        "merge "},
                                                       {"two are too few",
                                                        {"a.....", none, none, "..a...", none, none},
                                                        {2, 3},
                                                        {1, 0},
                                                        {"aa....", none, none, none, none, none},
                                                        ""},
                                                       {"the last step is the last",
                                                        {"ff....", none, none, "..f...", none, none},
                                                        {2, 3},
                                                        {2, 0},
                                                        {"fff...", none, none, none, none, none},
                                                        ""},
                                                       {"what is held is freed by it",
                                                        {"A@....", none, none, none, none, "a....."},
                                                        {0, 5},
                                                        {2, 0},
                                                        {"..b...", none, none, none, none, none},
                                                        "merge rock unlock "},
                                                       {"beside what can't make way",
                                                        {"aa....", "BBBBBB", none, none, none, "a....."},
                                                        {0, 5},
                                                        {2, 1},
                                                        {"..b...", "BBBBBB", none, none, none, none},
                                                        "merge "},
                                                       {"another one makes way",
                                                        {"b.....", none, none, none, none, "a....."},
                                                        {0, 5},
                                                        {0, 0},
                                                        {"ab....", none, none, none, none, none},
                                                        ""},
                                                       {"a drop at home merges what lies there",
                                                        {"aaa...", none, none, none, none, none},
                                                        {1, 0},
                                                        {1, 0},
                                                        {".b....", none, none, none, none, none},
                                                        "merge "},
                                                       {"something else comes of some",
                                                        {"kk....", none, none, none, none, "k....."},
                                                        {0, 5},
                                                        {2, 0},
                                                        {"..K...", none, none, none, none, none},
                                                        "merge "}}) {
        SCOPED_TRACE(one.what);
        Draw(one.before);
        Drag(one.from, one.to);
        EXPECT_EQ(Drawn(), one.after);
        // The order counts too: the merge is told before the rock and the chain that it breaks,
        // and "five" comes right after "merge".
        EXPECT_EQ(heard, one.heard);
    }
}

TEST_F(MergingTest, EachFiveBecomeTwo) {
    // Begins at 3, the smallest group that merges.
    for (int size = 3; size < 40; ++size) {
        const auto [next, left] = MRG_MergeManager::CalculateMergeResult(size);
        // Only the things used up make new ones; the leftovers are handed back unchanged.
        const int used = size - left;
        EXPECT_LT(left, 3);
        // Used things are either fives alone or fives and one three. With 10 used it is 10 / 5 * 2
        // = 4, and with 8 used it is (8 - 3) / 5 * 2 + 1 = 3.
        EXPECT_EQ(next, used % 5 == 0 ? used / 5 * 2 : (used - 3) / 5 * 2 + 1) << size;
    }
}

TEST_F(MergingTest, TwoAloneShowTheThirdAndTheHUDHowTheyGrow) {
    // Gives the numbers of the lit lights, counted from 1, so "3" stands for the third light
    // alone.
    const auto lit = [] {
        const MRG_GrowthRow& row = *MRG_Managers::UIManager()->HUD()->ItemDescription()->Growth;
        std::string found;
        for (std::size_t i = 0; i < row.lights.size(); ++i)
            if (row.lights[i]->IsActive()) found += std::to_string(i + 1);
        return found;
    };
    // Looks for the marker among the children of the board and turns its place into a cell; the
    // result is empty when there is no marker.
    const auto missing = []() -> std::optional<Cell> {
        for (const Object* const thing : Board().boardParent->Children())
            if (thing->Name() == "Missing")
                return Board().GetPointFromPosition(thing->transform.AnchoredPosition());
        return {};
    };
    EXPECT_EQ(lit(), "3") << "what the level wants";
    Draw({"b.a..a", "......", "......", "......", "......", "a....."});
    // The thing lands at 4,3 with no other a next to it, so only the lights change.
    Drag({0, 5}, {4, 3});
    EXPECT_EQ(missing(), std::nullopt) << "nobody is near";
    EXPECT_EQ(lit(), "1");
    Drag({4, 3}, {1, 0});
    // The pair lies at 1,0 and 2,0. The b at 0,0 blocks the left end of the row, so the marker has
    // to be at the right end.
    EXPECT_EQ(missing(), Cell(3, 0)) << "in a row with them, if there is room";
    Step(150);
    // The marker goes by itself, without another move.
    EXPECT_EQ(missing(), std::nullopt);
    // Fills the very cell that was marked: three a become one b there, and the lights move on to
    // the second step.
    Drag({5, 0}, {3, 0});
    EXPECT_EQ(Drawn()[0], "b..b..");
    EXPECT_EQ(lit(), "2") << "what has come of them";
}

TEST_F(MergingTest, AMergeGivesItsLightToTheNearestChains) {
    // C and D are both chained with 4, and C is nearer to the merge at 2,0.
    Draw({"aa....", "......", "..C...", "......", "......", "a....D"});
    Drag({0, 5}, {2, 0});  // 2 for each thing that it makes
    // Three make one thing, which gives 2 light, so 4 - 2 = 2 is left of the chain.
    EXPECT_EQ(At({2, 2}).LockLevel(), 2);
    // Drawn anew, so that C starts with 4 again.
    Draw({"aa.aa.", "......", "..C...", "......", "......", "a....D"});
    Drag({0, 5}, {2, 0});
    // Five make two things and so 4 light, exactly enough to open C.
    EXPECT_EQ(heard, "merge five unlock ");
    EXPECT_EQ(Drawn()[2], "..c...");
    // The nearest chain took all of the light, so the far one keeps its full 4.
    EXPECT_EQ(At({5, 5}).LockLevel(), 4);
}

}  // namespace
}  // namespace Merge
