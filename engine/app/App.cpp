#include "engine/app/App.h"

#include <chrono>
#include <iostream>

#include <SDL2/SDL.h>

#include "engine/app/Driver.h"
#include "engine/app/WindowEvents.h"
#include "engine/base/Random.h"
#include "engine/data/Asset.h"
#include "engine/draw/Glyphs.h"
#include "engine/draw/Rendering.h"
#include "engine/draw/Screen.h"
#include "engine/draw/SpritePainter.h"
#include "engine/input/Input.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "engine/sound/Sound.h"
#include "engine/storage/Folders.h"
#include "engine/storage/Preferences.h"
#include "engine/ui/Layouts.h"
#include "engine/ui/Pointer.h"

namespace engine {
namespace {

AppOptions options;
bool isQuitting = false;
std::string ownClipboard;  // without a window there is none to share

void FindFolders() {
    for (auto folder = options.content.rbegin(); folder != options.content.rend(); ++folder)
        Assets::AddFolder(*folder);
    Folders::SetShipped(options.content.back());
    if (!options.data.empty()) Folders::SetPersistent(options.data);
}

/// The turns that each part of the engine takes in a frame follow this order.
void MakeParts() {
    World::Part<Pointers>();
    World::Part<Layouts>();
    World::Part<Rendering>();
}

void RunFrames() {
    using Clock = std::chrono::steady_clock;
    auto last = Clock::now();
    while (!isQuitting) {
        WindowEvents::Collect();
        const auto now = Clock::now();
        App::Step(std::chrono::duration<float>(now - std::exchange(last, now)).count());
        // The screen's own rhythm paces the frames; without one they would eat a whole core.
        constexpr std::chrono::milliseconds shortest(4);
        if (const auto took = Clock::now() - now; took < shortest)
            SDL_Delay(static_cast<Uint32>(
                std::chrono::duration_cast<std::chrono::milliseconds>(shortest - took).count()));
    }
}

}  // namespace

int App::Run(const AppOptions& given) {
    options = given;
    isQuitting = false;
    FindFolders();
    Random::Shared().Seed(options.seed);
    if (!Screen::Open({"Lantern Quay", options.width, options.height, options.isDriven})) return 1;

    int code = 0;
    {
        World world;
        MakeParts();
        Sound::Open(!options.isDriven);
        Scenes::Load(options.scene);
        if (options.isDriven) {
            code = Driver(std::cin, std::cout).Run();
        } else {
            WindowEvents::Open();
            RunFrames();
        }
        Quitting().Raise();
        Sound::Close();
    }
    Preferences::Save();
    Assets::Clear();
    SpritePainter::Close();
    Glyphs::Close();
    Screen::Close();
    return code;
}

const AppOptions& App::Options() {
    return options;
}

void App::Step(float seconds) {
    Input::Advance();
    World::Current().Step(seconds);
}

void App::Quit() {
    isQuitting = true;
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
    const bool isKnown =
        address.starts_with("https://") || address.starts_with("http://") || address.starts_with("mailto:");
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
    const std::unique_ptr<SDL_Locale, decltype(&SDL_free)> locales(SDL_GetPreferredLocales(), SDL_free);
    if (!locales || !locales->language) return "en";
    return locales->country ? fmt::format("{}_{}", locales->language, locales->country) : locales->language;
}

void App::Vibrate(float seconds) {
    WindowEvents::Vibrate(seconds);
}

}  // namespace engine
