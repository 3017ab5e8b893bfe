#pragma once

#include <optional>

#include "engine/base/Vector.h"

struct SDL_Window;

namespace engine {

/// What the desktop knows of a window, and SDL doesn't. Xlib makes macros of words such as None, so this class has
/// a folder of its own, and is compiled with no other one.
class XWindow {
public:
    /// None for a window of another system.
    static std::optional<Vector2> Size(SDL_Window* window);
};

}  // namespace engine
