/*
 * Checks two rules of TryParseJson: how it treats names given twice, and how deep a text may nest.
 */
#include <string>

#include <gtest/gtest.h>

#include "engine/data/Json.h"

namespace engine {
namespace {

TEST(JsonTest, WhatStandsTwiceIsToldAndTheLastOneCountsWhereverItLies) {
    std::string mistake;
    const auto json =
        TryParseJson(R"({ "a": 1, "b": [ [], { "k": 2, "l": {}, "k": { "m": [3] } } ], "a": 4 })", &mistake);
    ASSERT_TRUE(json);
    // A repeated name keeps the place of its last value, so a comes after b.
    EXPECT_EQ(json->dump(), R"({"b":[[],{"l":{},"k":{"m":[3]}}],"a":4})");
    // k stands twice as well, further in, yet the one message names a.
    EXPECT_EQ(mistake, "'a' stands twice in the same place; the last one counts");
}

TEST(JsonTest, ATextMayNestDeepButNotWithoutEnd) {
    const auto nested = [](std::size_t depth) { return std::string(depth, '[') + std::string(depth, ']'); };
    EXPECT_TRUE(TryParseJson(nested(500)));
    EXPECT_FALSE(TryParseJson(nested(501)));
}

}  // namespace
}  // namespace engine
