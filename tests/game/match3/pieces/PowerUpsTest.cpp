/*
 * Checks which cells the various power-ups hit and what happens around their blast. Most shapes
 * are compared as drawings: Hits begins a board, puts the power-up in the middle, listens for
 * damaged pieces and marks their cells. Other tests ask a power-up for its potential nodes without
 * setting it off, or interrupt a blast halfway. Fields such as radius and range are set on the
 * template that Make returns, so that has to happen before the board begins.
 */
#include <map>
#include <set>

#include "game/match3/pieces/M3_DirectionDestroyPiece.h"
#include "game/match3/pieces/M3_PrismPiece.h"
#include "tests/game/match3/pieces/PiecesTest.h"

namespace Match3 {
namespace {

using Rows = std::vector<std::string>;
using Nodes = M3_PowerUpPiece::Nodes;

class PowerUpsTest : public PiecesTest {
protected:
    /// Sets the power-up off in the middle, and draws what it hit: "x", with "_" for gaps of the board.
    Rows Hits(const char* name, const Rows& gaps = {}) {
        // Without gaps the board is 7 by 7, which makes {3, 3} its centre. The drawing starts as
        // the board itself, so cells that aren't hit keep their "." or "_".
        Rows drawn = gaps.empty() ? Rows(7, ".......") : gaps;
        Begin(drawn);
        Piece& powerUp = Put({3, 3}, name);
        // Cells are noted before the blast, because pieces move afterwards. The power-up has been
        // put already, so its own cell is known and gets drawn, too.
        std::map<const Piece*, Cell> places;
        for (const Piece* const piece : board->GetPiecesOfType()) places[piece] = piece->Index();

        Ear ear;
        ear.heard = [&](const Piece* piece) {
            const Cell cell = places.at(piece);  // nothing new is hit by then
            drawn[static_cast<std::size_t>(cell.y)][static_cast<std::size_t>(cell.x)] = 'x';
        };
        for (const PieceTypeId& type : M3_Managers::PiecesManager()->UsedPiecesTypes())
            events->PieceDamaged.Subscribe(type, &ear, &Ear::Hear);
        powerUp.CreateDamageAction(DamageInstance(DamageType::Unfiltered))->Invoke();
        // Ends as soon as the power-up is done, before pieces that fall in later could be hit and
        // be missing from the map.
        EXPECT_TRUE(StepUntil([&] { return !powerUp.IsBeingDestroyed || powerUp.IsNotOnBoard; }, 300));
        return drawn;
    }
};

TEST_F(PowerUpsTest, MoreTapsThanNeededCostNoFurtherMove) {
    Make<M3_BombPiece>("square");
    Begin(Rows(4, "....."));
    Piece& square = Put({2, 2}, "square");
    int moves = 0;
    events->PlayerPerformedAction.Connect(nullptr, [&moves] { ++moves; });
    // The steps between taps let the first one take effect before the next arrives.
    for (int taps = 0; taps < 3; ++taps, Step(5)) square.PointerDoubleClick.Raise();
    EXPECT_EQ(moves, 1);
}

TEST_F(PowerUpsTest, EachHitsItsOwnCells) {
    // With its radius left as it is, this one takes the 3 by 3 cells around the centre.
    Make<M3_BombPiece>("square");
    // Takes cells whose distances across and down add up to 2 at most: 1 + 3 + 5 + 3 + 1 = 13
    // cells.
    Make<M3_BombRhombus>("rhombus").radiusToDestroy = 2;
    Make<M3_BombOrthogonalPiece>("plus").radiusToDestroy = 2;
    Make<M3_BombDiagonalPiece>("across").radiusToDestroy = 2;
    auto& wide = Make<M3_LineDestroyPiece>("wide");
    wide.destroyHorizontalLines = true;
    // One more line on either side: from row 3 it takes rows 2, 3 and 4.
    wide.additionalHorizontalLinesToDestroy = 1;
    auto& cross = Make<M3_LineDestroyPiece>("cross");
    cross.destroyHorizontalLines = cross.destroyVerticalLines = true;
    // Counted from the centre each way, so columns 1 to 5 of row 3, and the same downwards.
    cross.destructionLineLength = 2;
    // A range of 3 is expected to draw the same plus as a line length of 2: two cells beyond the
    // centre.
    Make<M3_CrossDirectionDestroyPiece>("arrows").range = 3;
    Make<M3_DoubleDirectionDestroyPiece>("column").verticalOrientation = true;

    const std::string none = ".......";
    const Rows plus = {none, "...x...", "...x...", ".xxxxx.", "...x...", "...x...", none};
    EXPECT_EQ(Hits("square"), (Rows{none, none, "..xxx..", "..xxx..", "..xxx..", none, none}));
    EXPECT_EQ(Hits("rhombus"), (Rows{none, "...x...", "..xxx..", ".xxxxx.", "..xxx..", "...x...", none}));
    EXPECT_EQ(Hits("plus"), plus);
    EXPECT_EQ(Hits("across"), (Rows{none, ".x...x.", "..x.x..", "...x...", "..x.x..", ".x...x.", none}));
    EXPECT_EQ(Hits("wide"), (Rows{none, none, "xxxxxxx", "xxxxxxx", "xxxxxxx", none, none}));
    EXPECT_EQ(Hits("cross"), plus);
    EXPECT_EQ(Hits("arrows"), plus);
    EXPECT_EQ(Hits("column"), Rows(7, "...x..."));
}

TEST_F(PowerUpsTest, WhereTheirLinesCrossACellCountsOnce) {
    auto& grid = Make<M3_LineDestroyPiece>("grid");
    grid.destroyHorizontalLines = grid.destroyVerticalLines = true;
    grid.additionalHorizontalLinesToDestroy = grid.additionalVerticalLinesToDestroy = 1;
    Begin(Rows(7, "......."));
    const Nodes nodes = dynamic_cast<M3_PowerUpPiece&>(Put({3, 3}, "grid")).GetPotentialDamagedNodes();
    // Three rows and three columns of 7 make 42. The 9 cells where they cross count once, which
    // leaves 33, and the power-up's own cell isn't among them: 32.
    EXPECT_EQ(nodes.size(), 32U);
    EXPECT_EQ(std::set(nodes.begin(), nodes.end()).size(), nodes.size());
}

TEST_F(PowerUpsTest, GapsStopOrShadowThem) {
    auto& square = Make<M3_BombPiece>("square");
    // From {3, 3} this covers columns 1 to 5 and rows 1 to 5, so the gap at {4, 3} lies within it
    // and column 5 behind the gap.
    square.radiusToDestroy = 2;
    square.blockedByAbyss = true;
    auto& row = Make<M3_LineDestroyPiece>("row");
    row.destroyHorizontalLines = row.blockedByAbyss = true;
    Make<M3_LineDestroyPiece>("free").destroyHorizontalLines = true;

    const Rows gap = {".......", ".......", ".......", "...._..", ".......", ".......", "......."};
    const Rows hit = Hits("square", gap);
    EXPECT_EQ(hit[3], ".xxx_x.") << "its row jumps over the gap";
    EXPECT_EQ(hit[2], ".xxxx..") << "beyond it lies a shadow";
    EXPECT_EQ(hit[4], ".xxxx..");
    // Blocked, the line ends at column 3. Unblocked, it skips the gap and goes on to columns 5 and
    // 6.
    EXPECT_EQ(Hits("row", gap)[3], "xxxx_..");
    EXPECT_EQ(Hits("free", gap)[3], "xxxx_xx");
}

TEST_F(PowerUpsTest, WhatIsTakenAwayInItsBlastLetsTheOthersGo) {
    // Three cells each way from the centre cover the whole board, with the corner in the last
    // ring.
    Make<M3_BombPiece>("wide").radiusToDestroy = 3;
    Begin(Rows(7, "......."));
    const Ref<Piece> corner = At({0, 6});
    Put({3, 3}, "wide").CreateDamageAction(DamageInstance(DamageType::Unfiltered))->Invoke();
    Step(15);  // the first ring has been hit
    // The corner is claimed before the blast gets there. If the bomb vanishes now, nobody else
    // would release it, and the board would not settle.
    ASSERT_TRUE(corner->IsBeingDestroyed);
    board->Spawning().ForceChangeValueAtPoint({3, 3}, Type('a'));
    EXPECT_TRUE(Settle());
    EXPECT_EQ(Mistake(), "");
    EXPECT_EQ(At({0, 6}), corner);
}

TEST_F(PowerUpsTest, AnArrowFliesWhereItWasSwappedElseWhereMostLies) {
    Make<M3_DirectionDestroyPiece>("arrow");
    const Rows gaps = {"_______", "___.___", "_......", "_......", "_......", "___.___", "_______"};
    // From {3, 3} there are two cells to the left, two up, two down and three to the right, so it
    // flies right.
    EXPECT_EQ(Hits("arrow", gaps)[3], "_..xxxx");

    Begin({".......", ".......", "......."});
    auto& arrow = dynamic_cast<M3_DirectionDestroyPiece&>(Put({3, 1}, "arrow"));
    arrow.SetSwapDirection({-1, 0});
    // To the left of column 3 lie columns 0, 1 and 2. To the right there are just as many, so the
    // swap has to decide.
    EXPECT_EQ(arrow.GetPotentialDamagedNodes().size(), 3U);
}

TEST_F(PowerUpsTest, APrismTakesTheKindOfItsPartnerElseTheMostFrequent) {
    auto& original = Make<M3_PrismPiece>("prism");
    PiecesConfigsCollection colours;
    // Only the first five kinds may be chosen by the prism.
    for (std::size_t i = 0; i < 5; ++i) colours.pieces.push_back(config->boardPiecesConfig->piecesConfigs[i]);
    original.prismablePieces = colours;
    int fallen = 0;
    Ear ear;
    ear.heard = [&fallen](Piece*) { ++fallen; };
    for (const char letter : {'a', 'f'}) {
        Begin({".....", ".....", "a....", "....."});
        auto& prism = dynamic_cast<M3_PrismPiece&>(Put({1, 0}, "prism"));
        // The "a" round has a partner from a swap. The "f" round has none, so there the prism must
        // find the most frequent kind.
        if (letter == 'a') prism.AssignSecondPieceFromSwap(At({0, 2}));
        const int count = board->NumberOfPiecesOfType(Type(letter));
        fallen = 0;
        events->PieceDamaged.Subscribe(Type(letter), &ear, &Ear::Hear);
        if (letter == 'f') {
            // Even numbers form a chequered pattern, so no two of these "f" lie side by side and
            // match. Leaving out 10, which is {0, 2}, gives nine of them, and the prism at {1, 0}
            // has number 1 and isn't overwritten.
            for (int i = 0; i < 20; i += 2)
                if (i != 10) board->Spawning().ForceChangeValueAtPoint({i % 5, i / 5}, Type('f'));
        }
        prism.CreateDamageAction(DamageInstance(DamageType::Unfiltered))->Invoke();
        ASSERT_TRUE(StepUntil([&] { return prism.IsNotOnBoard; }, 600));
        // A lower bound, since pieces that match afterwards are counted as well.
        EXPECT_GE(fallen, letter == 'a' ? count : 6) << letter;
        ASSERT_TRUE(Settle());
        EXPECT_EQ(Mistake(), "");
    }
}

}  // namespace
}  // namespace Match3
