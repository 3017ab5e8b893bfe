/*
 * Keeps the full-screen choice as an integer preference and applies it to the screen. Until one is
 * stored, the screen's present state counts as the choice.
 */
#include "game/platform/FullScreenChoice.h"

#include "engine/draw/Screen.h"
#include "engine/storage/Preferences.h"
#include "game/core/CONSTANTS.h"

namespace Root {

bool FullScreenChoice::IsOn() {
    return engine::Preferences::GetInt(CONSTANTS::FULLSCREEN_KEY, engine::Screen::IsFullScreen()) == 1;
}

void FullScreenChoice::Set(bool on) {
    engine::Preferences::SetInt(CONSTANTS::FULLSCREEN_KEY, on);
    engine::Screen::SetFullScreen(on);
}

void FullScreenChoice::Restore() {
    engine::Screen::SetFullScreen(IsOn());
}

}  // namespace Root
