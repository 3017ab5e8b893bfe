/*
 * Loads tables of pieces, producers, coins and orbs from short texts and checks what is kept, what
 * is left out and what is reported. Each test reads the rows back by id and then takes the
 * mistakes noted so far, which empties the list for the next check. Rows in a message are counted
 * with the heading as row 1.
 */
#include <gmock/gmock.h>

#include "game/merge/items/MRG_CoinSheet.h"
#include "game/merge/items/MRG_EnergyOrbSheet.h"
#include "game/merge/items/MRG_PiecesSheet.h"
#include "game/merge/items/MRG_ProductablePiecesSheet.h"
#include "tests/game/data/Tables.h"

namespace Merge {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;

class ItemTablesTest : public Root::TablesFixture {};

TEST_F(ItemTablesTest, FamiliesLeadFromLevelToLevel) {
    // Kinds and families match whatever their capitals, so "normal" and "Wood" continue the
    // stick's line. "none" stands in the fifth row, heading included, and is reported there; the
    // pebble stays in the table with level 0.
    const auto table = Load<MRG_PiecesSheet>(R"(
        ["#id", "#name", "#description", "#type", "#hierarchy", "#hierarchyLvl", "#exceptionalMerge", "#softFailPrice"],
        ["stick", "", "", "Normal", "wood", "1", "", ""], ["log", "", "", "normal", "Wood", "2", "", ""],
        ["heap", "", "", "Pile", "wood", "3", "hut", ""], ["pebble", "", "", "Normal", "stone", "none", "", ""],
        ["stick", "Stick", "", "Normal", "wood", "1", "", ""])");
    EXPECT_EQ(table->Rows.First().second.name, "Stick") << "the later row counts, in the place of the first";
    EXPECT_EQ(table->GetNextPieceInHierarchy("Normal", "wood", 1)->id, "log");
    // The last of a line gives itself as the next. The heap has level 3 of the same family, but
    // its type is "Pile", so the line ends at 2.
    EXPECT_EQ(table->GetNextPieceInHierarchy("Normal", "wood", 2)->id, "log") << "a heap is of another kind";
    EXPECT_FALSE(table->IsLastInHierarchy("Normal", "wood", 1));
    EXPECT_TRUE(table->IsLastInHierarchy("Normal", "wood", 2));
    EXPECT_FALSE(table->IsLastInHierarchy("Normal", "stone", 0)) << "who has no level is never the last";
    // Ids, unlike kinds and families, must match in their capitals.
    EXPECT_EQ(table->GetMergePiecesSheetDataById("Log"), nullptr);
    // "hut" is not in the table, so the special merge is emptied as well as reported; nothing
    // later can look for a missing piece.
    EXPECT_EQ(table->GetMergePiecesSheetDataById("heap")->exceptionalMerge, "");
    EXPECT_THAT(TakeMistakes(), ElementsAre(HasSubstr("#hierarchyLvl | Row: 5"),
                                            HasSubstr("Three of heap can't become what isn't in the table")));
}

TEST_F(ItemTablesTest, RowsWithoutANumberAreLeftOut) {
    // Blanks of whatever number part the items and leave no empty ones. An empty "#lifes" is no
    // mistake but means -1, while "long" is no duration and costs the bush its whole row.
    const auto producers = Load<MRG_ProductablePiecesSheet>(R"(
        ["#id", "#itemsToProduct", "#produceDuration", "#amount", "#lifes"],
        ["tree", " log(3)   stick ", "2.5", "1-3", ""], ["bush", "stick", "long", "1", "2"])");
    EXPECT_THAT(producers->GetPieceById("tree")->itemsToProduct, ElementsAre("log(3)", "stick"));
    EXPECT_EQ(producers->GetPieceById("tree")->lives, -1);
    EXPECT_EQ(producers->GetPieceById("bush"), nullptr);
    EXPECT_THAT(TakeMistakes(), ElementsAre(HasSubstr("Column: #produceDuration | Row: 3  : Could not parse!")));

    // One text serves both sheets, since each needs only an id and an amount; "-x" stands in row 3
    // for both.
    const std::string amounts = R"(["#id", "#amount"], ["good", "5"], ["bad", "-x"])";
    EXPECT_EQ(Load<MRG_CoinSheet>(amounts)->GetPieceById("good")->amount, 5U);
    EXPECT_EQ(Load<MRG_EnergyOrbSheet>(amounts)->GetPieceById("bad"), nullptr);
    EXPECT_THAT(TakeMistakes(), testing::Each(HasSubstr("Column: #amount | Row: 3  : Could not parse value!")));
    // Here the heading itself lacks "#amount", which is reported as a missing column and not row
    // by row.
    Load<MRG_CoinSheet>(R"(["#id"], ["good"])");
    EXPECT_THAT(TakeMistakes(), Contains(HasSubstr("Missing column")));
}

}  // namespace
}  // namespace Merge
