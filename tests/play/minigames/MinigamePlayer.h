#pragma once

#include <functional>

#include "engine/input/Input.h"
#include "game/Forward.h"
#include "game/minigames/ROOT_Minigame.h"

namespace engine {
class Button;
class Slider;
}  // namespace engine

namespace Root {

enum class Device { Mouse, Finger, Keyboard, Gamepad };

/// Plays minigames through the input system, as somebody would with one device or another. Places are those of the
/// minigame's world.
class MinigamePlayer {
public:
    MinigamePlayer(Device device, ROOT_Minigame& minigame, std::function<void()> nextFrame)
        : device(device), minigame(minigame), nextFrame(std::move(nextFrame)) {}

    /// A thing that is tapped, wherever it stands.
    void Tap(const Object& thing);
    void Carry(const Object& thing, Vector2 to);
    /// Presses at the first place, and goes through all.
    void Draw(const std::vector<Vector2>& places);
    /// One of the popup's pads, or the direction for which it stands.
    void Push(const engine::Button& pad, engine::Key key, engine::PadKey padKey);
    /// From one end to the other, or back.
    void Slide(const engine::Slider& slider, bool isForward);
    void Wait(int frames = 1) const;

private:
    bool HasPointer() const { return device == Device::Mouse || device == Device::Finger; }
    void PointAt(Vector2 pixel, bool isDown) const;
    Vector2 PixelOf(Vector2 place) const;

    // Without a pointer
    void Hold(engine::Key key, engine::PadKey padKey, bool on) const;
    void Press(engine::Key key, engine::PadKey padKey) const;
    void Finger(bool on) const { Hold(engine::Key::Return, engine::PadKey::South, on); }
    Vector2 PlaceOf(const Object& thing) const;
    void Steer(Vector2 to) const;
    void Select(const Object& thing) const;
    void HoldDirections(Vector2 way) const;

    Device device;
    ROOT_Minigame& minigame;
    std::function<void()> nextFrame;
};

}  // namespace Root
