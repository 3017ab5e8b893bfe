/*
 * Checks how the command line becomes options and which addresses the app agrees to open. Parse
 * builds the arguments as main would get them; a refused command line gives no options at all,
 * while a refused address is logged.
 */
#include <gmock/gmock.h>

#include "engine/app/App.h"
#include "tests/Mistakes.h"

namespace engine {
namespace {

std::optional<AppOptions> Parse(std::vector<std::string> words) {
    // The first place belongs to the program's own name, which isn't looked at here. The others
    // point into "words", a copy that lives until Parse returns.
    std::vector<char*> pointers{nullptr};
    for (std::string& word : words) pointers.push_back(word.data());
    return AppOptions::Parse(static_cast<int>(pointers.size()), pointers.data());
}

TEST(AppTest, TheCommandLineIsUnderstoodOrRefused) {
    const auto options = Parse({"--size", "1366x1024", "--seed", "7", "--content", "mine", "--content", "theirs",
                                "--level", "1_2", "--drive", "--data", "saves", "--cache", "art"});
    ASSERT_TRUE(options);
    EXPECT_EQ(std::pair(options->width, options->height), std::pair(1366, 1024));
    EXPECT_EQ(options->seed, 7U);
    EXPECT_THAT(options->content, testing::ElementsAre("mine", "theirs"));
    EXPECT_EQ(options->level, "1_2");
    // No --debug was given: the level alone switches it on.
    EXPECT_TRUE(options->isDriven && options->isDebug) << "developers start with a level";
    EXPECT_FALSE(options->hasTools) << "which scripts play without anything over it";
    EXPECT_EQ(options->data, "saves");
    EXPECT_EQ(options->cache, "art");
    // The default holds only if no folder is named: above, "mine" and "theirs" take its place
    // instead of joining it.
    EXPECT_THAT(Parse({})->content, testing::ElementsAre("content"));
    EXPECT_FALSE(Parse({})->isDebug || Parse({})->hasTools);
    EXPECT_TRUE(Parse({"--debug"})->isDebug && Parse({"--debug"})->hasTools);
    EXPECT_TRUE(Parse({"--scene", "1_teahouse"})->isDebug) << "it leads to one of its levels";

    // In turn: a size without a height, a width of 0, a seed that is no number, an option without
    // its value, an empty level and an unknown option.
    const std::vector<std::string> senseless[]{{"--size", "1366"}, {"--size", "0x5"}, {"--seed", "x"},
                                               {"--seed"},         {"--level", ""},   {"--colour", "red"}};
    for (const auto& words : senseless) EXPECT_FALSE(Parse(words)) << words.front();
}

TEST(AppTest, OnlyPagesAndLettersAreOpened) {
    const Mistakes mistakes;
    for (const char* address : {"", "file:///etc/passwd", "--version", "teahouse", "javascript:alert(1)"})
        EXPECT_FALSE(App::OpenAddress(address)) << address;
    // One line for each refused address, the empty one included.
    EXPECT_EQ(mistakes.lines.size(), 5U);
}

}  // namespace
}  // namespace engine
