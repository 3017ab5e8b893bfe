/*
 * Brings what the window system reports into the engine: input events, focus, pauses, size and
 * quitting. Collect empties the library's queue into one of its own each frame, and hands on from
 * there only as much as the game can tell apart within a frame; the rest waits in order for the
 * next one. Take then sends each event to the step for its kind, where positions become points of
 * the picture and keys become the engine's own. In the other direction, FollowWriting tells the
 * system when and where somebody writes.
 */
#include "engine/app/WindowEvents.h"

#include <algorithm>
#include <deque>
#include <unordered_map>

#include <SDL2/SDL.h>

#include "engine/app/App.h"
#include "engine/app/Fingers.h"
#include "engine/app/Gamepads.h"
#include "engine/draw/Screen.h"
#include "engine/input/Input.h"

namespace engine {
namespace {

// While this is set, mouse moves and the left button are dropped, and such clicks don't end a
// frame either. The wheel, fingers and keys still come through.
bool isMouseLeftOut = false;

// The three ranges are carried over by distance: SDLK_c lies 2 after SDLK_a and becomes the key 2
// after Key::A. So letters, digits and function keys have to stand in unbroken order in Key. Codes
// that are neither in a range nor in the table give None.
Key KeyNamed(SDL_Keycode code) {
    const auto step = [](Key first, SDL_Keycode from, SDL_Keycode at) {
        return static_cast<Key>(static_cast<int>(first) + (at - from));
    };
    if (code >= SDLK_a && code <= SDLK_z) return step(Key::A, SDLK_a, code);
    if (code >= SDLK_0 && code <= SDLK_9) return step(Key::Digit0, SDLK_0, code);
    if (code >= SDLK_F1 && code <= SDLK_F12) return step(Key::F1, SDLK_F1, code);
    // Several codes may share a key: the back button of a phone plays Escape, and left and right
    // Shift are one.
    static const std::unordered_map<SDL_Keycode, Key> others{{SDLK_ESCAPE, Key::Escape},
                                                             {SDLK_AC_BACK, Key::Escape},
                                                             {SDLK_RETURN, Key::Return},
                                                             {SDLK_KP_ENTER, Key::KeypadEnter},
                                                             {SDLK_SPACE, Key::Space},
                                                             {SDLK_TAB, Key::Tab},
                                                             {SDLK_BACKSPACE, Key::Backspace},
                                                             {SDLK_DELETE, Key::Delete},
                                                             {SDLK_HOME, Key::Home},
                                                             {SDLK_END, Key::End},
                                                             {SDLK_PAGEUP, Key::PageUp},
                                                             {SDLK_PAGEDOWN, Key::PageDown},
                                                             {SDLK_LEFT, Key::Left},
                                                             {SDLK_RIGHT, Key::Right},
                                                             {SDLK_UP, Key::Up},
                                                             {SDLK_DOWN, Key::Down},
                                                             {SDLK_LSHIFT, Key::Shift},
                                                             {SDLK_RSHIFT, Key::Shift},
                                                             {SDLK_LCTRL, Key::Control},
                                                             {SDLK_RCTRL, Key::Control},
                                                             {SDLK_LALT, Key::Alt},
                                                             {SDLK_RALT, Key::Alt},
                                                             {SDLK_COMMA, Key::Comma},
                                                             {SDLK_PERIOD, Key::Period},
                                                             {SDLK_BACKQUOTE, Key::BackQuote},
                                                             {SDLK_MINUS, Key::Minus},
                                                             {SDLK_PLUS, Key::Plus}};
    const auto found = others.find(code);
    return found == others.end() ? Key::None : found->second;
}

/// Letters go by what the layout writes, and where that is none of ours, as on a Russian one, by their place.
Key KeyFrom(const SDL_Keysym& pressed) {
    const Key named = KeyNamed(pressed.sym);
    const bool isLetter = pressed.scancode >= SDL_SCANCODE_A && pressed.scancode <= SDL_SCANCODE_Z;
    if (named != Key::None || !isLetter) return named;
    // The library numbers the places A to Z in alphabetical order too. Where a Russian layout
    // writes a letter of its own at the place of D, the distance of 3 still gives Key::D.
    return static_cast<Key>(static_cast<int>(Key::A) + pressed.scancode - SDL_SCANCODE_A);
}

/// A key goes up as what it went down as, also when the layout has changed meanwhile.
void TakeKey(const SDL_KeyboardEvent& event) {
    // Kept by the place on the keyboard, which a change of layout doesn't touch: what went down as
    // Q goes up as Q.
    static std::array<Key, SDL_NUM_SCANCODES> held{};
    Key& key = held.at(event.keysym.scancode);
    if (event.type == SDL_KEYUP) return Input::Feed({InputEvent::KeyUp{key}});
    // A repeat is fed as another press, but under the name from the first one.
    if (!event.repeat) key = KeyFrom(event.keysym);
    Input::Feed({InputEvent::KeyDown{key}});
}

/// The window counts its own points.
float PixelsPerPoint() {
    // Starts at 1, so that there is no division by zero if the window can't be asked. On a dense
    // display, 1440 pixels over 720 points give 2.
    int height = 1;
    SDL_GetWindowSize(Screen::Window(), nullptr, &height);
    return Screen::Size().y / static_cast<float>(height);
}

/// The window counts from the upper left, the screen from its picture's lower left. Who points beside the picture
/// means its edge.
Vector2 ScreenPoint(Vector2 pixels) {
    // With a margin of 100 and a picture of 800 by 600, the pixel (50, 600) would be at x = -50
    // and becomes (0, 0), the lower left corner; (950, 0) becomes (800, 600).
    return {std::clamp(pixels.x - Screen::Margin(), 0.0F, Screen::Size().x), Screen::Size().y - pixels.y};
}

Vector2 ScreenPoint(int x, int y) {
    return ScreenPoint(Vector2{static_cast<float>(x), static_cast<float>(y)} * PixelsPerPoint());
}

void TakeFinger(const SDL_TouchFingerEvent& event) {
    // Fingers come as fractions of the whole window, so the margins on both sides belong to the
    // width: with 100 beside a picture of 800, a fraction of 0.5 is pixel 500 and lands at 400,
    // the middle.
    const Vector2 window = Screen::Size() + Vector2{2 * Screen::Margin(), 0};
    Fingers::Take(event, ScreenPoint(window * Vector2{event.x, event.y}));
}

/// Text is taken, and a phone shows its keyboard, only while somebody writes.
void FollowWriting() {
    // Compared with the library's own state, so it is only called when something changes.
    if (Input::IsWriting() != (SDL_IsTextInputActive() == SDL_TRUE))
        Input::IsWriting() ? SDL_StartTextInput() : SDL_StopTextInput();
    static Rect shown;
    // The exchange stores the new caret and compares the old one, so the system hears of it only
    // after a move.
    if (!Input::IsWriting() || std::exchange(shown, Input::Caret()) == Input::Caret()) return;
    // The way back from ScreenPoint: the margin is added, the height is counted from the top
    // again, and pixels become points. The rectangle's upper edge is its max.y.
    const Vector2 corner =
        Vector2{shown.min.x + Screen::Margin(), Screen::Size().y - shown.max.y} / PixelsPerPoint();
    const Vector2 size = shown.Size() / PixelsPerPoint();
    // A caret can be thinner than a point, and would be cut to a width of 0.
    const SDL_Rect place{static_cast<int>(corner.x), static_cast<int>(corner.y),
                         std::max(static_cast<int>(size.x), 1), std::max(static_cast<int>(size.y), 1)};
    SDL_SetTextInputRect(&place);
}

void TakeWindow(const SDL_WindowEvent& event) {
    if (event.event == SDL_WINDOWEVENT_SIZE_CHANGED) {
        int width = 0;
        int height = 0;
        // Asked anew because the event counts in points, while the screen needs pixels.
        SDL_GL_GetDrawableSize(Screen::Window(), &width, &height);
        Screen::SizeChanged(width, height);
    } else if (event.event == SDL_WINDOWEVENT_FOCUS_GAINED || event.event == SDL_WINDOWEVENT_FOCUS_LOST) {
        App::FocusChanged().Raise(event.event == SDL_WINDOWEVENT_FOCUS_GAINED);
    } else if (event.event == SDL_WINDOWEVENT_MINIMIZED) {
        SDL_EnableScreenSaver();  // the machine may go to sleep while nobody sees the game
    } else if (event.event == SDL_WINDOWEVENT_RESTORED) {
        SDL_DisableScreenSaver();
    } else if (event.event == SDL_WINDOWEVENT_LEAVE && SDL_GetMouseState(nullptr, nullptr) == 0) {
        Input::Feed({InputEvent::PointerUp{0, true}});  // a mouse that drags is still followed
    }
}

/// Fingers come by themselves, and not as the mouse that they also play.
bool IsFingersMouse(const SDL_Event& event) {
    // The event is a union, so its type has to be checked before a member is read. Without this
    // filter, a touch would be heard twice, as a finger and as a mouse.
    const bool isButton = event.type == SDL_MOUSEBUTTONDOWN || event.type == SDL_MOUSEBUTTONUP;
    return (isButton && event.button.which == SDL_TOUCH_MOUSEID) ||
           (event.type == SDL_MOUSEMOTION && event.motion.which == SDL_TOUCH_MOUSEID);
}

bool IsLeftMouseButton(const SDL_MouseButtonEvent& event) {
    return event.button == SDL_BUTTON_LEFT && !isMouseLeftOut;
}

bool IsPointersPress(const SDL_Event& event) {
    return event.type == SDL_FINGERDOWN || (event.type == SDL_MOUSEBUTTONDOWN && IsLeftMouseButton(event.button));
}

/// Letters are heard when they go down, and come quickly.
bool IsRelease(const SDL_Event& event) {
    return event.type == SDL_FINGERUP || event.type == SDL_CONTROLLERBUTTONUP ||
           (event.type == SDL_MOUSEBUTTONUP && IsLeftMouseButton(event.button)) ||
           (event.type == SDL_KEYUP && !Input::IsWriting());
}

void Take(const SDL_Event& event) {
    switch (event.type) {
        case SDL_QUIT: return App::Quit();
        case SDL_APP_WILLENTERBACKGROUND: return App::Paused().Raise(true);
        case SDL_APP_DIDENTERFOREGROUND: return App::Paused().Raise(false);
        case SDL_WINDOWEVENT: return TakeWindow(event.window);
        case SDL_MOUSEMOTION:
            if (isMouseLeftOut) return;
            return Input::Feed({InputEvent::PointerMoved{0, ScreenPoint(event.motion.x, event.motion.y)}});
        case SDL_MOUSEBUTTONDOWN:
            if (!IsLeftMouseButton(event.button)) return;
            return Input::Feed({InputEvent::PointerDown{0, ScreenPoint(event.button.x, event.button.y)}});
        case SDL_MOUSEBUTTONUP:
            if (!IsLeftMouseButton(event.button)) return;
            return Input::Feed({InputEvent::PointerUp{0}});
        case SDL_MOUSEWHEEL: return Input::Feed({InputEvent::Wheel{{event.wheel.preciseX, event.wheel.preciseY}}});
        case SDL_FINGERDOWN:
        case SDL_FINGERMOTION:
        case SDL_FINGERUP: return TakeFinger(event.tfinger);
        case SDL_KEYDOWN:
        case SDL_KEYUP: return TakeKey(event.key);
        case SDL_TEXTINPUT: return Input::Feed({InputEvent::Typed{event.text.text}});
        case SDL_TEXTEDITING: return Input::Feed({InputEvent::Composed{event.edit.text}});
        case SDL_TEXTEDITING_EXT:  // a long one
            // The library allocates this text and leaves it to the receiver. It is freed after it
            // was fed, and only once, since each event leaves the queue before it is taken.
            Input::Feed({InputEvent::Composed{event.editExt.text}});
            return SDL_free(event.editExt.text);
        case SDL_CONTROLLERDEVICEADDED:
        case SDL_CONTROLLERDEVICEREMOVED:
        case SDL_CONTROLLERBUTTONDOWN:
        case SDL_CONTROLLERBUTTONUP:
        case SDL_CONTROLLERAXISMOTION: return Gamepads::Take(event);
        default: return;
    }
}

}  // namespace

void WindowEvents::Open() {
    // Needed for any controller events to come; pads that are already plugged in are then reported
    // as added.
    SDL_InitSubSystem(SDL_INIT_GAMECONTROLLER);
    // Asks for long compositions as a whole, in the extended event that Take frees, instead of in
    // pieces of a fixed size.
    SDL_SetHint(SDL_HINT_IME_SUPPORT_EXTENDED_TEXT, "1");
}

/// On a slow machine a whole tap or swipe is over within a frame, of which the game would see only the end. So a
/// pointer's press is the last that a frame hears of, and a release has a frame for itself.
void WindowEvents::Collect() {
    // Outlives the call, since what a frame doesn't take has to come first in the next.
    static std::deque<SDL_Event> waiting;
    FollowWriting();
    for (SDL_Event event; SDL_PollEvent(&event);)
        if (!IsFingersMouse(event)) waiting.push_back(event);
    for (bool hasHeard = false; !waiting.empty();) {
        // A copy, since the front is gone after pop_front.
        const SDL_Event event = waiting.front();
        // A release waits if the player was heard before it in this frame. When a move, a press
        // and a release come at once, the first frame takes the move and the press, and the second
        // only the release.
        if (IsRelease(event) && hasHeard) return;
        // The finger stays in the queue, and is asked about again in the next frame.
        if (event.type == SDL_FINGERDOWN && Fingers::LetGoOfRestingThumb(event.tfinger)) return;
        waiting.pop_front();
        Take(event);
        if (IsRelease(event) || IsPointersPress(event)) return;
        // Quitting, pauses and window events have lower numbers than SDL_KEYDOWN, so they don't
        // hold a release back.
        hasHeard |= event.type >= SDL_KEYDOWN;  // from a player, not from the system
    }
}

// Holds for clicks that are already waiting too, since they are judged only when they are taken.
void WindowEvents::LeaveOutMouse(bool on) {
    isMouseLeftOut = on;
}

}  // namespace engine
