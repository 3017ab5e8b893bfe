/*
 * Checks how the tea house sheets turn rows of text into answers for one level. Each test writes
 * its rows as JSON, has Read build the table for a level, and queries the result. The level picks
 * the column: "2" reads "#2", and what a blank cell or an absent column means depends on the kind
 * of table.
 */
#include <gtest/gtest.h>

#include "game/data/sheets/SheetReader.h"
#include "game/timemanagement/core/tables/TM_CritterSheet.h"
#include "game/timemanagement/core/tables/TM_CustomerSheet.h"
#include "game/timemanagement/core/tables/TM_OrderTargetsSheet.h"
#include "game/timemanagement/core/tables/TM_OrdersSheet.h"
#include "tests/Mistakes.h"

namespace TimeManagement {
namespace {

template <class Table>
std::shared_ptr<Table> Read(const std::string& rows, const std::string& level) {
    // Starts out null and is filled by TryLoad, which calls the lambda for the empty table; that
    // is how the level reaches the constructor.
    std::shared_ptr<Table> table;
    Root::SheetReader::TryLoad(R"({"values": [)" + rows + "]}", "Teahouse/Table",
                               [&] { return std::make_shared<Table>(level); }, table);
    return table;
}

TEST(TeahouseTables, OrdersSayWhatALevelHasAndWhatIsNew) {
    // Cells under a level hold the group an item belongs to there, and a blank means it isn't
    // available. For level 2 the bun is new, since its cell under "#1" is blank; the oven's is
    // blank too, but "old" in "#arg" keeps it out of NewItems.
    const std::string rows = R"(["#object", "#points", "#arg", "#1", "#2"],
        ["tea", "10", "", "drink", "drink"], ["bun", "12", "", "", "snack"], ["oven", "", "old", "", "station"])";
    const auto first = Read<TM_OrdersSheet>(rows, "1");
    EXPECT_TRUE(first->IsAvailable("tea"));
    EXPECT_FALSE(first->IsAvailable("bun"));

    const auto second = Read<TM_OrdersSheet>(rows, "2");
    EXPECT_TRUE(second->IsAvailable("bun"));
    EXPECT_EQ(second->GetPointsForItem("bun"), 12);
    EXPECT_EQ(second->GetRandom("snack"), "bun");
    EXPECT_TRUE(second->NewItems.Contains("bun"));
    EXPECT_FALSE(second->NewItems.Contains("tea")) << "the first level had it";
    EXPECT_FALSE(second->NewItems.Contains("oven")) << "it is marked as old";

    EXPECT_FALSE(Read<TM_OrdersSheet>(rows, "3")->IsAvailable("tea")) << "there is no such level";
}

TEST(TeahouseTables, AWrongNumberCostsItsRowOnly) {
    engine::Mistakes mistakes;
    const auto goods = Read<TM_OrdersSheet>(
        R"(["#object", "#points", "#1"], ["tea", "ten", "drink"], ["bun", "5", "drink"])", "1");
    // An ASSERT, because the next lines index into the list. The list keeps growing through the
    // test, so the second table brings it to two.
    ASSERT_EQ(mistakes.lines.size(), 1U);
    EXPECT_NE(mistakes.lines[0].find("Couldn't parse value ten"), std::string::npos) << mistakes.lines[0];
    EXPECT_EQ(goods->GetAll("drink"), std::vector<std::string>{"bun"});

    const auto guests = Read<TM_CustomerSheet>(
        R"(["#object", "#thinkingTime", "#satisfactionDropSpeed", "#1"],
           ["sailor", "1,5", "", "guest"], ["lady", "long", "", "guest"])",
        "1");
    ASSERT_EQ(mistakes.lines.size(), 2U);
    EXPECT_NE(mistakes.lines[1].find("Couldn't parse value long"), std::string::npos) << mistakes.lines[1];
    float seconds = 0;
    EXPECT_TRUE(guests->TryGetThinkingTime("sailor", seconds));
    EXPECT_FLOAT_EQ(seconds, 1.5F);
    EXPECT_FALSE(guests->TryGetSatisfactionDropSpeed("sailor", seconds));
    // With the lady's row dropped the sailor is the only guest left, so the random choice has one
    // possible result.
    EXPECT_EQ(guests->GetRandom("guest"), "sailor");
}

TEST(TeahouseTables, PlacesMayBeAwayOrLocked) {
    // "x" opens a place, a blank takes it away and "L" locks it. Spaces around the letter don't
    // count.
    const auto places = Read<TM_OrderTargetsSheet>(
        R"(["#object", "#1"], ["Sofa", "x"], ["Counter", ""], ["DustSheet", " L "])", "1");
    EXPECT_FALSE(places->IsDisabled("Sofa") || places->IsLocked("Sofa"));
    EXPECT_TRUE(places->IsDisabled("Counter"));
    EXPECT_TRUE(places->IsLocked("DustSheet"));
    EXPECT_FALSE(places->IsDisabled("Table1")) << "what isn't listed stays";
    // Level 2 has no column here, so the blank under "#1" must not take the sofa away.
    EXPECT_FALSE(Read<TM_OrderTargetsSheet>(R"(["#object", "#1"], ["Sofa", ""])", "2")->IsDisabled("Sofa"));

    // A cell with only a space counts as blank, so the gull stays out.
    const auto animals = Read<TM_CritterSheet>(R"(["#object", "#5"], ["Sprat", "x"], ["Gull", " "])", "5");
    EXPECT_EQ(animals->Enabled, OrderedSet<std::string>{"Sprat"});
}

}  // namespace
}  // namespace TimeManagement
