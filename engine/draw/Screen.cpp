/*
 * Opens the one surface that is drawn on, either an SDL window or an EGL context without any
 * surface, and keeps the size of the picture and of the black beside it. Open fits the wanted size
 * and makes a context; a window then replaces that size by the one its drawable really has. Later
 * sizes pass through SizeChanged, which tells listeners by way of Resized. Close first has others
 * let go of what they keep on the graphics card, and then ends the contexts. All of this state is
 * static, so there is one screen at a time.
 */
#include "engine/draw/Screen.h"

#include <EGL/egl.h>
#include <EGL/eglext.h>
#include <GLES2/gl2.h>
#include <SDL2/SDL.h>

#include "engine/base/Log.h"
#include "engine/draw/Glyphs.h"
#include "engine/draw/SpritePainter.h"
#include "engine/draw/x11/XWindow.h"

namespace engine {
namespace {

// Opening a window sets this one, opening a hidden screen the pair below. Close tells from them
// what there is to undo.
SDL_GLContext windowContext = nullptr;
EGLDisplay hiddenDisplay = EGL_NO_DISPLAY;
EGLContext hiddenContext = EGL_NO_CONTEXT;

/// In the shape that is wanted, with room for the title bar above it.
Vector2 WindowSize(const Screen::Settings& settings) {
    const Vector2 wanted{static_cast<float>(settings.width), static_cast<float>(settings.height)};
    constexpr float titleBar = 40;
    SDL_Rect room;
    // An index that SDL doesn't know falls back to display 0. When that gives no answer either,
    // the wanted size is used as it is.
    if (SDL_GetDisplayUsableBounds(settings.monitor, &room) != 0 && SDL_GetDisplayUsableBounds(0, &room) != 0)
        return wanted;
    // With 1820 x 1024 wanted and 1366 x 768 of room, the factors are 1, 0.75 and (768 - 40) /
    // 1024 = 0.71. The least one wins, and the window gets about 1294 x 728. The 1 keeps it from
    // growing on a large monitor.
    return wanted * std::min({1.0F, static_cast<float>(room.w) / wanted.x,
                              (static_cast<float>(room.h) - titleBar) / wanted.y});
}

/// Desktops refuse it where they have tiled a window, or made it fill the screen. SDL doesn't hear of that: it
/// would draw into a part of the window, and take each tap for one beside it.
bool TryResizing(SDL_Window* window, int width, int height) {
    SDL_SetWindowSize(window, width, height);
    const std::optional<Vector2> real = XWindow::Size(window);
    // Without an answer from X11 the new size is taken as granted.
    if (!real || *real == Vector2{static_cast<float>(width), static_cast<float>(height)}) return true;
    // SDL is told the size that the window really has, so that both agree again. The false keeps
    // Resize from announcing what was refused.
    SDL_SetWindowSize(window, static_cast<int>(real->x), static_cast<int>(real->y));
    return false;
}

}  // namespace

bool Screen::Open(const Settings& settings) {
    // A hidden screen keeps this size; OpenWindow replaces it once there is a drawable to measure.
    Fit(settings.width, settings.height);
    isOpen = settings.isHidden ? OpenHidden() : OpenWindow(settings);
    return isOpen;
}

bool Screen::OpenWindow(const Settings& settings) {
    // The error is logged before Close, whose own SDL calls could replace it.
    const auto fail = [](const char* what) {
        Log::Error("{}: {}", what, SDL_GetError());
        Close();
        return false;
    };
    // The desktop's mixer names it so, and whatever tells what keeps the screen on.
    SDL_SetHint(SDL_HINT_APP_NAME, settings.title.c_str());
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) return fail("there is no display");
    const std::string_view driver = SDL_GetCurrentVideoDriver();
    // These drivers show nothing. They are accepted only when SDL_VIDEODRIVER is set, since then
    // somebody has chosen one.
    if (!SDL_getenv("SDL_VIDEODRIVER") && (driver == "offscreen" || driver == "dummy")) {
        SDL_SetError("a window would be seen by nobody");
        return fail("there is no display");
    }
    // SDL reads these attributes when it makes the window and the context, so they have to be set
    // before both.
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 2);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);  // pictures lie in the order in which they are drawn
    const Vector2 points = WindowSize(settings);
    // The macro packs the monitor's index into a position, and the same value serves for x and y.
    const auto middle = static_cast<int>(SDL_WINDOWPOS_CENTERED_DISPLAY(static_cast<unsigned>(settings.monitor)));
    window = SDL_CreateWindow(settings.title.c_str(), middle, middle, static_cast<int>(points.x),
                              static_cast<int>(points.y),
                              SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    if (!window) return fail("the window can't be opened");
    windowContext = SDL_GL_CreateContext(window);
    if (!windowContext) return fail("the graphics card can't be used");
    SDL_GL_SetSwapInterval(1);
    int width = 0;
    int height = 0;
    // On a dense display the drawable has more pixels than the window has points: 1000 x 600
    // points at a scale of 2 are 2000 x 1200 pixels. Everything else here counts in pixels.
    SDL_GL_GetDrawableSize(window, &width, &height);
    Fit(width, height);
    return true;
}

bool Screen::OpenHidden() {
    hiddenDisplay = eglGetPlatformDisplay(EGL_PLATFORM_SURFACELESS_MESA, EGL_DEFAULT_DISPLAY, nullptr);
    const EGLint wanted[] = {EGL_SURFACE_TYPE, EGL_PBUFFER_BIT, EGL_RENDERABLE_TYPE, EGL_OPENGL_ES2_BIT, EGL_NONE};
    const EGLint version[] = {EGL_CONTEXT_CLIENT_VERSION, 2, EGL_NONE};
    EGLConfig config = nullptr;
    EGLint count = 0;
    const bool isReady = eglInitialize(hiddenDisplay, nullptr, nullptr) && eglBindAPI(EGL_OPENGL_ES_API) &&
                         eglChooseConfig(hiddenDisplay, wanted, &config, 1, &count) && count > 0;
    // When a step before has failed this stays EGL_NO_CONTEXT, so that the one check below covers
    // all failures.
    if (isReady) hiddenContext = eglCreateContext(hiddenDisplay, config, EGL_NO_CONTEXT, version);
    // Without a surface there is no default framebuffer. Drawing has to go into framebuffers that
    // others make.
    if (hiddenContext != EGL_NO_CONTEXT &&
        eglMakeCurrent(hiddenDisplay, EGL_NO_SURFACE, EGL_NO_SURFACE, hiddenContext))
        return true;
    Log::Error("there is no way to draw without a window here");
    return false;
}

void Screen::Close() {
    // What lies on the graphics card goes with the connection.
    SpritePainter::Close();
    Glyphs::Close();
    // Turned off only after the two calls above, which may still need to see an open screen.
    isOpen = false;
    // Each handle is cleared as it is used, so a second Close finds nothing to destroy.
    if (windowContext) SDL_GL_DeleteContext(std::exchange(windowContext, nullptr));
    if (window) SDL_DestroyWindow(std::exchange(window, nullptr));
    if (hiddenContext == EGL_NO_CONTEXT) return;
    // Released first, since EGL puts off destroying a context that is still current.
    eglMakeCurrent(hiddenDisplay, EGL_NO_SURFACE, EGL_NO_SURFACE, EGL_NO_CONTEXT);
    eglDestroyContext(hiddenDisplay, std::exchange(hiddenContext, EGL_NO_CONTEXT));
}

void Screen::Resize(int width, int height) {
    // A hidden screen has nobody to ask and takes the size at once. With a window it counts only
    // if the desktop granted it.
    if (!window || TryResizing(window, width, height)) SizeChanged(width, height);
}

int Screen::Monitor() {
    // SDL answers with a negative number when it fails, and that becomes monitor 0.
    return window ? std::max(SDL_GetWindowDisplayIndex(window), 0) : 0;
}

bool Screen::IsFullScreen() {
    // SDL_WINDOW_FULLSCREEN_DESKTOP contains this bit, so the test also holds for the mode that
    // SetFullScreen chooses.
    return window && SDL_GetWindowFlags(window) & SDL_WINDOW_FULLSCREEN;
}

void Screen::SetFullScreen(bool on) {
    if (window && on != IsFullScreen()) SDL_SetWindowFullscreen(window, on ? SDL_WINDOW_FULLSCREEN_DESKTOP : 0);
}

Signal<>& Screen::Resized() {
    static Signal<> resized;
    return resized;
}

void Screen::SizeChanged(int width, int height) {
    // The last good size stays, since others divide by it, as SpritePainter does by the height.
    if (width < 1 || height < 1) return;
    const Vector2 before = size;
    Fit(width, height);
    // Compared after fitting: a window that is already too wide and grows only sideways raises
    // nothing, as just its margin changes.
    if (size != before) Resized().Raise();
}

void Screen::Fit(int width, int height) {
    const auto whole = static_cast<float>(width);
    size.y = static_cast<float>(height);
    // A window of 3440 x 1000 shows a picture 2400 wide, with (3440 - 2400) / 2 = 520 black pixels
    // at either side.
    size.x = std::min(whole, std::round(size.y * WidestShape));
    margin = std::floor((whole - size.x) / 2);
}

void Screen::Present() {
    if (!window) return;
    SDL_GL_SwapWindow(window);
    // Clearing is spent only on a window with black sides, where old contents of the buffer would
    // otherwise show.
    if (margin <= 0) return;
    glClearColor(0, 0, 0, 1);  // the next frame draws only its picture
    glClear(GL_COLOR_BUFFER_BIT);
}

}  // namespace engine
