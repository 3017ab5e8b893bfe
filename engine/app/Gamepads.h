#pragma once

union SDL_Event;

namespace engine {

/// The gamepads that are plugged in, by numbers that count from 0 without gaps.
class Gamepads {
public:
    /// One comes or goes, or somebody uses it.
    static void Take(const SDL_Event& event);
    static void Vibrate(float seconds);
};

}  // namespace engine
