/*
 * Checks how an id becomes the text on the screen and how a chosen language reaches texts, fonts
 * and listeners. One test gives ROOT_LangManager its dictionaries by hand; the other starts from
 * files and a stored choice and lets ROOT_LanguageManager bring them in, which needs steps of the
 * world before results can be read. Both change settings in CONSTANTS that outlast a test, and
 * each puts some of them back at its end.
 */
#include <gmock/gmock.h>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/scene/World.h"
#include "engine/storage/Preferences.h"
#include "game/core/FUNCTIONS.h"
#include "game/core/ROOT_EventManager.h"
#include "game/data/LanguageConfig.h"
#include "game/data/ROOT_ConfigManager.h"
#include "game/data/ROOT_LangManager.h"
#include "game/data/ROOT_LanguageManager.h"
#include "game/data/sheets/DictionarySheet.h"
#include "game/debug/ROOT_DebugManager.h"
#include "game/flow/ROOT_MainManager.h"
#include "game/platform/ROOT_AssetsManager.h"
#include "game/ui/ROOT_LanguageFontHandler.h"
#include "tests/Content.h"

namespace Root {
namespace {

using Languages = CONSTANTS::SupportedLanguages;

TEST(LangManagerTest, TextsAreFoundByIdWithWhatTheyStandForNow) {
    engine::World world;
    CONSTANTS::IF_SHOW_MISSING_TRANSLATION = true;
    CONSTANTS::MISSING_TRANSLATION_SIGN = "#";
    CONSTANTS::SET_IF_DEBUG_MODE(true);
    CONSTANTS::LOG_FILE_NAME = "texts.csv";
    auto& texts = engine::Object::Create("texts").Add<ROOT_LangManager>();
    EXPECT_EQ(texts["tea"], "#tea#");
    // With no dictionaries yet, a condition in the id itself is worked out, and the branch it
    // picks is marked as missing. Once they are set, such an id is looked up as it stands, as the
    // cases below show.
    EXPECT_EQ(texts["FLAG_TAP ? tea : cup"], "#tea#");

    const auto own = std::make_shared<DictionarySheet>();
    const auto common = std::make_shared<DictionarySheet>();
    for (const auto& [id, text] :
         std::vector<std::pair<std::string, std::string>>{{"tea", "Tea"},
                                                          {"", "a text that lost its id"},
                                                          {"start", "FLAG_PC ? click : tap"},
                                                          {"tap", "FLAG_MOBILE ? tea : click"},
                                                          {"circle", "FLAG_TAP ? circle : circle"},
                                                          {"tags", "[tea] for [größe], [not a tag], [open"},
                                                          {"wrong", "FLAG_MOON ? tea : tap"},
                                                          {"short", "FLAG_TAP ? tea"}})
        own->Rows[id] = text;
    // Both dictionaries know tea, and "Tea" is expected: the own one goes first, while ok shows
    // that the common one fills gaps.
    common->Rows["tea"] = "Common tea";
    common->Rows["ok"] = "OK";
    texts.Translations = own;
    texts.CommonTranslations = common;
    // start goes through two conditions: FLAG_PC fails and leads to tap, where FLAG_MOBILE holds
    // and leads to tea. circle leads back to itself and has to end as missing instead of running
    // on. In tags the brackets go from single words, also from one with letters outside ASCII, but
    // the words are not translated.
    const std::vector<std::pair<std::string, std::string>> cases{
        {" tea\n", "Tea"},
        {"ok", "OK"},
        {"  ", ""},
        {"nobody", "#nobody#"},
        {"FLAG_TAP ? tea : ok", "#FLAG_TAP ? tea : ok#"},
        {"start", "Tea"},
        {"circle", "#circle#"},
        {"tags", "tea for größe, [not a tag], [open"},
        {"wrong", "#ERROR: UNKNOWN FLAG#"},
        {"short", "#ERROR: INVALID LENGTH WHILE PARSING FLAG#"},
    };
    for (const auto& [id, text] : cases) EXPECT_EQ(texts[id], text) << id;
    // The new text contains the old one, so what was put in must not be searched again. An empty
    // search text changes nothing.
    EXPECT_EQ(texts.ReplaceInTranslation("tea", "T", "TT"), "TTea");
    EXPECT_EQ(texts.ReplaceInTranslation("tea", "", "x"), "Tea");
    CONSTANTS::SET_IF_DEBUG_MODE(false);
}

/// Counts how often its letters were changed.
class FontHandler : public ROOT_LanguageFontHandler {
    DESCRIBED(FontHandler, ROOT_LanguageFontHandler)
public:
    std::vector<Languages> changes;
    void ChangeFont(Languages language) override { changes.push_back(language); }
};
DESCRIBE(FontHandler) {}

TEST(LanguageManagerTest, AChosenLanguageBringsItsTextsAndLetters) {
    const engine::Content content;
    // Each text names its language, so the result shows which file was read.
    for (const std::string language : {"en", "de", "ja"})
        content.Write("Sheets/own/" + language,
                      R"({"values": [["#id", "#value"], ["tea", "tea in )" + language + R"("]]})");
    content.Write("Sheets/common/en", R"({"values": [["#id", "#value"], ["ok", "OK"]]})");
    engine::World world;
    CONSTANTS::SET_LANGUAGE(Languages::en);  // whatever an earlier test has chosen
    auto& game = engine::Object::Create("game");
    auto& languages = game.Add<LanguageConfig>();
    languages.langDocument = "own";
    languages.commonLangDocument = "common";
    languages.defaultLanguage = Languages::de;
    languages.languageFonts = {{Languages::ja, "Noto Sans CJK JP"}};
    game.Add<ROOT_ConfigManager>().LanguageConfig = &languages;
    game.Add<ROOT_DebugManager>();
    game.Add<ROOT_AssetsManager>();
    game.Add<ROOT_MainManager>().SetEnabled(false);  // without its start
    auto& hub = game.Add<ROOT_EventManager>();
    auto& texts = game.Add<ROOT_LangManager>();
    auto& manager = game.Add<ROOT_LanguageManager>();
    auto& letters = game.Add<FontHandler>();
    std::vector<std::pair<Languages, Languages>> changes;
    hub.LanguageChanged.Connect([&](Languages before, Languages now) { changes.emplace_back(before, now); });
    const auto settle = [&world] {
        for (int i = 0; i < 5; ++i) world.Step();
    };

    // An unknown stored name falls back to defaultLanguage, so de is expected.
    engine::Preferences::SetText(CONSTANTS::LANGUAGE_KEY, "Klingon");
    manager.Init();
    manager.RegisterFontHandler(&letters);
    // The second registration must not count: letters.changes below has each language once.
    manager.RegisterFontHandler(&letters);
    EXPECT_TRUE(texts.isReloadingLanguage);
    // Init returns with the loading unfinished; these steps complete it.
    settle();
    EXPECT_FALSE(texts.isReloadingLanguage);
    EXPECT_EQ(texts["tea"], "tea in de");

    CONSTANTS::SET_LANGUAGE(Languages::en);
    // No step lies between the two choices, so nobody hears of a change to en; it shows up just as
    // the language before ja.
    CONSTANTS::SET_LANGUAGE(Languages::ja);
    settle();
    EXPECT_EQ(texts.CurrentLanguage, "ja");
    EXPECT_EQ(texts["tea"], "tea in ja");
    EXPECT_EQ(manager.LanguageFont, "Noto Sans CJK JP");
    EXPECT_THAT(letters.changes, testing::ElementsAre(Languages::de, Languages::ja));
    EXPECT_THAT(changes, testing::ElementsAre(std::pair(Languages::en, Languages::de),
                                              std::pair(Languages::en, Languages::ja)));
    EXPECT_EQ(FUNCTIONS::GetLanguageByName("zh-Hant"), Languages::zhHant);
    // Names are matched in their written form, zh-Hant; the enumerator's spelling is unknown and
    // yields the default.
    EXPECT_EQ(FUNCTIONS::GetLanguageByName("zhHant"), Languages::de);
    CONSTANTS::SET_LANGUAGE(Languages::en);
    engine::Preferences::DeleteAll();
}

}  // namespace
}  // namespace Root
