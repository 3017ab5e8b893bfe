/*
 * Asks the X server for a window's present size through the handles that SDL knows, and gives
 * nothing when a call fails.
 */
#include "engine/draw/x11/XWindow.h"

#include <SDL2/SDL.h>
#include <SDL2/SDL_syswm.h>

namespace engine {

std::optional<Vector2> XWindow::Size(SDL_Window* window) {
    SDL_SysWMinfo known;
    // SDL checks this version before it fills the struct.
    SDL_VERSION(&known.version);
    if (!SDL_GetWindowWMInfo(window, &known) || known.subsystem != SDL_SYSWM_X11) return std::nullopt;
    XWindowAttributes now;
    if (!XGetWindowAttributes(known.info.x11.display, known.info.x11.window, &now)) return std::nullopt;
    return Vector2{static_cast<float>(now.width), static_cast<float>(now.height)};
}

}  // namespace engine
