#include <gmock/gmock.h>

#include <cstdlib>
#include <filesystem>

#include <fmt/core.h>

#include "engine/app/App.h"
#include "engine/base/Random.h"
#include "engine/storage/Folders.h"

/// What chance brings to a test doesn't hang on those before it.
class SameChance : public testing::EmptyTestEventListener {
    void OnTestStart(const testing::TestInfo&) override { engine::Random::Shared().Seed(1); }
};

int main(int count, char** words) {
    // A folder of its own for each run: several may go on side by side, and none touches a player's saves.
    std::string folder = std::filesystem::temp_directory_path() / "lantern-quay-tests-XXXXXX";
    if (!mkdtemp(folder.data())) return 1;
    // Here, since later on other threads may be reading these.
    setenv("TEST_TMPDIR", folder.c_str(), 1);
    setenv("SDL_VIDEODRIVER", "offscreen", 1);
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    engine::Folders::SetPersistent(std::filesystem::path(folder) / "persistent");

    engine::AppOptions options;
    options.isDebug = true;  // every mistake is told
    engine::App::SetOptions(options);

    testing::InitGoogleMock(&count, words);
    testing::UnitTest::GetInstance()->listeners().Append(new SameChance);
    const int result = RUN_ALL_TESTS();
    std::filesystem::remove_all(folder);
    const testing::UnitTest& all = *testing::UnitTest::GetInstance();
    if (all.test_to_run_count() == 0) {
        fmt::print(stderr, "No test has a name like {}\n", GTEST_FLAG_GET(filter));
        return 1;
    }
    fmt::print("{} passed, {} failed\n", all.successful_test_count(), all.failed_test_count());
    return result;
}
