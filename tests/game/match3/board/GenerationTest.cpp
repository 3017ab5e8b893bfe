/*
 * Draws boards as text and checks what the generator makes of them: filled cells, entries and ends
 * of columns, the outline, and what is left after clearing. Most tests go through Make, which
 * stops as soon as the core runs; the two that play or clear a board use Begin and wait until the
 * player may act.
 */
#include "tests/game/match3/board/BoardTest.h"

namespace Match3 {
namespace {

using testing::Contains;
using testing::HasSubstr;

class GenerationTest : public BoardTest {
protected:
    int CountOutline(const char* name) const {
        int count = 0;
        for (const Ref<M3_Node>& node : board->ValidNodes())
            for (const Object* const part : node->NodeBackground->Children()) count += part->Name() == name;
        return count;
    }
    void Make(const std::vector<std::string>& rows) {
        Draw(rows);
        ASSERT_TRUE(StepUntil([this] { return core->IsRunning; }));
    }
};

TEST_F(GenerationTest, BoardsBeginWithoutMatchesAndWithAMove) {
    for (int i = 0; i < 20; ++i) {
        // Two a's lie side by side in column 2 and in row 2, so another one at {2, 0}, {2, 3}, {0,
        // 2} or {3, 2} would match. The random fill has to avoid that and keep the drawn letters.
        Make({"......", "..a...", ".aa...", "......", "......"});
        EXPECT_TRUE(board->Groups().MatchGroupsOnBoard().IsEmpty());
        EXPECT_FALSE(core->FindAllPossibleMoves().empty());
        EXPECT_EQ(LetterAt({2, 1}), 'a');
        EXPECT_EQ(LetterAt({1, 2}), 'a');
    }
    EXPECT_THAT(mistakes.lines, testing::IsEmpty());
}

TEST_F(GenerationTest, TablesThatCannotWorkAreReported) {
    Make({"aaa...", "......", "......", "......"});
    EXPECT_TRUE(board->Groups().MatchGroupsOnBoard().IsEmpty()) << "then these pieces change too";
    EXPECT_THAT(mistakes.lines, Contains(HasSubstr("generate connections")));
    EXPECT_TRUE(board->HasPossibleMoves());
    // Every letter here has only blocks beside, above and below it, so no filling could offer a
    // swap.
    Make({"a#b", "#c#", "d#e"});
    EXPECT_FALSE(board->HasPossibleMoves());
    EXPECT_THAT(mistakes.lines, Contains(HasSubstr("possible move")));
}

TEST_F(GenerationTest, ColumnsHaveOneWayInAndOneEnd) {
    Make({"._..", "....", "_...", "...."});
    std::vector<Cell> spawners, bottoms;
    for (const Ref<M3_Node>& node : board->Spawners()) spawners.push_back(node->Index);
    for (const Ref<M3_Node>& node : board->BottomNodes()) bottoms.push_back(node->Index);
    // The gap at {0, 2} neither ends column 0 nor gives it a second entry. Column 1 lacks its top
    // cell, so its entry moves down to {1, 1}.
    EXPECT_EQ(spawners, (std::vector<Cell>{{0, 0}, {1, 1}, {2, 0}, {3, 0}}));
    EXPECT_EQ(bottoms, (std::vector<Cell>{{0, 3}, {1, 3}, {2, 3}, {3, 3}}));
    M3_Node* beside = nullptr;
    EXPECT_FALSE(board->NodeAt({0, 0})->TryGetRightNeighbour(beside));
    EXPECT_TRUE(board->NodeAt({0, 0})->TryGetBottomRightNeighbour(beside));
}

TEST_F(GenerationTest, TheOutlineFollowsTheShape) {
    Make({"....", "....", "....", "...."});
    EXPECT_EQ(CountOutline("OutlineLine"), 16);
    EXPECT_EQ(CountOutline("OutlineCorner"), 4);
    Make({"..__", "..__", "....", "...."});
    // The step keeps the perimeter: 2 + 2 + 2 + 2 + 4 + 4 = 16 sides.
    EXPECT_EQ(CountOutline("OutlineLine"), 16);
    EXPECT_EQ(CountOutline("OutlineCorner"), 5 + 1) << "one turns inwards, drawn from both sides";
}

TEST_F(GenerationTest, TheSameSeedAndMovesGiveTheSameBoard) {
    std::vector<std::vector<std::string>> ends;
    for (const int others : {0, 7}) {
        engine::Random::Shared().Seed(5);
        Begin({".-....*", "...#...", ".......", "..|...*", "......."}, {".......", "1.....2"});
        for (int i = 0; i < 15; ++i) {
            core->FindAllPossibleMoves().front().Move();
            // The ends stay equal only if the board does not draw from the shared generator once
            // play has begun.
            for (int drawn = 0; drawn < others; ++drawn) engine::Random::Shared().Below(9);  // sounds, sparks
            ASSERT_TRUE(Settle());
        }
        ends.push_back(Drawn());
    }
    EXPECT_EQ(ends[0], ends[1]);
}

TEST_F(GenerationTest, NothingStaysBehindWhenALevelIsCleared) {
    Begin({"..-..", ".#...", "....."}, {".....", "...2.", "....."});
    board->ClearBoard();
    M3_Managers::PiecesManager()->ClearPool();
    Step(2);
    EXPECT_TRUE(board->Pieces().IsEmpty());
    for (const Ref<Object>& layer : {board->boardParent, board->backgroundParent, board->foregroundParent})
        EXPECT_TRUE(layer->Children().empty()) << layer->Name();
}

}  // namespace
}  // namespace Match3
