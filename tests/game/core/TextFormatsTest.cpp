/*
 * Checks how text is turned into values and back: enumerations, language names, object names,
 * numbers, dates and amounts. Input that cannot be read gives a fixed fallback, which differs by
 * function: the language en, zero, the current time or no value. The tests thus pair good
 * spellings with broken ones and expect the fallback exactly.
 */
#include <gtest/gtest.h>

#include "engine/scene/Object.h"
#include "engine/scene/World.h"
#include "game/core/FUNCTIONS.h"
#include "game/core/ROOT_TimeManager.h"
#include "game/core/StringExtension.h"

namespace Root {
namespace {

TEST(TextFormatsTest, ReadsEnumerations) {
    using enum CONSTANTS::SupportedLanguages;
    CONSTANTS::SupportedLanguages language{};
    // Spaces around the name and its case are ignored.
    EXPECT_TRUE(FUNCTIONS::TryParseStringToEnum(" ZHHANT ", language));
    EXPECT_EQ(language, zhHant);
    // A number is taken as it stands, even without an enumerator of that value.
    EXPECT_TRUE(FUNCTIONS::TryParseStringToEnum("99", language));
    EXPECT_EQ(static_cast<int>(language), 99);
    // A failed reading overwrites the variable with en, here the 99 from before. A list of names
    // is refused, and so is a number too large for the type.
    for (const char* const broken : {"", "xx", "pl, de", "99999999999"}) {
        EXPECT_FALSE(FUNCTIONS::TryParseStringToEnum(broken, language)) << broken;
        EXPECT_EQ(language, en);
    }
}

TEST(TextFormatsTest, KnowsLanguagesByName) {
    using enum CONSTANTS::SupportedLanguages;
    EXPECT_EQ(FUNCTIONS::GetLanguageName(tr), "tr");
    EXPECT_EQ(FUNCTIONS::GetLanguageByName("zh-Hant"), zhHant);
    // The name is the one with the hyphen; the spelling of the enumerator is unknown here and
    // falls back to en.
    EXPECT_EQ(FUNCTIONS::GetLanguageByName("zhHant"), en);
}

TEST(TextFormatsTest, CopiesGetNamesOfTheirOwn) {
    engine::World world;
    engine::Object& one = engine::Object::Create("Anna_happy7");
    engine::Object& other = one.Copy();
    // A name that was not customised comes back unchanged.
    EXPECT_EQ(FUNCTIONS::GetDecustomisedName(one), "Anna_happy7");
    FUNCTIONS::CustomizeName(one);
    // A given name replaces the one the copy had, so "Ben" is what remains after the custom part
    // is taken off.
    FUNCTIONS::CustomizeName(other, "Ben");
    EXPECT_NE(one.Name(), "Anna_happy7");
    EXPECT_EQ(FUNCTIONS::GetDecustomisedName(one), "Anna_happy7");
    EXPECT_EQ(FUNCTIONS::GetDecustomisedName(other), "Ben");
    one.Destroy();
    EXPECT_EQ(FUNCTIONS::GetID(&one), "");
    std::string prefab;
    // The prefab is the part before the underscore. On failure the output is emptied, so the
    // "Anna" from before does not linger.
    EXPECT_TRUE(FUNCTIONS::TryGetActorPrefabName("Anna_happy7", prefab));
    EXPECT_EQ(prefab, "Anna");
    EXPECT_FALSE(FUNCTIONS::TryGetActorPrefabName("", prefab));
    EXPECT_EQ(prefab, "");
}

// With two kinds of separator the last one is the decimal: "1.234,5" is 1234.5. A single one is
// decimal too, while a repeated one only groups, as in "1.000.000". Brackets or a minus at the end
// make the number negative, and a currency sign is skipped. Text that is no number gives 0, as
// does one beyond the range of float, such as 1e50.
TEST(StringExtensionTest, ReadsNumbersWithEitherSeparator) {
    const std::pair<const char*, float> cases[] = {{"1,5", 1.5F},
                                                   {"1.234,5", 1234.5F},
                                                   {"1,234.5", 1234.5F},
                                                   {"1.000.000", 1000},
                                                   {"2e3", 2000},
                                                   {" (5) ", -5},
                                                   {"5-", -5},
                                                   {"+ 7", 7},
                                                   {"-¤3", -3},
                                                   {"2e-1", 0.2F},
                                                   {".5", 0.5F},
                                                   {"abc", 0},
                                                   {"", 0},
                                                   {"--5", 0},
                                                   {"(5", 0},
                                                   {"5 6", 0},
                                                   {"5%", 0},
                                                   {"1e50", 0},
                                                   {"infinity", 0}};
    for (const auto& [text, value] : cases)
        EXPECT_FLOAT_EQ(StringExtension::TryExtractingFloatFromString(text), value) << text;
}

TEST(StringExtensionTest, DatesReadTheSameEverywhere) {
    using namespace std::chrono;
    engine::World world;
    auto& clock = engine::Object::Create("time").Add<ROOT_TimeManager>();
    // Whole seconds, since the text of a date holds nothing finer and would not read back equal.
    clock.TestDateNow("2026-12-24 18:30:00");
    const auto now = clock.CurrentDateTime();
    const auto date = local_days(2024y / 3 / 5) + 14h + 7min + 9s;
    // The month comes first: the fifth of March is 03/05.
    EXPECT_EQ(StringExtension::ConvertToSlotString(date), "03/05/2024 14:07:09");
    EXPECT_EQ(StringExtension::TryExtractingDateFromSlotString("03/05/2024 14:07:09"), date);
    const std::string later = StringExtension::ConvertToSlotString(now + 1h);
    // A date in the future is cut back to now unless the second argument is false.
    EXPECT_EQ(StringExtension::TryExtractingDateFromSlotString(later), now);
    EXPECT_EQ(StringExtension::TryExtractingDateFromSlotString(later, false), now + 1h);
    // A day that does not exist and text after the date are refused as well.
    for (const char* const broken : {"", "soon", "02/31/2024 10:00:00", "03/05/2024 14:07:09 or so"})
        EXPECT_EQ(StringExtension::TryExtractingDateFromSlotString(broken), now) << broken;
}

TEST(StringExtensionTest, CapitalsAreCharacters) {
    EXPECT_EQ(StringExtension::ToFirstUppercase("hELLO"), "Hello");
    // The first letter takes two bytes in UTF-8, so changing the case of the first byte would not
    // do. The rest is made small.
    EXPECT_EQ(StringExtension::ToFirstUppercase("éCOLE"), "École");
    EXPECT_EQ(StringExtension::ToFirstUppercase(""), "");
}

TEST(StringExtensionTest, AmountsAreReadAsTheyAreShown) {
    // Groups of three are divided by a narrow space that does not break, U+202F. The last amount
    // is the largest that 32 bits hold.
    const std::pair<std::uint32_t, std::string> amounts[] = {{0, "0"},
                                                             {999, "999"},
                                                             {1000, "1\u202F000"},
                                                             {12480, "12\u202F480"},
                                                             {4294967295, "4\u202F294\u202F967\u202F295"}};
    for (const auto& [amount, text] : amounts) {
        EXPECT_EQ(StringExtension::FromAmount(amount), text);
        EXPECT_EQ(StringExtension::ToAmount(text), amount);
    }
    EXPECT_EQ(StringExtension::ToAmount("12480"), 12480U);
    // One more than the largest amount gives no value instead of wrapping round to 0.
    EXPECT_EQ(StringExtension::ToAmount("4294967296"), std::nullopt);
}

}  // namespace
}  // namespace Root
