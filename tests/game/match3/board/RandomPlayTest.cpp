/*
 * Plays seeded random boards to check that a board comes to rest whole, with no match left on it.
 * Both tests build a board with DrawAny, skip it if it offers no move, and settle it before they
 * play. One then makes up to twelve moves through Play, settling after each and comparing the move
 * search with a count by brute force. The other lets Fidget act while pieces still fall and
 * settles just once at the end. A level that ends during play is left unjudged, and its end flag
 * is cleared before the next board.
 */
#include <cstdlib>

#include "tests/game/match3/board/BoardTest.h"

namespace Match3 {
namespace {

/// Boards of any shape and size with blocks, crates and power-ups, played by whatever moves there are. LQ_BOARDS
/// says how many.
class RandomPlayTest : public BoardTest {
protected:
    // Rolls the size first, then gives a cell at most one mark. A digit goes into crates just
    // where the row keeps its '.', because the rolls form one else-if chain.
    void DrawAny(engine::Random& random) {
        const int width = random.Between(4, 9);
        const int height = random.Between(4, 9);
        std::vector<std::string> rows(static_cast<std::size_t>(height),
                                      std::string(static_cast<std::size_t>(width), '.'));
        std::vector<std::string> crates = rows;
        const float gaps = random.Between(0.0F, 0.15F);
        for (std::size_t y = 0; y < rows.size(); ++y)
            for (std::size_t x = 0; x < rows[y].size(); ++x) {
                // Later rolls see what the earlier ones left: with gaps at 0.1, a tenth of the
                // cells become '_', then 0.9 * 0.05 = 4.5% become '#'.
                if (random.Chance(gaps))
                    rows[y][x] = '_';
                else if (random.Chance(0.05F))
                    rows[y][x] = '#';
                else if (random.Chance(0.05F))
                    rows[y][x] = "-|*"[random.Below(3)];
                else if (random.Chance(0.08F))
                    crates[y][x] = static_cast<char>('1' + random.Below(3));
            }
        drawn = rows;
        Draw(rows, crates, random.Between(4, 6));
    }

    /// Tries each piece on the board itself, in the hard way.
    std::size_t CountMoves() const {
        // Has to count as FindAllPossibleMoves does, since Play compares the two sizes: one for a
        // double click and one for each direction in which a swap works. A swap that works from
        // both of its ends is therefore counted from each.
        std::size_t count = 0;
        CharacterMove move;
        for (const Ref<M3_Node>& node : board->ValidNodes()) {
            const auto canMove = [](const M3_Node* one) {
                Piece* piece = nullptr;
                return one && one->TryGetPiece(piece) && piece->CanBeMovedByPlayer();
            };
            if (!canMove(node)) continue;
            count += core->TryGetPotentialDoubleClickAction(*node, move);
            // NodeAt may have nothing to give beyond the edge, so canMove takes a null node and
            // answers false.
            for (const Cell& way : M3_PieceMovementManager::OrthogonalDirections)
                if (M3_Node* const target = board->NodeAt(node->Index + way); canMove(target))
                    count += core->TryGetPotentialSwapAction(*node, *target, move);
        }
        return count;
    }

    // A failed ASSERT leaves just this method, not the test, so the caller has to ask
    // HasFatalFailure afterwards.
    void Play(engine::Random& random, int moves) {
        for (int i = 0; i < moves; ++i) {
            const auto possible = core->FindAllPossibleMoves();
            ASSERT_FALSE(possible.empty());
            ASSERT_EQ(possible.size(), core->PossibleMoves().size());
            ASSERT_EQ(possible.size(), CountMoves()) << testing::PrintToString(Drawn());
            // Refers into possible, a copy local to this round, so the move can still be named in
            // the messages after it has been made.
            const CharacterMove& move =
                possible[static_cast<std::size_t>(random.Below(static_cast<int>(possible.size())))];
            const auto before = Drawn();
            move.Move();
            const bool isCalm = Settle();
            // Asked before isCalm is judged: a level that is ending need not come to rest, and it
            // stops the play without a failure.
            if (M3_Managers::LevelFinishManager()->IsGameEndInProgress()) return;
            ASSERT_TRUE(isCalm) << "move " << i << " never ends\n"
                                << testing::PrintToString(before) << "\n"
                                << testing::PrintToString(Drawn());
            ASSERT_EQ(Mistake(), "") << "move " << i << " " << move.PieceToMove->x << "," << move.PieceToMove->y
                                     << "\n"
                                     << testing::PrintToString(before) << "\n"
                                     << testing::PrintToString(Drawn());
            ASSERT_TRUE(board->Groups().MatchGroupsOnBoard().IsEmpty()) << "move " << i << " leaves a match\n"
                                                                        << testing::PrintToString(Drawn());
        }
    }

    /// Moves, double clicks and fresh boards, whatever is still falling.
    void Fidget(engine::Random& random) {
        // Step sits in the loop header, so a frame passes after each continue too. At 0.15 a
        // frame, 400 frames give about 60 tries, less those that find the input blocked or no
        // move.
        for (int frame = 0; frame < 400; ++frame, Step()) {
            if (!random.Chance(0.15F) || core->BlockPlayerGameplayInput()) continue;
            const std::vector<MoveSearch::Move> moves = core->PossibleMoves();
            if (moves.empty()) continue;
            // A direction of zero stands for a double click on the cell, any other for a swap with
            // the neighbour that way.
            const auto& [cell, direction] = random.Pick(moves);
            Piece* piece = nullptr;
            board->NodeAt(cell)->TryGetPiece(piece);
            if (random.Chance(0.02F)) {
                board->Sequences().TryResetBoard();
            } else if (direction == Cell{}) {
                piece->PointerDoubleClick.Raise();
            } else {
                movements->SelectPieceToSwap(*piece);
                movements->TryToSwapPieces(cell, cell + direction);
            }
        }
    }

    // The rows last given to Draw, without the crates, for the message when a board is wrong
    // before its first move.
    std::vector<std::string> drawn;
};

TEST_F(RandomPlayTest, WhoDoesNotWaitLeavesAWholeBoardToo) {
    const char* const wanted = std::getenv("LQ_BOARDS");
    for (int seed = 1; seed <= (wanted ? std::atoi(wanted) : 40); ++seed) {
        SCOPED_TRACE("board " + std::to_string(seed));
        engine::Random random(static_cast<std::uint64_t>(seed));
        // The shared generator is seeded as well as the local one, so that draws from either
        // repeat with the board's number.
        engine::Random::Shared().Seed(static_cast<std::uint64_t>(seed));
        DrawAny(random);
        ASSERT_TRUE(StepUntil([this] { return core->IsRunning; }));
        if (!board->HasPossibleMoves()) continue;
        ASSERT_TRUE(Settle());
        Fidget(random);
        const bool isCalm = Settle();
        // Reads the flag and clears it in one go, because the next board is played in the same
        // fixture and would otherwise seem to have ended already.
        if (std::exchange(M3_Managers::LevelFinishManager()->endGameInProgress, false)) continue;
        ASSERT_TRUE(isCalm) << testing::PrintToString(Drawn());
        ASSERT_EQ(Mistake(), "") << testing::PrintToString(Drawn());
        ASSERT_TRUE(board->Groups().MatchGroupsOnBoard().IsEmpty()) << testing::PrintToString(Drawn());
    }
}

TEST_F(RandomPlayTest, EveryMoveEndsOnAWholeBoard) {
    const char* const wanted = std::getenv("LQ_BOARDS");
    const int boards = wanted ? std::atoi(wanted) : 40;
    int played = 0;
    for (int seed = 1; seed <= boards; ++seed) {
        SCOPED_TRACE("board " + std::to_string(seed));
        engine::Random random(static_cast<std::uint64_t>(seed));
        engine::Random::Shared().Seed(static_cast<std::uint64_t>(seed));
        DrawAny(random);
        ASSERT_TRUE(StepUntil([this] { return core->IsRunning; }));
        if (!board->HasPossibleMoves()) continue;
        ASSERT_TRUE(Settle());
        ASSERT_EQ(Mistake(), "") << testing::PrintToString(drawn);
        Play(random, 12);
        if (HasFatalFailure()) return;
        ++played;
        M3_Managers::LevelFinishManager()->endGameInProgress = false;
    }
    // Guards against a test that passes by skipping: of 40 boards at least 21 must have been
    // played.
    EXPECT_GT(played, boards / 2);
}

}  // namespace
}  // namespace Match3
