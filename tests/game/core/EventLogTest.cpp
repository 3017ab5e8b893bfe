/*
 * Checks that starting a new event log clears the folder of old ones, keeping the ten latest
 * besides itself.
 */
#include <chrono>

#include <gtest/gtest.h>

#include "engine/scene/World.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"
#include "game/core/EventLog.h"

namespace Root {
namespace {

TEST(EventLogTest, ANewOneLeavesTheTenLatest) {
    const engine::World world;
    const std::filesystem::path folder = engine::Folders::Persistent() / "some logs";
    const auto ofDay = [&](int daysAgo) { return folder / fmt::format("{}.csv", daysAgo); };
    for (int day = 1; day <= 12; ++day) {
        ASSERT_TRUE(engine::WriteFile(ofDay(day), "a run"));
        // The files are written within moments of each other, so their ages have to be set by
        // hand.
        std::filesystem::last_write_time(ofDay(day),
                                         std::filesystem::file_time_type::clock::now() - std::chrono::days(day));
    }
    // Days 0 to 10 remain, and 11 and 12 go.
    EventLog(ofDay(0)).Append("Root", "Application started", "", {});
    for (int day = 0; day <= 12; ++day) EXPECT_EQ(std::filesystem::exists(ofDay(day)), day <= 10) << day;
}

}  // namespace
}  // namespace Root
