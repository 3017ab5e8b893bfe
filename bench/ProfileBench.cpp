/*
 * Builds the profile of a player who has finished the game, then measures saving it, looking up
 * level numbers and reading the save back. The persistent folder, the main manager and a sheet of
 * 400 levels are in place before the profile is made, and the profile is selected before its slot
 * is filled. The later measurements all use that one slot and sheet.
 */
#include <ctime>

#include "bench/Bench.h"
#include "engine/scene/Object.h"
#include "engine/scene/World.h"
#include "engine/storage/FileWriter.h"
#include "engine/storage/Folders.h"
#include "game/core/Managers.h"
#include "game/data/sheets/ROOT_MainSpreadSheet.h"
#include "game/data/sheets/ROOT_StoryLevelsSheet.h"
#include "game/flow/ROOT_MainManager.h"
#include "game/platform/ROOT_ScenesManager.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/profile/ROOT_Slot.h"
#include "game/profile/SlotJsonConverter.h"

namespace {

using namespace Root;

/// Somebody who has finished 400 levels and bought 200 collectibles.
void FinishTheGame(ROOT_Slot& slot) {
    // Adds no levels: it marks those that the slot already holds.
    for (auto& [id, level] : slot.levelsDatas) {
        level.RootData().stars = {2, 2, 2};
        level.RootData().completed = level.RootData().unlocked = true;
    }
    for (int i = 0; i < 200; ++i) {
        const std::string name = "collectible_" + std::to_string(i);
        // Twenty to a shelf, so 200 collectibles fill ten shelves: number 37 goes to shelf_1.
        slot.resources.AddResource(name, 1, {{"collectible"}, "shelf_" + std::to_string(i / 20)}, false);
        slot.collectiblesData["gallery"].SetCollectibleAsPurchased(name);
        slot.collectiblesData["gallery"].ChangeCollectibleVariant(name, 1);
    }
}

double ThreadMilliseconds() {
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    // Seconds and nanoseconds both become milliseconds: 2 s and 500,000,000 ns give 2000 + 500 =
    // 2500.
    return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) / 1e6;
}

const bench::Set profiles([] {
    // These two names decide for the whole set, the two comparisons at its end included.
    if (!bench::IsWanted("a save of a finished game") && !bench::IsWanted("a level's number")) return;
    // MotionBench and StartBench use a folder of the same name and remove it too, so these sets
    // must not run side by side.
    const std::filesystem::path folder = std::filesystem::temp_directory_path() / "lantern-quay-bench";
    engine::Folders::SetPersistent(folder);
    const engine::World world;
    auto& main = engine::Object::Create("main").Add<ROOT_MainManager>();
    main.object->Add<ROOT_ScenesManager>();  // knows which levels have no game
    main.mainSpreadSheet = std::make_shared<ROOT_MainSpreadSheet>("main");
    main.mainSpreadSheet->storyLevelsSheet = std::make_shared<ROOT_StoryLevelsSheet>();
    std::vector<std::string> ids;
    for (int i = 0; i < 400; ++i) {
        // Twenty levels to a chapter, both counted from 1: 0 gives 1_1, 19 gives 1_20, 20 gives
        // 2_1 and 399 gives 20_20. The reference is used only within this round, because the next
        // emplace_back may move the strings.
        const std::string& id = ids.emplace_back(fmt::format("{}_{}", 1 + i / 20, 1 + i % 20));
        StoryLevelSheetData& row = main.mainSpreadSheet->storyLevelsSheet->Rows[id];
        row.level = id;
        row.StarsCount = 3;
    }
    Managers::SetPlayerProfile(std::make_unique<ROOT_PlayerProfile>());
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    profile.ResetPlayerPrefsSavePrefix();
    profile.CreateProfileOnEmptySlot("Ann");
    profile.SelectProfile("Ann");
    FinishTheGame(profile.SelectedSlot());

    // By the thread's own clock, which stands still while other programs have their turn.
    std::vector<double> milliseconds;
    for (int i = 0; i < 200; ++i) {
        const double start = ThreadMilliseconds();
        profile.ForcedSave();
        milliseconds.push_back(ThreadMilliseconds() - start);
        // Comes after the second reading of the clock, so the time it takes is not counted as part
        // of the save.
        engine::FileWriter::Finish();
    }
    // Once sorted, index 100 of the 200 is the upper of the two middle values and the last is the
    // longest. The longest alone decides, and it must stay below 2 ms.
    std::ranges::sort(milliseconds);
    bench::Report(
        "a save of a finished game",
        fmt::format("holds the frame for {:.2f} ms, at most {:.2f}", milliseconds[100], milliseconds.back()),
        milliseconds.back() < 2);

    // One lookup beforehand keeps any first-time work out of the count; the 400 that follow must
    // take no memory.
    profile.GetLevelNumber(ids[0]);
    const long before = bench::Allocations();
    for (const std::string& id : ids) bench::Keep(profile.GetLevelNumber(id));
    const long taken = bench::Allocations() - before;
    bench::Report("a level's number", fmt::format("takes memory {} times", taken), taken == 0);
    const auto& rows = main.mainSpreadSheet->storyLevelsSheet->Rows;
    bench::Compare({"the numbers of 400 levels",
                    [&] {
                        for (const std::string& id : ids) bench::Keep(profile.GetLevelNumber(id));
                    },
                    [&] {
                        for (const std::string& id : ids) bench::Keep(rows.Find(id));
                    },
                    3});
    // Written once, outside the measurement. One side builds a whole slot from this text, the
    // other only parses its JSON.
    const std::string save = profile.SelectedSlot().Serialize();
    bench::Compare({"reading the save of a finished game",
                    [&] { bench::Keep(SlotJsonConverter::Deserialize<ROOT_Slot>(save).levelsDatas.Count()); },
                    [&] { bench::Keep(engine::Json::parse(save).size()); }, 2});
    // The profile goes while the main manager and its sheets still stand, and before its folder is
    // removed.
    Managers::SetPlayerProfile(nullptr);
    std::filesystem::remove_all(folder);
});

}  // namespace
