/*
 * Checks the text helpers at their limits: counting and cutting by character, replacing malformed
 * UTF-8, reading numbers and splitting lists.
 */
#include <gmock/gmock.h>

#include "engine/base/Text.h"

namespace engine::text {
namespace {

using testing::ElementsAre;

TEST(PlainTextTest, CountsCharactersNotBytes) {
    const std::string greeting = "Grüße, 灯台 🏮!";
    EXPECT_EQ(Length(greeting), 12U);
    // Seven characters come before it, but nine bytes, since ü and ß take two each.
    EXPECT_EQ(Part(greeting, 7, 2), "灯台");
    EXPECT_EQ(Part(greeting, 10), "🏮!");
    EXPECT_EQ(Part(greeting, 99, 5), "");
    EXPECT_EQ(Encode(Decode(greeting)), greeting);
    EXPECT_EQ(Upper("Ёлка, ångström"), "ЁЛКА, ÅNGSTRÖM");
    EXPECT_EQ(Lower("ЁЛКА, ÅNGSTRÖM"), "ёлка, ångström");
}

TEST(PlainTextTest, BrokenTextBecomesReadableInsteadOfHarmful) {
    const std::string cut = "lantern \xF0\x9F\x8F";
    const std::string stray = "\x80 quay";
    // The length is given because the zero byte would otherwise end the string after its first
    // letter.
    const std::string zero("a\0b", 3);
    // The last two are an overlong form of a slash and an encoded surrogate, which UTF-8 forbids.
    for (const std::string& broken : {cut, stray, zero, std::string("\xC0\xAF"), std::string("\xED\xA0\x80")}) {
        const std::string valid = Valid(broken);
        EXPECT_THAT(valid, testing::HasSubstr("\uFFFD"));
        EXPECT_EQ(Valid(valid), valid);
        EXPECT_EQ(Encode(Decode(broken)), valid);
        EXPECT_EQ(Part(broken, 0, 1) + Part(broken, 1), Part(broken, 0)) << "nothing is lost or doubled";
    }
    EXPECT_EQ(Valid(cut).substr(0, 8), "lantern ");
    // A surrogate and a number past the last code point, 0x10FFFF, become one replacement
    // character each.
    EXPECT_EQ(Encode(std::u32string{U'a', 0xD800, 0x110000}), "a\uFFFD\uFFFD");
}

TEST(PlainTextTest, NumbersAreWholeTextsWithAPoint) {
    EXPECT_EQ(ToFloat(" +2.50\t"), 2.5F);
    EXPECT_EQ(ToFloat("-1e3"), -1000.0F);
    EXPECT_EQ(ToInteger("-9223372036854775808"), INT64_MIN);
    // 1e99 is well written but too large for a float, and it must not turn into infinity.
    for (const char* text : {"", " ", "+", "2,5", "2.5 coins", "nan", "inf", "1e99", "+-5"}) {
        EXPECT_EQ(ToFloat(text), std::nullopt) << text;
        EXPECT_EQ(ToInteger(text), std::nullopt) << text;
    }
    // One more than the largest signed 64-bit integer.
    EXPECT_EQ(ToInteger("9223372036854775808"), std::nullopt);
    EXPECT_EQ(ToInteger("2.0"), std::nullopt);
    for (const float value : {0.1F, -7.0F, 1e20F, 1.0F / 3}) EXPECT_EQ(ToFloat(FromFloat(value)), value);
}

TEST(PlainTextTest, ListsKeepEmptyPieces) {
    // Three separators make four pieces, and an empty text still makes one.
    EXPECT_THAT(Split("a;;b;", ';'), ElementsAre("a", "", "b", ""));
    EXPECT_THAT(Split("", ';'), ElementsAre(""));
    EXPECT_TRUE(Contains("tea;cake", ';', "cake"));
    EXPECT_FALSE(Contains("tea;cakes", ';', "cake"));
}

}  // namespace
}  // namespace engine::text
