#include <filesystem>
#include <vector>

#include <fmt/format.h>

#include "bench/Game.h"
#include "engine/data/Json.h"
#include "engine/storage/Files.h"
#include "game/flow/ROOT_MainManager.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/level/summary/ROOT_SummaryManager.h"
#include "game/level/summary/ROOT_SummaryPopup.h"
#include "game/meta/map/MapState.h"
#include "game/ui/ROOT_UIManager.h"
#include "tests/game/genre/Trial.h"

namespace {

using namespace engine;
using Root::Managers;
namespace fs = std::filesystem;

bool IsOnMap() {
    const Root::StateManager& states = *Managers::MainManager()->StateManager;
    return states.IsDuring<Root::MapState>() && !states.DuringSetOrPush;
}

/// What the level that is played reads each time: its tables, its scenes, and its people with their drawings.
std::vector<fs::path> FilesOfLevel() {
    std::vector<fs::path> files{"tests/game/genre/content/Sheets/trial_levels/Lanterns.json",
                                "content/Sheets/teahouse_story/Intro 2.json", "content/Scenes/1_teahouse.json",
                                "content/Scenes/spawned_objects.json"};
    for (const auto& entry : fs::directory_iterator("content/Templates/floor")) files.push_back(entry.path());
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
    const bench::Game game(nullptr, {"tests/game/genre/content"});
    Managers::MainManager()->LoadMap();
    game.Until(IsOnMap);

    constexpr int count = 50;
    double loading = 0;  // of the first one: later ones find most of it in memory
    const double start = bench::Time();
    for (int i = 0; i < count; ++i) {
        Managers::MainManager()->Play("1_2", Root::Difficulty::Easy, true);
        const double toPlay = game.Until([] {
            const auto* const core = Trial::Trial_GameplayCore::Present();
            return core && core->IsRunning;
        });
        if (i == 0) loading = toPlay;
        Trial::Trial_GameplayCore::Play(2000);
        Root::ROOT_SummaryPopup* summary = nullptr;
        Managers::UIManager()->TryGetUIElement(summary);
        game.Until([summary] { return summary->IsOpen; });
        Managers::SummaryManager()->OnContinueButtonClicked();
        game.Until(IsOnMap);
    }
    const double each = (bench::Time() - start) / count;
    const double perHour = 3600e6 / each;
    bench::Report("whole levels: an hour of them", fmt::format("{:.0f} levels", perHour), perHour >= 10'000);

    const std::vector<fs::path> itsFiles = FilesOfLevel();
    const double reading = bench::Time();
    for (int i = 0; i < count; ++i)
        for (const fs::path& file : itsFiles) bench::Keep(ParseJson(*ReadFile(file), file.string())->size());
    const double files = bench::Time() - reading;
    bench::Report("whole levels: from play to the first frame",
                  fmt::format("{:.0f} us, {:.1f} times the reading of its files", loading, loading / files * count),
                  loading <= 2 * files / count);
});

}  // namespace
