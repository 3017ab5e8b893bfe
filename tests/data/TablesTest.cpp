/*
 * Feeds small tables, written as text, to the sheet reader and compares cells, rows and reported
 * mistakes. Load wraps the rows into the outer object that a file has, and TakeMistakes hands over
 * what was logged since it was last asked.
 */
#include <gmock/gmock.h>

#include "engine/scene/Object.h"
#include "engine/scene/World.h"
#include "game/core/CONSTANTS.h"
#include "game/core/ROOT_DebugManager.h"
#include "game/data/DictionarySheet.h"
#include "game/data/LocationsSheet.h"
#include "game/data/MasterValuesSheet.h"
#include "game/data/ROOT_NavbarSheet.h"
#include "game/data/ROOT_ResourcesSheet.h"
#include "game/data/ROOT_StoryLevelsSheet.h"
#include "game/data/SheetReader.h"
#include "tests/Mistakes.h"

namespace Root {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using Texts = std::vector<std::string>;

/// Reads tables from texts, and hears what is reported.
class TablesTest : public testing::Test {
protected:
    void SetUp() override {
        // Set for the whole program, not for this world, which is why TearDown takes it back.
        CONSTANTS::SET_IF_DEBUG_MODE(true);
        engine::Object::Create("debug").Add<ROOT_DebugManager>();
    }
    void TearDown() override { CONSTANTS::SET_IF_DEBUG_MODE(false); }

    /// The rows are written as in a file, without the outer list.
    template <class Table, class... Arguments>
    std::shared_ptr<Table> Load(const std::string& rows, const Arguments&... arguments) {
        // Stays null if the reader doesn't fill it, so tests ask for it before they use it.
        std::shared_ptr<Table> table;
        SheetReader::TryLoad(R"({"values": [)" + rows + "]}", "Main/T",
                             [&] { return std::make_shared<Table>(arguments...); }, table);
        return table;
    }
    // Leaves an empty list behind, so that the next question isn't answered with old lines.
    Texts TakeMistakes() { return std::exchange(mistakes.lines, {}); }

    engine::World world;
    engine::Mistakes mistakes;
};

TEST_F(TablesTest, CellsAreReadAsTheyStandOrWithTheirBlanksTidied) {
    // The blanks between the words are a mixture: spaces, a tab, a line break and a no-break
    // space, which is the two bytes C2 A0. Each run of them becomes one space, and those at the
    // ends go.
    const SheetCellAccessor cell(" red \t lantern\n\xC2\xA0quay ");
    EXPECT_EQ(cell.Trimmed(), "red lantern quay");
    EXPECT_THAT(cell.AsArrayOfStrings(), ElementsAre("red", "lantern", "quay"));
    EXPECT_EQ(SheetCellAccessor(" -12 ").Int(), -12);
    // A number that doesn't fit its type gives nothing, rather than one that is wrapped or cut
    // off: neither a negative one here nor one beyond 32 bits below.
    EXPECT_EQ(SheetCellAccessor("-12").UnsignedInt(), std::nullopt);
    EXPECT_EQ(SheetCellAccessor("99999999999").Int(), std::nullopt);
    // The header has the value before the key. An empty row counts as an empty key with an empty
    // value, and the bare word true becomes the text "true".
    const auto table =
        Load<DictionarySheet>(R"(["#value", "x", "#id"], ["3", "", " tea"], [], ["\u00fc\n\"", 1, true])");
    ASSERT_TRUE(table);
    // The key keeps its leading blank.
    EXPECT_EQ(table->Rows.At(" tea"), "3");
    EXPECT_EQ(table->Rows.At(""), "");
    EXPECT_EQ(table->Rows.At("true"), "ü\n\"");
    // With the header as row 1 the last row is 4; the number ends one past it.
    EXPECT_EQ(table->RowNumber, 5);
    EXPECT_THAT(TakeMistakes(), IsEmpty());
}

}  // namespace
}  // namespace Root
