/*
 * Takes the tables around the story from single sheets up to a whole document: pages are turned
 * into chapters, a main document is loaded from files, shipped tables are damaged at random, and
 * feature flags allow or refuse an action. A table must either load or leave a report, and
 * TakeMistakes collects and empties those reports between steps. Small documents for these tests
 * are written through engine::Content.
 */
#include "engine/base/Random.h"
#include "engine/data/Describe.h"
#include "engine/storage/Files.h"
#include "game/data/ConfigCondition.h"
#include "game/data/DebugLogPopupSettings.h"
#include "game/data/FeatureFlag.h"
#include "game/data/ROOT_BaseSceneConfig.h"
#include "game/data/ROOT_FeaturesFlagsManager.h"
#include "game/data/ROOT_LevelsHierarchy.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/data/Tables.h"
#include "game/data/sheets/BalanceSheet.h"
#include "game/data/sheets/BoardLevelDataSheet.h"
#include "game/data/sheets/DictionarySheet.h"
#include "game/data/sheets/LocationsSheet.h"
#include "game/data/sheets/MasterValuesSheet.h"
#include "game/data/sheets/ROOT_ChanceSheet.h"
#include "game/data/sheets/ROOT_LevelModifiersSheet.h"
#include "game/data/sheets/ROOT_LevelSettings.h"
#include "game/data/sheets/ROOT_LevelsSheet.h"
#include "game/data/sheets/ROOT_MainSpreadSheet.h"
#include "game/data/sheets/ROOT_NavbarSheet.h"
#include "game/data/sheets/ROOT_ResourcesSheet.h"
#include "game/data/sheets/ROOT_StoryLevelsSheet.h"
#include "game/platform/ROOT_ScenesManager.h"
#include "game/scenery/EventHandler.h"
#include "tests/Content.h"
#include "tests/game/data/Tables.h"

namespace Root {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

class StoryTablesTest : public TablesFixture {
protected:
    // Names no constructor arguments, so a table that needs a level is wrapped in FirstLevel.
    // Being static, it also fits the plain function pointers in the damage test.
    template <class Table>
    static bool CanLoad(const std::string& text) {
        std::shared_ptr<Table> table;
        return SheetReader::TryLoad(text, "Main/T", table);
    }
};

TEST_F(StoryTablesTest, PagesBecomeChaptersEpisodesAndPacks) {
    // Pages become packs whose ID is their row. Row 4 has no levels and is reported. Row 7 returns
    // to c1 and e1 after c2, and its two levels join the first pack, which gives pack 2 four of
    // them. The e1 under c2 is an episode of its own.
    const auto pages = Load<ROOT_NavbarSheet>(R"(["#chapter", "#episode", "#levels", "#navbar_title"],
        ["c1", "e1", "1_1 1_2"], ["c1", "e1", "1_3"], ["c1", "e1", ""], ["c1", "e1", "1_4"],
        ["c2", "e1", "2_1"], ["c1", "e1", "1_5 1_1"])");
    const ROOT_LevelsHierarchy story(*pages);
    EXPECT_THAT(TakeMistakes(), ElementsAre(HasSubstr("Navbar page at row: 4 has no levels!")));
    ASSERT_EQ(story.Chapters().size(), 2U);
    ASSERT_EQ(story.Episodes().size(), 2U);
    // Repeats count: 2 + 1 + 1 + 1 + 2, with 1_1 in there twice.
    EXPECT_EQ(story.Levels().size(), 7U);
    const ROOT_Episode& first = *story.Episodes()[0];
    std::vector<std::pair<int, std::size_t>> packs;
    for (const ROOT_LevelsPack* pack : first.Packs()) packs.emplace_back(pack->ID, pack->Levels.size());
    EXPECT_THAT(packs, ElementsAre(std::pair(2, 4U), std::pair(3, 1U), std::pair(5, 1U)));
    // Of the two entries for 1_1 the lookup gives the first.
    EXPECT_EQ(story.GetLevelFromId("1_1"), &story.FirstLevel());
    EXPECT_EQ(&story.GetLevelFromId("2_1")->Chapter(), story.GetChapterFromId("c2"));
    EXPECT_FALSE(story.DoesLevelExist("1_9"));
    ROOT_Level* level = nullptr;
    EXPECT_FALSE(story.TryGetLastUnlockedLevelOnLocationBeforeGiven("", "1_9", level));
}

/// Runs a document's loading to its end.
class Loader : public engine::Component {
    DESCRIBED(Loader, engine::Component)
};
DESCRIBE(Loader) {}

TEST_F(StoryTablesTest, TheMainDocumentLoadsWhatItCan) {
    const engine::Content content;
    content.Write("Sheets/main/Spreadsheets", R"({"values": [["#id", "#value"], ["TM_Config", "teahouse"]]})");
    // The header lacks "#type", so this table is found but refused, whereas Navbars and Resources
    // have no file at all. Both cases are reported, and the document still counts as loaded.
    content.Write("Sheets/main/Locations", R"({"values": [["#scene", "#gameplayDocument", "#storyDocument"]]})");
    content.Write("Sheets/main/MasterValues",
                  R"({"values": [["#id", "#value"], ["star1CurrencyReward%virtual_currency", "10"]]})");
    content.Write("Sheets/main/StoryLevels", R"({"values": [["#level", "#number", "#S1"], ["1_1", "1", "100"]]})");
    // This table cannot be loaded either, but that is not reported until the config asks players
    // to choose a character further down.
    content.Write("Sheets/main/Characters", R"({"values": [["#id"]]})");
    auto& config = engine::Object::Create("config").Add<ROOT_MainConfig>();
    config.mainSpreadSheetId = "main";
    config.debugMode = true;
    LoadedTables::Config = &config;
    auto& loader = engine::Object::Create("loader").Add<Loader>();

    const auto main = std::make_shared<ROOT_MainSpreadSheet>("main");
    // Start runs the loading to its end here: the results are read without a step of the world.
    loader.Start(main->Load());
    EXPECT_TRUE(main->IsLoaded);
    EXPECT_THAT(TakeMistakes(),
                ElementsAre(HasSubstr("MainSpreadSheet/Locations | Row: 2  : Missing column \"#type\""),
                            "MainSpreadSheet/Locations : Could not be loaded!",
                            "MainSpreadSheet/Navbars : Could not be loaded!",
                            "MainSpreadSheet/Resources : Could not be loaded!"));
    std::string id;
    EXPECT_TRUE(main->TryGetSpreadSheetId("TM_Config", id) && id == "teahouse");
    EXPECT_FALSE(main->TryGetSpreadSheetId("M3_Config", id));
    int reward = 0;
    // Index 0 leads to star1CurrencyReward, which is 10. There is no row for a second star, so
    // index 1 is refused.
    EXPECT_TRUE(main->TryGetVirtualCurrencyRewardForIndex("1_1", 0, reward) && reward == 10);
    EXPECT_FALSE(main->TryGetVirtualCurrencyRewardForIndex("1_1", 1, reward));
    EXPECT_FALSE(main->charactersSheet);

    config.firstGameLaunchAction = FirstGameLaunchActionEnum::ChooseCharacter;
    loader.Start(main->Load());
    EXPECT_THAT(TakeMistakes(), testing::Contains("MainSpreadSheet/Characters : Could not be loaded!"));
    // A blank id counts as not set: the document stays unloaded, with a single report.
    const auto nameless = std::make_shared<ROOT_MainSpreadSheet>(" ");
    loader.Start(nameless->Load());
    EXPECT_FALSE(nameless->IsLoaded);
    EXPECT_THAT(TakeMistakes(), ElementsAre("MainSpreadSheet : SpreadSheet ID not set."));
}

// Hands the level "1" to tables that are made for one, so that they can be made without arguments.
template <class Table>
struct FirstLevel : Table {
    FirstLevel() : Table("1") {}
};

struct FirstBoard : BoardLevelDataSheet {
    void SetLevelDataObject() override { BoardLevelData = std::make_shared<BoardLevelSheetData>(7, 6); }
};

/// Whatever happens to a file, its table is there or somebody is told why not.
TEST_F(StoryTablesTest, TheGamesOwnTablesStandAnyDamage) {
    const std::vector<std::pair<std::string, bool (*)(const std::string&)>> tables{
        {"main/Locations", CanLoad<LocationsSheet>},
        {"main/MasterValues", CanLoad<MasterValuesSheet>},
        {"main/Navbars", CanLoad<ROOT_NavbarSheet>},
        {"main/Resources", CanLoad<ROOT_ResourcesSheet>},
        {"main/StoryLevels", CanLoad<ROOT_StoryLevelsSheet>},
        {"time_management/Balance", CanLoad<BalanceSheet>},
        {"teahouse/Levels", CanLoad<ROOT_LevelsSheet>},
        {"teahouse/Orders", CanLoad<FirstLevel<ROOT_ChanceSheet>>},
        {"teahouse/LevelModifiers", CanLoad<FirstLevel<ROOT_LevelModifiersSheet>>},
        {"fishmarket/LevelSettings", CanLoad<FirstLevel<ROOT_LevelSettings>>},
        {"fishmarket/1", CanLoad<FirstBoard>},
    };
    // JSON's own signs break the structure, the other characters break values, and the byte C3
    // opens a UTF-8 character that needs a second byte after it.
    constexpr std::string_view damage = "\"[],:{}\\0-9 x\xC3\n";
    // The fixed seed repeats the same damage in each run, so a failure can be reproduced.
    engine::Random random(7);
    engine::Log::SetConsoleLevel(static_cast<engine::Log::Level>(3));  // there will be many mistakes
    for (const auto& [name, canLoad] : tables) {
        const std::string whole = engine::ReadFile("content/Sheets/" + name + ".json").value_or("");
        // The undamaged file must load without a report, or the rounds below would prove nothing.
        EXPECT_TRUE(canLoad(whole)) << name;
        EXPECT_THAT(TakeMistakes(), IsEmpty()) << name;
        for (int i = 0; i < 500; ++i) {
            std::string text = whole;
            for (int changes = random.Between(1, 3); changes > 0; --changes) {
                // About four changes in five take out one character, the rest a piece of varying
                // length. replace stops at the end of the text by itself, and as it puts one
                // character in each time, the text cannot become empty and there is still a
                // position to choose.
                const int length = random.Chance(0.2F) ? random.Below(200) : 1;
                text.replace(static_cast<std::size_t>(random.Below(static_cast<int>(text.size()))),
                             static_cast<std::size_t>(length), 1, random.Pick(damage));
            }
            EXPECT_TRUE(canLoad(text) || !mistakes.lines.empty()) << text;
            // Reports must go before the next round, or an old one would excuse a table that fails
            // in silence.
            TakeMistakes();
        }
    }
    engine::Log::SetConsoleLevel(engine::Log::Level::Info);
}

TEST_F(StoryTablesTest, FlagsAndConditionsAllowOrRefuse) {
    auto& scenes = engine::Object::Create("scenes").Add<ROOT_ScenesManager>();
    auto& flags = engine::Object::Create("flags").Add<ROOT_FeaturesFlagsManager>();
    int acted = 0;
    const auto act = [&acted] { ++acted; };
    // Without a pack the manager does not stand in the way, and act runs for the first time.
    EXPECT_TRUE(flags.CheckConditions("collectibles", act));  // there is no pack yet

    const engine::Content content;
    content.Write("Pack", R"({"class": "FeaturesFlagsPack", "uiElementList": ["", "Never", "Collectibles"]})");
    content.Write("Never", R"({"class": "FeatureFlag", "uiElementName": "shop",
        "conditionsList": ["RequiredLevelComplete", "AlwaysDisable"]})");
    content.Write("Collectibles", R"({"class": "CollectiblesFlag", "uiElementName": "collectibles",
        "conditionsList": ["EnabledByConfig"]})");
    engine::Object::Create("base").Add<ROOT_BaseSceneConfig>().featuresFlagPack =
        engine::Assets::Load<FeaturesFlagsPack>("Pack");
    scenes.IsConfigSceneLoaded = true;
    world.Step();
    EXPECT_FALSE(flags.CheckConditions("shop", act));
    // The constant counts at the moment of the check, so switching it changes the answer without
    // loading the pack again.
    CONSTANTS::IF_ENABLE_COLLECTIBLES = false;
    EXPECT_FALSE(flags.CheckConditions("collectibles", act));
    CONSTANTS::IF_ENABLE_COLLECTIBLES = true;
    EXPECT_TRUE(flags.CheckConditions("collectibles", act));
    CONSTANTS::IF_ENABLE_COLLECTIBLES = false;
    EXPECT_EQ(acted, 2);

    auto& button = engine::Object::Create("button").Add<EventHandler>();
    button._action.Connect(act);
    // shop is refused as before, and collectibles because the constant is false again. The empty
    // name asks for no flag, so acted goes from 2 to 3.
    for (const char* const element : {"shop", "collectibles", ""}) {
        button.uiElementName = element;
        button.OnTriggerEvent();
    }
    EXPECT_EQ(acted, 3);

    content.Write("Level", R"({"class": "RequiredLevelCondition", "level": "1_1"})");
    content.Write("None", R"({"class": "ConfigConditionsCollection", "conditions": [""]})");
    content.Write("All", R"({"class": "ConfigConditionsCollection", "conditions": ["None", "Level"]})");
    // An empty entry does not hinder a collection, so None holds. All needs both of its
    // conditions, and Level fails, so All fails too.
    EXPECT_TRUE(*engine::Assets::Load<ConfigCondition>("None"));
    EXPECT_FALSE(*engine::Assets::Load<ConfigCondition>("All"));  // no level is played
}

TEST_F(StoryTablesTest, TheLogViewersSettingsOutliveTheGame) {
    DebugLogPopupSettings settings;
    settings.showWarnings = false;
    settings.Save(false);
    DebugLogPopupSettings next;
    // A second object reads the file back, so the changed value has gone through the disk, while
    // showCodeLogs was left alone and stays true.
    next.Load();
    EXPECT_FALSE(next.showWarnings);
    EXPECT_TRUE(next.showCodeLogs);
    std::filesystem::remove(DebugLogPopupSettings::SavePath());
}

}  // namespace
}  // namespace Root
