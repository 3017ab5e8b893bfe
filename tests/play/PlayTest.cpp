#include <sys/wait.h>

#include <cstdlib>
#include <filesystem>
#include <map>

#include <fmt/format.h>
#include <gmock/gmock.h>

#include "engine/storage/Files.h"

/// The scripts in the folders beside this file play the game, those in `duels` the game of duels, and those in
/// `gallery`, `trial`, `fair` and `publisher` what belongs to the tests, each in a folder of its own that takes its
/// pictures. The first line of a script may hold options for the program: "# --level 3_1".

namespace engine {
namespace {

namespace fs = std::filesystem;

/// As "game/title".
std::vector<std::string> Scripts() {
    std::vector<std::string> names;
    for (const auto& entry : fs::recursive_directory_iterator("tests/play"))
        if (const fs::path& file = entry.path(); file.extension() == ".drive")
            names.push_back(fmt::format("{}/{}", file.parent_path().filename().string(), file.stem().string()));
    std::ranges::sort(names);
    return names;
}

/// What plays the scripts of a folder in place of the game, and the content that it has besides, the nearest last.
struct Own {
    const char* program;
    std::vector<const char*> contents;
};
const std::map<std::string, Own> owns{{"gallery", {"gallery", {"tests/gallery/content"}}},
                                      {"trial", {"trial", {"tests/game/genre/content"}}},
                                      {"fair", {"trial", {"tests/game/genre/content", "tests/game/fair/content"}}},
                                      {"duels", {"lantern-quay", {"duels"}}},
                                      {"publisher", {"lantern-quay", {"tests/game/publisher/content"}}}};

class PlayTest : public testing::Test {
protected:
    /// Everything that a run leaves behind, by file name; the answers and what was logged too.
    std::map<std::string, std::string> Play(const std::string& script, const std::string& options = "",
                                            const fs::path& shipped = "content") {
        const std::string test = testing::UnitTest::GetInstance()->current_test_info()->name();
        const fs::path folder = fs::path(testing::TempDir()) / fmt::format("{}-{}", test, ++runs);
        fs::create_directories(folder);
        const fs::path home = fs::current_path();
        const std::string folderOfScript = script.substr(0, script.find('/'));
        const auto own = owns.find(folderOfScript);
        const fs::path programs = fs::read_symlink("/proc/self/exe").parent_path();
        std::string contents = fmt::format("--content '{}'", (home / shipped).string());
        if (own != owns.end())
            for (const char* const content : own->second.contents)
                contents = fmt::format("--content '{}/{}' {}", home.string(), content, contents);
        const std::string command = fmt::format(
            "cd '{}' && '{}' --drive {} --data saves --size 910x512 {} <'{}/tests/play/{}.drive' >answers 2>log",
            folder.string(), (programs / (own != owns.end() ? own->second.program : "lantern-quay")).string(),
            contents, options, home.string(), script);
        const int status = std::system(command.c_str());

        std::map<std::string, std::string> left;
        for (const auto& entry : fs::directory_iterator(folder))
            if (entry.is_regular_file()) left[entry.path().filename()] = *ReadFile(entry.path());
        EXPECT_EQ(WEXITSTATUS(status), 0) << left["answers"] << left["log"];
        EXPECT_THAT(left["log"], testing::Not(testing::ContainsRegex("(error|warning): ")));
        return left;
    }

private:
    int runs = 0;
};

class ScriptTest : public PlayTest, public testing::WithParamInterface<std::string> {};

TEST_P(ScriptTest, GoesWell) {
    const std::string script = *ReadFile("tests/play/" + GetParam() + ".drive");
    const bool hasOptions = script.starts_with("# --");
    Play(GetParam(), hasOptions ? script.substr(2, script.find('\n') - 2) : "");
}
INSTANTIATE_TEST_SUITE_P(All, ScriptTest, testing::ValuesIn(Scripts()), [](const auto& info) {
    std::string name = info.param;
    std::ranges::replace(name, '/', '_');
    return name;
});

TEST_F(PlayTest, TwoRunsAreTheSameToTheLastPixel) {
    const auto first = Play("gallery/tour", "--seed 7");
    EXPECT_GT(first.size(), 5U) << "there are pictures to compare";
    EXPECT_TRUE(first == Play("gallery/tour", "--seed 7"));
    EXPECT_FALSE(first == Play("gallery/tour", "--seed 8")) << "chance plays a part";
}

TEST_F(PlayTest, FromItsBundlesTheGameLooksTheSameToTheLastPixel) {
    const fs::path packed = fs::path(testing::TempDir()) / "packed";
    ASSERT_EQ(std::system(fmt::format("tools/make-bundles '{}'", packed.string()).c_str()), 0);
    const std::string options = fmt::format("--level 2_1:known --cache '{}/cache'", testing::TempDir());
    const auto fromFolder = Play("match3/market", options);
    const auto fromBundles = Play("match3/market", options, packed);
    for (const char* const picture : {"begun.png", "hint.png", "map.png"})
        EXPECT_TRUE(!fromFolder.at(picture).empty() && fromFolder.at(picture) == fromBundles.at(picture))
            << picture;
}

TEST_F(PlayTest, NothingThatAPlayerDoesLeavesTheGameStuck) {
    for (const char* seed : {"--seed 2", "--seed 3"}) Play("game/random", seed);  // the first is among all scripts
}

TEST_F(PlayTest, ANameIsAskedForUntilThereIsOne) {
    const std::string saves = fmt::format("--data '{}/unnamed'", testing::TempDir());
    Play("game/unnamed", saves);
    Play("game/unnamed", saves);
}

}  // namespace
}  // namespace engine
