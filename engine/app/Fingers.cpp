/*
 * Gives each finger on the screen a small number and feeds Input with it as a pointer. Take gets
 * the touch events: a new finger goes through PutDown, and a later event finds its finger by SDL's
 * id. LetGoOfRestingThumb ends the press of number 0 early, so that the next finger can have that
 * number; both work on the same list of fingers.
 */
#include "engine/app/Fingers.h"

#include <algorithm>

#include <SDL2/SDL_events.h>

#include "engine/draw/Screen.h"
#include "engine/input/Input.h"
#include "engine/ui/Pointer.h"

namespace engine {
namespace {

struct Finger {
    SDL_FingerID id;
    Vector2 downAt;
    Uint32 downSince;  ///< in milliseconds
    bool hasMoved = false;
    bool hasCompany = false;  ///< others touched at the same time
};
// An emptied place stays, so the numbers of the others don't shift. The lowest free one is taken
// first: when 1 of 0, 1 and 2 lifts, the next finger is 1.
std::vector<std::optional<Finger>> fingers;  ///< by number

/// Its number.
int PutDown(const SDL_TouchFingerEvent& event, Vector2 at) {
    const auto isDown = [](const std::optional<Finger>& finger) { return finger.has_value(); };
    auto place = std::ranges::find_if_not(fingers, isDown);
    if (place == fingers.end()) place = fingers.emplace(fingers.end());
    *place = {event.fingerId, at, event.timestamp};
    if (std::ranges::count_if(fingers, isDown) > 1)
        for (std::optional<Finger>& finger : fingers)
            if (finger) finger->hasCompany = true;
    return static_cast<int>(place - fingers.begin());
}

}  // namespace

bool Fingers::LetGoOfRestingThumb(const SDL_TouchFingerEvent& next) {
    constexpr Uint32 longestTap = 400;
    if (fingers.empty() || !fingers.front() || fingers.front()->hasMoved) return false;
    // A finger that has been down for less may still be a tap, and keeps its press.
    if (next.timestamp - fingers.front()->downSince < longestTap) return false;
    fingers.front().reset();
    Pointers::KeepPress(0);
    Input::Feed({InputEvent::PointerUp{0, true}});
    return true;
}

void Fingers::Take(const SDL_TouchFingerEvent& event, Vector2 at) {
    if (event.type == SDL_FINGERDOWN) return Input::Feed({InputEvent::PointerDown{PutDown(event, at), at}});
    const auto place = std::ranges::find_if(
        fingers, [&event](const auto& finger) { return finger && finger->id == event.fingerId; });
    if (place == fingers.end()) return;  // it rests, and others play
    const auto number = static_cast<int>(place - fingers.begin());
    Finger& finger = **place;
    if (event.type == SDL_FINGERUP) {
        constexpr Uint32 longestPress = 1000;  // beside others; after that it is a palm on some button
        if (finger.hasCompany && event.timestamp - finger.downSince > longestPress) Pointers::KeepPress(number);
        place->reset();
        return Input::Feed({InputEvent::PointerUp{number, true}});
    }
    constexpr float tremble = 0.04F;  // of the screen's height
    // Once set it stays, even when the finger comes back. On a screen 1000 high it takes more than
    // 40.
    finger.hasMoved |= Distance(at, finger.downAt) > tremble * Screen::Size().y;
    Input::Feed({InputEvent::PointerMoved{number, at}});
}

}  // namespace engine
