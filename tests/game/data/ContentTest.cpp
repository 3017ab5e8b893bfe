/*
 * Holds the shipped tables and templates under content against each other, so that a missing
 * translation, level column or hint fails a test. Some tests load tables into their own types with
 * Read, others walk the folders and look at plain rows or raw text; ids gathered on one side are
 * then compared with those on the other. Paths are relative, so the tests must run in the folder
 * that holds content.
 */
#include <set>

#include "engine/base/Text.h"
#include "engine/data/Json.h"
#include "engine/storage/Files.h"
#include "game/data/sheets/DictionarySheet.h"
#include "game/data/sheets/LocationsSheet.h"
#include "game/data/sheets/ROOT_LevelsSheet.h"
#include "game/data/sheets/ROOT_NavbarSheet.h"
#include "game/data/sheets/ROOT_StoryLevelsSheet.h"
#include "tests/game/data/Tables.h"

namespace Root {
namespace {

namespace fs = std::filesystem;

/// The tables that players get.
class ContentTest : public TablesFixture {
protected:
    // The returned reference stays good for the whole test, as read owns the table. A table that
    // cannot be loaded fails the test but is replaced by a newly made one, so the caller can go on
    // without a null check.
    template <class Table, class... Arguments>
    const Table& Read(const std::string& name, const Arguments&... arguments) {
        const std::string text = engine::ReadFile("content/Sheets/" + name + ".json").value_or("");
        std::shared_ptr<Table> table;
        SheetReader::TryLoad(
            text, name, [&] { return std::make_shared<Table>(arguments...); }, table);
        EXPECT_TRUE(table) << name;
        if (!table) table = std::make_shared<Table>(arguments...);
        read.push_back(table);
        return *table;
    }

    /// The ids of texts in tables and in what stands on screens.
    static std::set<std::string> NamedTexts() {
        std::set<std::string> ids;
        const std::set<std::string_view> columns{"#text", "#description", "#display_name", "#displayName",
                                                 "#navbar_title"};
        for (const auto& file : fs::recursive_directory_iterator("content")) {
            if (file.path().extension() != ".json") continue;
            const std::string text = engine::ReadFile(file.path()).value_or("");
            SheetRows rows;
            // Outside Sheets the JSON tree is searched by field name, inside it the column headers
            // in row 0 tell where texts are named.
            if (file.path().string().find("/Sheets/") == std::string::npos) {
                if (const auto json = engine::TryParseJson(text)) AddTextsBelow(*json, ids);
            } else if (rows.TryReadPlain(text)) {
                for (int column = 0; column < rows[0].Count(); ++column)
                    for (int row = 1; row < rows.Count() && columns.contains(rows[0].At(column).Raw()); ++row)
                        ids.insert(rows[row].At(column).Trimmed());
            }
        }
        // Empty cells in the text columns were gathered as well; they name no text and would be
        // looked for in vain.
        ids.erase("");
        return ids;
    }
    /// What is written on a screen itself, such as "Level 3", is no id.
    static void AddTextsBelow(const engine::Json& json, std::set<std::string>& ids) {
        const std::set<std::string_view> fields{"title", "description", "descriptionKey", "tutorialTextId"};
        for (const auto& [key, value] : json.items()) {
            std::string text = key == "Text" && value.is_object() ? value.value("text", "") : "";
            if (value.is_string() && fields.contains(key)) text = value.get<std::string>();
            // The underscore tells an id from plain words: "Level 3" has none and is dropped.
            if (engine::text::IsWord(text) && text.find('_') != std::string::npos) ids.insert(text);
            if (value.is_structured()) AddTextsBelow(value, ids);
        }
    }

    /// A table with a column for one level has one for each.
    static void ExpectColumns(const fs::path& document, const std::vector<std::string>& levels) {
        // The column "#1" marks a table as one that differs by level. With levels "#1" and "#2", a
        // header with "#1" alone fails for "#2", while a header without "#1" passes whatever else
        // it has.
        for (const auto& file : fs::directory_iterator(document)) {
            const std::string text = engine::ReadFile(file.path()).value_or("");
            SheetRows rows;
            ASSERT_TRUE(rows.TryReadPlain(text)) << file.path();
            std::set<std::string_view> header;
            for (int column = 0; column < rows[0].Count(); ++column) header.insert(rows[0].At(column).Raw());
            for (const std::string& level : levels)
                EXPECT_TRUE(!header.contains("#1") || header.contains(level)) << file.path() << " lacks " << level;
        }
    }

    std::vector<std::shared_ptr<Sheet>> read;
};

TEST_F(ContentTest, EveryRowHasTheCellsOfItsHeader) {
    int tables = 0;
    for (const auto& file : fs::recursive_directory_iterator("content/Sheets")) {
        if (file.path().extension() != ".json") continue;
        const std::string text = engine::ReadFile(file.path()).value_or("");
        SheetRows rows;
        ASSERT_TRUE(rows.TryReadPlain(text)) << file.path();
        ++tables;
        // A file named by a whole number, such as 1.json, is taken for a board, whose rows may
        // differ in width.
        const bool isBoard = engine::text::ToInteger(file.path().stem().string()).has_value();
        for (int row = 1; row < rows.Count() && !isBoard; ++row)
            EXPECT_EQ(rows[row].Count(), rows[0].Count()) << file.path() << ", row " << row + 1;
    }
    // Keeps the test from passing because the walk found next to nothing.
    EXPECT_GT(tables, 20);
}

TEST_F(ContentTest, EverythingIsToldInEachLanguage) {
    // Shared by both documents, so an id that stands in texts and again in common_texts fails the
    // insertion below.
    std::set<std::string> known;
    for (const std::string document : {"texts", "common_texts"}) {
        const auto& english = Read<DictionarySheet>(document + "/en");
        for (const auto& [id, text] : english.Rows) EXPECT_TRUE(known.insert(id).second) << id << " stands twice";
        for (const auto& file : fs::directory_iterator("content/Sheets/" + document)) {
            const std::string language = file.path().stem();
            const auto& told = Read<DictionarySheet>(document + "/" + language);
            for (const auto& [id, text] : english.Rows) {
                const std::string* const own = told.Rows.Find(id);
                EXPECT_TRUE(own && !own->empty()) << id << " in " << language;
            }
            // Each English id was looked up above, so an equal count shows that the language has
            // no further ids of its own.
            EXPECT_EQ(told.Rows.Count(), english.Rows.Count()) << language;
            EXPECT_TRUE(english.Rows.Contains("lng_" + language) || document == "texts") << language;
        }
    }
    std::set<std::string> named = NamedTexts();
    // Briefing ids are built from the levels: level 1_1 needs ui_briefing_content_1_1.
    for (const auto& [level, row] : Read<ROOT_StoryLevelsSheet>("main/StoryLevels").Rows)
        named.insert("ui_briefing_content_" + level);
    for (const std::string& id : named) EXPECT_TRUE(known.contains(id)) << "no language has " << id;
}

TEST_F(ContentTest, EachHintIsShownWhileAPlaceLoads) {
    const engine::Json menu = engine::Json::parse(*engine::ReadFile("content/Templates/menus/Loading.json"));
    const auto shown = menu["ROOT_LoadingMenu"]["genericLoadingScreenHints"].get<std::vector<std::string>>();
    std::vector<std::string> written;
    for (const auto& [id, text] : Read<DictionarySheet>("texts/en").Rows)
        if (id.starts_with("hint_")) written.push_back(id);
    // The order is free, but a hint listed twice on the screen fails just as one left out does.
    EXPECT_THAT(shown, testing::UnorderedElementsAreArray(written));
}

TEST_F(ContentTest, PlacesHaveTheStorysLevels) {
    std::vector<std::string> played;
    for (const auto& [place, data] : Read<LocationsSheet>("main/Locations", true).Rows) {
        std::vector<std::string> columns;
        for (const auto& [level, row] : Read<ROOT_LevelsSheet>(data.gameplayDocument + "/Levels").Rows) {
            played.push_back(level);
            // Level "2_3" gives the column "#3". Without an underscore find returns npos, which
            // plus one is 0, so the whole id is kept.
            columns.push_back("#" + level.substr(level.find('_') + 1));
        }
        ExpectColumns("content/Sheets/" + data.gameplayDocument, columns);
    }
    std::vector<std::string> told;
    for (const auto& [level, row] : Read<ROOT_StoryLevelsSheet>("main/StoryLevels").Rows) {
        told.push_back(level);
        for (const Difficulty difficulty : {Difficulty::Easy, Difficulty::Medium, Difficulty::Hard}) {
            const std::vector<int>* stars = nullptr;
            ASSERT_TRUE(row.TryGetStarsThresholds(difficulty, stars));
            // Equal neighbours pass: 100, 100, 200 is in order, 200, 100, 300 is not.
            EXPECT_TRUE(stars->size() == 3 && std::ranges::is_sorted(*stars)) << level;
        }
    }
    // Compared without order but with repeats, so a level that two places offer fails if the story
    // has it once.
    EXPECT_THAT(played, testing::UnorderedElementsAreArray(told)) << "the story goes from place to place";
    const std::string settings = "content/Templates/managers/MainConfig.json";
    const auto config = engine::TryParseJson(engine::ReadFile(settings).value_or("{}"));
    ASSERT_TRUE(config) << settings;
    // A config without lastLevel passes, because the default is the very value asked for.
    // Otherwise it has to name the last row of StoryLevels.
    EXPECT_EQ(config->at("ROOT_MainConfig").value("lastLevel", told.back()), told.back())
        << settings << " keeps all levels shut that come after its lastLevel";
    EXPECT_THAT(TakeMistakes(), testing::IsEmpty());
}

TEST_F(ContentTest, WhoIsOutInTheStormSitsInNoTeaHouse) {
    // Harke and Petronella are missing when the sixth evening begins, and come back when the tenth is over.
    for (int evening = 6; evening <= 10; ++evening) {
        const auto guests = engine::ReadFile("content/Sheets/teahouse/" + std::to_string(evening) + ".json");
        ASSERT_TRUE(guests);
        // The search runs over the raw JSON, and the quotes make it match a whole string, so a
        // longer id that merely contains fisherman does not count.
        for (const char* const missing : {"\"fisherman\"", "\"fishseller\""})
            EXPECT_THAT(*guests, testing::Not(testing::HasSubstr(missing))) << "evening " << evening;
    }
}

}  // namespace
}  // namespace Root
