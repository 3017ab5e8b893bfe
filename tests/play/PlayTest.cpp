#include <sys/wait.h>

#include <cstdlib>
#include <filesystem>
#include <map>

#include <fmt/format.h>
#include <gmock/gmock.h>

#include "engine/storage/Files.h"

/// Each script beside this file plays the gallery, in a folder of its own that takes its pictures.

namespace engine {
namespace {

namespace fs = std::filesystem;

std::vector<std::string> Scripts() {
    std::vector<std::string> names;
    for (const auto& entry : fs::directory_iterator("tests/play"))
        if (entry.path().extension() == ".drive") names.push_back(entry.path().stem());
    std::ranges::sort(names);
    return names;
}

class PlayTest : public testing::Test {
protected:
    /// Everything that a run leaves behind, by file name; the answers and what was logged too.
    std::map<std::string, std::string> Play(const std::string& script, const std::string& options = "") {
        const fs::path folder = fs::path(testing::TempDir()) / fmt::format("{}-{}", script, ++runs);
        fs::create_directories(folder);
        const fs::path home = fs::current_path();
        const fs::path program = fs::read_symlink("/proc/self/exe").parent_path() / "gallery";
        const std::string command = fmt::format(
            "cd '{0}' && '{1}' --drive --content "
            "'{2}/tests/gallery/content' --content '{2}/content' --data saves --size 910x512 {3} "
            "<'{2}/tests/play/{4}.drive' "
            ">answers 2>log",
            folder.string(), program.string(), home.string(), options, script);
        const int status = std::system(command.c_str());

        std::map<std::string, std::string> left;
        for (const auto& entry : fs::directory_iterator(folder))
            if (entry.is_regular_file()) left[entry.path().filename()] = *ReadFile(entry.path());
        EXPECT_EQ(WEXITSTATUS(status), 0) << left["answers"] << left["log"];
        EXPECT_EQ(left["log"], "");
        return left;
    }

private:
    int runs = 0;
};

class ScriptTest : public PlayTest, public testing::WithParamInterface<std::string> {};

TEST_P(ScriptTest, GoesWell) {
    Play(GetParam());
}
INSTANTIATE_TEST_SUITE_P(Gallery, ScriptTest, testing::ValuesIn(Scripts()),
                         [](const auto& info) { return info.param; });

TEST_F(PlayTest, TwoRunsAreTheSameToTheLastPixel) {
    const auto first = Play("tour", "--seed 7");
    EXPECT_GT(first.size(), 5U) << "there are pictures to compare";
    EXPECT_TRUE(first == Play("tour", "--seed 7"));
    EXPECT_FALSE(first == Play("tour", "--seed 8")) << "chance plays a part";
}

}  // namespace
}  // namespace engine
