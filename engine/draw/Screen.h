#pragma once

#include <string>

#include "engine/base/Signal.h"
#include "engine/base/Vector.h"
#include "engine/draw/Bitmap.h"

namespace engine {

/// The window, or without one a picture of the same size that nobody sees. It owns the connection to the
/// graphics card, so it is opened before anything is drawn.
class Screen {
public:
    struct Settings {
        std::string title;
        int width = 1820;
        int height = 1024;
        bool isHidden = false;  ///< draws into memory: for scripts, tests and machines without a display
    };
    /// False, after a log line, when there is no display or no graphics card to use.
    static bool Open(const Settings& settings);
    static void Close();
    static bool IsOpen();
    static bool IsHidden();

    /// In pixels.
    static Vector2 Size();
    static void Resize(int width, int height);
    static bool IsFullScreen();
    static void SetFullScreen(bool on);
    /// Raised when the size has changed, from whatever cause.
    static Signal<>& Resized();

    /// Shows what was drawn since the last time.
    static void Present();
    /// What was drawn last.
    static Bitmap Shot();
};

}  // namespace engine
