#pragma once

#include "engine/base/Vector.h"

namespace engine {

class Object;
class World;

/// A player's hand on the pointer. While it taps, drags or waits, the world goes on. Points are pixels of the
/// screen.
class Hand {
public:
    explicit Hand(World& world) : world(world) {}

    void Wait(int frames);
    void Tap(Vector2 place, int times = 1);
    void Drag(Vector2 from, Vector2 to, int frames);
    static Vector2 PixelOf(const Object& thing);

private:
    World& world;
};

}  // namespace engine
