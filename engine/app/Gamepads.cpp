/*
 * Turns the library's controller events into the engine's input events. Take sends each event to
 * the step for its kind; Open and Close keep the table of opened pads, in which buttons, triggers
 * and sticks look up the number that they are fed with. Vibrate goes through the same table and so
 * reaches all pads at once.
 */
#include "engine/app/Gamepads.h"

#include <algorithm>
#include <unordered_map>

#include <SDL2/SDL.h>

#include "engine/input/Input.h"

namespace engine {
namespace {

/// When one goes away, the library forgets its number before it lets go of its buttons.
struct Gamepad {
    SDL_GameController* device;
    int number;
};
std::unordered_map<SDL_JoystickID, Gamepad> pads;  ///< by the number that the library gives them

std::optional<PadKey> KeyFrom(int button) {
    // Buttons that aren't listed, such as a pressed stick, give none, and TakeButton then feeds
    // nothing.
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

int NumberOf(SDL_JoystickID id) {
    const auto pad = pads.find(id);
    return pad == pads.end() ? 0 : pad->second.number;
}

void TakeAxis(const SDL_ControllerAxisEvent& event) {
    const int pad = NumberOf(event.which);
    const float value = static_cast<float>(event.value) / 32768;
    const bool isTrigger =
        event.axis == SDL_CONTROLLER_AXIS_TRIGGERLEFT || event.axis == SDL_CONTROLLER_AXIS_TRIGGERRIGHT;
    if (isTrigger) {
        const PadKey key =
            event.axis == SDL_CONTROLLER_AXIS_TRIGGERLEFT ? PadKey::LeftTrigger : PadKey::RightTrigger;
        constexpr float pulled = 0.5F;
        constexpr float released = 0.3F;  // a finger isn't steady
        // Between the two limits nothing is fed, so the last state stays: a trigger at 0.4 is
        // still down after 0.6, and still up after 0.2.
        if (value > pulled || value < released) Input::Feed({InputEvent::PadButton{pad, key, value > pulled}});
    } else if (event.axis <= SDL_CONTROLLER_AXIS_RIGHTY) {
        // Stick axes alternate between x and y, so the odd ones are vertical. The library counts
        // them downwards; with the sign turned, up is positive.
        const bool isVertical = event.axis % 2 == 1;
        Input::Feed({InputEvent::PadStick{pad, static_cast<PadAxis>(event.axis), isVertical ? -value : value}});
    }
}

// The event for a new pad carries a device index, while all later ones carry the instance id, so
// the id is asked from the opened pad. A player index of -1, for none, becomes 0.
void Open(int device) {
    SDL_GameController* const pad = SDL_GameControllerOpen(device);
    if (!pad) return;
    const SDL_JoystickID id = SDL_JoystickInstanceID(SDL_GameControllerGetJoystick(pad));
    pads[id] = {pad, std::max(SDL_GameControllerGetPlayerIndex(pad), 0)};
}

void Close(SDL_JoystickID id) {
    if (const auto pad = pads.extract(id)) SDL_GameControllerClose(pad.mapped().device);
}

void TakeButton(const SDL_ControllerButtonEvent& event) {
    const bool isDown = event.type == SDL_CONTROLLERBUTTONDOWN;
    if (const auto key = KeyFrom(event.button))
        Input::Feed({InputEvent::PadButton{NumberOf(event.which), *key, isDown}});
}

}  // namespace

void Gamepads::Take(const SDL_Event& event) {
    switch (event.type) {
        case SDL_CONTROLLERDEVICEADDED: return Open(event.cdevice.which);
        case SDL_CONTROLLERDEVICEREMOVED: return Close(event.cdevice.which);
        case SDL_CONTROLLERAXISMOTION: return TakeAxis(event.caxis);
        // Whatever isn't listed above is read as a button event, so callers may pass only
        // controller events.
        default: return TakeButton(event.cbutton);
    }
}

// Both motors run at about half strength. 0.25 seconds become 250 milliseconds, and a negative
// time becomes 0 before it is made unsigned.
void Gamepads::Vibrate(float seconds) {
    for (const auto& [id, pad] : pads)
        SDL_GameControllerRumble(pad.device, 0x8000, 0x8000, static_cast<Uint32>(std::max(seconds, 0.0F) * 1000));
}

}  // namespace engine
