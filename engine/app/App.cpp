/*
 * Carries the program from its command line to its exit code. Main reads the options and hands
 * them to Run, which sets up in a fixed order: folders, the lock on the saves, the random seed,
 * the screen, then a World with its parts and first scene. Either a Driver or RunFrames then calls
 * App::Step for one frame after another, and afterwards Run takes everything down again, saving
 * before it closes the screen. Quit just sets a flag, which is looked at between frames.
 */
#include "engine/app/App.h"

#include <algorithm>
#include <array>
#include <chrono>
#include <iostream>
#include <random>
#include <thread>

#include <SDL2/SDL.h>
#include <unistd.h>

#include "engine/app/Driver.h"
#include "engine/app/Farewell.h"
#include "engine/app/Gamepads.h"
#include "engine/app/WindowEvents.h"
#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "engine/collide/Colliders.h"
#include "engine/data/Asset.h"
#include "engine/draw/Glyphs.h"
#include "engine/draw/Rendering.h"
#include "engine/draw/Screen.h"
#include "engine/draw/Sprite.h"
#include "engine/draw/SpritePainter.h"
#include "engine/input/Input.h"
#include "engine/motion/Animators.h"
#include "engine/motion/ParticleMotion.h"
#include "engine/motion/Tweens.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "engine/services/NativeLibrary.h"
#include "engine/sound/Sound.h"
#include "engine/storage/FolderLock.h"
#include "engine/storage/Folders.h"
#include "engine/storage/Preferences.h"
#include "engine/ui/Layouts.h"
#include "engine/ui/Pointer.h"

namespace engine {
namespace {

using Clock = std::chrono::steady_clock;

constexpr const char* monitorKey = "MONITOR";  // a window, or the full screen, comes back where it was

AppOptions options;
bool isQuitting = false;
std::string ownClipboard;  // without a window there is none to share

/// A script that names no folder begins as a new player does.
std::filesystem::path ScriptsFolder() {
    // The process number keeps scripts that run side by side apart. Each call in one process gives
    // the same path, by which Run knows at its end which folder it may delete.
    return std::filesystem::temp_directory_path() / fmt::format("lantern-quay-{}", getpid());
}

/// Two copies would undo each other's saves.
int RefuseSecondCopy() {
    const char* const message = "Lantern Quay is open already.";
    Log::Error("{} It keeps its saves in {}; --data names another folder.", message,
               Folders::Persistent().string());
    if (!options.isDriven) SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_INFORMATION, "Lantern Quay", message, nullptr);
    return 1;
}

void FindFolders() {
    // Goes from the last folder to the first, because the one added last has to win: with
    // --content A --content B, B is added first and A is found before it.
    for (auto folder = options.content.rbegin(); folder != options.content.rend(); ++folder)
        Assets::AddFolder(*folder);
    // Needs at least one folder, which Parse sees to by putting in "content" when none was named.
    Folders::SetShipped(options.content.back());
    if (options.isDriven && options.data.empty()) options.data = ScriptsFolder();
    if (!options.data.empty()) Folders::SetPersistent(options.data);
    if (!options.cache.empty()) Folders::SetCache(options.cache);
    if (!options.libraries.empty()) NativeLibrary::SetFolder(options.libraries);
}

/// The picture "icon", if there is one.
void ShowIcon() {
    const Ref<Sprite> icon = Assets::Load<Sprite>("icon");
    if (!icon) return;
    Bitmap pixels = icon->Pixels();
    // The surface borrows the rows of the bitmap, four bytes to a pixel, and doesn't own them, so
    // the bitmap has to outlive it.
    SDL_Surface* const surface = SDL_CreateRGBSurfaceWithFormatFrom(pixels.Row(0), pixels.Width(), pixels.Height(),
                                                                    32, pixels.Width() * 4, SDL_PIXELFORMAT_RGBA32);
    SDL_SetWindowIcon(Screen::Window(), surface);
    SDL_FreeSurface(surface);
}

/// The screen's own rhythm paces the frames. Where it doesn't, they would take a whole core; and a window that
/// nobody sees needs only a few.
void WaitForTheScreen(Clock::time_point frameStart) {
    constexpr int unseen = 10;  // frames a second
    SDL_DisplayMode mode{};
    SDL_GetWindowDisplayMode(Screen::Window(), &mode);
    const bool isMinimized = SDL_GetWindowFlags(Screen::Window()) & SDL_WINDOW_MINIMIZED;
    // A display that doesn't tell its refresh rate gives 0, which becomes 30.
    const int rate = isMinimized ? unseen : std::clamp(mode.refresh_rate, 30, 240);
    // A tenth less than a full frame, so that the sleep ends before the screen's next turn: at 60
    // Hz it is 15 ms of 16.7. After a slower frame the time is already past and there is no sleep.
    const std::chrono::duration<float> shortest(0.9F / static_cast<float>(rate));
    std::this_thread::sleep_until(frameStart + std::chrono::duration_cast<Clock::duration>(shortest));
}

void RunFrames() {
    auto last = Clock::now();
    while (!isQuitting && !Farewell::IsTerminalClosed()) {
        const auto now = Clock::now();
        WindowEvents::Collect();
        // Measured from the start of one frame to the start of the next, so that the sleep counts
        // too; a long hitch is passed on at its full length.
        App::Step(std::chrono::duration<float>(now - std::exchange(last, now)).count());
        WaitForTheScreen(now);
    }
}

}  // namespace

int App::Main(int count, char** words) {
    if (std::find(words, words + count, std::string_view("--help")) != words + count) {
        AppOptions::PrintHelp();
        return 0;
    }
    const std::optional<AppOptions> parsed = AppOptions::Parse(count, words);
    return parsed ? Run(*parsed) : 2;
}

int App::Run(const AppOptions& given) {
    options = given;
    isQuitting = false;
    FindFolders();
    // Comes after FindFolders, which decides where the persistent folder is, and is held until Run
    // returns, so that the last save still happens under it.
    const FolderLock lock(Folders::Persistent());
    if (!lock.IsOurs()) return RefuseSecondCopy();
    Random::Shared().Seed(options.seed.value_or(options.isDriven ? 1 : std::random_device()()));
    if (!Scenes::CanLoad(options.scene)) return 1;
    const int monitor = options.isDriven ? 0 : Preferences::GetInt(monitorKey);
    if (!Screen::Open({"Lantern Quay", options.width, options.height, options.isDriven, monitor})) return 1;

    int code = 0;
    {
        // Its block ends before the assets and the screen are closed, so both are still there
        // while the world is destroyed.
        World world;
        MakeWorldParts();
        World::Part<Rendering>();
        Sound::Open(!options.isDriven);
        Scenes::Load(options.scene);
        if (options.isDriven) {
            code = Driver(std::cin, std::cout).Run();
        } else {
            ShowIcon();
            WindowEvents::Open();
            Farewell::Prepare();
            RunFrames();
        }
        // Raised while the world is alive, so that listeners can still read it, and before
        // Preferences::Save, so that the preferences they set are written.
        Quitting().Raise();
        Sound::Close();
    }
    if (!options.isDriven) Preferences::SetInt(monitorKey, Screen::Monitor());
    Preferences::Save();
    Assets::Clear();
    SpritePainter::Close();
    Glyphs::Close();
    Screen::Close();
    std::error_code error;
    // A folder given with --data isn't this path and stays. With the error code, a removal that
    // fails throws nothing.
    if (options.data == ScriptsFolder()) std::filesystem::remove_all(options.data, error);
    return code;
}

const AppOptions& App::Options() {
    return options;
}
void App::SetOptions(const AppOptions& given) {
    options = given;
}

/// Within a phase of the frame the parts take their turns in the order in which they were made.
void App::MakeWorldParts() {
    World::Part<Pointers>();
    World::Part<Colliders>();
    World::Part<Tweens>();
    World::Part<Animators>();
    World::Part<ParticleMotion>();
    World::Part<Layouts>();
}

void App::Step(float seconds) {
    Input::Advance();
    World::Current().Step(seconds);
}

// The frame under way is finished. RunFrames then stops, while a script that asks for another
// frame fails.
void App::Quit() {
    isQuitting = true;
}

void App::StayOpen() {
    isQuitting = false;
}

bool App::IsQuitting() {
    return isQuitting;
}

Signal<>& App::Quitting() {
    static Signal<> quitting;
    return quitting;
}

Signal<bool>& App::FocusChanged() {
    static Signal<bool> changed;
    return changed;
}

Signal<bool>& App::Paused() {
    static Signal<bool> paused;
    return paused;
}

bool App::OpenAddress(std::string_view address) {
    constexpr std::array<std::string_view, 3> schemes{"https://", "http://", "mailto:"};
    const bool isKnown = std::ranges::any_of(schemes, [address](std::string_view scheme) {
        return text::EqualIgnoringCase(address.substr(0, scheme.size()), scheme);
    });
    if (!isKnown) {
        Log::Warning("'{}' is no address of a page", address);
        return false;
    }
    return options.isDriven || SDL_OpenURL(std::string(address).c_str()) == 0;
}

std::string App::Clipboard() {
    if (Screen::IsHidden()) return ownClipboard;
    const std::unique_ptr<char, decltype(&SDL_free)> text(SDL_GetClipboardText(), SDL_free);
    return text ? text.get() : "";
}

void App::SetClipboard(std::string_view text) {
    ownClipboard = text;
    if (!Screen::IsHidden()) SDL_SetClipboardText(ownClipboard.c_str());
}

std::string App::Language() {
    if (options.isDriven) return "en";
    // One block holds the whole list, the most wanted language first, and an entry without a
    // language ends it; so an empty list falls back to "en" as well.
    const std::unique_ptr<SDL_Locale, decltype(&SDL_free)> locales(SDL_GetPreferredLocales(), SDL_free);
    if (!locales || !locales->language) return "en";
    return locales->country ? fmt::format("{}_{}", locales->language, locales->country) : locales->language;
}

void App::Vibrate(float seconds) {
    Gamepads::Vibrate(seconds);
}

}  // namespace engine
