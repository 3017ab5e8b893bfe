#include <set>

#include "engine/base/Text.h"
#include "engine/storage/Files.h"
#include "game/data/DictionarySheet.h"
#include "game/data/LocationsSheet.h"
#include "game/data/ROOT_LevelsSheet.h"
#include "game/data/ROOT_NavbarSheet.h"
#include "game/data/ROOT_StoryLevelsSheet.h"
#include "tests/game/data/Tables.h"

namespace Root {
namespace {

namespace fs = std::filesystem;

/// The tables that players get.
class ContentTest : public TablesFixture {
protected:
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
        const bool isBoard = engine::text::ToInteger(file.path().stem().string()).has_value();
        for (int row = 1; row < rows.Count() && !isBoard; ++row)
            EXPECT_EQ(rows[row].Count(), rows[0].Count()) << file.path() << ", row " << row + 1;
    }
    EXPECT_GT(tables, 20);
}

TEST_F(ContentTest, EverythingIsToldInEachLanguage) {
    std::set<std::string> known;
    for (const std::string document : {"texts", "common_texts"}) {
        const auto& english = Read<DictionarySheet>(document + "/en");
        const auto& german = Read<DictionarySheet>(document + "/de");
        for (const auto& [id, text] : english.Rows) {
            EXPECT_TRUE(known.insert(id).second) << id << " stands twice";
            EXPECT_FALSE(text.empty()) << id;
            const std::string* const translated = german.Rows.Find(id);
            EXPECT_TRUE(translated && !translated->empty()) << id;
        }
        EXPECT_EQ(english.Rows.Count(), german.Rows.Count());
    }
    for (const std::string& title : Read<ROOT_NavbarSheet>("main/Navbars").Titles)
        EXPECT_TRUE(known.contains(title)) << title;
}

TEST_F(ContentTest, PlacesHaveTheStorysLevels) {
    std::vector<std::string> played;
    for (const auto& [place, data] : Read<LocationsSheet>("main/Locations", true).Rows)
        for (const auto& [level, row] : Read<ROOT_LevelsSheet>(data.gameplayDocument + "/Levels").Rows)
            played.push_back(level);
    std::vector<std::string> told;
    for (const auto& [level, row] : Read<ROOT_StoryLevelsSheet>("main/StoryLevels").Rows) {
        told.push_back(level);
        for (const Difficulty difficulty : {Difficulty::Easy, Difficulty::Medium, Difficulty::Hard}) {
            const std::vector<int>* stars = nullptr;
            ASSERT_TRUE(row.TryGetStarsThresholds(difficulty, stars));
            EXPECT_TRUE(stars->size() == 3 && std::ranges::is_sorted(*stars)) << level;
        }
    }
    EXPECT_THAT(played, testing::UnorderedElementsAreArray(told)) << "the story goes from place to place";
    EXPECT_THAT(TakeMistakes(), testing::IsEmpty());
}

}  // namespace
}  // namespace Root
