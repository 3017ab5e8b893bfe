#pragma once

#include <string>

#include "engine/base/Signal.h"
#include "engine/base/Vector.h"

struct SDL_Window;

namespace engine {

/// The window and its connection to the graphics card. A hidden screen has the same size and draws just as
/// well, only into pictures that a script asks for: it needs neither a display nor a graphics card.
class Screen {
public:
    struct Settings {
        std::string title;
        int width = 1820;
        int height = 1024;
        bool isHidden = false;
        int monitor = 0;
    };
    /// A window is made smaller where the monitor has less room. False, after a log line, when there is no display
    /// to use.
    static bool Open(const Settings& settings);
    static void Close();
    static bool IsOpen() { return isOpen; }
    static bool IsHidden() { return !window; }
    static SDL_Window* Window() { return window; }

    /// In pixels. No place is drawn wider by its height than this: in a window that is, black lies beside the
    /// picture.
    static constexpr float WidestShape = 2.4F;
    static Vector2 Size() { return size; }
    static float Margin() { return margin; }  ///< what is black at either side
    static void Resize(int width, int height);
    static int Monitor();  ///< on which the window is
    static bool IsFullScreen();
    static void SetFullScreen(bool on);
    /// Raised when the size has changed, from whatever cause.
    static Signal<>& Resized();
    /// The window says that it has a new size.
    static void SizeChanged(int width, int height);

    /// Shows what was drawn since the last time.
    static void Present();

private:
    static bool OpenWindow(const Settings& settings);
    static bool OpenHidden();
    static void Fit(int width, int height);

    static inline bool isOpen = false;
    static inline Vector2 size{1820, 1024};
    static inline float margin = 0;
    static inline SDL_Window* window = nullptr;
};

}  // namespace engine
