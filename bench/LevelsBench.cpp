#include <filesystem>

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

/// What the level that is played reads each time: its tables, its scenes and its people.
void ReadItsFiles() {
    for (const char* file :
         {"tests/game/genre/content/Sheets/trial_levels/Lanterns.json",
          "content/Sheets/teahouse_story/Intro 2.json", "content/Scenes/1_teahouse.json",
          "content/Scenes/spawned_objects.json", "content/Templates/Actors/heroine.json",
          "content/Templates/Actors/helper.json", "content/Templates/Actors/fisherman.json",
          "content/Figures/heroine.json", "content/Figures/helper.json", "content/Figures/fisherman.json"})
        bench::Keep(ParseJson(*ReadFile(file), file)->size());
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
        double loading = 0;
        const double start = bench::Time();
        for (int i = 0; i < count; ++i) {
            Managers::MainManager()->Play("1_2", Root::Difficulty::Easy, true);
            loading += Until(world, [] {
                const auto* const core = Trial::Trial_GameplayCore::Present();
                return core && core->IsRunning;
            });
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

        const double reading = bench::Time();
        for (int i = 0; i < count; ++i) ReadItsFiles();
        const double files = bench::Time() - reading;
        bench::Report(
            "whole levels: from play to the first frame",
            fmt::format("{:.0f} us, {:.1f} times the reading of its files", loading / count, loading / files),
            loading <= 2 * files);
    }
    Assets::Clear();
    fs::remove_all(player);
});

}  // namespace
