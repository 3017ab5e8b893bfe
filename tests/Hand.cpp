/*
 * Plays pointer input into a world, frame by frame. Tap and Drag feed events and let Wait move
 * input and world on together, so that the world gets to see each state between them.
 */
#include "tests/Hand.h"

#include "engine/draw/Camera.h"
#include "engine/input/Input.h"
#include "engine/scene/Object.h"
#include "engine/scene/World.h"

namespace engine {

Vector2 Hand::PixelOf(const Object& thing) {
    return Camera::Main()->WorldToScreen(thing.transform.WorldPosition());
}

void Hand::Wait(int frames) {
    for (int i = 0; i < frames; ++i) {
        Input::Advance();
        world.Step();
    }
}

void Hand::Tap(Vector2 place, int times) {
    Input::Feed({InputEvent::PointerMoved{0, place}});
    // Each tap takes four frames, two pressed and two released.
    for (int i = 0; i < times; ++i) {
        Input::Feed({InputEvent::PointerDown{0, place}});
        Wait(2);
        Input::Feed({InputEvent::PointerUp{0}});
        Wait(2);
    }
}

void Hand::Drag(Vector2 from, Vector2 to, int frames) {
    Input::Feed({InputEvent::PointerMoved{0, from}});
    Input::Feed({InputEvent::PointerDown{0, from}});
    // Starts at 1 to end exactly on the goal: from 0 to 100 in 4 frames the pointer visits 25, 50,
    // 75 and 100.
    for (int i = 1; i <= frames; ++i) {
        Input::Feed(
            {InputEvent::PointerMoved{0, Lerp(from, to, static_cast<float>(i) / static_cast<float>(frames))}});
        Wait(1);
    }
    // No frame follows: the caller has to wait before the world can answer the release.
    Input::Feed({InputEvent::PointerUp{0}});
}

}  // namespace engine
