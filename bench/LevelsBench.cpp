#include <filesystem>
#include <vector>

#include <fmt/format.h>

#include "bench/Bench.h"
#include "engine/data/Asset.h"
#include "engine/data/Json.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"
#include "engine/storage/Preferences.h"
#include "game/flow/MapState.h"
#include "game/flow/ROOT_MainManager.h"
#include "game/level/ROOT_LevelLauncher.h"
#include "game/level/ROOT_SummaryManager.h"
#include "game/level/ROOT_SummaryPopup.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/ui/ROOT_UIManager.h"
#include "tests/game/genre/Trial.h"

namespace {

using namespace engine;
using Root::Managers;
namespace fs = std::filesystem;

/// How much processor time passes until the test holds.
template <class Test>
double Until(World& world, const Test& test) {
    const double start = bench::Time();
    while (!test()) world.Step();
    return bench::Time() - start;
}

bool IsOnMap() {
    const Root::StateManager& states = *Managers::MainManager()->StateManager;
    return states.IsDuring<Root::MapState>() && !states.DuringSetOrPush;
}

/// What the level that is played reads each time: its tables, its scenes, and its people with their drawings.
std::vector<fs::path> FilesOfLevel() {
    std::vector<fs::path> files{"tests/game/genre/content/Sheets/trial_levels/Lanterns.json",
                                "content/Sheets/teahouse_story/Intro 2.json", "content/Scenes/1_teahouse.json",
                                "content/Scenes/spawned_objects.json"};
    for (const char* person : {"heroine", "helper", "fisherman"}) {
        files.push_back(fmt::format("content/Templates/Actors/{}.json", person));
        for (const auto& entry : fs::directory_iterator("content/Figures"))
            if (entry.path().filename().string().starts_with(person)) files.push_back(entry.path());
    }
    return files;
}

/// Whole levels of the tests' genre without a window, from the map through play and summary back to the map.
const bench::Set levels([] {
    if (!bench::IsWanted("whole levels")) return;
    const fs::path player = fs::temp_directory_path() / "lantern-quay-bench-levels";
    fs::remove_all(player);
    Folders::SetPersistent(player);
    Preferences::Load();
    Assets::AddFolder("content");
    Assets::AddFolder("tests/game/genre/content");
    {
        World world;
        Scenes::Load("base");
        Until(world, [] { return Managers::MainManager() && Managers::MainManager()->GameLoaded; });
        Managers::PlayerProfile()->SetCurrentName("Marina");
        Managers::MainManager()->LoadMap();
        Until(world, IsOnMap);

        constexpr int count = 50;
        double loading = 0;  // of the first one: later ones find most of it in memory
        const double start = bench::Time();
        for (int i = 0; i < count; ++i) {
            Managers::MainManager()->Play("1_2", Root::Difficulty::Easy, true);
            const double toPlay = Until(world, [] {
                const auto* const core = Trial::Trial_GameplayCore::Present();
                return core && core->IsRunning;
            });
            if (i == 0) loading = toPlay;
            Trial::Trial_GameplayCore::Play(2000);
            Root::ROOT_SummaryPopup* summary = nullptr;
            Managers::UIManager()->TryGetUIElement(summary);
            Until(world, [summary] { return summary->IsOpen; });
            Managers::SummaryManager()->OnContinueButtonClicked();
            Until(world, IsOnMap);
        }
        const double each = (bench::Time() - start) / count;
        const double perHour = 3600e6 / each;
        bench::Report("whole levels: an hour of them", fmt::format("{:.0f} levels", perHour), perHour >= 10'000);

        const std::vector<fs::path> itsFiles = FilesOfLevel();
        const double reading = bench::Time();
        for (int i = 0; i < count; ++i)
            for (const fs::path& file : itsFiles) bench::Keep(ParseJson(*ReadFile(file), file.string())->size());
        const double files = bench::Time() - reading;
        bench::Report(
            "whole levels: from play to the first frame",
            fmt::format("{:.0f} us, {:.1f} times the reading of its files", loading, loading / files * count),
            loading <= 2 * files / count);
    }
    Assets::Clear();
    fs::remove_all(player);
});

}  // namespace
