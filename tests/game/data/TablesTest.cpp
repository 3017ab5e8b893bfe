/*
 * Feeds small JSON tables to the sheet classes and compares both what they hold afterwards and
 * which mistakes they report. Taking the mistakes also empties their list, so a check sees what
 * came since the last take, and its place among the loads matters. Row numbers in the messages
 * count the header as row 1.
 */
#include "engine/data/Json.h"
#include "game/data/sheets/DictionarySheet.h"
#include "game/data/sheets/LocationsSheet.h"
#include "game/data/sheets/MasterValuesSheet.h"
#include "game/data/sheets/ROOT_NavbarSheet.h"
#include "game/data/sheets/ROOT_ResourcesSheet.h"
#include "game/data/sheets/ROOT_StoryLevelsSheet.h"
#include "tests/game/data/Tables.h"

namespace Root {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

class TablesTest : public TablesFixture {};

TEST_F(TablesTest, CellsAreReadAsTheyStandOrWithTheirBlanksTidied) {
    // The bytes C2 A0 are the no-break space in UTF-8. It has to count as a blank too, or the last
    // word would keep it in front.
    const SheetCellAccessor cell(" red \t lantern\n\xC2\xA0quay ");
    EXPECT_EQ(cell.Trimmed(), "red lantern quay");
    EXPECT_THAT(cell.AsArrayOfStrings(), ElementsAre("red", "lantern", "quay"));
    EXPECT_EQ(SheetCellAccessor(" -12 ").Int(), -12);
    // A number outside the type asked for gives no value instead of a wrapped one; eleven digits
    // are too many for an int of 32 bits.
    EXPECT_EQ(SheetCellAccessor("-12").UnsignedInt(), std::nullopt);
    EXPECT_EQ(SheetCellAccessor("99999999999").Int(), std::nullopt);
    // Columns are found by their header, so the value may stand before the id, and "x" without a #
    // is passed over in silence. The bare true is read as text, and the blank before "tea" stays
    // part of its key.
    const auto table =
        Load<DictionarySheet>(R"(["#value", "x", "#id"], ["3", "", " tea"], [], ["\u00fc\n\"", 1, true])");
    ASSERT_TRUE(table);
    EXPECT_EQ(table->Rows.At(" tea"), "3");
    EXPECT_EQ(table->Rows.At(""), "");
    EXPECT_EQ(table->Rows.At("true"), "ü\n\"");
    // One past the last row, with the header and the empty row counted.
    EXPECT_EQ(table->RowNumber, 5);
    EXPECT_THAT(TakeMistakes(), IsEmpty());
}

TEST_F(TablesTest, WhatIsWrongWithATextIsSaidAndTheTableIsMissing) {
    // A missing list and an empty one read alike. Further down come a text cut off early, a byte
    // that UTF-8 never has, and a header without the # signs.
    const std::vector<std::pair<std::string, std::string>> cases{
        {R"({"values": []})", R"(Main/T : Sheet is empty!)"},
        {R"({"other": 1})", R"(Main/T : Sheet is empty!)"},
        {R"([["#id", "#value"]])", R"(Main/T : SheetReader.LoadSheet: Could not read sheet (empty json), )"},
        {R"({"values": [["#id", "#value"], ["a", "b"])", "SheetReader.LoadSheet: Could not read sheet"},
        {"{\"values\": [[\"#id\", \"#value\"], [\"\xFF\", \"b\"]]}", "SheetReader.LoadSheet: Could not read sheet"},
        {R"({"error": {"status": "INVALID_ARGUMENT"}})",
         R"(Main/T : Error reading sheet "Unknown spreadsheet ID or missing sheet.")"},
        {R"({"error": "broken"})", "Main/T : Error reading sheet"},
        {R"({"values": [["id", "value"]]})", R"(Main/T | Row: 2  : Missing column "#value")"},
    };
    for (const auto& [json, message] : cases) {
        std::shared_ptr<DictionarySheet> table;
        EXPECT_FALSE(SheetReader::TryLoad(json, "Main/T", table)) << json;
        EXPECT_FALSE(table);
        // Taken inside the loop, so that a message from one case can't satisfy the next.
        EXPECT_THAT(TakeMistakes(), testing::Contains(HasSubstr(message)));
    }
    std::shared_ptr<DictionarySheet> table;
    EXPECT_FALSE(SheetReader::TryLoad(SheetReader::GetSheet("none", "T", "Main"), table));
    EXPECT_THAT(TakeMistakes(), IsEmpty());
}

/// The quick way and the thorough one must agree on every text, whole or damaged.
TEST_F(TablesTest, DamagedTextsNeverDoMoreThanFail) {
    const std::string whole = R"({"values": [["#id", "#value"], ["tea", "a \"cup\" ü"], ["x\\y", "\u00e4"], []]})";
    // Each byte in turn is dropped or swapped for one of seven pieces. At the last byte, substr
    // starts at the size itself, which is allowed and gives an empty rest.
    for (std::size_t at = 0; at < whole.size(); ++at)
        for (const std::string& piece :
             {std::string(), std::string("\""), std::string("["), std::string("]"), std::string(","),
              std::string("\\"), std::string("7"), std::string("\xC3")}) {
            const std::string text = whole.substr(0, at) + piece + whole.substr(at + 1);
            SheetRows rows;
            const engine::Json json = engine::Json::parse(text, nullptr, false);
            // The quick reader may refuse a good text, but must not accept one that the parser
            // rejects. Without the opening brace, for example, it has to return false.
            const bool isPlain = rows.TryReadPlain(text);
            ASSERT_TRUE(!isPlain || json.is_object()) << text;
            for (int row = 0; isPlain && row < rows.Count(); ++row) {
                const engine::Json& cells = json["values"][static_cast<std::size_t>(row)];
                ASSERT_EQ(cells.size(), rows[row].Count()) << text;
                for (int i = 0; i < rows[row].Count(); ++i)
                    ASSERT_EQ(cells[static_cast<std::size_t>(i)], rows[row].At(i).Raw()) << text;
            }
            std::shared_ptr<DictionarySheet> table;
            ASSERT_EQ(SheetReader::TryLoad(text, "Main/T", table), table != nullptr);
        }
}

TEST_F(TablesTest, StoryLevelsTellTheirStarsAndRewards) {
    const std::string header = R"(["#level", "#number", "#S1", "#S2", "#S3", "#S1E", "#S2E", "#S3E", "#S4E", "#S1H",
        "#S2H", "#S3H", "#VC1", "#VC2", "#VC3", "#PCM", "#introStartScene", "#unlockBy"])";
    const auto table = Load<ROOT_StoryLevelsSheet>(header + R"(,
        ["1_1", "1",  "100", "200", "300", "50", "80", "120", "150", "9", "9", "9", "5", "", "7", "4", "", "1_4 1_9"],
        ["1_2", "2",  "100", "200", "300", "50", "80", "",    "",    "9", "9", "9"],
        ["1_3", "3",  "100", "x",   "300", "50", "80", "",    "",    "9", "9", "9", "5", "5", "five"],
        ["1_d", "-",  "x"],
        [],
        ["1_1", "1b", "1",   "2",   "3",   "1",  "2",  "3",   "",    "1", "2", "3"],
        ["1_4", "4",  "",    "",    "",    "",   "",   "",    "",    "",  "",  "", "", "", "", "", "x", "1_1"])");
    // The order is checked too: mistakes in the rows come first, then those of #unlockBy, which
    // may name levels further down. 1_1 waits for 1_4 and 1_4 for 1_1, a circle that is reported
    // for both. Nothing is said of 1_d, although its "x" is no number.
    EXPECT_THAT(
        TakeMistakes(),
        ElementsAre(HasSubstr("Number columns stars for difficulty: Easy"),
                    HasSubstr("Row: 3  : Easy stars count doesn't match"),
                    HasSubstr("Column: #S2M | Row: 4  : Was not able to parse value into int"),
                    HasSubstr("Column: #VC3 | Row: 4  : Was not able to parse value into int"),
                    HasSubstr("Row: 7  : More than one level with ID: 1_1 was found!"),
                    HasSubstr("Column: #unlockBy | Level: 1_1  : The level never opens, as it waits for one "
                              "that isn't there: \"1_9\""),
                    HasSubstr("Level: 1_1  : The level never opens, as it waits for itself"),
                    HasSubstr("Level: 1_4  : The level never opens, as it waits for itself")));
    ASSERT_TRUE(table);
    // Left are 1_1 and 1_4. The levels with a mistake in their cells and the one ending in _d are
    // dropped, and the second 1_1 doesn't replace the first.
    ASSERT_EQ(table->Rows.Count(), 2U);
    const std::vector<int>* stars = nullptr;
    ASSERT_TRUE(table->TryGetStarsThresholds("1_1", Difficulty::Easy, stars));
    // Of 50, 80, 120 and 150 the last three are kept, as many as the level has on the other
    // difficulties.
    EXPECT_THAT(*stars, ElementsAre(80, 120, 150));
    EXPECT_FALSE(table->TryGetStarsThresholds("1_2", Difficulty::Medium, stars));
    EXPECT_EQ(table->Rows.At("1_4").StarsCount, 0);
    // The 4 is from #PCM. Hard has no such column here and answers 1, while an unknown level
    // answers 0.
    EXPECT_EQ(table->GetPremiumResourceForDifficulty("1_1", Difficulty::Medium), 4);
    EXPECT_EQ(table->GetPremiumResourceForDifficulty("1_1", Difficulty::Hard), 1);
    EXPECT_EQ(table->GetPremiumResourceForDifficulty("9_9", Difficulty::Hard), 0);
    int reward = 0;
    // The blank #VC2 is skipped, so the rewards are 5 and 7: index 1 gives 7, and index 2 is past
    // the end.
    EXPECT_TRUE(table->TryGetVirtualCurrencyReward("1_1", 1, reward) && reward == 7);
    EXPECT_FALSE(table->TryGetVirtualCurrencyReward("1_1", 2, reward));
    // A blank intro cell means no content, but without an outro column in the header the outro
    // counts as having some.
    EXPECT_FALSE(table->IsIntroWithContent("1_1"));
    EXPECT_TRUE(table->IsOutroWithContent("1_1") && table->IsIntroWithContent("1_4"));
}

TEST_F(TablesTest, PagesNameTheirLevelsWithoutThoseForDevelopers) {
    const auto table = Load<ROOT_NavbarSheet>(R"(["#episode", "#chapter", "#levels", "#navbar_title"],
        ["episode_1", "chapter_1", "1_01 1_02_d\n1_03", "quay"],
        ["episode_1", "chapter_1", "1_01_d", "hidden"],
        ["episode_1", "chapter_1", "1_04 1_04", "twice"])");
    // The second page has only a level ending in _d and goes in silence; the third is reported but
    // stays.
    EXPECT_THAT(TakeMistakes(),
                ElementsAre(HasSubstr("Column: #levels | Row: 4  : Some levels occur more than once")));
    EXPECT_THAT(table->Titles, ElementsAre("quay", "twice"));
    EXPECT_THAT(table->Rows[0].levels, ElementsAre("1_01", "1_03"));
    EXPECT_EQ(table->Rows[1].rowNumber, 4);
}

TEST_F(TablesTest, PlacesResourcesAndValues) {
    const auto places = Load<LocationsSheet>(R"(["#scene", "#type", "#gameplayDocument", "#storyDocument"],
        ["01_quay", "TM", "quay_play", ""], ["", "TM"], ["attic", "NG"])",
                                             true);
    ASSERT_EQ(places->Rows.Count(), 2U);
    EXPECT_EQ(places->LocationIdToLocationName.At(1), "01_quay");
    EXPECT_EQ(places->GetGameplaySheet("01_quay"), "quay_play");
    std::string story;
    EXPECT_FALSE(places->TryGetStorySheet("01_quay", story));
    EXPECT_FALSE(Load<LocationsSheet>(R"(["#scene", "#gameplayDocument", "#storyDocument"])", true));
    // Drops what the places reported, so that the next check sees the resources' mistakes alone.
    TakeMistakes();

    const auto resources =
        Load<ROOT_ResourcesSheet>(R"(["#code_name", "#project_name", "#initial_value", "#currency"],
        ["virtual_currency", "Coins", "-5", "x"], ["tea", "Tea", "3", " "])");
    EXPECT_THAT(TakeMistakes(), ElementsAre(HasSubstr("Row: 2  : Couldn't parse #initial_value")));
    // The negative start is replaced by 0, and the row stays.
    EXPECT_EQ(resources->Rows[0].initialValue, 0U);
    EXPECT_THAT(resources->Rows[0].resourceTags, ElementsAre("currency"));
    EXPECT_THAT(resources->Rows[1].resourceTags, IsEmpty());

    const auto values = Load<MasterValuesSheet>(R"(["#id", "#value"], ["speed", "1,5"], ["name", "x"],
        ["star3CurrencyReward%virtual_currency", "12"])");
    EXPECT_THAT(TakeMistakes(), testing::Contains(HasSubstr("There is no number for name \"x\"")));
    float value = 0;
    EXPECT_TRUE(values->TryGetValue("speed", value, 9) && value == 1.5F);
    EXPECT_FALSE(values->TryGetValue("name", value, 9));
    // On failure the output holds the given fallback.
    EXPECT_EQ(value, 9);
    int reward = 0;
    // The index starts at 0, so 2 asks for star3.
    EXPECT_TRUE(values->TryGetStarCurrencyReward(2, reward) && reward == 12);
    EXPECT_FALSE(values->TryGetStarCurrencyReward(0, reward));
}

}  // namespace
}  // namespace Root
