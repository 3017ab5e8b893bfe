#include <algorithm>

#include <fmt/format.h>

#include "bench/Game.h"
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

bool IsOnMap() {
    const Root::StateManager& states = *Managers::MainManager()->StateManager;
    return states.IsDuring<Root::MapState>() && !states.DuringSetOrPush;
}

/// Whole levels of the tests' genre without a window, from the map through play and summary back to the map.
const bench::Set levels([] {
    if (!bench::IsWanted("whole levels")) return;
    const bench::Game game(nullptr, {"tests/game/genre/content"});
    Managers::MainManager()->LoadMap();
    game.Until(IsOnMap);

    constexpr int count = 50;
    double longest = 0;  // frame before the first one is played: later ones find most of it in memory
    const double start = bench::Time();
    for (int i = 0; i < count; ++i) {
        Managers::MainManager()->Play("1_2", Root::Difficulty::Easy, true);
        const auto isPlayed = [] {
            const auto* const core = Trial::Trial_GameplayCore::Present();
            return core && core->IsRunning;
        };
        while (!isPlayed()) {
            const double frame = bench::Time();
            game.Step();
            longest = std::max(longest, bench::Time() - frame);
        }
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

    // It is read behind a curtain that moves on.
    bench::Report("whole levels: from play to the first frame",
                  fmt::format("{:.0f} us for its longest frame", longest), longest <= 33'000);
});

}  // namespace
