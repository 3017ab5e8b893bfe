/*
 * Pins down the edges of colours, random numbers and angles: which texts are colours, that a seed
 * repeats its run, and where ranges begin and end.
 */
#include <gmock/gmock.h>

#include <optional>
#include <vector>

#include "engine/base/Color.h"
#include "engine/base/Math.h"
#include "engine/base/Random.h"

namespace engine {
namespace {

TEST(ColorTest, ReadsWhatDesignersAndTextsWrite) {
    // In the short form a digit counts twice, F as FF; 80 is 128 of 255. The text with the minus
    // has the right length, but a sign is no digit.
    const std::pair<const char*, std::optional<Color>> cases[] = {
        {"#F00", Color{1, 0, 0, 1}},
        {"#ff8000", Color{1, 128 / 255.0F, 0, 1}},
        {"#00000080", Color{0, 0, 0, 128 / 255.0F}},
        {"white", Color{1, 1, 1, 1}},
        {"clear", Color{0, 0, 0, 0}},
        {"", std::nullopt},
        {"#", std::nullopt},
        {"#F0", std::nullopt},
        {"#GG0000", std::nullopt},
        {"#-12345", std::nullopt},
        {"#1234567", std::nullopt},
        {"#123456789", std::nullopt},
        {"FF0000", std::nullopt},
        {"harbour", std::nullopt},
    };
    for (const auto& [text, color] : cases) EXPECT_EQ(Color::Parse(text), color) << text;
    for (const char* text : {"#0B2630", "#0B2630AA"}) EXPECT_EQ(Color::Parse(text)->ToText(), text);
}

TEST(RandomTest, ASeedAlwaysGivesTheSameRun) {
    Random random(12);
    std::vector<int> draws;
    for (int i = 0; i < 8; ++i) draws.push_back(random.Between(1, 6));
    EXPECT_THAT(draws, testing::ElementsAre(2, 4, 2, 5, 5, 4, 2, 1)) << "levels were balanced with these";

    const auto shuffled = [&random] {
        std::vector<int> cards{1, 2, 3, 4, 5, 6, 7, 8};
        random.Shuffle(cards);
        return cards;
    };
    random.Seed(5);
    const auto first = shuffled();
    // The second shuffle carries on from where the first left the generator.
    EXPECT_NE(shuffled(), first);
    random.Seed(5);
    EXPECT_EQ(shuffled(), first);
}

TEST(RandomTest, DrawsStayWithinTheirLimitsAndReachThem) {
    Random random;
    std::vector<int> counts(6);
    for (int i = 0; i < 6000; ++i) ++counts.at(static_cast<std::size_t>(random.Between(10, 15) - 10));
    // About 1000 of each are expected, with a deviation of some 29, so the limits are five
    // deviations away. A draw below 10 would become a huge index, for which at() throws.
    EXPECT_THAT(counts, testing::Each(testing::AllOf(testing::Gt(850), testing::Lt(1150))));
    EXPECT_EQ(random.Below(0), 0);

    // The first draw of this seed is so near to 1 that it rounds to it.
    EXPECT_TRUE(Random(3138459).Chance(1));
    EXPECT_FALSE(random.Chance(0));
}

TEST(MathTest, WhatRepeatsNeverReachesItsLength) {
    EXPECT_EQ(Repeat(-30, 360), 330);
    // As a float, 360 - 1e-9 rounds to 360, which is outside the range, so 0 has to come out.
    EXPECT_EQ(Repeat(-1e-9F, 360), 0);
    // The shorter way round, with its sign: from 350 to 10 is 20 forward, not 340 back.
    EXPECT_EQ(AngleBetween(350, 10), 20);
    EXPECT_EQ(AngleBetween(10, 350), -20);
}

}  // namespace
}  // namespace engine
