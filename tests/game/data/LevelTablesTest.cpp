/*
 * Feeds small tables, written as JSON rows, to the sheet classes behind a level and checks both
 * what they keep and what they report. Load makes the table, with a level for those that read one
 * column of many, and gives null when that fails. TakeMistakes hands over the reports and empties
 * the list, so a call answers for the loads since the one before. Reported row numbers count the
 * header as row 1.
 */
#include "engine/base/Random.h"
#include "game/data/sheets/BoardLevelDataSheet.h"
#include "game/data/sheets/CharacterSlotsSheet.h"
#include "game/data/sheets/LevelPackagesSheet.h"
#include "game/data/sheets/ROOT_ChanceSheet.h"
#include "game/data/sheets/ROOT_CharactersSheet.h"
#include "game/data/sheets/ROOT_CollectiblesSheet.h"
#include "game/data/sheets/ROOT_LevelModifiersSheet.h"
#include "game/data/sheets/ROOT_LevelSettings.h"
#include "game/data/sheets/ROOT_LevelsSheet.h"
#include "tests/game/data/Tables.h"

namespace Root {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

class LevelTablesTest : public TablesFixture {};

TEST_F(LevelTablesTest, ChanceDrawsMembersByWeight) {
    // A weight stands before its group and is 1 if left out. VIP has tea at 1 and cake at 3, warm
    // has tea at 25% and cake at .75, so tea should come up in a quarter of the draws from either.
    // The lone 7 names no group, the empty cell disables soup, and the row without an object is
    // passed over; none of this is reported.
    const std::string rows = R"(["#object", "#1_1"], ["tea", "VIP 25%*warm"], ["cake", "3*VIP 7\n.75warm"],
        ["soup", ""], ["", "VIP"])";
    const auto table = Load<ROOT_ChanceSheet>(rows, "1_1");
    EXPECT_THAT(table->GetAll("VIP"), ElementsAre("tea", "cake"));
    // A name that is no group stands for itself.
    EXPECT_THAT(table->GetAll("nobody"), ElementsAre("nobody"));
    EXPECT_EQ(table->GetRandom("nobody"), "nobody");
    EXPECT_THAT(table->Disabled.Items(), ElementsAre("soup"));
    EXPECT_EQ(table->ToString(), "Macro 'VIP':\nMacro 'warm':\n");
    engine::Random::Shared().Seed(1);
    for (const std::string group : {"VIP", "warm"}) {
        int teas = 0;
        for (int i = 0; i < 4000; ++i) teas += table->GetRandom(group) == "tea";
        // A quarter of 4000 draws is 1000, with a standard deviation of about 27, so 100 leaves
        // ample room.
        EXPECT_NEAR(teas, 1000, 100) << group;
    }
    // A level without a column of its own yields an empty table and no report, unlike
    // ROOT_LevelSettings below.
    const auto other = Load<ROOT_ChanceSheet>(rows, "1_2");
    EXPECT_TRUE(other->Disabled.IsEmpty());
    EXPECT_EQ(other->ToString(), "");
    EXPECT_THAT(TakeMistakes(), IsEmpty());
}

TEST_F(LevelTablesTest, ALevelChangesTheBalanceForAllOrForOne) {
    // "*2" multiplies, so 3 becomes 6; "r7" replaces, so 3 becomes 7. The blank tips cell is
    // skipped without a report.
    const std::string rows = R"(["#modifier", "#1_1"], ["speed", "*2"], ["speed@waiter", "r7"], ["tips", " "],
        ["a@b@c", "1"], ["tips@cook", "many"], ["speed@waiter", "r8"])";
    const auto table = Load<ROOT_LevelModifiersSheet>(rows, "1_1");
    EXPECT_THAT(TakeMistakes(),
                ElementsAre(HasSubstr("Column: #1_1 | Row: 5  : Could not parse level modifier name: a@b@c"),
                            HasSubstr("Row: 6  : Could not parse level modifier value: many"),
                            HasSubstr("Row: 7  : Level modifier already exists: speed@waiter")));
    EXPECT_EQ(table->LevelModifiers.Count(), 1U);
    EXPECT_EQ(table->LevelModifiers.At("speed").At("").ApplyBalanceParameterModifier(3), 6);
    // Of two rows with the same name the first stands, hence 7 and not 8.
    EXPECT_EQ(table->LevelModifiers.At("speed").At("waiter").ApplyBalanceParameterModifier(3), 7);
    EXPECT_TRUE(Load<ROOT_LevelModifiersSheet>(rows, "9_9")->LevelModifiers.IsEmpty());
}

/// Three cells wide and two high, where "?" is no piece.
class SmallBoard : public BoardLevelDataSheet {
protected:
    void SetLevelDataObject() override { BoardLevelData = std::make_shared<BoardLevelSheetData>(3, 2); }
    bool TryParseLevelObjectData(std::string_view data, std::shared_ptr<BoardPieceData>& piece) override {
        return data != "?" && BoardLevelDataSheet::TryParseLevelObjectData(data, piece);
    }
};

TEST_F(LevelTablesTest, BoardsAreDrawnInTheTable) {
    // The row before the first marker is ignored, and so is what follows a marker in its own row.
    // Rows count from 0 below the marker, so d is at row 1, column 0. The "?" is reported, the
    // cell missing after it is not. It leaves a piece with an empty name, whereas a layer without
    // a marker has no pieces.
    const auto table = Load<SmallBoard>(R"(["Harbour"], ["#board_tiles", "from the top"], ["a", "b(3) ", "c"],
        ["d", "?"], ["#board_front"], ["e"], [], [])");
    const BoardLevelSheetData& board = *table->BoardLevelData;
    EXPECT_THAT(TakeMistakes(), ElementsAre(HasSubstr("Couldn't parse level object data at coords (1,1)")));
    EXPECT_EQ(board.tilesElements[0][1]->name, "b");
    EXPECT_EQ(board.tilesElements[1][0]->name, "d");
    EXPECT_EQ(board.tilesElements[1][1]->name, "");
    EXPECT_EQ(board.frontElements[0][0]->name, "e");
    EXPECT_FALSE(board.backElements[0][0]);

    // The tiles marker is the last row, so nothing fills that layer; this is reported twice, yet
    // the table still counts as loaded.
    EXPECT_TRUE(Load<SmallBoard>(R"(["#board_back"], ["a", "a", "a"], ["a", "a", "a"], ["#board_tiles"])"));
    EXPECT_THAT(TakeMistakes(), ElementsAre(HasSubstr("There is no enough rows to cover the entire board!"),
                                            HasSubstr("Tiles lack data!")));
}

TEST_F(LevelTablesTest, RowsWithBadAmountsAreLeftOut) {
    const auto packages =
        Load<LevelPackagesSheet>(R"(["#packageId", "#location", "#title", "#levels", "#r_diamonds",
        "#r_coins", "#r_hearts", "#r_boosters", "#r_items"],
        ["p1", "1_teahouse", "t", "1_1  1_2", "1", "2", "3", "bell", ""], ["p2", "", "", "", "1", "x", ""])");
    // An empty amount is as wrong as "x" here. Both cells are reported, and p2 is dropped as a
    // whole.
    EXPECT_THAT(TakeMistakes(), ElementsAre(HasSubstr("Column: #r_coins | Row: 3  : Cannot parse value."),
                                            HasSubstr("Column: #r_hearts | Row: 3  : Cannot parse value.")));
    ASSERT_EQ(packages->Rows.Count(), 1U);
    EXPECT_EQ(packages->Rows.At("p1").ToString(),
              "packageId: p1, location: 1_teahouse, title: t, levels: [\"1_1\",\"1_2\"], premiumReward: 1, "
              "virtualReward: 2, heartsReward: 3, boostersRewards: [\"bell\"], itemsRewards: [], ");

    const auto collectibles =
        Load<ROOT_CollectiblesSheet>(R"(["#collectible", "#unlockedBy", "#name", "#description",
        "#price", "#requiredLevel", "#sceneName", "#variant1Price", "#variant2Price", "#variant3Price"],
        ["lamp", "", "", "", "100", "1_2", "attic", "50", "", "70"], ["cat", "", "", "", "-1", "", "", "x"])");
    EXPECT_THAT(TakeMistakes(),
                ElementsAre(HasSubstr("Column: #price | Row: 3"), HasSubstr("#variant1Price | Row: 3")));
    ASSERT_EQ(collectibles->Rows.Count(), 1U);
    std::uint32_t price = 0;
    // Blank variants close up: 50, blank and 70 become two prices, so index 1 gives the third
    // column's 70 and index 2 has nothing.
    EXPECT_TRUE(collectibles->Rows.At("lamp").TryGetVariantPrice(1, price) && price == 70);
    EXPECT_FALSE(collectibles->Rows.At("lamp").TryGetVariantPrice(2, price));
}

TEST_F(LevelTablesTest, LevelsSettingsAndCharacters) {
    const auto levels =
        Load<ROOT_LevelsSheet>(R"(["#level", "#number", "#unlockBy", "#C_coins", "#C_items", "#R_MR",
        "#R_MB", "#R_MG", "#Goal"], ["1_1", " 1", "1_0 1_9", "x", "", "3", "", "", "serve  guests"])");
    const ROOT_LevelSheetData& level = levels->Rows.At("1_1");
    EXPECT_THAT(level.unlockBy, ElementsAre("1_0", "1_9"));
    // The "x" in #C_coins becomes 0 without a report, as the single mistake taken further down
    // shows.
    EXPECT_TRUE(level.coinsCost == 0 && level.redManaReward == 3 && level.goal == "serve guests" &&
                level.sO3.empty());

    const std::string settings = R"(["#object", "#2_1"], ["boardWidth", "7"], ["boardHeight", ""])";
    EXPECT_EQ(Load<ROOT_LevelSettings>(settings, "2_1")->Rows.Count(), 1U);
    EXPECT_FALSE(Load<ROOT_LevelSettings>(settings, "2_2"));
    EXPECT_THAT(TakeMistakes(), ElementsAre(HasSubstr("Missing column \"#2_2\"")));

    const auto characters = Load<ROOT_CharactersSheet>(R"(["#id", "#displayName", "#description", "#gender",
        "#spineModel", "#animationStart", "#characterClass", "#toggleItems"],
        ["a", "", "", "", "", "", "A"], ["b", "", "", "", "", "", "B"], ["c", "", "", "", "", "", "A"])");
    EXPECT_THAT(characters->GetAllCharacterClasses(), ElementsAre("A", "B"));
    const auto slots = Load<CharacterSlotsSheet>(R"(["#characterClass", "#slot4", "#slot3", "#slot2", "#slot1"],
        ["A", "4", "3", "2", "1"])");
    // Cells are found by column name, so the reversed header still gives slots 1 to 4 in order.
    EXPECT_THAT(slots->Rows.At("A").GetSlots(), ElementsAre("1", "2", "3", "4"));
}

}  // namespace
}  // namespace Root
