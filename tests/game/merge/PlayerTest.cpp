/*
 * Plays whole levels with MergePlayer and requires each to be won, with the board checked after
 * every single move. The player is given a fixed seed, so its choices follow the same random
 * sequence on each run. At the end the profile must show the level as completed, and the log must
 * hold no mistakes apart from those about minigames.
 */
#include "game/merge/board/MRG_BoardManager.h"
#include "game/merge/board/MRG_ClickableNode.h"
#include "game/merge/board/MRG_EnergyManager.h"
#include "game/merge/items/MRG_EnergyOrbNodeData.h"
#include "tests/game/merge/MergeGame.h"
#include "tests/game/merge/MergePlayer.h"

namespace Merge {
namespace {

/// Every level of the boatyard can be won with the pointer alone.
class MergePlayerTest : public MergeGame, public testing::WithParamInterface<int> {
protected:
    /// Each cell has one thing, which knows its place, and besides them there are only orbs on their way.
    static void ExpectWholeBoard() {
        const MRG_BoardManager& board = *MRG_Managers::BoardManager();
        // Orbs on their way belong to no cell but still have a clickable node under the board, so
        // the count starts with them.
        std::size_t things = MRG_Managers::EnergyManager()->EnergyOrbInAction.size();
        for (int y = 0; y < board.BoardHeight(); ++y) {
            for (int x = 0; x < board.BoardWidth(); ++x) {
                const MRG_NodeData* const item = board.NodeAt({x, y});
                ASSERT_TRUE(item) << x << ", " << y;
                EXPECT_EQ(item->Index, (Mechanics::Cell{x, y}));
                things += item->objectType != MRG_ObjectTypeEnum::Empty;
            }
        }
        // A larger number of clickable nodes means that a thing was left behind without a cell, a
        // smaller one that a cell holds a thing that cannot be clicked.
        EXPECT_EQ(board.boardParent->GetAllBelow<MRG_ClickableNode>().size(), things);
    }
};

TEST_P(MergePlayerTest, WinsTheLevel) {
    PlayLevel("3_" + std::to_string(GetParam()));
    MergePlayer player(world, 1);
    while (!Level().IsLevelCompleted()) {
        // The limit of 600 actions ends a game that keeps moving or waiting without getting
        // anywhere.
        ASSERT_TRUE(player.Actions() < 600 && player.Act()) << "nothing leads on";
        ExpectWholeBoard();
    }
    Await([] { return !Level().IsDuringGameplay(); });
    EXPECT_TRUE(Root::Managers::PlayerProfile()->IsLevelCompleted("3_" + std::to_string(GetParam())));
    const auto isGenres = [](const std::string& line) { return line.find("MINIGAME") == std::string::npos; };
    EXPECT_EQ(std::ranges::count_if(mistakes.lines, isGenres), 0);
}
// The end of the range is exclusive, so this plays levels 3_1 to 3_10.
INSTANTIATE_TEST_SUITE_P(Boatyard, MergePlayerTest, testing::Range(1, 11));

}  // namespace
}  // namespace Merge
