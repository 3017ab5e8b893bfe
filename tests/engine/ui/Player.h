#pragma once

#include <gmock/gmock.h>

#include "engine/input/Input.h"
#include "engine/ui/Pointer.h"
#include "tests/Mistakes.h"
#include "tests/engine/ui/Stage.h"

namespace engine {

/// A player in front of the stage, who touches, types and waits. No screen may make mistakes meanwhile.
class Player : public Stage {
protected:
    Player() {
        Screen::Resize(1820, 1024);  // a pixel of the screen is one of the canvas
        Input::Reset();
        World::Part<Pointers>();
    }
    ~Player() override {
        EXPECT_EQ(mistakes.lines, std::vector<std::string>{});
        Input::Reset();
    }

    /// A copy of what the text says, after its first frame.
    Object& Show(const std::string& content) {
        Object& object = Make(content);
        Frame();
        return object;
    }

    void Frame(int count = 1) {
        for (; count > 0; --count) {
            Input::Advance();
            world.Step();
        }
    }
    template <class... Events>
    void Play(const Events&... events) {
        (Input::Feed({events}), ...);
        Frame();
    }

    static Vector2 ScreenAt(const Object& object, Vector2 share = {0.5F, 0.5F}) {
        const Rect bounds = object.transform.WorldBounds();
        return Camera::Main()->WorldToScreen(bounds.min + bounds.Size() * share);
    }
    void Press(Vector2 at) { Play(InputEvent::PointerDown{0, at}); }
    void Move(Vector2 to) { Play(InputEvent::PointerMoved{0, to}); }
    void Release() { Play(InputEvent::PointerUp{0}); }
    void Click(const Object& object, Vector2 share = {0.5F, 0.5F}) {
        Press(ScreenAt(object, share));
        Release();
    }
    void Tap(Key key) { Play(InputEvent::KeyDown{key}, InputEvent::KeyUp{key}); }
    void Type(const std::string& text) { Play(InputEvent::Typed{text}); }

    Referable listener;
    Mistakes mistakes;
};

}  // namespace engine
