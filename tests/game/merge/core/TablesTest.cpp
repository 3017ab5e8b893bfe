/*
 * Feeds small tables, written as JSON, to the sheet reader and checks how a board's cells and
 * number ranges are understood, also when they are badly written. A board sheet needs the level
 * settings for its size, so the settings are loaded first and handed to it. Ranges are drawn many
 * times and judged by the set of values that came out.
 */
#include <set>

#include <gmock/gmock.h>

#include "engine/base/Random.h"
#include "game/data/sheets/ROOT_LevelSettings.h"
#include "game/data/sheets/SheetReader.h"
#include "game/merge/core/MRG_CONSTANTS.h"
#include "game/merge/core/MRG_LevelDataSheet.h"
#include "tests/Mistakes.h"

namespace Merge {
namespace {

using Root::SheetReader;
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;

// Always one row high. The width is pasted in as text, so that a word can stand where a number
// belongs.
std::shared_ptr<MRG_LevelDataSheet> ReadBoard(const std::string& width, const std::string& rows) {
    std::shared_ptr<Root::ROOT_LevelSettings> settings;
    SheetReader::TryLoad(
        R"({"values": [["#object", "#1"], ["boardWidth", ")" + width + R"("], ["boardHeight", "1"]]})", "T",
        [] { return std::make_shared<Root::ROOT_LevelSettings>("1"); }, settings);
    std::shared_ptr<MRG_LevelDataSheet> board;
    SheetReader::TryLoad(R"({"values": [["#board_tiles"], )" + rows + "]}", "T",
                         [&] { return std::make_shared<MRG_LevelDataSheet>(settings); }, board);
    return board;
}

TEST(MergeTablesTest, CellsSayWhatHoldsAThingDown) {
    // Seven cells are written for a width of 8, and the eighth comes out without a name. "Rock"
    // counts only with its capital letter, the last brackets of "a(b)(2)" give the lock, and a
    // number too big to hold gives 0.
    const auto board = ReadBoard(
        "8",
        R"_(["wood2", "wood2(3)", "stone1(Rock)", "stone1(rock)", "wood2(", "a(b)(2)", "a(99999999999999999999)"])_");
    std::vector<std::string> cells;
    for (const auto& cell : board->BoardLevelData->tilesElements[0]) cells.push_back(cell->ToString());
    EXPECT_THAT(
        cells,
        ElementsAre("name: wood2, lockLevel: 0, isRocked: False", "name: wood2, lockLevel: 3, isRocked: False",
                    "name: stone1, lockLevel: 0, isRocked: True", "name: stone1, lockLevel: 0, isRocked: False",
                    "name: wood2, lockLevel: 0, isRocked: False", "name: a, lockLevel: 2, isRocked: False",
                    "name: a, lockLevel: 0, isRocked: False", "name: , lockLevel: 0, isRocked: False"));
}

TEST(MergeTablesTest, ABoardWithoutASizeIsReported) {
    // Made before the table is read, so that it hears what the reader reports.
    engine::Mistakes mistakes;
    ReadBoard("wide", R"(["wood2"])");
    EXPECT_THAT(mistakes.lines, Contains(HasSubstr("Wrong value in boardWidth, should be int.")));
}

TEST(MergeTablesTest, RangesIncludeBothEnds) {
    engine::Random chance(3);
    const auto draw = [&chance](const char* range) {
        std::set<int> drawn;
        // With 200 draws from four values it is all but impossible that one never comes, so the
        // set shows both ends.
        for (int i = 0; i < 200; ++i) drawn.insert(MRG_CONSTANTS::RandomizeRange(range, chance));
        return drawn;
    };
    EXPECT_THAT(draw("2-5"), ElementsAre(2, 3, 4, 5));
    EXPECT_THAT(draw("3"), ElementsAre(3));
    // Ends in the wrong order give the same values as "4-5". Below, an empty range gives 0, and
    // numbers that are too big are held at a million.
    EXPECT_THAT(draw("5-4"), ElementsAre(4, 5));
    EXPECT_THAT(draw(""), ElementsAre(0));
    EXPECT_THAT(draw("99999999999-99999999999"), ElementsAre(1'000'000));
}

}  // namespace
}  // namespace Merge
