/*
 * Runs the game itself behind a hidden window and reports frame times for the resting title, an
 * opening popup, the opening map and the resting map. Frame steps the app once, Frames keeps the
 * longest of a run, and Rest takes the average and counts memory. The stages follow one another in
 * one world, so each starts from the screen that the one before has left.
 */
#include <algorithm>
#include <filesystem>

#include <fmt/format.h>

#include "bench/Bench.h"
#include "engine/app/App.h"
#include "engine/data/Asset.h"
#include "engine/draw/Rendering.h"
#include "engine/draw/Screen.h"
#include "engine/draw/SpritePainter.h"
#include "engine/input/Input.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "engine/storage/Folders.h"
#include "game/core/Managers.h"
#include "game/flow/ROOT_MainManager.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/popups/ROOT_SettingsPopup.h"

namespace {

using namespace engine;
using Root::Managers;
namespace fs = std::filesystem;

// About 16,667, the time a screen with 60 frames a second leaves for one.
constexpr double screenFrame = 1e6 / 60;  // microseconds

/// One frame of the game without drawing; how many microseconds it took.
double Frame() {
    const double start = bench::Time();
    App::Step(1.0F / 60);
    return bench::Time() - start;
}

double Frames(int count) {
    // The longest single frame is returned, not the sum, since one slow frame is what a player
    // notices.
    double longest = 0;
    for (int i = 0; i < count; ++i) longest = std::max(longest, Frame());
    return longest;
}

void Rest(const char* name) {
    constexpr int count = 600;
    // At 1/60 s a step, 1,200 frames are 20 seconds of game time.
    Frames(1200);  // what begins with the screen is over, the save that follows too
    const long before = bench::Allocations();
    const double start = bench::Time();
    Frames(count);
    const double each = (bench::Time() - start) / count;
    const long allocations = bench::Allocations() - before;
    // Passes with an average of a tenth of a screen frame, about 1,667 us, and not one allocation
    // in 600 frames.
    bench::Report(name, fmt::format("{:.0f} us a frame, {} allocations", each, allocations),
                  each <= screenFrame / 10 && allocations == 0);
}

const bench::Set screens([] {
    if (!bench::IsWanted("the title and the map")) return;
    const fs::path player = fs::temp_directory_path() / "lantern-quay-bench-screens";
    // What an earlier run may have left goes first, so the game starts without a saved player.
    fs::remove_all(player);
    Folders::SetPersistent(player);
    Assets::AddFolder("content");
    Screen::Open({.isHidden = true});
    {
        World world;
        App::MakeWorldParts();
        World::Part<Rendering>();  // brings the pictures in
        // The main manager may not be there yet, so the wait below tests it for null before asking
        // whether the game has loaded.
        Scenes::Load("base");
        while (!Managers::MainManager() || !Managers::MainManager()->GameLoaded) Frame();
        Managers::PlayerProfile()->SetCurrentName("Marina");
        while (!Managers::UIManager()->IsCurrentMainMenu()) Frame();
        Frames(120);
        Managers::UIManager()->CloseAll();
        Rest("the title and the map: a resting title");

        const double click = bench::Time();
        Managers::UIManager()->OpenPopup<Root::ROOT_SettingsPopup>();
        const double call = bench::Time() - click;
        // The popup is opened between frames, so its call is timed apart and added to the longest
        // of the next 30: a call of 4,000 us and a frame of 9,000 make 13,000, within the 16,667
        // allowed.
        const double opening = call + Frames(30);
        bench::Report("the title and the map: a popup opens",
                      fmt::format("{:.0f} us for its longest frame", opening), opening <= screenFrame);
        Managers::UIManager()->CloseAll();
        // A second of game time for the popup to go, so that its closing does not fall into the
        // frames of the map.
        Frames(60);

        Managers::MainManager()->LoadMap();
        const double longest = Frames(180);
        bench::Report("the title and the map: the map opens",
                      fmt::format("{:.0f} us for its longest frame", longest), longest <= 33'000);
        Rest("the title and the map: a resting map");
    }
    // The world has ended with the block above, so nothing in it still uses the assets, the
    // painter or the screen when they go.
    Assets::Clear();
    SpritePainter::Close();
    Screen::Close();
    fs::remove_all(player);
});

}  // namespace
