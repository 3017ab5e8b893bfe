#pragma once

#include "engine/base/Vector.h"

struct SDL_TouchFingerEvent;

namespace engine {

/// The fingers on a touch screen, as pointers with numbers. The first one is number 0, as the mouse is: the one
/// that plays in the world. A thumb at the edge or a palm only lies there, and keeps nobody from playing.
class Fingers {
public:
    /// At this point of the screen.
    static void Take(const SDL_TouchFingerEvent& event, Vector2 at);
    /// For each finger that comes, before it is taken: if the first one only rests, the new one plays in its place.
    /// Then this is true, and the frame has to end with that.
    static bool LetGoOfRestingThumb(const SDL_TouchFingerEvent& next);
};

}  // namespace engine
