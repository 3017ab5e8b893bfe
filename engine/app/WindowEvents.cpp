#include "engine/app/WindowEvents.h"

#include <algorithm>
#include <deque>
#include <unordered_map>

#include <SDL2/SDL.h>

#include "engine/app/App.h"
#include "engine/draw/Screen.h"
#include "engine/input/Input.h"
#include "engine/ui/Pointer.h"

namespace engine {
namespace {

/// Our numbers count from 0 without gaps. When a pad goes away, the library forgets its number before it lets go of
/// its buttons.
struct OpenPad {
    SDL_GameController* device;
    int number;
};
std::unordered_map<SDL_JoystickID, OpenPad> pads;  ///< by the number that the library gives them
bool isMouseLeftOut = false;

Key KeyNamed(SDL_Keycode code) {
    const auto step = [](Key first, SDL_Keycode from, SDL_Keycode at) {
        return static_cast<Key>(static_cast<int>(first) + (at - from));
    };
    if (code >= SDLK_a && code <= SDLK_z) return step(Key::A, SDLK_a, code);
    if (code >= SDLK_0 && code <= SDLK_9) return step(Key::Digit0, SDLK_0, code);
    if (code >= SDLK_F1 && code <= SDLK_F12) return step(Key::F1, SDLK_F1, code);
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
    return static_cast<Key>(static_cast<int>(Key::A) + pressed.scancode - SDL_SCANCODE_A);
}

/// A key goes up as what it went down as, also when the layout has changed meanwhile.
void TakeKey(const SDL_KeyboardEvent& event) {
    static std::array<Key, SDL_NUM_SCANCODES> held{};
    Key& key = held.at(event.keysym.scancode);
    if (event.type == SDL_KEYUP) return Input::Feed({InputEvent::KeyUp{key}});
    if (!event.repeat) key = KeyFrom(event.keysym);
    Input::Feed({InputEvent::KeyDown{key}});
}

std::optional<PadKey> PadKeyFrom(int button) {
    static const std::unordered_map<int, PadKey> keys{{SDL_CONTROLLER_BUTTON_A, PadKey::South},
                                                      {SDL_CONTROLLER_BUTTON_B, PadKey::East},
                                                      {SDL_CONTROLLER_BUTTON_X, PadKey::West},
                                                      {SDL_CONTROLLER_BUTTON_Y, PadKey::North},
                                                      {SDL_CONTROLLER_BUTTON_LEFTSHOULDER, PadKey::LeftShoulder},
                                                      {SDL_CONTROLLER_BUTTON_RIGHTSHOULDER, PadKey::RightShoulder},
                                                      {SDL_CONTROLLER_BUTTON_BACK, PadKey::Back},
                                                      {SDL_CONTROLLER_BUTTON_START, PadKey::Start},
                                                      {SDL_CONTROLLER_BUTTON_DPAD_LEFT, PadKey::Left},
                                                      {SDL_CONTROLLER_BUTTON_DPAD_RIGHT, PadKey::Right},
                                                      {SDL_CONTROLLER_BUTTON_DPAD_UP, PadKey::Up},
                                                      {SDL_CONTROLLER_BUTTON_DPAD_DOWN, PadKey::Down}};
    const auto found = keys.find(button);
    return found == keys.end() ? std::nullopt : std::optional(found->second);
}

int PadNumber(SDL_JoystickID id) {
    const auto pad = pads.find(id);
    return pad == pads.end() ? 0 : pad->second.number;
}

void TakePadAxis(const SDL_ControllerAxisEvent& event) {
    const int pad = PadNumber(event.which);
    const float value = static_cast<float>(event.value) / 32768;
    const bool isTrigger =
        event.axis == SDL_CONTROLLER_AXIS_TRIGGERLEFT || event.axis == SDL_CONTROLLER_AXIS_TRIGGERRIGHT;
    if (isTrigger) {
        const PadKey key =
            event.axis == SDL_CONTROLLER_AXIS_TRIGGERLEFT ? PadKey::LeftTrigger : PadKey::RightTrigger;
        constexpr float pulled = 0.5F;
        constexpr float released = 0.3F;  // a finger isn't steady
        if (value > pulled || value < released) Input::Feed({InputEvent::PadButton{pad, key, value > pulled}});
    } else if (event.axis <= SDL_CONTROLLER_AXIS_RIGHTY) {
        const bool isVertical = event.axis % 2 == 1;
        Input::Feed({InputEvent::PadStick{pad, static_cast<PadAxis>(event.axis), isVertical ? -value : value}});
    }
}

/// The window counts its own points.
float PixelsPerPoint() {
    int height = 1;
    SDL_GetWindowSize(Screen::Window(), nullptr, &height);
    return Screen::Size().y / static_cast<float>(height);
}

/// The window counts from the upper left, the screen from its picture's lower left. Who points beside the picture
/// means its edge.
Vector2 ScreenPoint(Vector2 pixels) {
    return {std::clamp(pixels.x - Screen::Margin(), 0.0F, Screen::Size().x), Screen::Size().y - pixels.y};
}

Vector2 ScreenPoint(int x, int y) {
    return ScreenPoint(Vector2{static_cast<float>(x), static_cast<float>(y)} * PixelsPerPoint());
}

/// Text is taken, and a phone shows its keyboard, only while somebody writes.
void FollowWriting() {
    if (Input::IsWriting() != (SDL_IsTextInputActive() == SDL_TRUE))
        Input::IsWriting() ? SDL_StartTextInput() : SDL_StopTextInput();
    static Rect shown;
    if (!Input::IsWriting() || std::exchange(shown, Input::Caret()) == Input::Caret()) return;
    const Vector2 corner =
        Vector2{shown.min.x + Screen::Margin(), Screen::Size().y - shown.max.y} / PixelsPerPoint();
    const Vector2 size = shown.Size() / PixelsPerPoint();
    const SDL_Rect place{static_cast<int>(corner.x), static_cast<int>(corner.y),
                         std::max(static_cast<int>(size.x), 1), std::max(static_cast<int>(size.y), 1)};
    SDL_SetTextInputRect(&place);
}

/// The first finger is number 0, as the mouse is: the one that plays in the world.
struct Finger {
    SDL_FingerID id;
    Vector2 downAt;
    Uint32 downSince;  ///< in milliseconds
    bool hasMoved = false;
    bool hasCompany = false;  ///< others touched at the same time
};
std::vector<std::optional<Finger>> fingers;  ///< by number

/// A thumb at the edge or a palm only lies there: the finger that comes after it is the one that plays.
bool LetGoOfRestingThumb(const SDL_TouchFingerEvent& next) {
    constexpr Uint32 longestTap = 400;
    if (fingers.empty() || !fingers.front() || fingers.front()->hasMoved) return false;
    if (next.timestamp - fingers.front()->downSince < longestTap) return false;
    fingers.front().reset();
    Pointers::KeepPress(0);
    Input::Feed({InputEvent::PointerUp{0, true}});
    return true;
}

void TakeFinger(const SDL_TouchFingerEvent& event) {
    const Vector2 window = Screen::Size() + Vector2{2 * Screen::Margin(), 0};
    const Vector2 at = ScreenPoint(window * Vector2{event.x, event.y});
    if (event.type == SDL_FINGERDOWN) {
        auto place = std::ranges::find_if(fingers, [](const auto& finger) { return !finger; });
        if (place == fingers.end()) place = fingers.emplace(fingers.end());
        *place = {event.fingerId, at, event.timestamp};
        if (std::ranges::count_if(fingers, [](const auto& finger) { return finger.has_value(); }) > 1)
            for (auto& finger : fingers)
                if (finger) finger->hasCompany = true;
        return Input::Feed({InputEvent::PointerDown{static_cast<int>(place - fingers.begin()), at}});
    }
    const auto place = std::ranges::find_if(
        fingers, [&event](const auto& finger) { return finger && finger->id == event.fingerId; });
    if (place == fingers.end()) return;  // it rests, and others play
    const auto number = static_cast<int>(place - fingers.begin());
    if (event.type == SDL_FINGERUP) {
        constexpr Uint32 longestPress = 1000;  // beside others; after that it is a palm on some button
        if ((*place)->hasCompany && event.timestamp - (*place)->downSince > longestPress)
            Pointers::KeepPress(number);
        place->reset();
        return Input::Feed({InputEvent::PointerUp{number, true}});
    }
    constexpr float tremble = 0.04F;  // of the screen's height
    (*place)->hasMoved |= Distance(at, (*place)->downAt) > tremble * Screen::Size().y;
    Input::Feed({InputEvent::PointerMoved{number, at}});
}

void TakeWindow(const SDL_WindowEvent& event) {
    if (event.event == SDL_WINDOWEVENT_SIZE_CHANGED) {
        int width = 0;
        int height = 0;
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
            Input::Feed({InputEvent::Composed{event.editExt.text}});
            return SDL_free(event.editExt.text);
        case SDL_CONTROLLERDEVICEADDED:
            if (SDL_GameController* pad = SDL_GameControllerOpen(event.cdevice.which))
                pads[SDL_JoystickInstanceID(SDL_GameControllerGetJoystick(pad))] = {
                    pad, std::max(SDL_GameControllerGetPlayerIndex(pad), 0)};
            return;
        case SDL_CONTROLLERDEVICEREMOVED:
            if (const auto pad = pads.extract(event.cdevice.which)) SDL_GameControllerClose(pad.mapped().device);
            return;
        case SDL_CONTROLLERBUTTONDOWN:
        case SDL_CONTROLLERBUTTONUP:
            if (const auto key = PadKeyFrom(event.cbutton.button))
                Input::Feed({InputEvent::PadButton{PadNumber(event.cbutton.which), *key,
                                                   event.type == SDL_CONTROLLERBUTTONDOWN}});
            return;
        case SDL_CONTROLLERAXISMOTION: return TakePadAxis(event.caxis);
        default: return;
    }
}

}  // namespace

void WindowEvents::Open() {
    SDL_InitSubSystem(SDL_INIT_GAMECONTROLLER);
    SDL_SetHint(SDL_HINT_IME_SUPPORT_EXTENDED_TEXT, "1");
}

/// On a slow machine a whole tap or swipe is over within a frame, of which the game would see only the end. So a
/// pointer's press is the last that a frame hears of, and a release has a frame for itself.
void WindowEvents::Collect() {
    static std::deque<SDL_Event> waiting;
    FollowWriting();
    for (SDL_Event event; SDL_PollEvent(&event);)
        if (!IsFingersMouse(event)) waiting.push_back(event);
    for (bool hasHeard = false; !waiting.empty();) {
        const SDL_Event event = waiting.front();
        if (IsRelease(event) && hasHeard) return;
        if (event.type == SDL_FINGERDOWN && LetGoOfRestingThumb(event.tfinger)) return;
        waiting.pop_front();
        Take(event);
        if (IsRelease(event) || IsPointersPress(event)) return;
        hasHeard |= event.type >= SDL_KEYDOWN;  // from a player, not from the system
    }
}

void WindowEvents::LeaveOutMouse(bool on) {
    isMouseLeftOut = on;
}

void WindowEvents::Vibrate(float seconds) {
    for (const auto& [id, pad] : pads)
        SDL_GameControllerRumble(pad.device, 0x8000, 0x8000, static_cast<Uint32>(std::max(seconds, 0.0F) * 1000));
}

}  // namespace engine
